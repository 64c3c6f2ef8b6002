namespace Sandtable.Game;

/// <summary>A reward for so many friends who have entered the player's code.</summary>
public sealed record inviteReward(int id, RewardType rewardType, int rewardNum, int needNum);

/// <summary>What the friends bring who have entered the player's code.</summary>
public static class Invitations
{
    private const string Friends = "invitedFriends";

    public static readonly inviteReward[] rewards =
        [new(1, RewardType.TYPE_MEDAL, 50, 1), new(2, RewardType.TYPE_MEDAL, 80, 2), new(5, RewardType.TYPE_MEDAL, 120, 5)];

    /// <summary>As many as the service told last.</summary>
    public static int friends
    {
        get => Preferences.Int(Friends);
        set
        {
            if (value == friends) return;
            Preferences.Set(Friends, value);
            Preferences.Save();
            BroadcastCenter.BoradCast(ConstantData.REFRESH_REDDOT);
        }
    }

    public static bool isAnyWaiting => rewards.Any(isWaiting);

    public static bool isWaiting(inviteReward tier) => friends >= tier.needNum && !PlayerData.isGetInviteReward(tier.id);
}
