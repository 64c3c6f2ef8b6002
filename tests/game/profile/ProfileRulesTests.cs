namespace Sandtable.Game.Tests;

public sealed class ProfileRulesTests : ProfileTest
{
    [Fact]
    public void Stars_are_given_once_for_each_difficulty()
    {
        PlayerData.initData();
        Assert.True(PlayerData.UpdateStarNum(Axis, 0, 1, Hard));
        Assert.False(PlayerData.UpdateStarNum(Axis, 0, 1, Hard));
        Assert.Equal((1, 0), (PlayerData.GetCurLevelStarNum(Axis, 101, Hard), PlayerData.GetCurLevelStarNum(Axis, 101, Easy)));
        Assert.False(PlayerData.IsGetStar(Axis, 101, 0, Hard));
        Global.m_curSelectCamp = CampType.campType_teach;
        Assert.True(PlayerData.IsGetStar(Axis, 101, 0, Hard));
    }

    [Fact]
    public void Everything_can_be_opened_for_those_who_build_the_game()
    {
        PlayerData.initData();
        PlayerData.openAll();
        Assert.Equal((4, 27, 0), (PlayerData.getOpenLevel(Axis), PlayerData.getAllStarNum(Axis), PlayerData.getAllStarNum(CampType.campType_Allies)));
        Assert.Equal(3, PlayerData.GetOpenLevelWithoutEventLevel(Axis));
    }

    [Fact]
    public void Event_stars_need_their_level_to_be_known()
    {
        PlayerData.SetStarCount(Axis, 1, 901, 902);
        Assert.Equal(0, PlayerData.GetStarCount(Axis, 901, 902));
        PlayerData.SetStarCount(Axis, 1, 901, 902);
        Assert.Equal((2, 1, 2, 0), (PlayerData.GetStarCount(Axis, 901, 902), PlayerData.GetStarsNum(Axis, 901, 902),
            PlayerData.GetStarCountByLevelId(902), PlayerData.GetStarCountByLevelId(101)));
        PlayerData.UpdateRewardsByStars(5, 2);
        PlayerData.UpdateRewardsByStars(5, 4);
        Assert.Equal((true, false), (PlayerData.IsGetActivityRewards(5, 1), PlayerData.IsGetActivityRewards(5, 2)));
    }

    [Fact]
    public void Star_counts_of_old_profiles_become_bits_once()
    {
        PlayerData.loadFromFile();
        PlayerData.hasAnnReset = false;
        PlayerData.de_levelStar[901] = 2;
        PlayerData.saveToFile();
        for (int i = 0; i < 2; i++)
        {
            newRun();
            PlayerData.loadFromFile();
            Assert.Equal(3, PlayerData.de_levelStar[901]);
        }
    }

    [Theory]
    [InlineData(0), InlineData(63), InlineData(120), InlineData(255)]
    public void Each_shop_item_has_its_own_mark(int id)
    {
        PlayerData.setBoughtShopItem(id);
        Assert.Equal([id], Enumerable.Range(-2, 300).Where(PlayerData.hasBoughtShopItem));
    }

    [Fact]
    public void Technologies_open_by_points()
    {
        GameConfigData.mScienceData[1] = new ScienceData { m_id = 1, m_type = ScienceType.type_unlock, m_relatedID = [12], m_techlogyPoint = 3 };
        GameConfigData.mScienceData[2] = new ScienceData { m_id = 2, m_type = ScienceType.type_reform, m_relatedID = [500], m_needPoint = 3 };
        Assert.False(PlayerData.IsPlayerCanUnlockScience(2, Axis));
        Assert.Null(PlayerData.getPlayerScienceByCamp(Axis, ScienceType.type_unlock));
        PlayerData.addScienceByCamp(1, Axis);
        Assert.True(PlayerData.IsPlayerCanUnlockScience(2, Axis));
        Assert.Equal([12], PlayerData.getUnlockPieceIdListByCamp(Axis));
        Assert.Empty(PlayerData.getReformSkillIdByCamp(Axis));
    }

    [Fact]
    public void The_tutorial_leaves_the_weather_of_the_waiting_battle_alone()
    {
        Assert.True(PlayerData.ChangeWeather(WeatherType.wt_snow));
        Assert.False(PlayerData.ChangeWeather(WeatherType.wt_snow));
        (PlayerData.CurGameWeather, PlayerData.CurGameWeatherTurn) = ([WeatherType.wt_rain], [9]);
        (Global.m_curSelectCamp, Global.curFightLevelId) = (CampType.campType_teach, 0);
        Assert.Equal(WeatherType.wt_none, PlayerData.CurWeatherType);
        PlayerData.ClearWeather();
        PlayerData.CurWeatherType = WeatherType.wt_none;
        PlayerData.saveToFile();
        newRun();
        PlayerData.loadFromFile();
        Assert.Equal((WeatherType.wt_snow, 1, 9), (PlayerData.CurWeatherType, PlayerData.CurGameWeather.Count, PlayerData.CurGameWeatherTurn[0]));
    }

    [Fact]
    public void Honour_alone_tells_the_resource_bars()
    {
        int told = 0;
        BroadcastCenter.registerBroadcast(ConstantData.REFRESH_REFRESH_MONEY);
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, (_, _) => told++);
        PlayerData.Money = PlayerData.Medal = PlayerData.OwnEggCount = 5;
        Assert.Equal(0, told);
        PlayerData.Honor = 5;
        Assert.Equal(1, told);
        BroadcastCenter.clearAllBroadCasts();
    }

    [Fact]
    public void An_honour_medal_has_few_different_attributes()
    {
        GameConfigData.mHonorConfig[1] = new HonorConfig { m_quality = E_HonorQuality.WHITE };
        for (int i = 0; i < 50; i++)
        {
            var medal = new HonorMedal { honorConfigId = 1 };
            medal.RandomAttribute();
            Assert.InRange(medal.attribute.Count, 1, 3);
            Assert.Equal(medal.attribute.Count, medal.attribute.Distinct().Count());
            Assert.NotEqual(0, medal.AttributeShuffle()[0]);
        }
        var writer = new ByteWriter();
        new HonorMedal().saveData(writer);
        Assert.Equal(21, writer.Length);
    }
}
