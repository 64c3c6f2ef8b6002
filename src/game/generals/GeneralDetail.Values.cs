namespace Sandtable.Game;

/// <summary>Abilities, skills, medals and experience.</summary>
public sealed partial class GeneralDetail
{
    private const int Slots = 5;

    /// <summary>For every general seen here, which of his skills have been celebrated.</summary>
    private readonly Dictionary<int, bool[]> mCanShowUnlockEffectbyGeneralID = [];

    private void showAbilities(bool isSame)
    {
        bool hasNewStar = false;
        Node rows = m_left.Find("ui_generalAbility/part_abilityWords")!;
        for (int i = 0; i < rows.Children.Count; i++)
        {
            Node row = rows.Children[i];
            Panel stars = row.Find<Panel>("star_bg");
            float value = m_data.getAbilityVal(i, shownLevel);
            int before = stars.Count;
            GeneralShow.stars(stars, value);
            if (isSame && stars.Count > before)
            {
                hasNewStar = true;
                m_screen.createUIEffect("star", row.Find($"star_at/star{(stars.Count - 1) % stars.Total}")!, 0.5f);
            }
            Rise.write(row.Find<Text>("txt_bonus/txt_num"), percents(value));
            bool isBest = i == (m_wantedArm >= 0 ? m_wantedArm : GeneralShow.armOf(id));
            row.Find<Text>("name").Color = isBest ? Engine.Kit.Theme.Amber : Engine.Kit.Theme.Text;
            row.Find<Panel>("icon").Tint = isBest ? Engine.Kit.Theme.Amber : Engine.Kit.Theme.Text;
            int medals = m_use == GeneralPanelUse.manage ? m_general?.getCommandAddPer(ConstantData.PIECES_TYPE[i]) ?? 0 : 0;
            row.Find<Text>("txt_bonus/txt_medal").Content = medals > 0 ? Figures.change(medals) : "";
        }
        GeneralShow.explainStars(m_left.Find<Text>("ui_generalAbility/txt_stars"), rows);
        if (own != null) m_left.Find("ui_generalAbility/txt_stars")!.Active = false; // his points stand there
        if (hasNewStar) AudioManager.playAudio("levelup_star");
    }

    private static string percents(float value) => Figures.change((double)value);

    /// <summary>On the button: what the next level adds to his own arm, and the skill that it opens.</summary>
    private void showGain(Node button)
    {
        int arm = GeneralShow.armOf(id), next = shownLevel + 1;
        Node gain = button.Find("gain")!;
        gain.Find<Panel>("icon").Icon = GeneralShow.iconOfArm(arm);
        gain.Find<Text>("from").Content = percents(m_data.getAbilityVal(arm, shownLevel));
        gain.Find<Text>("to").Content = percents(m_data.getAbilityVal(arm, next));
        int slot = m_data.m_skillUnlockLevel?.IndexOf(next) ?? -1;
        SkillConfig? skill = slot < 0 ? null : GameConfigData.mSkillConfig.GetValueOrDefault(m_data.m_skillIds!.ElementAtOrDefault(slot));
        button.Find<Text>("opens").Content = skill != null ? Msg.getMsgByKey("key_levelOpensSkill", skill.m_name) : troopGain();
    }

    /// <summary>What the next level brings the troop that he leads.</summary>
    private string troopGain()
    {
        if (PlayerData.getTroopData(PlayerData.getGeneralBoundTroopId(id)) is not { } troop) return "";
        TroopValues then = TroopValues.of(troop, TroopValues.unitOf(troop), troop.getLevel(), id, moreLevels: 1);
        return GeneralShow.gain(troop.m_name, TroopValues.of(troop).shownStrength, then.shownStrength);
    }

    /// <summary>Those numbers that have grown run up from the level before.</summary>
    private void celebrateLevel()
    {
        for (int i = 0; i < Slots; i++)
        {
            float before = m_data.getAbilityVal(i, shownLevel - 1), now = m_data.getAbilityVal(i, shownLevel);
            Text bonus = m_left.Find<Text>($"ui_generalAbility/part_abilityWords/{i}/txt_bonus/txt_num");
            if (percents(before) != percents(now)) Rise.play(bonus, before, now, percents);
        }
        Rise.play(m_left.Find<Text>("level/txt_level/Text"), shownLevel - 1, shownLevel, value => Figures.number((int)value));
    }

