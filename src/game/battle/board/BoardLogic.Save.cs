namespace Sandtable.Game;

public sealed partial class BoardLogic
{
    /// <summary>Name of the battle save of the level and difficulty that are played.</summary>
    public static string GetSaveFileName() => GetSaveFileName(levelData()!, Global.m_diffMode);

    public static string GetSaveFileName(LevelData level, game_DiffcultMode difficulty) =>
        $"{level.mPrefab[(level.mPrefab.LastIndexOf('/') + 1)..]}_{difficulty}.assets";
}
