namespace Sandtable.Game;

/// <summary>An awakened general has a deputy, who lends him a share of his abilities and a skill.</summary>
public sealed partial class GeneralDetail
{
    private static AwakeningManager awakening => AwakeningManager.Instance;

    /// <summary>What a deputy adds, in percent of the general's strength.</summary>
    public static int shareOf(int deputyId, int ability)
    {
        float share = Global.GetScatterParamValue(ScatterParamType.awaken_attribute_add_general) / 100;
        return (int)MathF.Ceiling(share * GameConfigData.mGeneralDatas[deputyId].getAbilityVal(ability, PlayerData.getGeneralById(deputyId)?.Level ?? 0));
    }

    public void RefreshAwakeningUI(int generalId)
    {
        bool isManaged = m_use == GeneralPanelUse.manage, isHeld = PlayerData.isGeneralInFighting(generalId);
        int deputy = awakening.GetSupportingGeneralId(generalId), skillId = awakening.GetAwakeningSkillId(generalId);
        bool isWaiting = isManaged && m_general is { Level: >= GeneralRules.AwakeningLevel } && !isAwakened && !isOwn;
        bool isShown = m_general != null && (isManaged ? isAwakened : generalId != 0 && deputy != ConstantData.invalid);
        Node button = m_body.Find("ui_generalMedal/btn_deputy")!, slot = m_left.Find("ui_generalSkill/img_awakening")!;
        button.Active = slot.Active = isShown;
        m_left.Find("stateList/btn_generalAwakening")!.Active = isWaiting;
        m_left.Find("stateList/btn_generalUpgrade")!.Active = !isWaiting;
        if (isWaiting)
        {
            Button awake = m_left.Find<Button>("stateList/btn_generalAwakening");
            awake.Get<Panel>()!.Price = GeneralDeals.awaken(m_general!).price.label;
            awake.RemoveListeners();
            awake.OnClick(() => KeyAwakening(generalId));
        }
        if (!isShown) return;

        bool hasDeputy = deputy != ConstantData.invalid;
        button.Find("empty")!.Active = !hasDeputy;
        button.Find("img_icon")!.Active = hasDeputy;
        button.Find<Text>("txt_name").Content = hasDeputy ? GeneralShow.nameOf(deputy) : Msg.getMsgByKey("key_chooseDeputy");
        if (hasDeputy) GeneralShow.portrait(button.Find<Panel>("img_icon"), deputy);
        Action openDeputy = !isManaged ? () => showDeputyInfo(generalId, deputy)
            : isHeld ? () => m_screen.tell("key_awakenincombat") : () => KeyAddDeputy(generalId);
        button.setTap(openDeputy);

        SkillConfig? skill = GameConfigData.mSkillConfig.GetValueOrDefault(skillId);
        slot.Find("empty")!.Active = skill == null;
        slot.Find("img_icon")!.Active = skill != null;
        slot.Find<Text>("name").Content = skill?.m_name ?? Msg.getMsgByKey("key_deputy");
        slot.Find<Text>("level").Content = skill == null ? "" : Figures.level(awakening.GetAwakeningSkillLevel(generalId) + 1);
        if (skill != null) GeneralShow.skill(slot.Find<Panel>("img_icon"), skill);
        slot.setTap(skill == null ? openDeputy : () => KeyShowAddSkillLevelPanel(generalId, skillId));
    }

    public void KeyShowAddSkillLevelPanel(int generalId, int skillId) => updateSkillInfoPanel(generalId, skillId, true);

    public void UpgradeAwakeningSkill(int generalId, int skillId)
    {
        AudioManager.playAudio("click_button");
        if (!closeOrOfferMoney(GeneralDeals.deputySkill(generalId, skillId))) return;
        celebrateSkill();
        updateSkillInfoPanel(generalId, skillId, true);
        RefreshAwakeningUI(generalId);
    }

    public void RemoveAwakeningSkill(int generalId) => askToRemove(awakening.GetSupportingGeneralId(generalId), () =>
    {
        awakening.RemoveSupportGeneral(generalId);
        PlayerData.saveToFile();
        updateDeatailPanel(generalId);
        m_skillInfo.Find("bg")!.FinishTweens(); // one that is still opening would stay
        hidePopup(m_skillInfo);
    });

    private static void askToRemove(int deputy, Action yes) => MsgDialog.askToLose(
        Msg.getMsgByKey("key_deputyremovetip1", GeneralShow.nameOf(deputy)), Msg.getMsgByKey("key_removeDeputy"), yes);

    private void showDeputyInfo(int generalId, int deputy)
    {
        Node bg = m_deputyInfo.Find("bg")!;
        showPopup(m_deputyInfo);
        GeneralShow.portrait(bg.Find<Panel>("img_icon"), deputy);
        bg.Find<Text>("txt_name").Content = GeneralShow.nameOf(deputy);
        for (int i = 0; i < Slots; i++) bg.Find<Text>($"propAddition/{i}/Text").Content = Figures.change(shareOf(deputy, i));
        SkillConfig? skill = awakening.GetAwakeningSkillId(generalId) == ConstantData.invalid ? null
            : GameConfigData.mSkillConfig.GetValueOrDefault(GameConfigData.mGeneralDatas[deputy].mDeputySkillId);
        bg.Find("skill")!.Active = skill != null;
        if (skill == null) return;
        GeneralShow.skill(bg.Find<Panel>("skill/img_skillIcon"), skill);
        bg.Find<Text>("skill/txt_skillName").Content = skill.m_name;
        bg.Find<Text>("skill/txt_skillDes").Content = GeneralShow.describe(skill, awakening.GetAwakeningSkillLevel(generalId));
    }
}
