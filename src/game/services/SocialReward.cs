namespace Sandtable.Game;

/// <summary>Ten medals a day for a look at the news, on fifteen days at most.</summary>
internal static class SocialReward
{
    public static bool isWaiting => !PlayerData.isGetTheDayClickFaceOrIn;

    public static void take()
    {
        if (!isWaiting) return;
        PlayerData.isGetTheDayClickFaceOrIn = true;
        PlayerData.rewardFacebookOrInCount++;
        Gift.give((RewardType.TYPE_MEDAL, "-1", Global.FB_MEDAL_NUM));
        BroadcastCenter.BoradCast(ConstantData.REFRESH_GFITICON);
    }
}
