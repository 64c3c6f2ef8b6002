namespace Sandtable.Game;

/// <summary>What is reported about the battles that players begin, win and lose.</summary>
public static class BattleReport
{
    private static readonly string[] Modes = ["easy", "normal", "hard"];
    private static readonly string[] ShortModes = ["easy", "nor", "hard"];

    public static void begun(LevelData level)
    {
        if (isCampaign) Global.OnEventTDU($"{shortSide}_{position(level)}_start_{mode(Modes)}", "param,1");
        if (level.isEvent) Global.OnEventTDU(side("axis", "ussr") + "_event_level_start", "eventId,1");
        else if (isCampaign) levelEvent(level, "start");
    }

    public static void ended(LevelData level, bool win, int produced)
    {
        if (isCampaign)
        {
            Global.OnEventTDU($"{shortSide}_{position(level)}_{(win ? "victory" : "fail")}_{mode(Modes)}", "param,1");
            if (!level.isEvent) levelEvent(level, win ? "win" : "lose");
        }
        Global.markTroopProductCount(win, produced);
        if (level.isEvent) Global.OnEventTDU(side("axis", "usser") + "_event_level_" + (win ? "win" : "lose"), "eventId,1"); // spelt so in the reports
    }

    private static void levelEvent(LevelData level, string what) =>
        Global.OnEventTDU($"{side("axis", "ussr")}_{mode(ShortModes)}_level_{what}", "id," + (position(level) + 1));

    private static bool isCampaign => Global.m_curSelectCamp is CampType.campType_Axis or CampType.campType_Ussr;

    private static string shortSide => side("dj", "sj");

    private static string side(string axis, string other) => Global.m_curSelectCamp == CampType.campType_Axis ? axis : other;

    private static string mode(string[] names) => names[(int)Global.m_diffMode];

    private static int position(LevelData level) => GameConfigData.mLevelDatas[Global.m_curSelectCamp].IndexOf(level);
}
