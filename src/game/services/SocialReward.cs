namespace Sandtable.Game;

/// <summary>Ten medals a day for a look at the news, on fifteen days at most.</summary>
internal static class SocialReward
{
    public static bool isWaiting => !PlayerData.isGetTheDayClickFaceOrIn;

    /// <summary>Not looked at today: until then the map tells of it.</summary>
    public static bool isNews => isWaiting && SocialPages.paid.Any(mobileMethd.hasPage) && Preferences.Int(Seen) != today;

    private const string Seen = "socialSeenDay";
    private static int today => (Clock.Now.Date - DateTime.UnixEpoch).Days;

    public static void see()
    {
        Preferences.Set(Seen, today);
        BroadcastCenter.BoradCast(ConstantData.REFRESH_GFITICON);
    }

    public static void take()
    {
        if (!isWaiting) return;
        PlayerData.isGetTheDayClickFaceOrIn = true;
        PlayerData.rewardFacebookOrInCount++;
        Gift.give((RewardType.TYPE_MEDAL, "-1", Global.FB_MEDAL_NUM));
        BroadcastCenter.BoradCast(ConstantData.REFRESH_GFITICON);
    }
}
