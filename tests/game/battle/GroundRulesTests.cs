using System.Numerics;
using Sandtable.Engine.Ground;
using Xunit;

namespace Sandtable.Game.Tests;

public class GroundRulesTests
{
    private const int Plain = 23, Road = 13, River = 16, Sea = 17, SnowyForest = 214;

    [Fact]
    public void Roads_join_their_tiles_enter_towns_and_leave_the_board()
    {
        var terrain = new Dictionary<int, int> { [2000] = Road, [2001] = Road, [2002] = Road, [2003] = Plain };
        GroundPlan plan = GroundRules.planOf(6, 5, terrain, new HashSet<int> { 2003 });
        Assert.True(isOnRoad(1.5f));
        Assert.True(isOnRoad(2.5f));
        Assert.True(isOnRoad(-4));
        Assert.False(isOnRoad(3.5f));

        bool isOnRoad(float column) => plan.Roads.DistanceTo(new Vector2(column * 2, 2 * GroundPlan.RowStep)) < .01f;
    }

    [Fact]
    public void A_road_whose_bridge_is_gone_still_reaches_both_banks()
    {
        var terrain = new Dictionary<int, int> { [2001] = Road, [2002] = Road, [2003] = River, [2004] = Road, [2005] = Road };
        GroundPlan plan = GroundRules.planOf(9, 5, terrain, new HashSet<int>());
        foreach (float column in new[] { 2.5f, 3.5f })
            Assert.True(plan.Roads.DistanceTo(new Vector2(column * 2, 2 * GroundPlan.RowStep)) < .01f);
    }

    [Fact]
    public void Three_touching_tiles_make_a_bend_not_a_triangle()
    {
        var terrain = new Dictionary<int, int> { [1001] = River, [1002] = River, [2002] = River };
        GroundPlan plan = GroundRules.planOf(6, 5, terrain, new HashSet<int>());
        Vector2 left = GroundPlan.CenterOf(1, 1), right = GroundPlan.CenterOf(2, 1), below = GroundPlan.CenterOf(2, 2);
        Assert.True(plan.Rivers.DistanceTo((left + below) / 2) < .01f);
        Assert.True(plan.Rivers.DistanceTo((right + below) / 2) < .01f);
        Assert.False(plan.Rivers.DistanceTo((left + right) / 2) < .01f);
    }

    [Fact]
    public void Flooded_land_is_one_sheet_of_water_and_a_bend_stays_a_river()
    {
        int[] flood = [2002, 2003, 3002, 3003, 4002, 4003], bend = [6006, 6007, 7006, 8006];
        GroundPlan plan = GroundRules.planOf(12, 12, flood.Concat(bend).ToDictionary(id => id, _ => River), new HashSet<int>());
        Assert.All(flood, id => Assert.Equal(Terrain.Lake, plan[id % 1000, id / 1000]));
        Assert.All(bend, id => Assert.Equal(Terrain.Grass, plan[id % 1000, id / 1000]));
        Assert.Equal(Terrain.Grass, plan[4, 3]);
    }

    [Fact]
    public void A_river_flows_into_the_sea_beside_it()
    {
        GroundPlan plan = GroundRules.planOf(6, 5, new Dictionary<int, int> { [2002] = River, [2003] = Sea }, new HashSet<int>());
        Assert.True(plan.Rivers.DistanceTo(GroundPlan.CenterOf(3, 2)) < .01f);
    }

    [Fact]
    public void A_river_that_ends_nowhere_grows_narrower_to_its_end()
    {
        var terrain = new Dictionary<int, int> { [2000] = River, [2001] = River, [2002] = River };
        GroundPlan plan = GroundRules.planOf(6, 5, terrain, new HashSet<int>());
        float aside(float column) => plan.Rivers.DistanceTo(GroundPlan.CenterOf(0, 2) + new Vector2(column * 2, .1f));
        Assert.Equal(.1f, aside(1), 3);
        Assert.True(aside(1.8f) > .2f);
        Assert.True(aside(2) > .34f);
    }

    [Fact]
    public void Plains_lie_under_snow_where_the_forests_do() =>
        Assert.Equal(Terrain.Snow,
            GroundRules.planOf(2, 1, new Dictionary<int, int> { [0] = Plain, [1] = SnowyForest }, new HashSet<int>())[0, 0]);
}
