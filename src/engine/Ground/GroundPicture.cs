using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine.Ground;

/// <summary>A painted ground and where its tiles lie on it.</summary>
/// <param name="Origin">The pixel of the centre of the first tile of the first row.</param>
/// <param name="Step">Pixels from one tile to the next, and from one row to the next.</param>
public sealed record GroundPicture(SKImage Image, Vector2 Origin, Vector2 Step) : IDisposable
{
    public void Dispose() => Image.Dispose();
}
