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

    /// <summary>Somebody goes back to the map before the battle is decided.</summary>
    public static void left(int round)
    {
        if (BoardLogic.levelData() is not { } level) return;
        string when = round < 3 ? "t1t3" : round <= 5 ? "t4t6" : "t7add";
        if (level.isEvent) Global.OnEventTDU($"{side("axis", "ussr")}_event_level_out_{when}", "eventId,1");
        else if (isCampaign) Global.OnEventTDU($"{side("axis", "ussr")}_{mode(ShortModes)}_level_out_{when}", "id," + (position(level) + 1));
    }

    /// <summary>How much is produced in the first levels.</summary>
    public static void produced(int count)
    {
        int number = Global.curFightLevelId - (Global.m_curSelectCamp == CampType.campType_Axis ? 100 : 300);
        if (isCampaign && Global.m_diffMode == game_DiffcultMode.game_DiffcultMode_easy && count <= 20 && number is >= 1 and <= 3)
            Global.OnEventTDU($"{side("axis", "ussr")}_troproduce_lv{number}", "param," + count);
    }

    public static void trained()
    {
        Global.onFireBaseEvent("f_level_tech");
        Global.OnEventTDU("success_teach_jx", "param,1");
    }

    /// <summary>Which special troops and generals a battle begins with.</summary>
    public static void deployed(List<PiecesLogic> units)
    {
        foreach (int id in Global.m_troopIdxInGame ?? [])
            if (PlayerData.getTroopData(id) is { } troop) Global.OnEventTDU("tro_use", "id," + troop.m_piecesId);
        int number = Global.curFightLevelId - (Global.m_curSelectCamp == CampType.campType_Axis ? 100 : 300);
        if (units.Count > 0 && isCampaign && Global.m_diffMode == game_DiffcultMode.game_DiffcultMode_easy && number is >= 4 and <= 6)
            Global.OnEventTDU($"{side("axis", "ussr")}_legion_use_lv{number}", "param,1");
        foreach (PiecesLogic unit in units) Global.OnEventTDU("gen_use", "genralId," + unit.GeneralIdx);
    }

    /// <summary>Somebody sees what became of his victory.</summary>
    public static void story() => Global.OnEventTDU($"{shortSide}_{position(BoardLogic.levelData()!)}_sum_video_{mode(Modes)}", "param,1");

    /// <summary>A won campaign level has more stars than before.</summary>
    public static void stars(int held)
    {
        if (!isCampaign) return;
        if (Global.m_diffMode == game_DiffcultMode.game_DiffcultMode_easy) Global.OnEventTDU($"{shortSide}_{Global.curFightLevelId}_0{held}_easy", "param,1");
        Global.OnEventTDU($"{side("axis", "ussr")}_getstar_{mode(ShortModes)}_{(held is 1 or 2 ? held : 3)}", "id," + Global.curFightLevelId);
    }

    public static void eventStar(int number) =>
        Global.OnEventTDU($"{side("axis", "ussr")}_getstar_event_{number}", "eventId," + (Global.curFightLevelId is 903 or 904 ? 2 : 1));

    /// <summary>The next level has opened.</summary>
    public static void opened(int index)
    {
        if (isCampaign && index <= 9 && Global.m_diffMode == game_DiffcultMode.game_DiffcultMode_easy)
            Global.onFireBaseEvent($"f_level_{side("de", "su")}_{index + 1}");
    }

    private static void levelEvent(LevelData level, string what) =>
        Global.OnEventTDU($"{side("axis", "ussr")}_{mode(ShortModes)}_level_{what}", "id," + (position(level) + 1));

    private static bool isCampaign => Global.m_curSelectCamp is CampType.campType_Axis or CampType.campType_Ussr;

    private static string shortSide => side("dj", "sj");

    private static string side(string axis, string other) => Global.m_curSelectCamp == CampType.campType_Axis ? axis : other;

    private static string mode(string[] names) => names[(int)Global.m_diffMode];

    private static int position(LevelData level) => GameConfigData.mLevelDatas[Global.m_curSelectCamp].IndexOf(level);
}
