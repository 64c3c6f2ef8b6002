using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>A picture by its path without extension.</summary>
public sealed class Image : Visual
{
    private string _picture = "";
    private bool _grey, _keepShape;
    private float _share = 1;

    public string Picture { get => _picture; set { _picture = value; Stage.Touch(); } }

    /// <summary>Without colour, as locked things are shown.</summary>
    public bool Grey { get => _grey; set { _grey = value; Stage.Touch(); } }

    /// <summary>Fits the picture into the box instead of stretching it.</summary>
    public bool KeepShape { get => _keepShape; set { _keepShape = value; Stage.Touch(); } }

    /// <summary>How much of the width is shown, from the left; for bars.</summary>
    public float Share { get => _share; set { _share = value; Stage.Touch(); } }

    /// <summary>Gives the box the size of the picture, times a factor.</summary>
    public void UseNativeSize(float factor = 1) => throw new NotImplementedException();

    protected internal override void Draw(SKCanvas canvas, SKSize size) => throw new NotImplementedException();
}
