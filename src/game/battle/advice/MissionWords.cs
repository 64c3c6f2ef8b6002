namespace Sandtable.Game;

/// <summary>How the mission stands: its goals, its stars and its losses.</summary>
public static class MissionWords
{
    /// <summary>The orders and, below them, a line for each state with the names of all that are in it.</summary>
    public static string orders(BoardLogic board)
    {
        if (BoardLogic.levelData() is not { } level) return "";
        IEnumerable<string> states = board.goalStates(level).GroupBy(goal => goal.state, goal => nameOf(goal.tile, goal.unit))
            .Select(same => Msg.getMsgByKey(keyOf(same.Key), UnitNames.list(same)));
        return string.Join('\n', [MissionGoal.of(level, board.lastRound), .. states]);
    }

    /// <summary>The text of a star task; where something is counted, with how much of it there is so far.</summary>
    public static string star(BoardLogic board, int starTaskId)
    {
        if (board.sideTaskOf(starTaskId) is { } task && board.mBoardData.toRetake(task) is { Length: > 0 } places)
            return Msg.getMsgByKey("key_retake", Figures.list(places.Select(PlaceNames.of)), task.m_TurnNum);
        string text = GameConfigData.mLevelTasks.GetValueOrDefault(starTaskId).mDescrib ?? "";
        return board.counted(starTaskId) is var (reached, wanted) && reached < wanted ? $"{text} ({Figures.tiedOutOf(reached, wanted)})" : text;
    }

    public static string defeat(DefeatCause cause) => Msg.getMsgByKey(cause switch
    {
        DefeatCause.PlaceLost => "key_lostPlace",
        DefeatCause.TimeUp => "key_lostTime",
        _ => "key_lostOrder",
    });

    /// <param name="userCountry">Names the user's own carriers.</param>
    public static string loss(LossCause cause, int userCountry)
    {
        if (cause == LossCause.Fuel) return Msg.getMsgByKey("key_lostFuel");
        if (cause == LossCause.Water) return Msg.getMsgByKey("key_lostWater");
        if (cause == LossCause.Fire) return Msg.getMsgByKey("key_lostFire");
        if (cause == LossCause.Weather) return Msg.getMsgByKey("key_lostWeather");
        if (cause.place is { } tile) return Msg.getMsgByKey("key_lostTo", PlaceNames.at(tile));
        if (!GameConfigData.mPiecesConfig.TryGetValue(cause.Type, out PiecesConfig config)) return "";
        return cause.wasAboard ? Msg.getMsgByKey("key_lostAboard", UnitNames.of(userCountry, config))
            : Msg.getMsgByKey("key_lostTo", UnitNames.of(cause.Country, config));
    }

    private static string nameOf(int tile, PiecesData unit) =>
        GameConfigData.isPieceTypeOf(unit.config.mType, pieces_type.pieces_type_building) && PlaceNames.at(tile) is { } place
            ? place : UnitNames.of(unit.countryIdx, unit.config);

    private static string keyOf(GoalState state) => state switch
    {
        GoalState.Destroyed => "key_goalDestroyed",
        GoalState.Held => "key_goalHeld",
        GoalState.Guarded => "key_goalGuarded",
        GoalState.Open => "key_goalOpen",
        GoalState.Walled => "key_goalWalled",
        GoalState.ToTake => "key_goalToTake",
        _ => "key_goalStands",
    };
}
