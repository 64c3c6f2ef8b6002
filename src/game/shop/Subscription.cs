namespace Sandtable.Game;

/// <summary>A pass that is bought once and then pays a reward for every day it runs.</summary>
internal abstract class Subscription(OfferKind kind)
{
    public static readonly Subscription weekly = new WeeklyVip(), monthly = new MonthlyCard(), level = new LevelVip();

    public OfferKind kind { get; } = kind;
    public ShopData item => Offers.the(kind);

    public abstract bool isActive { get; }
    /// <summary>Ask this before <see cref="isActive"/>: a pass may end by it.</summary>
    public abstract bool isClaimable { get; }
    public abstract int daysLeft { get; }

    public static Subscription? of(ShopData item) => new[] { weekly, monthly, level }.FirstOrDefault(one => one.kind == item.m_kind);

    /// <summary>It was paid for. The first day's reward came with the purchase, wherever that was made; the caller saves.</summary>
    public abstract void begin();

    /// <summary>Gives today's reward; it is saved when this returns.</summary>
    public List<RewardItemData> claim()
    {
        countClaim();
        return Gift.grant(RewardShow.of(item));
    }

    protected abstract void countClaim();

    private sealed class WeeklyVip() : Subscription(OfferKind.weeklyPass)
    {
        public override bool isActive => PlayerData.m_isVip;
        public override bool isClaimable => PlayerData.weekvipReceiveable();
        public override int daysLeft => Global.m_TotalVipDay - PlayerData.m_VipDayCount;

        public override void begin()
        {
            (PlayerData.m_isVip, PlayerData.m_VipDayCount) = (true, 0);
            PlayerData.mTroopFreeRecoverNumByWeekly = 1;
            countClaim();
        }

        protected override void countClaim()
        {
            PlayerData.m_preWeekVipGetTime = Clock.Now;
            if (++PlayerData.m_VipDayCount >= Global.m_TotalVipDay) (PlayerData.m_isVip, PlayerData.m_VipDayCount) = (false, 0);
        }
    }

    private sealed class MonthlyCard() : Subscription(OfferKind.monthlyCard)
    {
        public override bool isActive => PlayerData.isBuyMonthlyCard();
        public override bool isClaimable => PlayerData.monthlyCardReceiveAble();
        public override int daysLeft => 30 - PlayerData.CurMonthlyCardSignDay;

        public override void begin()
        {
            (PlayerData.CurMonthlyCardSignDay, PlayerData.m_BuyMonthlyCardTime) = (0, Clock.Now);
            PlayerData.mTroopFreeRecoveryNumByMonthly = 3;
            countClaim();
        }

        protected override void countClaim()
        {
            PlayerData.CurMonthlyCardSignDay++;
            PlayerData.LastReceiveMonthlyCardRewardTime = Clock.Now;
        }
    }

    /// <summary>Its days pass by themselves; a reward that was not taken is lost with the next day.</summary>
    private sealed class LevelVip() : Subscription(OfferKind.levelPass)
    {
        public override bool isActive => PlayerData.IsBuyLevelVIP();
        public override bool isClaimable => PlayerData.LevelVIPReceiveAble();
        public override int daysLeft => PlayerData.LevelVIPDays - PlayerData.CurLevelVIPSignDay;

        public override void begin()
        {
            (PlayerData.CurLevelVIPSignDay, PlayerData.m_BuyLevelVIPTime) = (1, Clock.Now);
            countClaim();
        }

        protected override void countClaim()
        {
            PlayerData.CanGetLevelVIPReward = false;
            PlayerData.LastReceiveLevelVIPRewardTime = Clock.Now;
        }
    }
}
