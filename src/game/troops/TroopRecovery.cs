namespace Sandtable.Game;

/// <summary>Makes troops whole again, and shortens a recovery for medals or a film.</summary>
public static class TroopRecovery
{
    private const int FilmSeconds = 3600;

    /// <param name="changed">Runs when the troop needs less time, or is whole.</param>
    public static void offer(BaseUI screen, SpecialTroop troop, Action changed)
    {
        BaseUI? dialog = null;
        dialog = UIManager.LoadDialg(View_Id.ui_troopRecoveryCost, new uiParam()
            .PutObjectValue<Action>("adsCallback", () =>
            {
                shorten(troop);
                UIManager.DestoryView(dialog!);
                if (screen.IsAlive()) changed();
            })
            .PutObjectValue<Action>("buyCallback", () =>
            {
                if (!pay(troop)) ShopDialogs.offer(new Price(medals: Global.ReCoverMedal));
                else
                {
                    UIManager.DestoryView(dialog!);
                    changed();
                }
            }));
    }

    /// <summary>When the troop is whole again; long ago if that can't be read.</summary>
    public static DateTime endOf(SpecialTroop troop) =>
        GameDate.tryParse(troop.m_OnPressReCoverTime, out DateTime start) ? start.AddSeconds(troop.m_RecoverTime) : DateTime.MinValue;

    /// <summary>Makes the troop whole if its time has run out; tells whether.</summary>
    public static bool endIfOver(SpecialTroop troop)
    {
        troop.m_CurReCoverTime = GameDate.toText(Clock.Now);
        if (troop.m_OnPressReCoverTime is SpecialTroop.NotRecovering or "" || Clock.Now < endOf(troop)) return false;
        heal(troop);
        return true;
    }

    /// <summary>The troop is whole again, and that counts for the tasks, whatever brought it about.</summary>
    public static void heal(SpecialTroop troop)
    {
        (troop.m_RecoverTime, troop.m_IsReCoverState, troop.m_OnPressReCoverTime) = (0, false, SpecialTroop.NotRecovering);
        troop.setHpPercent(1);
        SevenDayActivityManager.onTroopResum();
    }

    /// <summary>Whether it needs no help any more, also if its time has only just run out.</summary>
    public static bool isWhole(SpecialTroop troop)
    {
        endIfOver(troop);
        return !troop.m_IsReCoverState && troop.getHpPercent() >= 1;
    }

    private static void shorten(SpecialTroop troop)
    {
        Global.OnEventTDU("tap_ace_advertise", "param,1");
        AudioManager.playAudio("add_hp");
        troop.m_RecoverTime = Math.Max(0, troop.m_RecoverTime - FilmSeconds);
        if (troop.m_RecoverTime == 0) heal(troop);
        PlayerData.saveToFile();
    }

    /// <summary>False if the medals do not suffice. One that has become whole while the player made up his mind costs nothing.</summary>
    private static bool pay(SpecialTroop troop)
    {
        if (isWhole(troop)) return true;
        bool isPaid = TroopDeals.restore(Global.ReCoverMedal, () => heal(troop)).close();
        if (isPaid) Global.OnEventTDU("tap_ace_medal", "param,1");
        return isPaid;
    }
}
