using Sandtable.Engine;
using Xunit;

namespace Sandtable.Game.Tests;

public class SceneryRulesTests
{
    [Theory]
    [InlineData(12)]
    [InlineData(112)]
    [InlineData(212)]
    [InlineData(14)]
    [InlineData(114)]
    [InlineData(214)]
    [InlineData(121)]
    public void A_wide_stretch_varies_and_every_picture_of_it_exists(int terrain)
    {
        using var game = new TestGame();
        Dictionary<int, int> terrains = [];
        for (int row = 0; row < 20; row++)
            for (int column = 0; column < 20; column++) terrains[row * 1000 + column] = terrain;

        string?[] props = [.. terrains.Keys.Select(tile => SceneryRules.propOf(tile, terrains)).Distinct()];

        Assert.True(props.Length >= 3);
        Assert.All(props, prop => Assert.True(Pictures.Exists("props:" + prop), prop));
    }

    [Fact]
    public void Mountains_reach_into_their_neighbours_only_where_these_are_mountains()
    {
        Dictionary<int, int> terrains = HexRules.around(5005).Append(5005).ToDictionary(tile => tile, _ => 12);
        Assert.True(sizeAt(5005) > 4);

        terrains[5006] = 23;
        Assert.True(sizeAt(5005) <= 4);

        int sizeAt(int tile) => int.Parse(SceneryRules.propOf(tile, terrains)!["mountain".Length..]);
    }
}
