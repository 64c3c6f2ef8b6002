namespace Sandtable.Game.Tests;

/// <summary>Everything that is paid out of the player's own purse.</summary>
public sealed class DealTests : IDisposable
{
    private const int Tank = 1220, Tuned = 3012;
    private readonly TestGame m_game = new();
    private readonly General m_general;
    private readonly SpecialTroop m_troop;

    public DealTests()
    {
        (AwakeningManager.Instance.IsGeneralFirstPromote, AwakeningManager.Instance.IsTroopFirstPromote) = (false, false);
        PlayerData.addGeneral(senior);
        m_general = PlayerData.getGeneralById(senior)!;
        m_troop = PlayerData.addSpecialTroop(CampType.campType_Axis, "Tanks", Tank, 0);
        m_troop.addExtraSkillId(0, Tuned);
    }

    private static int senior => GameConfigData.mGeneralDatas.Values.First(one => one.m_idx > 0 && one.m_skillUnlockLevel?.Contains(1) == true).m_idx;

    public void Dispose() => m_game.Dispose();

    private Deal deal(string name) => name switch
    {
        "hire" => GeneralDeals.hire(GameConfigData.mGeneralDatas.Values.First(one => one.Price > 0 && !PlayerData.hasGeneral(one.m_idx)).m_idx),
        "level" => GeneralDeals.level(m_general),
        "skill" => GeneralDeals.skill(m_general, m_general.getSkillIndex().First(id => id >= 0)),
        "awaken" => GeneralDeals.awaken(m_general),
        "troop level" => TroopDeals.level(m_troop),
        "troop awakens" => TroopDeals.awaken(m_troop),
        "forget" => TroopDeals.forgetSkills(m_troop),
        "restore" => TroopDeals.restore(Global.ReCoverMedal, () => m_troop.setHpPercent(1)),
        "recruit" => TroopDeals.recruit(GameConfigData.mPiecesConfig[Tank], 30, 0),
        "redeem" => redeem(),
        "cure" => TroopDeals.cure(),
        _ => TechnologyDeals.research(GameConfigData.mScienceData[11102], CampType.campType_Axis, isFree: false),
    };

    private Deal redeem()
    {
        Assert.False(TroopDeals.redeem(m_troop).isOffered);
        PlayerData.RecycleTroop(m_troop);
        return TroopDeals.redeem(m_troop);
    }

    private static void fill(Price purse) =>
        (PlayerData.Medal, PlayerData.Money, PlayerData.Honor, PlayerData.OwnEggCount) = (purse.medals, purse.money, purse.honour, purse.eggs);

    [Theory]
    [InlineData("hire")]
    [InlineData("level")]
    [InlineData("skill")]
    [InlineData("awaken")]
    [InlineData("troop level")]
    [InlineData("troop awakens")]
    [InlineData("forget")]
    [InlineData("restore")]
    [InlineData("recruit")]
    [InlineData("redeem")]
    [InlineData("cure")]
    [InlineData("research")]
    public void A_deal_takes_its_price_and_is_saved_or_changes_nothing(string name)
    {
        Deal one = deal(name);
        Assert.NotEqual(default, one.price);
        fill(one.price);
        if (one.price.money > 0) PlayerData.Money--;
        else if (one.price.medals > 0) PlayerData.Medal--;
        else PlayerData.Honor--;
        PlayerData.saveToFile();
        byte[] before = PlayerData.toBytes();
        Assert.False(one.close());
        Assert.Equal(before, PlayerData.toBytes());

        fill(one.price);
        Assert.True(one.close());
        byte[] after = PlayerData.toBytes();
        Assert.NotEqual(before, after);
        m_game.restart();
        Assert.Equal((0, 0, 0), (PlayerData.Medal, PlayerData.Money, PlayerData.Honor));
    }

    [Fact] public void What_can_give_nothing_is_not_offered()
    {
        int notLearnt = GameConfigData.mGeneralDatas[senior].m_skillIds![^1], ofDeputy = GameConfigData.mGeneralDatas[senior].mDeputySkillId;
        AwakeningManager.Instance.AddAwakeningGeneral(senior);
        m_troop.resetExtraSkill();
        Deal[] empty =
        [
            GeneralDeals.skill(m_general, notLearnt), GeneralDeals.deputySkill(senior, ofDeputy),
            GeneralDeals.resetPoints(new CustomGeneral(GameConfigData.mGeneralDatas[CustomGeneral.TableId])), TroopDeals.forgetSkills(m_troop),
        ];
        Assert.All(empty, one => Assert.False(one.isOffered));
    }

    [Fact] public void A_price_says_what_is_missing()
    {
        fill(new Price(medals: 57, money: 900));
        Assert.Equal("543 medals missing", new Price(medals: 600, money: 900).shortfall);
        Assert.Equal("", new Price(medals: 57).shortfall);
    }

