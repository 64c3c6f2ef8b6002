namespace Sandtable.Game;

/// <summary>The chosen troop: picture, record, values and skills.</summary>
public sealed partial class ui_troopPage
{
    private const int AwakeningLevel = 20;

    private static readonly string[] m_modeKeys = ["key_EasyMode", "key_NormalMode", "key_HardMode"];

    /// <summary>The emblem leads to where it is changed, like the pencil.</summary>
    private static readonly string[] m_infoButtons = ["btn_edit", "img_medal"];

    private void wireDetail()
    {
        foreach (string name in m_infoButtons) m_midPanel.setTap(name, openTroopInfo);
        m_midPanel.setTap("btn_change", changeUnit);
        m_midPanel.setTap("btn_info", () => UIManager.LoadDialg(View_Id.ui_troopDetail, new uiParam().PutIntValue("rewardId", shown!.m_piecesId)));
        m_rightPanel.setTap("panel_troopSkill/btn_reset", resetSkills);
        m_rightPanel.Find<Button>("btn_upgrade").OnClick(keyUpgrade);
        m_rightPanel.setTap("usingBtnList/bt_go", () =>
        {
            if (PlayerData.getUseTroopData(shown!.m_idx) is { } held) HeldLevel.askToGo(this, held.m_campType, held.levelIndexInCamp, held.m_levelMode);
        });
        m_rightPanel.setTap("usingBtnList/bt_out", takeOut);
    }

    /// <summary>Fills the panels for a troop, and its row in the list.</summary>
    public void updateInfoData(int troopId, bool isFromUpgrade)
    {
        m_curSelectTroopId = troopId;
        updateLeftPanel(false);
        showTroop();
        if (isFromUpgrade) createUIEffect("star", m_midPanel.Find("exp_bar/txt_levelValue")!, 0.8f);
    }

    private void showTroop()
    {
        m_midPanel.Active = m_rightPanel.Active = shown != null;
        if (shown is not { } troop) return;
        updateMidPanel(troop);
        updateRightPanel(troop);
        ResfreshAwakeningUI(troop);
        RefreshReCoverState();
    }

    private void updateMidPanel(SpecialTroop troop)
    {
        PiecesConfig piece = GameConfigData.mPiecesConfig.GetValueOrDefault(troop.m_piecesId);
        TroopShow.model(m_midPanel.Find<Image>("img_unit"), m_midPanel.Find<Panel>("ground"), piece);
        m_midPanel.Find<Text>("recordList/campaign/num").Content = Figures.number(troop.m_battleNum);
        m_midPanel.Find<Text>("recordList/kill/num").Content = Figures.number(ConstantData.PIECES_TYPE.Sum(type => troop.m_killedNum.GetValueOrDefault(type)));
        m_midPanel.Find<Panel>("type").Caption = piece.m_typeName;
        GeneralShow.armLed(m_midPanel.Find("armLed")!, piece.mType);
        m_midPanel.Find<Text>("txt_type").Content = troop.m_name;
        m_midPanel.Find<Image>("img_medal").Picture = TroopShow.emblemOf(troop);

        int level = troop.getLevel(), exp = Global.getCurLevelExp(troop.getExp()), next = GameConfigData.mTroopExpData.GetValueOrDefault(level)?.m_nextExp ?? 0;
        bool isCapped = level >= ConstantData.m_troopMaxLv || level == AwakeningLevel && !AwakeningManager.Instance.IsTroopAwakening(troop.m_idx);
        Node bar = m_midPanel.Find("exp_bar")!;
        Rise.write(bar.Find<Text>("txt_levelValue"), (level + 1).ToString());
        bar.Find<Panel>("img_EXP_bg/img_EXP_bar").Share = isCapped || next <= 0 ? 1 : (float)exp / next;
        bar.Find<Text>("img_EXP_bg/txt_EXP_bar").Content = isCapped ? Msg.getMsgByKey(level < ConstantData.m_troopMaxLv ? "key_promoteToGoOn" : "key_max")
            : Msg.getMsgByKey("key_battleExperience", Figures.outOf(exp, next));
        TroopShow.health(m_midPanel.Find("hp_bar")!, troop);

        bool isFree = !PlayerData.isTroopUsed(troop.m_idx);
        foreach (string name in m_infoButtons) m_midPanel.Find<Button>(name).Interactable = isFree;
        m_midPanel.Find<Button>("btn_change").Interactable = isFree;
        showRecycling(troop);
    }

    private void updateRightPanel(SpecialTroop troop)
    {
        PiecesConfig piece = GameConfigData.mPiecesConfig.GetValueOrDefault(troop.m_piecesId);
        showValues(troop);
        showSkills(troop, piece);

        bool isRecycled = PlayerData.CheckIsRecycled(troop), isHeld = !isRecycled
            && PlayerData.isTroopUsed(troop.m_idx), isHighest = troop.getLevel() >= ConstantData.m_troopMaxLv;
        m_rightPanel.Find("btn_buyBack")!.Active = isRecycled;
        m_rightPanel.Find("usingBtnList")!.Active = isHeld;
        Button upgrade = m_rightPanel.Find<Button>("btn_upgrade");
        upgrade.Node.Active = !isRecycled && !isHeld;
        upgrade.Interactable = !isHighest;
        Panel look = upgrade.Get<Panel>()!;
        look.Key = isHighest ? "key_levelMax" : "key_levelUp";
        look.Price = isHighest ? "" : Figures.number(troop.nextLevelPrice());
        Node gain = upgrade.Node.Find("gain")!;
        gain.Active = !isHighest;
        if (!isHighest) showGain(troop, gain);
        m_rightPanel.Find<Button>("panel_troopSkill/btn_reset").Interactable = !isHeld;
    }

