namespace Sandtable.Game;

/// <summary>Recovering takes its time, also while nobody looks. It can be shortened.</summary>
public sealed partial class ui_troopPage
{
    private bool IsShowCountDown;
    private DateTime TargetTime;

    private void wireHealing()
    {
        m_midPanel.setTap("btn_restore", keyRestore);
        m_midPanel.setTap("btn_SpeedUp", keySpeedUp);
        EverySecond.run(Node, showRecovery);
    }

    public void RefreshReCoverState()
    {
        if (shown is not { } troop) return;
        bool isRunning = troop.m_IsReCoverState && GameDate.tryParse(troop.m_OnPressReCoverTime, out _), isHeld = PlayerData.isTroopUsed(troop.m_idx);
        IsShowCountDown = isRunning;
        if (isRunning) TargetTime = TroopRecovery.endOf(troop);
        m_midPanel.Find("btn_SpeedUp")!.Active = isRunning;
        m_midPanel.Find("btn_restore")!.Active = !isRunning;
        bool isWhole = troop.getHpPercent() >= 1;
        m_midPanel.Find<Button>("btn_restore").Interactable = !isHeld && !isWhole;
        m_midPanel.Find<Panel>("btn_restore").Key = isWhole ? "key_fullStrength" : isHeld ? "key_isFighting" : "key_repair";
        m_midPanel.Find("txt_CountDown")!.Active = isRunning;
        m_midPanel.Find("hp_bar")!.Active = !isRunning;
        showRecovery();
    }

    private void showRecovery()
    {
        if (!IsShowCountDown) return;
        TimeSpan left = TargetTime - Clock.Now;
        m_midPanel.Find<Text>("txt_CountDown").Content = left < TimeSpan.Zero ? ""
            : Msg.getMsgByKey("key_recoversIn", left.Hours > 0 ? $"{left:hh\\:mm\\:ss}" : $"{left:mm\\:ss}");
    }

    /// <summary>Says first how long the troop will be missing, unless it is a matter of moments.</summary>
    private void keyRestore()
    {
        SpecialTroop troop = shown!;
        if (isRecycled(troop) || troop.getHpPercent() >= 1) return;
        if (troop.m_RecoverTime < 60)
        {
            restore(troop);
            return;
        }
        MsgDialog.ask(Msg.getMsgByKey("key_restoreAsk", SpecialTroopRecover.words(troop.m_RecoverTime)), "key_toReset", () => restore(troop));
    }

    private void restore(SpecialTroop troop)
    {
        troop.m_IsReCoverState = true;
        troop.m_OnPressReCoverTime = GameDate.toText(Clock.Now);
        PlayerData.m_isfirstClickAdd = false;
        PlayerData.saveToFile();
        updateInfoData(troop.m_idx, false);
    }

    /// <summary>Makes whole whoever has recovered. It runs every second, so it does not matter what began a recovery.</summary>
    private void checkRecovery()
    {
        bool hasHealed = false;
        foreach (SpecialTroop troop in PlayerData.getAllTroopList(false))
        {
            if (!TroopRecovery.endIfOver(troop)) continue;
            Global.OnEventTDU("tap_ace_ziranhuifu", "param,1");
            Global.OnEventTDU("tap_tro_ziranhuifu", "param,1");
            hasHealed = true;
        }
        if (!hasHealed) return;
        PlayerData.saveToFile();
        updateLeftPanel(false);
        showTroop();
        if (followPanel.Active) showFollowers(shown!); // who is whole again needs no medals
    }

    private void keySpeedUp()
    {
        if (shown is { } troop && !isRecycled(troop)) TroopRecovery.offer(this, troop, () => updateInfoData(m_curSelectTroopId, false));
    }
}
