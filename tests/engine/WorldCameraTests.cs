using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine.Tests;

public sealed class WorldCameraTests
{
    [Fact]
    public void The_ground_below_a_finger_is_the_ground_that_is_drawn_there()
    {
        Stage stage = Stage.Reset();
        Node node = stage.Add(new Node("camera") { Position = new Vector3(3, 10, -2) });
        WorldCamera camera = node.Add(new WorldCamera { FieldOfView = 60 });
        Vector2 corner = new(-4, 6), unit = new(71.4f, 68.9f);
        SKMatrix matrix = camera.GroundMatrix(corner, unit);
        foreach (Vector2 ground in new Vector2[] { new(3, 0), new(-1.5f, 3), new(7, -4) })
        {
            Vector2 place = camera.ToScreen(ground).Place;
            Assert.True(Vector2.Distance(ground, camera.ToGround(place)) < 0.001f);
            Assert.True(Vector2.Distance(ground, camera.GroundBelow(camera.TouchAt(new Vector3(ground.X, 0, ground.Y)))) < 0.001f);
            SKPoint drawn = matrix.MapPoint((ground.X - corner.X) * unit.X, (corner.Y - ground.Y) * unit.Y);
            Assert.True(Vector2.Distance(place, new Vector2(drawn.X, drawn.Y)) < 0.01f);
        }
        Assert.True(camera.ToScreen(new Vector3(3, 1, 0)).Place.Y < camera.ToScreen(new Vector3(3, 0, 0)).Place.Y);
    }
}
