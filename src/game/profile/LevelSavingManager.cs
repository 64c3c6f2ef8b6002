namespace Sandtable.Game;

/// <summary>Frees troops and generals that are held for battles which no longer exist.</summary>
public class LevelSavingManager
{
    public static LevelSavingManager Instance { get; } = new();

    public void RemoveUsingLegion(bool savePlayerData)
    {
        LevelSaveManager.Instance.deleteDecided();
        if (LevelSaveManager.findSaves().Length > 0) return;
        PlayerData.removeAllUsedToopInLevel();
        PlayerData.removeAllUsedGeneral();
        if (savePlayerData) PlayerData.saveToFile();
        Preferences.Set(ConstantData.recentRecodeFileSaveKey, "");
        Preferences.Save();
    }
}
