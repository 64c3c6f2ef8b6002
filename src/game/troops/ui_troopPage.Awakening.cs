namespace Sandtable.Game;

/// <summary>A promoted troop goes beyond level 20 and can be supported by another one of its kind.</summary>
public sealed partial class ui_troopPage
{
    private static AwakeningManager awakening => AwakeningManager.Instance;

    private Node awakeningPanel => m_root.Find("panel_AwakeningExplain")!;
    private Node followPanel => m_root.Find("panel_selectFollowTroop")!;

    public void ResfreshAwakeningUI(SpecialTroop troop)
    {
        bool isHeld = PlayerData.isTroopUsed(troop.m_idx), isGone = PlayerData.CheckIsRecycled(troop);
        if (!isGone && troop.getLevel() > AwakeningLevel) awakening.AddAwakengingTroop(troop.m_idx);
        bool isAwakened = awakening.IsTroopAwakening(troop.m_idx), isWaiting = !isGone && !isHeld && !isAwakened && troop.getLevel() == AwakeningLevel;

        Button awake = m_rightPanel.Find<Button>("btn_awakening");
        awake.Node.Active = isWaiting;
        if (isWaiting)
        {
            m_rightPanel.Find("btn_upgrade")!.Active = false;
            awake.Get<Panel>()!.Price = TroopDeals.awaken(troop).price.label;
            awake.setTap(() => OpenAwakeningExplainPanel(troop));
        }

        Node follow = m_midPanel.Find("btn_followTroop")!;
        follow.Active = isAwakened && !isGone;
        if (!follow.Active) return;
        SpecialTroop? assist = PlayerData.getTroopData(awakening.GetSupportingTroop(troop.m_idx));
        follow.Find("spend_troop")!.Active = assist != null;
        follow.Find("empty")!.Active = assist == null;
        if (assist != null) TroopShow.unit(follow.Find<Image>("spend_troop"), GameConfigData.mPiecesConfig.GetValueOrDefault(assist.m_piecesId));
        follow.setTap(() =>
        {
            if (isHeld) tell("key_TroopInService");
            else OpenAwakeningFollowTroopPanel(troop);
        });
    }

    public void OpenAwakeningExplainPanel(SpecialTroop troop)
    {
        pop(awakeningPanel);
        Node bg = awakeningPanel.Find("bg")!;
        bg.Find<Text>("txt_kind").Content = Msg.getMsgByKey(TroopRules.followers(troop).Count > 0 ? "key_supportKind" : "key_supportLater",
            TroopRules.equipmentOfItsKind(troop));
        showHonour();
        Panel confirm = bg.Find<Panel>("btn_confirm");
        confirm.Key = awakening.IsTroopFirstPromote ? "key_firstAwakening" : "key_awaken";
        confirm.Price = TroopDeals.awaken(troop).price.label;
        bg.Find<Button>("btn_close").RemoveListeners();
        bg.Find<Button>("btn_close").OnClick(() => hide(awakeningPanel));
        bg.setTap("btn_confirm", () => awaken(troop));
    }

    private void showHonour() =>
        awakeningPanel.Find<Text>("bg/txt_costTip/Text_currencyNum").Content = Figures.number(PlayerData.Honor);

    private void awaken(SpecialTroop troop)
    {
        if (!TroopDeals.awaken(troop).close())
        {
            if (Global.HasBoughtHonorGift()) tell("key_noenoghbadge");
            else UIManager.LoadDialg(View_Id.ui_honorGift);
            return;
        }
        tell("key_promotesuccess");
        hide(awakeningPanel);
        updateInfoData(m_curSelectTroopId, false);
    }

    public void OpenAwakeningFollowTroopPanel(SpecialTroop troop)
    {
        if (TroopRules.followers(troop).Count == 0)
        {
            ShowToast(Msg.getMsgByKey("key_notrooptodeputy", TroopRules.equipmentOfItsKind(troop)));
            return;
        }
        pop(followPanel);
        Button close = followPanel.Find<Button>("bg/btn_close");
        close.RemoveListeners();
        close.OnClick(() =>
        {
            hide(followPanel);
            updateInfoData(m_curSelectTroopId, false);
        });
        showFollowers(troop);
    }

