using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class CameraRulesTests
{
    private static readonly MapEdge s_map = new(-14, 14, 12, -10);

    /// <summary>A view of that size, its corners seen from the camera.</summary>
    private static Vector3[] view(Vector3 camera, float width, float depth) =>
        [new(camera.X - width, 0, camera.Z + depth), new(camera.X + width, 0, camera.Z + depth),
            new(camera.X - width / 2, 0, camera.Z), new(camera.X + width / 2, 0, camera.Z)];

    [Theory]
    [InlineData(0, 0, 0, 0)] // nothing beyond the map
    [InlineData(-12, 0, -9, 0)] // the lower left corner stops on the edge
    [InlineData(12, 0, 9, 0)]
    [InlineData(0, 9, 0, 4)]
    [InlineData(0, -13, 0, -10)]
    [InlineData(-30, 30, -9, 4)]
    public void The_view_stays_inside_the_map(float x, float z, float allowedX, float allowedZ)
    {
        Vector3 camera = new(x, 10, z);
        Vector3 result = CameraRules.clamp(camera, view(camera, 10, 8), s_map);
        Assert.Equal(new Vector3(allowedX, 10, allowedZ), result);
        Assert.Equal(result, CameraRules.clamp(result, view(result, 10, 8), s_map));
    }

    [Fact]
    public void A_map_smaller_than_the_view_rests_in_its_middle()
    {
        Vector3 camera = new(3, 10, 5);
        Vector3 first = CameraRules.clamp(camera, view(camera, 40, 30), s_map);
        Assert.Equal(0, first.X);
        Assert.Equal(1, first.Z + 15); // the view's middle on the map's
        Assert.Equal(first, CameraRules.clamp(first, view(first, 40, 30), s_map));
    }
}
