namespace Sandtable.Game;

/// <summary>What special troops cost, and what is done for them.</summary>
public static class TroopDeals
{
    private const float Refund = 0.8f, CardFactor = 0.8f;
    private const int Forgetting = 50;

    private static AwakeningManager awakening => AwakeningManager.Instance;
    private static float recruitFactor => PlayerData.isBuyMonthlyCard() ? CardFactor : 1;
    private static int honourCost => (int)Global.GetScatterParamValue(ScatterParamType.awaken_honor_cost_troop);

    private static bool hasWeeklyRestore => PlayerData.m_isVip && PlayerData.mTroopFreeRecoverNumByWeekly > 0;
    private static bool hasMonthlyRestore => PlayerData.isBuyMonthlyCard() && PlayerData.mTroopFreeRecoveryNumByMonthly > 0;

    /// <summary>A pass still pays for a restore today.</summary>
    public static bool hasFreeRestore => hasWeeklyRestore || hasMonthlyRestore;

    /// <summary>Medals for a unit as one's own; the monthly card makes it cheaper.</summary>
    public static int recruitPrice(in PiecesConfig unit) => (int)(unit.ConscriptionPrice * recruitFactor);

    /// <summary>A unit that fought well becomes the player's own.</summary>
    public static Deal recruit(in PiecesConfig unit, int medals, int emblem, int exp = 0)
    {
        (int id, int camp, string name) = (unit.mIdx, unit.m_campCfgId, unit.mName);
        return new(new Price(medals: medals), () =>
        {
            SpecialTroop troop = PlayerData.addSpecialTroop((CampType)camp, name, id, emblem);
            if (exp > 0) troop.setExp(exp);
            SevenDayActivityManager.onAddTroop();
            NewPlalyerTaskManager.onAddTroop();
        });
    }

    public static Deal level(SpecialTroop troop)
    {
        int level = troop.getLevel(), money = troop.nextLevelPrice();
        return new(new Price(money: money), () =>
        {
            troop.m_levelsPaid += money;
            Global.markTroopUpgrade(level, level + 1, troop.m_piecesId);
            TroopExpInfo row = GameConfigData.mTroopExpData[level];
            troop.setExp(row.m_totalExp + row.m_nextExp);
            troop.setLevel(level + 1);
            troop.dealHistroyFileTroopItemLevel();
            SevenDayActivityManager.onTroopUpGrade(level + 1);
            NewPlalyerTaskManager.onTroopUpgrade();
            PlayerData.UpdateTaskProgress([PlayerData.TaskTroopLevel]);
        }) { isOffered = level < ConstantData.m_troopMaxLv && !troop.isAtBarrier };
    }

    public static Deal forgetSkills(SpecialTroop troop) =>
        new(new Price(medals: Forgetting), troop.resetExtraSkill) { isOffered = troop.getExtraSkillId().Any(id => id >= 0) };

    /// <summary>Nothing for the first one.</summary>
    public static Deal awaken(SpecialTroop troop) => new(awakening.IsTroopFirstPromote ? default : new Price(honour: honourCost), () =>
    {
        troop.m_isPromotedFree = awakening.IsTroopFirstPromote;
        awakening.IsTroopFirstPromote = false;
        troop.setExp(GameConfigData.mTroopExpData[troop.getLevel()].m_totalExp);
        awakening.AddAwakengingTroop(troop.m_idx);
    }) { isOffered = !awakening.IsTroopAwakening(troop.m_idx) };

    /// <summary>Makes a troop whole again at once. Passes pay for some.</summary>
    public static Deal restore(int medals, Action heal) => new(hasFreeRestore ? default : new Price(medals: medals), () =>
    {
        if (hasWeeklyRestore) PlayerData.mTroopFreeRecoverNumByWeekly--;
        else if (hasMonthlyRestore) PlayerData.mTroopFreeRecoveryNumByMonthly--;
        heal();
    });

    /// <summary>The whole price: of the unit, and of the levels and the promotion that were paid for.</summary>
    public static Price worth(SpecialTroop troop) => new(GameConfigData.mPiecesConfig.GetValueOrDefault(troop.m_piecesId).ConscriptionPrice,
        troop.levelsWorth(), awakening.IsTroopAwakening(troop.m_idx) && !troop.m_isPromotedFree ? honourCost : 0);

    /// <summary>What disbanding gives back.</summary>
    public static Price refund(SpecialTroop troop) => worth(troop).share(Refund);

    public static Deal disband(SpecialTroop troop)
    {
        Price back = refund(troop);
        return new(default, () =>
        {
            back.payOut();
            PlayerData.RecycleTroop(troop);
        }) { isOffered = !PlayerData.CheckIsRecycled(troop) };
    }

    /// <summary>A disbanded troop comes back with all it was.</summary>
    public static Deal redeem(SpecialTroop troop) => new(worth(troop), () => PlayerData.RedeemTroop(troop)) { isOffered = PlayerData.CheckIsRecycled(troop) };

    /// <summary>Heals one troop in the middle of a battle.</summary>
    public static Deal cure() => new(new Price(medals: ConstantData.mMedalCurePropCost), () => PlayerData.MedalToCureTroopPropCount++);
}
