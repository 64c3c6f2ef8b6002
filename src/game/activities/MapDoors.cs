namespace Sandtable.Game;

/// <summary>What the map's buttons still need before they open.</summary>
internal static class MapDoors
{
    private static bool hasAnyProgress => PlayerData.getOpenLevel(CampType.campType_Axis) > 0 || PlayerData.getOpenLevel(CampType.campType_Ussr) > 0;

    /// <summary>What opens the screen, or nothing if it is open.</summary>
    public static string? lockOf(View_Id screen) => screen switch
    {
        View_Id.ui_troop when !hasAnyProgress => opensWith(1),
        View_Id.ui_troop when PlayerData.getAllTroopCount(true) == 0 => whereTroops,
        View_Id.ui_technology when PlayerData.getOpenLevel(Global.m_curSelectCamp) < 2 => opensWith(2),
        _ => null,
    };

    /// <summary>The first troop joins after a victory; later ones have many sources.</summary>
    public static string whereTroops => Msg.getMsgByKey(PlayerData.mIsTeachConscript ? "key_whereTroops" : "key_firstTroopLater");

    /// <summary>The two surest ways to another one, for an empty place.</summary>
    public static string nextTroop
    {
        get
        {
            CampType camp = Global.m_curSelectCamp;
            if (!PlayerData.mIsTeachConscript) return whereTroops;
            string words = Msg.getMsgByKey("key_keepForMedals");
            if (!PlayerData.hasExtras || StarTrack.starsForTroop(camp) is not { } stars) return words;
            string progress = Figures.outOf(PlayerData.getAllStarNum(camp), stars);
            string byStars = StarTrack.isTroopWaiting(camp) ? Msg.getMsgByKey("key_troopWaits") : Msg.getMsgByKey("key_troopForStars", progress);
            return words + "\n" + byStars;
        }
    }

    private static string opensWith(int level) => Msg.getMsgByKey("key_unlockWithOpenLevel",
        GameConfigData.mLevelDatas.GetValueOrDefault(Global.m_curSelectCamp)?.ElementAtOrDefault(level)?.ShowNum);
}