    private void showSkills(bool isSame)
    {
        if (!mCanShowUnlockEffectbyGeneralID.TryGetValue(id, out bool[]? shown))
            mCanShowUnlockEffectbyGeneralID[id] = shown = new bool[Slots];
        if (own != null)
        {
            showOwnSkills(own);
            return;
        }
        int assist = m_data.m_skillIds?.IndexOf(m_data.mDeputySkillId) ?? -1;
        bool hasAny = false, hasNew = false;
        for (int i = 0; i < Slots; i++)
        {
            Node slot = m_left.Find($"ui_generalSkill/img_skillPart/{i}")!;
            (int skillId, bool isLocked) = skillAt(i);
            slot.Active = GameConfigData.mSkillConfig.ContainsKey(skillId);
            if (!slot.Active) continue;
            (slot.Find("empty")!.Active, slot.Find("img_icon")!.Active, slot.Get<Button>()!.Interactable) = (false, true, true);
            hasAny = true;
            SkillConfig skill = GameConfigData.mSkillConfig[skillId];
            GeneralShow.skill(slot.Find<Panel>("img_icon"), skill, isLocked);
            slot.Find<Text>("name").Content = skill.m_name;
            int opensAt = m_data.m_skillUnlockLevel?.ElementAtOrDefault(i) ?? 0;
            slot.Find<Text>("level").Content = isLocked ? Msg.getMsgByKey("key_fromLevel", opensAt) : Figures.level(levelOf(skillId) + 1);
            slot.Find("img_assistSkill")!.Active = i == assist;
            slot.setTap(() =>
            {
                if (isLocked) showSkillInfByUnLock(skillId, opensAt, id);
                else updateSkillInfoPanel(id, skillId, false);
            });
            if (m_use != GeneralPanelUse.manage || !isSame || isLocked || shown[i]) continue;
            shown[i] = hasNew = true;
            m_screen.createUIEffect("ui_skill_unlocker", slot.Find("img_icon")!, 0.4f);
        }
        if (hasNew) AudioManager.playAudio("skill_get");
        m_left.Find("ui_generalSkill/panel_noSkill")!.Active = !hasAny;
    }

    /// <summary>What he has learned, else what the table promises; one for hire brings some of it with him.</summary>
    private (int skill, bool isLocked) skillAt(int slot)
    {
        if (m_general is CustomGeneral shaped) return (shaped.getSkillIdxBySortIdx(slot), false); // no table promises him any
        if (m_general != null && slot < m_general.getCurLevelSkillNumMax()) return (m_general.getSkillIdxBySortIdx(slot), false);
        int skill = m_data.m_skillIds is { } skills && slot < skills.Count ? skills[slot] : ConstantData.invalid;
        bool isKnown = m_general == null && m_data.m_skillUnlockLevel is { } levels && slot < levels.Count && levels[slot] <= shownLevel;
        return (skill, !isKnown);
    }

    private int levelOf(int skillId) => m_general?.getSkillLevelBySkillId(skillId) ?? 0;

    private void showMedals()
    {
        for (int i = 0; i < Slots; i++)
        {
            int ability = i, level = m_general?.getCommandAddLevel(ConstantData.PIECES_TYPE[i]) ?? 0;
            Node medal = m_body.Find($"ui_generalMedal/img_medalPart/{i}")!;
            showMedalPicture(medal, i, level);
            medal.Find<Panel>("stars").Count = medal.Find<Panel>("stars").Total = level;
            medal.Find("stars")!.Active = level > 0;
            Text add = medal.Find<Text>("txt_add");
            add.Content = level > 0 ? Figures.change(ConstantData.GENERAL_MEDAL_ADD[level]) : Msg.getMsgByKey("key_noMedal");
            add.Color = level > 0 ? Engine.Kit.Theme.BrassLight : Engine.Kit.Theme.Mute;
            medal.setTap(() => showMedalDes(ability, id));
        }
    }

    private static void showMedalPicture(Node medal, int ability, int level)
    {
        Image badge = medal.Find<Image>("badge"), sign = medal.Find<Image>("Image");
        badge.Picture = "UI/common/pic_badge/badge_bg_0" + Math.Max(1, level);
        badge.Grey = level == 0;
        sign.Picture = "UI/common/pic_badge/" + ConstantData.GENERAL_MEDAL_PATH[ability];
        badge.Alpha = sign.Alpha = level > 0 ? 1 : 0.5f;
    }

    public void updateGeneralExp(int generalId)
    {
        int level = shownLevel, exp = m_general?.Exp ?? 0, next = General.nextExp(level);
        bool isShown = m_general != null || m_use == GeneralPanelUse.look, isCapped = GeneralRules.isCapped(m_use, level, isAwakened || isOwn);
        Node line = m_left.Find("level")!;
        line.Find("txt_level")!.Active = line.Find("img_EXP_bg")!.Active = isShown;
        line.Find("txt_hire")!.Active = !isShown;
        if (!isShown)
        {
            line.Find<Text>("txt_hire").Content = Msg.getMsgByKey("key_hireHint", level);
            return;
        }
        line.Find<Text>("txt_level").Key = isCapped ? "key_levelMax" : "key_level";
        Rise.write(line.Find<Text>("txt_level/Text"), Figures.number(level));
        line.Find<Panel>("img_EXP_bg/img_EXP_bar").Share = isCapped || next <= 0 ? 1 : (float)exp / next;
        int earned = m_isInBattle ? PieceManager.mInstance?.getPlayerGeneralPieces(generalId)?.mAddedGeneralExp ?? 0 : 0;
        line.Find<Text>("img_EXP_bg/txt_EXP_bar").Content = isCapped ? Msg.getMsgByKey("key_max")
            : Msg.getMsgByKey("key_battleExperience", Figures.outOf(exp, next)) + (earned > 0 ? Msg.getMsgByKey("key_experienceToCome") : "");
    }
}