    /// <summary>The unit's own skills, then the places that levels open. The next one to come is shown locked.</summary>
    private void showSkills(SpecialTroop troop, PiecesConfig piece)
    {
        Node list = m_rightPanel.Find("panel_troopSkill/skillList")!;
        List<int> own = [.. piece.skillIdxs ?? [], .. troop.getConfigSkillIdList()];
        int[] chosen = troop.getExtraSkillId();
        bool canChoose = !PlayerData.isTroopUsed(troop.m_idx) && !PlayerData.CheckIsRecycled(troop);
        int open = ConstantData.Get_Skill_Lv.Count(least => least <= troop.getLevel());
        for (int i = 0; i < list.Children.Count; i++)
        {
            Node cell = list.Children[i];
            int slot = i - own.Count;
            cell.Active = slot < chosen.Length;
            if (!cell.Active) continue;
            int skillId = slot < 0 ? own[i] : slot < open ? chosen[slot] : ConstantData.invalid;
            bool isLocked = slot >= open;
            fillSkill(cell, skillId, isLocked, isLocked ? ConstantData.Get_Skill_Lv[slot] + 1 : 0, canChoose);
            if (skillId >= 0) cell.setTap(() => showSkillInfo(skillId));
            else cell.setTap(() => keySlot(troop, slot));
        }
        m_rightPanel.Find("panel_troopSkill/btn_reset")!.Active = !PlayerData.CheckIsRecycled(troop) && chosen.Take(open).Any(id => id >= 0);
    }

    private static void fillSkill(Node cell, int skillId, bool isLocked, int opensAt, bool canChoose)
    {
        SkillConfig? skill = GameConfigData.mSkillConfig.GetValueOrDefault(skillId);
        bool isFree = skill == null && !isLocked && canChoose;
        Panel icon = cell.Find<Panel>("img_icon");
        icon.Node.Active = !isFree;
        cell.Find("free")!.Active = isFree;
        if (skill != null) GeneralShow.skill(icon, skill);
        else (icon.Icon, icon.State) = ("star-medal", "disabled");
        Text name = cell.Find<Text>("name");
        name.Content = skill?.m_name ?? (isLocked ? Msg.getMsgByKey("key_fromLevel", opensAt) : Msg.getMsgByKey("key_chooseDeputy"));
        name.Color = skill != null ? Engine.Kit.Theme.Text : isFree ? Engine.Kit.Theme.Amber : Engine.Kit.Theme.Mute;
    }

    private void keySlot(SpecialTroop troop, int slot)
    {
        if (PlayerData.getUseTroopData(troop.m_idx) is { } held)
        {
            string? level = GameConfigData.mLevelDatas.GetValueOrDefault(held.m_campType)?.ElementAtOrDefault(held.levelIndexInCamp)?.numberOrName;
            tell("key_combatInfo", Msg.getMsgByKey(m_modeKeys[(int)held.m_levelMode]), level);
        }
        else if (!isRecycled(troop)) chooseSkill(troop, slot);
    }

    /// <summary>A slot that is still closed shows what it will offer.</summary>
    private void chooseSkill(SpecialTroop troop, int slot)
    {
        (int one, int other) = TroopShow.skillPair(troop, slot);
        UIManager.LoadDialg(View_Id.ui_troopSkillSwitch, new uiParam().PutIntValue("troopId", troop.m_idx).PutIntValue("skillId1", one)
            .PutIntValue("skillId2", other).PutIntValue("slotIdx", slot).PutObjectValue<Action>("closeEvent", () => updateInfoData(troop.m_idx, false)));
    }

    private void takeOut()
    {
        if (PlayerData.getUseTroopData(shown!.m_idx) is not { } held) return;
        UIManager.LoadDialg(View_Id.ui_cancelFight, new uiParam().PutIntValue("troopId", shown.m_idx).PutObjectValue<Action>("closeCallback", () =>
        {
            GeneralDetail.deleteSavedFile(held.m_campType, held.levelIndexInCamp, held.m_levelMode);
            updateInfoData(m_curSelectTroopId, false);
        }));
    }

    /// <summary>Another vehicle or weapon.</summary>
    private void changeUnit()
    {
        SpecialTroop troop = shown!;
        if (isRecycled(troop)) return;
        if (AwakeningManager.Instance.GetSupportingTroop(troop.m_idx) != ConstantData.invalid) tell("key_troopcannotswitch");
        else UIManager.LoadDialg(View_Id.ui_changeTroop, new uiParam().PutIntValue("troopId", troop.m_idx)
            .PutObjectValue<Action>("closeCallback", () => updateInfoData(troop.m_idx, false)));
    }
}
