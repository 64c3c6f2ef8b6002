using System.Numerics;

namespace Sandtable.Game;

/// <summary>What a <see cref="GiftEgg"/> holds.</summary>
public enum RewardTypeAndCount { Cash1000, Cash2000, Cash8000, Cash10000, Medal100, Medal100AndCash1000 }

/// <summary>A small present hidden in the picture of a pack, for whoever finds it; once for each pack.</summary>
public sealed class GiftEgg : Component
{
    private static readonly (float degrees, Ease ease)[] m_wiggle =
        [(-15, Ease.QuadInOut), (0, Ease.QuadIn), (15, Ease.QuadOut), (0, Ease.QuadIn), (-15, Ease.QuadOut), (0, Ease.QuadInOut)];

    // Set by the template
    public Button? eggBtn;
    public RewardTypeAndCount reward;
    /// <summary>The pack it belongs to.</summary>
    public int shopItem;
    public bool canShowAnimation = true;

    protected override void Start()
    {
        if (eggBtn == null) return;
        eggBtn.Node.Active = PlayerData.GetGiftEggReceivedCount(shopItem) == 0;
        if (!eggBtn.Node.Active) return;
        eggBtn.onTap(take);
        if (canShowAnimation) StartRoutine(wiggle(eggBtn.Node));
    }

    private void take()
    {
        int medals = reward is RewardTypeAndCount.Medal100 or RewardTypeAndCount.Medal100AndCash1000 ? 100 : 0;
        int money = reward switch
        {
            RewardTypeAndCount.Cash1000 or RewardTypeAndCount.Medal100AndCash1000 => 1000,
            RewardTypeAndCount.Cash2000 => 2000,
            RewardTypeAndCount.Cash8000 => 8000,
            RewardTypeAndCount.Cash10000 => 10000,
            _ => 0,
        };
        PlayerData.AddReceivedGiftEgg(shopItem, 1);
        StopRoutines();
        eggBtn!.Node.Active = false;
        Gift.give(new[] { (RewardType.TYPE_MEDAL, "-1", medals), (RewardType.TYPE_MONEY, "-1", money) }.Where(one => one.Item3 > 0));
    }

    private static IEnumerator<Wait> wiggle(Node egg)
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            foreach ((float degrees, Ease ease) in m_wiggle) yield return Wait.For(egg.TurnTo(new Vector3(0, 0, degrees), 0.1f).With(ease));
        }
    }
}
