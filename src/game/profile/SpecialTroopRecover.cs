namespace Sandtable.Game;

/// <summary>A stretch of hit points, in whole percent, and its share of the full recovery time.</summary>
public class ReCoverConfig(string section, float coe)
{
    /// <summary>Highest, then lowest; both belong to it.</summary>
    public string Hpsection = section;
    public float HPcoe = coe;
}

/// <summary>How long a troop that comes damaged out of a battle needs to be whole again.</summary>
public static class SpecialTroopRecover
{
    private const float MonthlyCardCoe = 0.7f;

    public static List<ReCoverConfig> ReCoverList = [];

    public static void InitReCoverConfig() =>
        ReCoverList = [new("99,90", 0.1f), new("89,75", 0.4f), new("74,50", 0.6f), new("49,20", 0.8f), new("19,1", 0.95f)];

    /// <summary>Sets the time a damaged troop would need; a destroyed one starts recovering at once.</summary>
    public static void UpdateReCoverTime(SpecialTroop troop)
    {
        if (typeOf(troop) is not { } type) return;
        float hp = troop.getHpPercent(), factor = levelFactor(troop.getLevel());
        if (hp > 0 && hp < 1 && !troop.m_IsReCoverState)
            troop.m_RecoverTime = wholeSeconds(CalcReCoverTime(type.previous, hp) * factor);
        if (hp != 0) return;
        troop.m_RecoverTime = timeFromNothing(troop, troop.getLevel());
        troop.m_IsReCoverState = true;
        troop.m_OnPressReCoverTime = GameDate.toText(Clock.Now);
    }

    /// <summary>Seconds that a destroyed troop needs.</summary>
    /// <param name="level">What it has reached by then.</param>
    public static int timeFromNothing(SpecialTroop troop, int level) =>
        wholeSeconds((typeOf(troop)?.RecoverType ?? 0) * (levelFactor(level) * Global.MaxReCoverTime));

    public static string words(int seconds) =>
        seconds < 3600 ? Figures.minutes(Math.Max(1, seconds / 60)) : Figures.span(TimeSpan.FromSeconds(seconds));

    /// <summary>Seconds for a share of hit points. Between two stretches, as at 0.895, it is 0.</summary>
    public static float CalcReCoverTime(pieces_type parent, float hpPercent)
    {
        foreach (ReCoverConfig section in ReCoverList)
        {
            string[] ends = section.Hpsection.Split(',');
            if (hpPercent > int.Parse(ends[0]) / 100f || hpPercent < int.Parse(ends[1]) / 100f) continue;
            // A kind that hangs right under the root has no parent to ask.
            float coe = GameConfigData.mTypechian.TryGetValue(parent, out PTypechian? type) ? type.RecoverType : 0;
            return coe * Global.MaxReCoverTime * section.HPcoe;
        }
        return 0;
    }

    private static PTypechian? typeOf(SpecialTroop troop) => GameConfigData.mPiecesConfig.TryGetValue(troop.PiecesId, out PiecesConfig piece)
        ? GameConfigData.mTypechian.GetValueOrDefault(piece.mType) : null;

    private static float levelFactor(int level) =>
        GameConfigData.mTroopExpData.TryGetValue(Math.Min(level, ConstantData.m_troopMaxLv - 1), out TroopExpInfo? row) ? row.troopRecover : 1;

    private static int wholeSeconds(float time) => (int)MathF.Ceiling(PlayerData.isBuyMonthlyCard() ? time * MonthlyCardCoe : time);
}
