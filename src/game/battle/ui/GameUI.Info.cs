namespace Sandtable.Game;

/// <summary>All about one unit.</summary>
public sealed partial class GameUI
{
    private const string Blue = "<color=#5DC3FF>", Red = "<color=#F11634>", End = "</color>";

    private Node info => mInfoPanel.Find("bg")!;

    public void showInfoPanel()
    {
        if (selectedUnit is not { } unit) return;
        disSkillDetailPanel();
        openPanel(mInfoPanel);
        PiecesConfig config = unit.ConfigData;
        Node left = info.Find("panel_leftPart")!;
        left.Find<Image>("img_unit").Picture = pictureOf(config, unit.PieceCampId);
        left.Find<Text>("txt_type").Content = unit.getTroopData()?.m_name ?? config.withType(UnitNames.of(unit));
        string? habit = BuildOrder.buildsByCommand(unit) ? "key_buildsBeforeMove" : BattleOrders.unload.isKnownTo(unit) ? "key_loadsBeside" : null;
        string? advice = UnitNotes.supply(unit) ?? UnitNotes.recovery(unit) ?? (habit != null ? Msg.getMsgByKey(habit) : null);
        info.Find<Text>("panel_rightPart/txt_des").Content = config.mDescrib + (advice != null ? "\n" + advice : "");
        left.Find<Text>("txt_notes").Content = string.Join('\n', [.. UnitNotes.of(unit) is not "" and var notes ? new[] { notes } : [],
            .. GameShow.mCurrent?.isNew(unit) == true ? new[] { Msg.getMsgByKey("key_signNew") } : [],
            .. BoardView.moodText(unit) is { } mood ? new[] { mood } : [], .. helpFrom(unit)]);
        int people = config.getPopulaceNum(unit.PlayerId);
        left.Find("UI_Population")!.Active = people > 0 && unit.TroopId < 0;
        left.Find<Text>("UI_Population/txt_Number").Content = people.ToString();
        GeneralShow.armLed(left.Find("armLed")!, unit.getPieceType());
        showBadges(left, unit);
        showExperience(left, unit);
        showHp(left.Find("img_HP_bg")!, unit);
        showAbilities(unit);
        showSkills(unit);
        showSupport(unit);
    }

    private static void showBadges(Node left, PiecesLogic unit)
    {
        string emblem = unit.getTroopData() is { } troop ? GameConfigData.mMedalData.GetValueOrDefault(troop.m_iconId)?.m_icon ?? "" : "";
        left.Find("img_xz")!.Active = emblem != "";
        left.Find<Image>("img_xz").Picture = emblem;
        left.Find("img_level")!.Active = unit.Rank >= 1;
        left.Find<Image>("img_level").Picture = "UI/common/battle/level_" + (unit.Rank + 1);
        string flag = GameConfigData.mCampConfig.GetValueOrDefault(unit.ConfigData.m_campCfgId)?.mFlagTexture ?? "";
        left.Find("img_country")!.Active = flag != "";
        left.Find<Image>("img_country").Picture = flag;
    }

    private void showExperience(Node left, PiecesLogic unit)
    {
        if (unit.TroopId >= 0 && !mBoardLogic.troopTmpDic.ContainsKey(unit.TroopId)) mBoardLogic.addLoadLevelSpecialTroopTempData(unit.TroopId);
        int exp = mBoardLogic.troopTmpDic.GetValueOrDefault(unit.TroopId)?.m_exp ?? unit.Exp, now = Global.getCurLevelExp(exp);
        bool isHighest = unit.Rank >= ConstantData.m_troopMaxLv;
        int next = GameConfigData.mTroopExpData.GetValueOrDefault(isHighest ? ConstantData.m_troopMaxLv - 1 : unit.Rank)?.m_nextExp ?? 0;
        left.Find<Text>("txt_levelValue").Content = isHighest ? "" : (unit.Rank + 1).ToString();
        left.Find<Text>("txt_levelValueMark").Key = isHighest ? "key_levelMax" : "key_Lv";
        left.Find<Text>("img_EXP_bg/txt_EXP_bar").Content = isHighest ? Msg.getMsgByKey("key_max") : $"{now} / {next}";
        left.Find<Panel>("img_EXP_bg/img_EXP_bar").Share = isHighest ? 1 : next > 0 ? now / (float)next : 0;
    }

    private static void showHp(Node bar, PiecesLogic unit)
    {
        bar.Find<Panel>("img_HP_bar").Share = unit.getMaxHp() > 0 ? unit.getCurHp() / unit.getMaxHp() : 0;
        bar.Find<Text>("txt_HP_bar").Content = hpText(unit);
    }

    private static string hpText(PiecesLogic unit) => $"{MathF.Ceiling(unit.getCurHp())} / {MathF.Ceiling(unit.getMaxHp())}";

