namespace Sandtable.Game.Tests;

/// <summary>Rules of single tables that a reader could easily get wrong.</summary>
public class ReaderTests
{
    private static OrderedDictionary<K, V> read<K, V>(Action<OrderedDictionary<K, V>> reader, string table, string xml) where K : notnull
    {
        using TableFolder folder = new(table, xml);
        OrderedDictionary<K, V> records = [];
        reader(records);
        return records;
    }

    [Fact] public void A_child_kind_may_stand_before_its_parent()
    {
        const string rest = "name='' isGroup='0' suppressIdx='-1' zoc='' icon='' RecoverType=''";
        var tree = read<pieces_type, PTypechian>(GameXmlLoader.initPTypechian, "TypeGroup",
            $"<Types><item id='4' previous='0' {rest}/><item id='0' previous='-1' {rest}/><item id='7' previous='0' {rest}/></Types>");
        Assert.Equal([pieces_type.pieces_type_infantry, pieces_type.pieces_type_armor], tree[pieces_type.pieces_type_land].mNext!);
        Assert.Null(tree[pieces_type.pieces_type_infantry].mNext);
        Assert.Throws<TableException>(() => read<pieces_type, PTypechian>(GameXmlLoader.initPTypechian, "TypeGroup",
            $"<Types><item id='4' previous='0' {rest}/></Types>"));
    }

    [Fact] public void Production_lists_hold_each_unit_once()
    {
        var settings = read<int, ProductConfig>(GameXmlLoader.ParserProductConfig, "product",
            """
            <Config><item id='1' productCD='2' startTurn='3' aiPrefabs=''>
              <productType type='4' level='1' productList='5,5,6'/><productType type='7' level='1' productList=''/>
            </item></Config>
            """);
        Assert.Equal([5, 6], settings[1].productList[pieces_type.pieces_type_infantry]);
        Assert.Empty(settings[1].productList[pieces_type.pieces_type_armor]);
    }

    [Fact] public void Skill_parameters_are_numbers_or_lists()
    {
        var skills = read<int, SkillConfig>(GameXmlLoader.ParserSkillConfigData, "en/skill",
            """
            <Skills><Info ID='1' name='' describe='{0} and {1}' describeValue='a:5,b:10/20/30'
                icon='' maxLv='3' UpgradePrice='' UseCondition='-1' Cooldown='0' selfType=''>
              <Data effectCondition='1' ConditionValue='terrain=[14,12]|rate=3' effectTrigger='1' TriggerValue='unitType=[-1]'
                param='Aura=1|addVal=0.5' paramUp='addVal=0.25'/><Data/>
            </Info></Skills>
            """);
        SkillConfig skill = skills[1];
        Assert.Equal([14, 12], skill.m_frameList[0].m_conditionValue!["terrain"].asList!);
        Assert.Equal(3, skill.m_frameList[0].m_conditionValue!["rate"].asInt);
        Assert.Equal(0.5f, skill.m_frameList[0].m_effectParam!["addVal"].asFloat);
        Assert.Equal(0.25f, skill.m_frameList[0].m_effectParamUp!["addVal"]);
        Assert.Equal([skill.m_frameList[0]], skill.getAuraList());
        Assert.Equal(-1000, skill.m_frameList[1].m_targetCondition);
        Assert.Equal("5 and <color=#71C43A>20</color>", skill.getDescrib(1));
        Assert.Equal(
            "5 and <color=#5A5A5A>10</color><color=#5A5A5A>/</color><color=#71C43A>20</color><color=#5A5A5A>/</color><color=#5A5A5A>30</color>",
            skill.getDescrib(1, allData: true));
    }