    [Fact] public void Disbanding_gives_four_fifths_of_the_price_back()
    {
        m_troop.setLevel(6);
        Price worth = TroopDeals.worth(m_troop);
        fill(default);
        Assert.True(TroopDeals.disband(m_troop).close());
        Assert.Equal(((int)Math.Ceiling(worth.medals * 0.8), (int)Math.Ceiling(worth.money * 0.8)), (PlayerData.Medal, PlayerData.Money));
        Assert.InRange(PlayerData.Medal, 1, worth.medals - 1);
        Assert.False(TroopDeals.disband(m_troop).close());
    }

    /// <summary>Levels bought for a cheap unit, levels that a unit brings, and the first promotion.</summary>
    [Fact] public void Nobody_earns_by_disbanding()
    {
        fill(new Price(medals: 1000, money: 1_000_000));
        AwakeningManager.Instance.IsTroopFirstPromote = true;
        foreach (int unit in new[] { 1101, 1102, 1231 })
            for (int levels = 0; levels < 20; levels += 6)
            {
                Price before = new(PlayerData.Medal, PlayerData.Money, PlayerData.Honor);
                PiecesConfig config = GameConfigData.mPiecesConfig[unit], dear = GameConfigData.mPiecesConfig[1231];
                Assert.True(TroopDeals.recruit(config, config.ConscriptionPrice, 0).close());
                SpecialTroop troop = PlayerData.mTroopDatas[^1];
                for (int i = 0; i < levels; i++) TroopDeals.level(troop).close();
                troop.addExp(300);
                TroopDeals.awaken(troop).close();
                PlayerData.Medal -= dear.ConscriptionPrice;
                troop.addTroopItem(dear.mIdx);
                troop.m_piecesId = dear.mIdx;
                PlayerData.saveToFile();
                m_game.restart();
                troop = PlayerData.getTroopData(troop.m_idx)!;
                Assert.True(TroopDeals.disband(troop).close());
                Assert.InRange(PlayerData.Medal, 0, before.medals - 1);
                Assert.InRange(PlayerData.Money, 0, before.money);
                Assert.Equal(before.honour, PlayerData.Honor);
                fill(new Price(medals: 1000, money: 1_000_000));
            }
    }

    [Fact] public void Nobody_pays_for_a_level_that_only_a_promotion_opens()
    {
        m_general.Level = 25;
        m_troop.setLevel(20);
        fill(new Price(medals: 100_000, money: 1_000_000, honour: 1000));
        Assert.False(GeneralDeals.level(m_general).close());
        Assert.False(TroopDeals.level(m_troop).close());
        Assert.True(GeneralDeals.awaken(m_general).close());
        Assert.True(TroopDeals.awaken(m_troop).close());
        Assert.True(GeneralDeals.level(m_general).close());
        Assert.True(TroopDeals.level(m_troop).close());
        Assert.Equal((26, 21), (m_general.Level, m_troop.getLevel()));
    }

    /// <summary>A battle raises him by one level at a time, however much he has learnt there.</summary>
    [Fact] public void A_level_that_a_general_has_earned_already_is_free_and_pays_nothing()
    {
        (m_general.Level, m_general.Exp) = (2, 300);
        fill(new Price(medals: 10));
        Assert.True(GeneralDeals.level(m_general).close());
        Assert.Equal((10, 3, 300 - General.nextExp(2)), (PlayerData.Medal, m_general.Level, m_general.Exp));
    }

    [Fact] public void A_pass_pays_for_a_restore()
    {
        fill(default);
        (PlayerData.m_isVip, PlayerData.mTroopFreeRecoverNumByWeekly) = (true, 1);
        Assert.True(deal("restore").close());
        Assert.False(deal("restore").close());
    }

    [Fact] public void Every_skill_of_a_general_opens_at_its_level()
    {
        foreach (GeneralData data in GameConfigData.mGeneralDatas.Values.Where(one => one.m_idx > 0 && one.m_skillUnlockLevel != null))
            for (int i = 0; i < Math.Min(data.m_skillIds!.Count, data.m_skillUnlockLevel!.Count); i++)
            {
                int opensAt = data.m_skillUnlockLevel[i];
                if (opensAt <= data.minLevel || opensAt > 25) continue;
                General general = new(data.m_idx) { Level = opensAt - 1 };
                Assert.Equal(-1, general.getSkillIdxBySortIdx(i));
                general.addExp(General.nextExp(general.Level));
                Assert.Equal((opensAt, data.m_skillIds[i]), (general.Level, general.getSkillIdxBySortIdx(i)));
            }
    }
}