    private void showFollowers(SpecialTroop troop)
    {
        Node list = followPanel.Find("bg/ScrollView/Content")!;
        list.DestroyChildren();
        float share = Global.GetScatterParamValue(ScatterParamType.awaken_attribute_add_troop) / 100;
        foreach (SpecialTroop one in TroopRules.followers(troop))
        {
            PiecesConfig piece = GameConfigData.mPiecesConfig.GetValueOrDefault(one.m_piecesId);
            Node item = Templates.Make("Prefabs/Item/selectFollowTroopItem", list)!;
            item.Find("chosen")!.Active = one.troopState == ETroopState.Using;
            TroopShow.unit(item.Find<Image>("img_icon"), piece);
            item.Find<Text>("Text_troopName").Content = one.m_name;
            item.Find<Text>("upContent/attack/Text").Content = $"+{MathF.Ceiling(share * one.getBaseAtk())}";
            item.Find<Text>("upContent/defend/Text").Content = $"+{MathF.Ceiling(share * one.getBaseDef())}";
            item.Find<Text>("upContent/hp/Text").Content = $"+{MathF.Ceiling(share * one.getBaseHp())}";
            item.Find<Text>("Text_contentDown").Content = int.TryParse(piece.assistanceSkill, out int skill)
                ? GameConfigData.mSkillConfig.GetValueOrDefault(skill)?.getDescrib(0) ?? "" : "";
            showFollowerState(item, troop, one);
        }
    }

    private void showFollowerState(Node item, SpecialTroop troop, SpecialTroop one)
    {
        Text words = item.Find<Text>("txt_state");
        Button button = item.Find<Button>("Button");
        Panel look = button.Get<Panel>()!;
        bool isAssigned = one.troopState is ETroopState.Using or ETroopState.HasDeployed;
        words.Color = one.troopState == ETroopState.Using ? Engine.Kit.Theme.Good : Engine.Kit.Theme.Warn;
        words.Content = one.troopState switch
        {
            ETroopState.Using => Msg.getMsgByKey("key_awakenusing"),
            ETroopState.HasDeployed => Msg.getMsgByKey("key_assistingto", PlayerData.getTroopData(awakening.GetAwakeningTroop(one.m_idx))?.m_name),
            ETroopState.InCombat => Msg.getMsgByKey("key_isFighting"),
            _ => "",
        };
        button.Node.Active = one.troopState != ETroopState.InCombat;
        look.Style = isAssigned ? "button" : "primary";
        bool isWounded = one.getHpPercent() < 1;
        look.Key = isAssigned ? "key_awakenremove" : isWounded ? "key_awakenrecover" : "key_awakendeploy";
        button.setTap(() =>
        {
            if (isAssigned) askRemove(troop, one);
            else if (isWounded) healFollower(troop, one);
            else
            {
                awakening.RemoveAwakeningTroop(one.m_idx);
                awakening.AddFollowToAwakening(troop.m_idx, one.m_idx);
                PlayerData.saveToFile();
                showFollowers(troop);
            }
        });
    }

    private void askRemove(SpecialTroop troop, SpecialTroop follower)
    {
        MsgDialog.askToLose(Msg.getMsgByKey("key_assistanceremovetip1", follower.m_name, troop.m_name), Msg.getMsgByKey("key_awakenremove"), () =>
        {
            awakening.RemoveAwakeningTroopInfollowTroopId(follower.m_idx);
            PlayerData.saveToFile();
            showFollowers(troop);
        });
    }

    private void healFollower(SpecialTroop troop, SpecialTroop follower)
    {
        BuyDialog dialog = BuyDialog.showDialog();
        (BuyDialog.m_rewardType, BuyDialog.mIsMustCheckVip, BuyDialog.m_costNum) = (RewardType.TYPE_MEDAL, true, Global.ReCoverMedal);
        BuyDialog.m_showMessage = Msg.getMsgByKey("key_resetTip", follower.m_name);
        dialog.mSpendTxt = Msg.getMsgByKey("key_toReset");
        dialog.isNeedless = () =>
        {
            checkRecovery();
            return TroopRecovery.isWhole(follower);
        };
        BuyDialog.m_buySuccess = () =>
        {
            TroopRecovery.heal(follower);
            showFollowers(troop);
        };
    }
}