    private void showAbilities(PiecesLogic unit)
    {
        Node values = info.Find("panel_rightPart/panel_ability")!;
        (string attack, string defence) = strengthText(unit, unit.shownStrength);
        write("txt_attackValue", attack);
        write("txt_defendValue", defence);
        write("txt_hpValue", hpText(unit));
        write("txt_moveValue", Figures.tiles(unit.getMoveDistance()));
        write("txt_rangeValue", unit.canBattleAble() ? unit.shownRange : "-");
        write("txt_moraleValue", $"{unit.getShiqi()}/{ConstantData.MORALE_MAX}");
        write("txt_ammoValue", ammunitionText(unit));
        write("txt_fuelValue", fuelText(unit));

        void write(string name, string text) => values.FindDeep(name)!.Get<Text>()!.Content = text;
    }

    private static string ammunitionText(PiecesLogic unit) => unit.getAllBullet() > 0 ? $"{unit.getCurBullet()}/{unit.getAllBullet()}" : "-/-";

    private static string fuelText(PiecesLogic unit) => unit.getAllOil() > 0 ? $"{unit.getCurOil()}/{unit.getAllOil()}" : "-/-";

    /// <summary>What a unit's type, rank and technology give, and what comes to it from elsewhere.</summary>
    private (string attack, string defence) strengthText(PiecesLogic unit, (int attack, int defence) now)
    {
        (int attack, int defence) = basicStrength(unit);
        return (unit.canBattleAble() ? withBonus(attack, now.attack) : "-", withBonus(defence, now.defence));
    }

    private (int attack, int defence) basicStrength(PiecesLogic unit)
    {
        float rank = 1 + SpecialTroop.getBufferValue(unit.Rank) / 100;
        float factor = unit.PieceCampId == mBoardLogic.getUserCamp() ? 1 : mBoardLogic.mBoardData.mEnemyAtkPecent;
        int attack = (int)(factor * rank * (researched(unit, Effect_Attribut.Attribut_addAtk) + unit.ConfigData.mDamage));
        int defence = (int)(rank * (researched(unit, Effect_Attribut.Attribut_addDefend) + unit.ConfigData.mDefense));
        return (attack, defence);
    }

    /// <summary>What the ground does, and a general beside the unit: the card tells of its own one.</summary>
    private static IEnumerable<string> helpFrom(PiecesLogic unit)
    {
        pieces_type kind = Global.getMainPieceType(unit.getPieceType());
        int attack = unit.mBoardTileLogic?.groundWorth(kind, true) ?? 0, defence = unit.mBoardTileLogic?.groundWorth(kind, false) ?? 0;
        if (attack != 0 || defence != 0) yield return worth(Msg.getMsgByKey("key_groundHere"), attack, defence);
        if (leaderBeside(unit) is { } help) yield return help;
    }

    private static string? leaderBeside(PiecesLogic unit) =>
        GeneralManager.mInstance?.bestFor(unit) is ({ } leader, var given) && leader != unit && leader.isShow() && !leader.isInMiwu()
            ? worth(GeneralShow.nameOf(leader.GeneralIdx), (int)given, (int)given) : null;

    private static string worth(string source, int attack, int defence) =>
        $"{source}: {worth(attack, defence)}";

    /// <summary>Only what changes.</summary>
    private static string worth(int attack, int defence) => string.Join("   ", new[] { ("key_attack", attack), ("key_defend", defence) }
        .Where(static one => one.Item2 != 0).Select(static one => $"{Msg.getMsgByKey(one.Item1)} {Figures.change(one.Item2)}"));

    private static string withBonus(int basic, int now) =>
        now > basic ? $"{basic} {Blue}+{now - basic}{End}" : now < basic ? $"{basic} {Red}{now - basic}{End}" : basic.ToString();

    private static float researched(PiecesLogic unit, Effect_Attribut attribute) =>
        unit.canGetScenceBuf() ? ScienceManager.getScienceValByBase(unit.getPieceType(), attribute, unit.IsAi(), unit.PlayerId) : 0;

    private void showSkills(PiecesLogic unit)
    {
        Node right = info.Find("panel_rightPart")!, slots = right.Find("panel_troopskill")!;
        PiecesConfig config = unit.ConfigData;
        List<int> skills = [.. config.skillIdxs ?? []];
        int shown = int.MaxValue;
        if (unit.getTroopData() is { } troop)
        {
            shown = troop.getSkillNum();
            if (shown > 0) skills.AddRange(troop.getKingSkillList());
        }
        else if (config.extraSpecialSkill != -1) skills.Add(config.extraSpecialSkill);
        bool any = false;
        for (int i = 0; i < slots.Children.Count; i++)
        {
            Node slot = slots.Children[i];
            SkillConfig? skill = i < Math.Min(skills.Count, shown) ? GameConfigData.mSkillConfig.GetValueOrDefault(skills[i]) : null;
            slot.Active = skill is { m_icon: not "" };
            if (!slot.Active) continue;
            any = true;
            slot.Find<Image>("img_icon").Picture = skill!.m_icon;
            m_infoSkills[i] = skill;
        }
        right.Find("panel_noSkill")!.Active = !any;
        slots.Active = any;
        disSkillDes();
    }