    [Fact] public void The_first_technology_points_decide_page_and_number()
    {
        const string rest = "name='' describe='' icon='' camp='1' needPoint='0' cost='5,6'";
        using TableFolder folder = new("en/tech", $"""
            <Tech><Group ID='9' groupName='' groupIcon='' groupType='4' camp='1' unlockMission='0'>
              <Info ID='1' type='1' relatedID='4,7' attribute='101' value='2.5' technologyPoint='0,0,3,0,4' {rest}/>
              <Info ID='2' type='2' relatedID='1201,5' unitType='4' technologyPoint='0,0,0,0,0' needTechnology='1' {rest}/>
            </Group></Tech>
            """);
        OrderedDictionary<int, ScienceData> sciences = [];
        List<int> locked = [];
        GameXmlLoader.ParserScienceData(sciences, [], locked);
        Assert.Equal((ScienceBasePage.page_gun_navy, 3, -1), (sciences[1].m_page, sciences[1].m_techlogyPoint, sciences[1].m_preId));
        Assert.Equal((ScienceBasePage.page_none, 0, 1), (sciences[2].m_page, sciences[2].m_techlogyPoint, sciences[2].m_preId));
        Assert.Equal((5, 6), (sciences[1].m_costCash, sciences[1].m_costMedal));
        Assert.Equal([1201], locked);
    }

    [Fact] public void Milestones_of_the_first_week_replace_those_of_before()
    {
        const string rest = "name='' describe='' date='1' value='1' canReview='1' rewardType='1'";
        const string plain = $"<Info id='1' type='-1' reward='' param='' {rest}/>";
        const string paid = $"<Info id='2' type='2' reward='5' param='camp=1|diffcultMode=2' {rest}/>";
        const string table = $"<Quest>{plain}{paid}</Quest>";
        for (int time = 0; time < 2; time++)
        {
            var tasks = read<int, SevenDayTaskConfig>(GameXmlLoader.ParserSevenDayTask, "en/7DayQuest", table);
            Assert.Equal([2], tasks.Keys);
            Assert.Equal("2", tasks[2].mCustomParam["diffcultMode"]);
            Assert.Equal([1], SevenDayActivityManager.mRewardConfig.Select(row => row.mId));
        }
    }

    [Fact] public void A_season_keeps_its_featured_rewards_in_order()
    {
        var seasons = read<int, BattlePassData>(GameXmlLoader.ParserBattlePassConfig, "en/BattleGift",
            """
            <BattleGift><Group groupId='0' groupName='' startTime='1/2/2026' endTime='3/4/2026 5:06:07 PM'
                prefabPath='' showInfo='3,7;2,105' rewardGeneral='105'>
              <Gift giftLevel='1' giftName=''>
                <Item id='0' level='1' important='0' expNeed='9' rewardType='' rewardId='' rewardNum='' rewardPic='' picSize='120,80;64,64'/>
              </Gift>
            </Group></BattleGift>
            """);
        BattlePassData season = seasons[0];
        Assert.Equal([3, 2], season.mDetailInfo.Keys);
        Assert.Equal(new DateTime(2026, 3, 4, 17, 6, 7), season.mEndTime);
        BattlePassGiftItemData item = season.mBpGiftList[0].bpGiftItemList[0];
        Assert.True(item.mIsImportatnt);
        Assert.Equal([new(120, 80), new(64, 64)], item.mRewardWH);
    }

    [Fact] public void Only_experience_within_the_level_limit_is_read()
    {
        using TableFolder folder = new("exp", """
            <Inset><Item id='50' generalNext='1' generalTotal='2' troopNext='3' troopTotal='4' troopAdd='0' troopRecover=''/><Item id='51'/></Inset>
            """);
        OrderedDictionary<int, GeneralExpInfo> generals = [];
        OrderedDictionary<int, TroopExpInfo> troops = [];
        GameXmlLoader.ParserExpData(generals, troops);
        Assert.Equal([50], generals.Keys);
        Assert.Equal([50], troops.Keys);
    }

    [Theory]
    [InlineData(0.5f, 0, 0, 0)]
    [InlineData(1f, 1, 1, 1 / 6f)]
    [InlineData(7f, 2, 2, 1 / 6f)]
    [InlineData(39f, 6, 7, 0.5f)]
    [InlineData(72f, 6, 12, 1)]
    [InlineData(90f, 6, 12, 1)]
    public void Stars_rise_with_ability(float ability, int stars, int shown, float lastOfThem)
    {
        Assert.Equal(shown, GeneralData.starsOf(ability).count);
        Assert.Equal(lastOfThem, GeneralData.starsOf(ability).share, 3);
        GeneralData general = new() { m_Ability_coe = [ability, 0, 0, 0, 0] };
        Assert.Equal(stars, general.getStarNum(0, 1));
    }
}
