namespace Sandtable.Game;

public static partial class Global
{
    public static bool isChina() => Language.getLanguageCode() == "zh_CN";

    /// <summary>Whether a level has a battle to go on with.</summary>
    public static bool HasMissionFile(int levelIndex, game_DiffcultMode mode, CampType camp) =>
        GameConfigData.mLevelDatas.TryGetValue(camp, out List<LevelData>? levels) && (uint)levelIndex < (uint)levels.Count
            && File.Exists(LevelSaveManager.savePath(levels[levelIndex], mode));
}
