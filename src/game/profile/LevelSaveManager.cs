namespace Sandtable.Game;

/// <summary>Which saved battle the campaign map offers to go on with. Kept inside the player save.</summary>
public partial class LevelSaveManager
{
    public enum SaveType
    {
        MissionType = 0,
        ActivityType = 1,
        ChallengeType = 2,
    }

    public bool hasSave;
    /// <summary>Position in the camp's list of levels; −1 when it is not there.</summary>
    public int saveLevel;
    public CampType campType = CampType.campType_Axis;
    public game_DiffcultMode saveDiffcult;
    public int savaChapterId;
    public SaveType curSaveType;

    public static LevelSaveManager Instance { get; private set; } = new();

    public static void reset() => Instance = new LevelSaveManager();

    public void SaveLevel(CampType camp, int levelId, game_DiffcultMode mode) =>
        SaveLevelIndex(camp, PlayerData.levelIndexInCamp(camp, levelId), mode);

    public void SaveLevelIndex(CampType camp, int levelIndex, game_DiffcultMode mode)
    {
        (hasSave, saveLevel, saveDiffcult, campType) = (true, levelIndex, mode, camp);
        if (levelOf(camp, levelIndex) is { } level) m_decided.Remove(saveName(level, mode)); // it is fought again
    }

    /// <summary>The save of the battle to go on with; "" when there is none.</summary>
    public string waiting =>
        hasSave && levelOf(campType, saveLevel) is { } level && savePath(level, saveDiffcult) is var path && exists(path) ? path : "";

    public void ClearSave() => (hasSave, handedOver, curesInSave) = (false, 0, 0);

    public bool isOf(CampType camp, int levelId, game_DiffcultMode mode) =>
        hasSave && (campType, saveLevel, saveDiffcult) == (camp, PlayerData.levelIndexInCamp(camp, levelId), mode);

    /// <summary>That battle is over; the map still offers any other.</summary>
    public void forget(CampType camp, int levelIndex, game_DiffcultMode mode)
    {
        if ((campType, saveLevel, saveDiffcult) == (camp, levelIndex, mode)) ClearSave();
    }

    public void writeWithBinary(ByteWriter writer)
    {
        writer.Bool(hasSave);
        writer.Int(saveLevel);
        writer.Int(savaChapterId);
        writer.Int((int)curSaveType);
        writer.Int((int)campType);
    }

    public void readWithBinary(ByteReader reader)
    {
        hasSave = reader.Bool();
        saveLevel = reader.Int();
        savaChapterId = reader.Int();
        curSaveType = (SaveType)reader.Int();
        campType = (CampType)reader.Int();
        saveDiffcult = modeInName(Path.GetFileName(Preferences.Text(ConstantData.recentRecodeFileSaveKey))) ?? game_DiffcultMode.game_DiffcultMode_easy;
    }

    private static LevelData? levelOf(CampType camp, int index) => GameConfigData.mLevelDatas.GetValueOrDefault(camp)?.ElementAtOrDefault(index);
}
