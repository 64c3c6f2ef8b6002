using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>Pictures by path without extension, loaded when first asked for.</summary>
public static class Pictures
{
    /// <summary>None if it is missing; that is logged once.</summary>
    public static SKImage? Get(string path) => throw new NotImplementedException();
    public static bool Exists(string path) => throw new NotImplementedException();
}
