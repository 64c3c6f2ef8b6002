using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>Draws the world below all canvases, such as the board of a battle.</summary>
public abstract class WorldView : Component
{
    protected internal override void OnEnable() => Stage.Screen.Worlds.Add(this);
    protected internal override void OnDisable() => Stage.Screen.Worlds.Remove(this);

    /// <summary>Draws from (0, 0) to the canvas' size, y down, in canvas units.</summary>
    protected internal abstract void Draw(SKCanvas canvas, SKSize size);
}
