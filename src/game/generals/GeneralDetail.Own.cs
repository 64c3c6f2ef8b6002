namespace Sandtable.Game;

/// <summary>The player's own general: his name and face, his ability points, and skills of the player's choice.</summary>
public sealed partial class GeneralDetail
{
    private bool isOwn => id == CustomGeneral.TableId;

    /// <summary>Set where he can be shaped.</summary>
    private CustomGeneral? own => m_use == GeneralPanelUse.manage && !PlayerData.isGeneralInFighting(id) ? m_general as CustomGeneral : null;

    private void showOwn()
    {
        Node panel = m_left.Find("ui_generalAbility")!, reset = panel.Find("btn_reset")!, change = m_photo.Find("btn_changeInfo")!;
        Text points = panel.Find<Text>("txt_pointNum");
        points.Node.Active = change.Active = own != null;
        reset.Active = own?.m_abilityPoint.Sum() > 0;
        m_photo.Find("btn_generalLiftDetail")!.Active = m_use == GeneralPanelUse.manage && !isOwn;
        for (int i = 0; i < Slots; i++)
        {
            int ability = i;
            Button add = panel.Find<Button>($"part_abilityWords/{i}/btn_add");
            add.Node.Active = own?.getRemainPoint() > 0;
            add.setTap(() => ui_generalAddPoint.showDialog(own!, ability)?.addExitListener(_ => refresh()));
        }
        if (own == null) return;
        points.Content = $"{Msg.getMsgByKey("key_canUsePoint")}: {own.getRemainPoint()}";
        reset.setTap(keyResetAbility);
        change.setTap(() => ui_generalChangeInfo.showDialog(own!, null)?.addExitListener(_ => refresh()));
    }

    private void refresh()
    {
        if (this.IsAlive()) updateDeatailPanel(id);
    }

    /// <summary>Every place that his level has opened takes a skill of the player's choice.</summary>
    private void showOwnSkills(CustomGeneral general)
    {
        m_left.Find("ui_generalSkill/panel_noSkill")!.Active = false;
        for (int i = 0; i < Slots; i++)
        {
            int place = i, opensAt = CustomGeneral.slotLevels[i];
            bool isLocked = general.Level < opensAt;
            Node slot = m_left.Find($"ui_generalSkill/img_skillPart/{i}")!;
            SkillConfig? skill = isLocked ? null : GameConfigData.mSkillConfig.GetValueOrDefault(general.getSkillIdxBySortIdx(i));
            slot.Active = true;
            slot.Find("img_assistSkill")!.Active = false;
            Panel empty = slot.Find<Panel>("empty");
            empty.Node.Active = skill == null;
            empty.Style = isLocked ? "well" : "empty";
            empty.Node.Find("padlock")!.Active = isLocked;
            slot.Find("img_icon")!.Active = skill != null;
            if (skill != null) GeneralShow.skill(slot.Find<Panel>("img_icon"), skill);
            slot.Find<Text>("name").Content = skill?.m_name ?? (isLocked ? "" : Msg.getMsgByKey("key_chooseDeputy"));
            slot.Find<Text>("level").Content = isLocked ? Msg.getMsgByKey("key_fromLevel", opensAt)
                : skill == null ? "" : Figures.level(levelOf(skill.m_id) + 1);
            slot.setTap(() =>
            {
                if (isLocked) m_screen.tell("key_skillUnlock_tip", opensAt);
                else keyOpenCustomerSkill(general, place);
            });
        }
    }

    public void keyOpenCustomerSkill(CustomGeneral general, int slot) =>
        ui_selectSkill.showDialog(general, new uiParam().PutIntValue("slot", slot + 1).PutObjectValue("closeEvent", refresh));

    /// <summary>Takes back all points that were spent, for medals.</summary>
    public void keyResetAbility()
    {
        Deal deal = GeneralDeals.resetPoints(own!);
        if (!deal.price.isAffordable) ShopDialogs.offer(deal.price);
        else MsgDialog.askToLose(Msg.getMsgByKey("key_resetPointsAsk", own!.m_abilityPoint.Sum(), deal.price.words), Msg.getMsgByKey("key_reset"), () =>
        {
            if (deal.close()) refresh();
        });
    }
}
