using System.Globalization;

namespace Sandtable.Game;

/// <summary>What wins a mission, in a sentence. Its last round differs by difficulty, so the text has a gap for it.</summary>
public static class MissionGoal
{
    private const string Gap = "{0}";

    public static string of(LevelData level, game_DiffcultMode difficulty) =>
        level.mDescrib.Contains(Gap) ? of(level, lastRound(level, difficulty)) : level.mDescrib;

    public static string of(LevelData level, int lastRound) => level.mDescrib.Replace(Gap, lastRound.ToString(CultureInfo.InvariantCulture));

    private static int lastRound(LevelData level, game_DiffcultMode difficulty) =>
        BoardData.tilesFromFile(BoardLogic.levelFile(Path.GetFileName(level.mPrefab), difficulty)).lastRound;
}