    private readonly SkillConfig?[] m_infoSkills = new SkillConfig?[16];

    private void wireInfo()
    {
        Node slots = info.Find("panel_rightPart/panel_troopskill")!;
        for (int i = 0; i < slots.Children.Count; i++)
        {
            Button slot = slots.Children[i].Get<Button>()!;
            int index = i;
            slot.opensNote(info.Find("skillPanel")!, () => showSkillDes(slot, m_infoSkills[index]!, 0));
        }
        info.onTap("btn_SupportingTroop", () =>
        {
            Node tips = info.Find("panel_anelsupportingTips")!;
            tips.Active = !tips.Active;
        });
        info.Find<Button>("panel_anelsupportingTips/btn_close").OnClick(() => info.Find("panel_anelsupportingTips")!.Active = false);
    }

    /// <summary>What a skill does, after its picture was touched.</summary>
    public void showSkillDes(Button slot, SkillConfig skill, int level)
    {
        Node bubble = info.Find("skillPanel")!;
        bubble.Active = true;
        bubble.Find<Text>("txt").Content = $"{skill.m_name}\n{skill.getDescrib(level, true)}";
    }

    public void disSkillDes() => info.Find("skillPanel")!.Active = false;

    /// <summary>The troop that stands behind an awakened one.</summary>
    private void showSupport(PiecesLogic unit)
    {
        AwakeningManager awakening = AwakeningManager.Instance;
        SpecialTroop? support = unit.TroopId >= 0 && awakening.IsTroopAwakening(unit.TroopId)
            ? PlayerData.getTroopData(awakening.GetSupportingTroop(unit.TroopId)) : null;
        Node button = info.Find("btn_SupportingTroop")!, tips = info.Find("panel_anelsupportingTips")!;
        tips.Active = false;
        button.Active = support != null;
        if (support == null) return;
        PiecesConfig config = GameConfigData.mPiecesConfig.GetValueOrDefault(support.m_piecesId);
        button.Find<Image>("img_icon").Picture = config.mIcon ?? "";
        float share = Global.GetScatterParamValue(ScatterParamType.awaken_attribute_add_troop) / 100;
        write("upContent/Text", support.getBaseAtk());
        write("upContent/Text2", support.getBaseDef());
        write("upContent/Text3", support.getBaseHp());
        bool hasSkill = int.TryParse(config.assistanceSkill, out int skill) && GameConfigData.mSkillConfig.ContainsKey(skill);
        tips.Find<Text>("Bg/Text_contentDown").Content = hasSkill ? GameConfigData.mSkillConfig[skill].getDescrib(0) : "";

        void write(string name, float value) => tips.Find<Text>("Bg/" + name).Content = "+" + MathF.Ceiling(share * value);
    }

    public void showBuildInfoPanel()
    {
        if (selectedUnit is not { } building) return;
        openPanel(mBuildingInfoPanel);
        PiecesConfig config = building.ConfigData;
        Node panel = mBuildingInfoPanel.Find("bg")!;
        panel.Find<Text>("txt_type").Content = PlaceNames.of(building.mBoardTileLogic) is { } town ? $"{town} · {config.mName}" : config.mName;
        string[] lines = [config.mDescrib, UnitNotes.howToTake(building) ?? "", UnitNotes.of(building)];
        panel.Find<Text>("txt_des").Content = string.Join('\n', lines.Where(line => line != ""));
        panel.Find<Image>("img_unit").Picture = pictureOf(config, building.PieceCampId);
        string[] stocks = ["UI_Gold", "UI_Wood", "UI_Iron"];
        for (int i = 0; i < stocks.Length; i++)
        {
            int place = config.m_materials.IndexOf(i);
            panel.Find<Text>($"matarialList/{stocks[i]}/txt_Number").Content = place < 0 ? "0" : config.m_materialsNum[place].ToString();
        }
        panel.Find<Text>("UI_Population/txt_Number").Content = "+" + Math.Max(0, config.mGivePopulation);
        panel.Find("img_HP_bg")!.Active = building.getMaxHp() != 0;
        showHp(panel.Find("img_HP_bg")!, building);
        mBoardLogic.resetSelectTipTime();
    }
}
