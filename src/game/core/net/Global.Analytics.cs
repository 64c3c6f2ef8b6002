namespace Sandtable.Game;

/// <summary>What the game reports about how it is played.</summary>
public static partial class Global
{
    public static void OnEventTDU(string id, string param) => TalkingDataUtils.m_Instance?.OnEvent(id, param);

    public static void onFireBaseEvent(string id)
    {
        if (mIsFireBaseInitSuccess) OnEventTDU(id, "param,1");
    }

    /// <summary>Tells of every fifth level that a troop has passed.</summary>
    public static void markTroopUpgrade(int oldLv, int newLv, int piecesId)
    {
        for (int level = 5; level <= 25; level += 5)
            if (oldLv < level - 1 && newLv >= level - 1) OnEventTDU("tro_level_" + level, "id," + piecesId);
    }

    /// <summary>How many units were built in the battles in which beginners get stuck.</summary>
    public static void markTroopProductCount(bool isWin, int productCount)
    {
        if (productCount > 50) return;
        string? side = (m_curSelectCamp, curFightLevelId) switch
        {
            (CampType.campType_Axis, >= 104 and <= 106) => "axis",
            (CampType.campType_Ussr, >= 304 and <= 306) => "ussr",
            _ => null,
        };
        if (side == null) return;
        int number = GameConfigData.mLevelDatas[m_curSelectCamp].FindIndex(level => level.mId == curFightLevelId) + 1;
        OnEventTDU($"{side}_tropro_{(isWin ? "win" : "lose")}lv{number}", "param," + productCount);
    }

    /// <summary>Tells that a saved battle was thrown away.</summary>
    public static void markDelLevelData()
    {
        string name = Preferences.Text(ConstantData.recentRecodeFileSaveKey).Split('/')[^1];
        string? side = name.Contains("Ger") ? "axis" : name.Contains("SU") ? "ussr" : null;
        if (side == null) return;
        for (game_DiffcultMode mode = game_DiffcultMode.game_DiffcultMode_easy; mode <= game_DiffcultMode.game_DiffcultMode_hard; mode++)
        {
            if (!name.Contains(mode.ToString())) continue;
            OnEventTDU(side + "_level_deldata", "param," + (int)mode);
            return;
        }
    }
}
