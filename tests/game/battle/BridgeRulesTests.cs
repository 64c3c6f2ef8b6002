using System.Numerics;
using Sandtable.Engine;
using Sandtable.Engine.Ground;

namespace Sandtable.Game.Tests;

public sealed class BridgeRulesTests
{
    private const int Middle = 4004, Plain = 23;
    private const float Bank = .34f; // from the middle of a river

    /// <param name="around">The neighbours, clockwise from the upper right: r river, = road, i ice.</param>
    [Theory]
    [InlineData("r=.r=.", "bridge")]
    [InlineData("=r.=r.", "bridge-60")]
    [InlineData(".r=.r=", "bridge-120")]
    [InlineData("=r=.r.", "bridge-90")] // the road bends
    [InlineData(".r..r.", "bridge-90")] // no road
    [InlineData("r=r..=", "bridge")] // the river bends: any other way would end in it
    [InlineData("i=.i=.", "bridge")]
    public void A_bridge_lies_across_the_water_as_its_road_comes(string around, string prop) =>
        Assert.Equal(prop, SceneryRules.propOf(Middle, terrainOf(Grounds.Bridge, around)));

    [Fact]
    public void Every_bridge_of_every_level_has_a_picture_dry_ends_a_road_over_it_and_water_on_both_sides()
    {
        using var game = new TestGame();
        int count = 0;
        foreach (string level in Directory.GetFiles(Files.Content, "Level_*.assets").DistinctBy(file => file[..file.LastIndexOf('_')]))
        {
            BoardData data = BoardData.tilesFromFile(level);
            Dictionary<int, int> terrain = data.mTiles.Values.ToDictionary(tile => tile.mIdx, tile => tile.mPieces[^1].mPiecesIdx);
            GroundPlan plan = GroundRules.planOf(data.m_tileNum_W, data.m_tileNum_H, terrain, new HashSet<int>());
            foreach (int tile in terrain.Keys.Where(tile => terrain[tile] == Grounds.Bridge))
            {
                count++;
                Assert.True(Pictures.Exists("props:" + SceneryRules.propOf(tile, terrain)));
                Vector2 along = BridgeRules.bridgeOn(tile, terrain).along;
                Assert.True(carries(plan, centerOf(tile), along) && carries(plan, centerOf(tile), -along), $"{Path.GetFileName(level)}, tile {tile}");
            }
        }
        Assert.True(count > 50);

        static bool carries(GroundPlan plan, Vector2 middle, Vector2 along)
        {
            Vector2 end = middle + along * BridgeRules.HalfLength, beside = middle + new Vector2(along.Y, -along.X) / 2;
            return plan.Rivers.DistanceTo(end) > Bank && plan.Roads.DistanceTo(end) < .01f && plan.Rivers.DistanceTo(beside) < Bank;
        }
    }

    /// <summary>The road goes on elsewhere on both banks, and bends at the water.</summary>
    [Fact]
    public void A_blown_bridge_leaves_its_road_as_it_was_and_a_pontoon_takes_its_place()
    {
        Dictionary<int, int> terrain = terrainOf(Grounds.Bridge, "=r=.r.");
        foreach (int road in new[] { 2004, 2005, 6004, 6005 }) terrain[road] = Grounds.Road;
        Crossing bridge = BridgeRules.bridgeOn(Middle, terrain);

        terrain[Middle] = Grounds.River;

        GroundPlan plan = GroundRules.planOf(9, 9, terrain, new HashSet<int>());
        foreach (float end in new[] { -Bank, Bank }) Assert.True(plan.Roads.DistanceTo(centerOf(Middle) + bridge.along * end) < .01f);
        Assert.Equal(bridge, BridgeRules.pontoonOn(Middle, terrain, new HashSet<int> { Middle }));
    }

    [Theory]
    [InlineData(0, "pontoon-long-60")]
    [InlineData(1, "pontoon-long")]
    [InlineData(5, "pontoon-long-120")]
    public void Pontoons_on_wide_water_join_each_other(int side, string prop)
    {
        using var game = new TestGame();
        HashSet<int> pontoons = [Middle, HexRules.around(Middle)[side]];
        Dictionary<int, int> terrain = terrainOf(Grounds.River, "rrrrrr");
        Assert.All(pontoons, tile => Assert.Equal(prop, BridgeRules.pontoonOn(tile, terrain, pontoons).propOf(BridgeRules.Pontoon)));
        Assert.True(Pictures.Exists("props:" + prop));
    }

    [Fact]
    public void A_bridge_that_the_story_builds_is_a_pontoon_and_the_others_stay_of_stone()
    {
        const int Gaulier = 7012, OldBridge = 10005;
        using var game = new TestGame();
        BoardLogic board = BoardViewTests.enter(game, "Level_Ger_103");
        BoardView view = board.Node.Get<BoardView>()!;
        Dictionary<int, int> terrain = board.mDicBoard.Values.ToDictionary(tile => tile.mTile.mIdx, tile => tile.mTile.mPieces[^1].mPiecesIdx);
        Assert.Null(view.sceneryOn(Gaulier, terrain));

        terrain[Gaulier] = Grounds.Bridge;

        Assert.Equal(("pontoon-90", "bridge"), (view.sceneryOn(Gaulier, terrain), view.sceneryOn(OldBridge, terrain)));
    }

    private static Dictionary<int, int> terrainOf(int middle, string around)
    {
        static int typeOf(char sign) => sign switch { 'r' => Grounds.River, '=' => Grounds.Road, 'i' => 18, _ => Plain };
        return HexRules.around(Middle).Zip(around.Select(typeOf)).Append((Middle, middle)).ToDictionary();
    }

    private static Vector2 centerOf(int tile) => GroundPlan.CenterOf(tile % 1000, tile / 1000);
}
