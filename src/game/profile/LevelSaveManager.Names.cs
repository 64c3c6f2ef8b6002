namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public partial class LevelSaveManager
{
    public bool CheckLevelSave => hasSave;
    public SaveType GetSaveType => curSaveType;
    public CampType GetSaveCamp => campType;
    public game_DiffcultMode GetSaveDiff => saveDiffcult;
    public int GetSaveLevel => saveLevel;
}
