using System.Text;

namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public static partial class Global
{
    /// <summary>The cures as the turn found them, with those bought since: the profile knows of no others before the turn is over.</summary>
    public static int mOriginCureProp => PlayerData.MedalToCureTroopPropCount;
    public static int mOriginCureNum => PlayerData.UsedMedalToCureTroopTimes;

    /// <summary>Days, hours and minutes: "2D 03H 04M". Nothing under a minute.</summary>
    public static string timeFormat(TimeSpan time) => Figures.span(time);

    /// <summary>Always with hours, however many.</summary>
    public static string GetTime(float seconds)
    {
        int hours = (int)MathF.Floor(seconds / 3600);
        int minutes = (int)MathF.Floor(seconds / 60 - hours * 60);
        int rest = (int)MathF.Floor(seconds - minutes * 60 - hours * 3600);
        return $"{hours:00}:{minutes:00}:{rest:00}";
    }

    /// <summary>Writes "02d:03h:04m" in place of what the builder holds.</summary>
    public static StringBuilder flushTime(TimeSpan time, StringBuilder text)
    {
        text.Clear();
        if (time.Days > 0) text.Append($"{time.Days:00}d:");
        if (time.Hours > 0) text.Append($"{time.Hours:00}h:");
        return text.Append($"{time.Minutes:00}m");
    }

    public static string getMainTypeName(pieces_type type)
    {
        pieces_type named = parentOf(type);
        while (parentOf(named) is > pieces_type.pieces_type_building and pieces_type above) named = above;
        return GameConfigData.mTypechian.TryGetValue(named, out PTypechian? node) ? node.mName : "";
    }

    public static Node? getInstantiatePieceObjet(string prefab, Node? parent = null) => Templates.Make("Prefabs/Pieces/" + prefab, parent);
    public static bool IsEasterOpen() => true;

    public static LevelData? GetLevelByChapter(CampType campType, int chapterId, int realLevel) =>
        levelsOf(campType).Find(level => level.m_realLevel == realLevel && level.ChapterId == chapterId);

    public static int FindLevelByIndex(CampType campType, int realLevel) =>
        levelsOf(campType).FindLast(level => level.m_realLevel == realLevel)?.mId ?? 0;

    public static int getCountyLevelCount() => m_levelCount[(int)m_curSelectCamp - 1];

    public static bool canFightCurrentLevel(int levelIdx)
    {
        if (levelIdx > getOpenedMissionId()) return false;
        int[] opened = PlayerData.getOpenMode(m_curSelectCamp);
        return opened[levelIdx] >= (int)m_diffMode && (levelIdx == 0 || opened[levelIdx - 1] > (int)m_diffMode);
    }

    public static int CurFightLevelId { get => curFightLevelId; set => curFightLevelId = value; }
}
