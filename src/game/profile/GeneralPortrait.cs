namespace Sandtable.Game;

/// <summary>A general's face in its frame, wherever he is shown.</summary>
public static class GeneralPortrait
{
    /// <summary>The frame tells his side and his rank.</summary>
    /// <param name="isLarge">For a portrait that fills half a screen.</param>
    public static void fill(Panel frame, int generalId, bool isLarge = false)
    {
        GeneralData data = GameConfigData.mGeneralDatas[generalId];
        string icon = iconOf(generalId), bust = "busts/" + Path.GetFileName(Pictures.Target(icon));
        frame.Icon = isLarge && Pictures.Exists(bust) ? bust : icon;
        frame.Count = Math.Max(0, data.m_campCfgId - 1);
        frame.Total = 3 - (int)data.getQuality();
    }

    /// <summary>A table without a face for him gives none of several.</summary>
    public static string iconOf(int generalId) =>
        PlayerData.getGeneralById(generalId)?.getIcon() ?? GameConfigData.mGeneralDatas[generalId].m_icon.Split(',')[0];
}
