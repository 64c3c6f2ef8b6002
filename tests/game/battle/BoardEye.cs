using System.Numerics;
using Sandtable.Engine;
using SkiaSharp;

namespace Sandtable.Game.Tests;

/// <summary>Looks at a tile of a shown battle as a player does.</summary>
internal static class BoardEye
{
    public static Vector2 at(Node node) => Stage.Current.Find<MianCamera>()!.selfCamera!.ToScreen(node.WorldPosition).Place;

    /// <summary>Draws the frame that a player has before him when he taps.</summary>
    public static void look()
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(1280, 720, SKColorType.Rgba8888, SKAlphaType.Premul));
        Interface.Draw(surface.Canvas, 1280, 720);
    }

    /// <summary>The picture of a tile and of what stands above it.</summary>
    /// <param name="lower">Looks so much further down.</param>
    public static SKColor[] around(Node node, int lower = 0)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(1280, 720, SKColorType.Rgba8888, SKAlphaType.Premul));
        Interface.Draw(surface.Canvas, 1280, 720);
        using SKImage image = surface.Snapshot();
        using SKBitmap pixels = SKBitmap.FromImage(image);
        Vector2 middle = at(node);
        IEnumerable<int> rows = Enumerable.Range((int)middle.Y + lower - 60, 105), columns = Enumerable.Range((int)middle.X - 45, 100);
        return [.. from y in rows from x in columns select pixels.GetPixel(x, y)];
    }

    /// <param name="least">Summed over red, green and blue.</param>
    public static int differing(SKColor[] one, SKColor[] other, int least = 40) =>
        one.Zip(other).Count(pair => Math.Abs(pair.First.Red - pair.Second.Red) + Math.Abs(pair.First.Green - pair.Second.Green)
            + Math.Abs(pair.First.Blue - pair.Second.Blue) > least);
}
