using System.Runtime.CompilerServices;
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Sandtable.Engine.Ground;

/// <summary>Premultiplied RGBA pixels that several threads may write, one row each.</summary>
public sealed class PixelBuffer(int width, int height)
{
    public int Width { get; } = width;
    public int Height { get; } = height;
    public byte[] Bytes { get; } = new byte[width * height * 4];

    public int Index(int x, int y) => (y * Width + x) * 4;

    /// <summary>Stores a colour given in linear light.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] public void Set(int x, int y, Vector3 color, float opacity = 1)
    {
        int i = Index(x, y);
        Bytes[i] = Tint.ToByte(color.X, opacity);
        Bytes[i + 1] = Tint.ToByte(color.Y, opacity);
        Bytes[i + 2] = Tint.ToByte(color.Z, opacity);
        Bytes[i + 3] = (byte)(opacity * 255);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] public SKBitmap ToBitmap()
    {
        var bitmap = new SKBitmap(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        Marshal.Copy(Bytes, 0, bitmap.GetPixels(), Bytes.Length);
        return bitmap;
    }
}
