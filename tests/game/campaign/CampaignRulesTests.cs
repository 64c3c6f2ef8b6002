/*
 * Tests two rule helpers: which level a campaign recommends, and how special troops are ordered. A
 * string of signs becomes a list of levels, and three predicates read the signs back; the troops
 * are made through PlayerData, which is why that test starts a TestGame.
 */
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class CampaignRulesTests
{
    /// <summary>Each sign is a level: s has a saved battle, o is open, p is open and won, - is locked.</summary>
    [Theory]
    [InlineData("o---", 0)]
    [InlineData("po--", 1)]
    [InlineData("pp--", 1)]
    [InlineData("pppp", 3)]
    [InlineData("spo-", 0)]
    [InlineData("----", 0)]
    [InlineData("pos-", 1)]
    public void The_map_recommends_what_comes_next(string levels, int expected)
    {
        // The place in the string becomes mId, so sign() can look its letter up again. A saved
        // level also counts as won here, yet "spo-" gives 0: the saved battle goes before the open
        // level 2. In "pp--" nothing unwon is open, so the last won level, 1, is named.
        List<LevelData> list = [.. levels.Select((_, i) => new LevelData { mId = i })];
        char sign(LevelData level) => levels[level.mId];
        Assert.Equal(expected, CampaignRules.recommended(list, one => sign(one) == 's', one => sign(one) != '-', one => sign(one) is 'p' or 's'));
    }

    [Fact]
    public void Troops_are_ordered_by_one_value_and_then_by_the_others()
    {
        using var game = new TestGame();
        SpecialTroop one = troop("one", 1221, 3, 5), two = troop("two", 1101, 7, 5), three = troop("three", 1221, 7, 9);
        List<SpecialTroop> troops = [three, two, one];
        TroopOrderRules.sort(troops, 0);
        Assert.Equal(one, troops[0]);
        TroopOrderRules.sort(troops, 6);
        Assert.Equal([one, two, three], troops); // equal kills: the lower level first

        static SpecialTroop troop(string name, int unit, int level, int kills)
        {
            SpecialTroop made = PlayerData.addSpecialTroop(CampType.campType_Axis, name, unit, GameConfigData.mMedalData.Keys.First());
            made.setLevel(level);
            made.m_killedNum[pieces_type.pieces_type_armor] = kills;
            return made;
        }
    }
}
