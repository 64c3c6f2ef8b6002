using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public class HexRulesTests
{
    [Fact] public void Neighbours_stand_in_both_orders()
    {
        Assert.Equal([1005, 2006, 3005, 3004, 2004, 1004], HexRules.around(2005));
        Assert.Equal([2006, 3006, 4006, 4005, 3004, 2005], HexRules.around(3005));
        Assert.Equal([-1000, 1, 1000, 999, -1, -1001], HexRules.around(0));
        Assert.Equal([1004, 1005, 2006, 2004, 3005, 3004], HexRules.aroundByRow(2005));
        Assert.Equal([2006, 2005, 3006, 3004, 4005, 4006], HexRules.aroundByRow(3005));
    }

    [Theory]
    [InlineData(2005, 2009, 4)]
    [InlineData(2005, 5007, 4)]
    [InlineData(2005, 5003, 3)]
    [InlineData(3005, 2006, 1)]
    [InlineData(7, 7, 0)]
    public void Distances_follow_the_slant_of_the_rows(int from, int to, int distance)
    {
        Assert.Equal(distance, HexRules.distance(from, to));
        Assert.Equal(distance, HexRules.distance(to, from));
    }

    [Fact] public void Both_searches_for_moves_find_the_same_tiles()
    {
        var dice = new Dice(3);
        for (int round = 0; round < 400; round++)
        {
            const int Size = 9;
            int[][] around = [.. Enumerable.Range(0, Size * Size).Select(place => HexRules.aroundByRow(place / Size * 1000 + place % Size)
                .Select(id => id < 0 || id / 1000 >= Size || id % 1000 >= Size ? -1 : id / 1000 * Size + id % 1000).ToArray())];
            MoveStep[] ground = [.. around.Select(_ => new MoveStep(dice.Index(6) > 0, 25 * dice.Between(1, 3), dice.Index(8) == 0, dice.Index(5) > 0))];
            int start = dice.Index(ground.Length), points = 25 * dice.Between(1, 6);
            MoveRangeRules deep = search(20_000), broad = search(0);
            Assert.Equal(deep.passable.Where(tile => tile != start).Order(), broad.passable.Order());
            Assert.Equal(deep.standable.Where(tile => tile != start).Order(), broad.standable.Order());

            MoveRangeRules search(int patience)
            {
                var rules = new MoveRangeRules(around, tile => ground[tile]) { patience = patience };
                rules.search(start, points);
                return rules;
            }
        }
    }

    [Fact] public void A_plane_over_the_sea_does_not_hold_the_game_up()
    {
        const int Size = 40;
        int[][] around = [.. Enumerable.Range(0, Size * Size).Select(place => HexRules.aroundByRow(place / Size * 1000 + place % Size)
            .Select(id => id < 0 || id / 1000 >= Size || id % 1000 >= Size ? -1 : id / 1000 * Size + id % 1000).ToArray())];
        var rules = new MoveRangeRules(around, _ => new MoveStep(true, 25, false, false));
        rules.search(820, 14 * 25);
        Assert.Equal(3 * 14 * 15, rules.passable.Count);
        Assert.Empty(rules.standable);
    }
}
