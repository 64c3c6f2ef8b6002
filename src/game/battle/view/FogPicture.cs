using System.Numerics;
using System.Runtime.InteropServices;
using Sandtable.Engine.Ground;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>
/// The fog of war as one small, soft picture over the whole board. It is made anew only when the fog of a tile changes.
/// </summary>
public sealed class FogPicture : IDisposable
{
    private const int PerTile = 8, Margin = 6; // pixels a tile, tiles around the board
    private const int Reach = 3; // pixels over which an edge softens
    private static readonly Vector3 Color = new(16, 25, 34);
    private const float Density = 0.68f;

    private readonly int mWidth, mHeight;
    private readonly int[] mTileOf; // index of the nearest tile for each pixel
    private readonly float[] mTexture, mRow, mSoft;
    private readonly byte[] mPixels;
    private readonly float[] mShown;

    /// <summary>Where the first tile's centre lies, and the pixels from tile to tile and row to row.</summary>
    public readonly Vector2 Origin, Step;

    public FogPicture(int columns, int rows, IReadOnlyDictionary<int, int> places, int tiles)
    {
        Step = new(PerTile, PerTile * 0.8660254f);
        Origin = Step * Margin;
        (mWidth, mHeight) = ((int)((columns + 2 * Margin) * Step.X), (int)((rows + 2 * Margin) * Step.Y));
        int count = mWidth * mHeight;
        (mTileOf, mTexture, mRow, mSoft, mPixels) = (new int[count], new float[count], new float[count], new float[count], new byte[count * 4]);
        mShown = new float[tiles];
        Array.Fill(mShown, -1);
        for (int y = 0; y < mHeight; y++)
            for (int x = 0; x < mWidth; x++)
            {
                Vector2 at = (new Vector2(x + 0.5f, y + 0.5f) - Origin) / Step;
                at += new Vector2(Noise.Smooth(at.X * 1.7f, 3, at.Y * 1.7f) - 0.5f, Noise.Smooth(at.X * 1.7f, 8, at.Y * 1.7f) - 0.5f) * 0.4f;
                int row = Math.Clamp((int)MathF.Round(at.Y), 0, rows - 1);
                int column = Math.Clamp((int)MathF.Round(at.X - (row & 1) * 0.5f), 0, columns - 1 - (row & 1));
                mTileOf[y * mWidth + x] = places[row * 1000 + column];
                mTexture[y * mWidth + x] = 0.86f + 0.28f * Noise.Fractal(at.X * 0.8f, 5, at.Y * 0.8f, 3);
            }
    }

    public SKImage? Image { get; private set; }

    /// <summary>Nothing lies in fog.</summary>
    public bool IsClear { get; private set; }

    /// <param name="densities">Of each tile, from 0 to 1.</param>
    public void Show(ReadOnlySpan<float> densities)
    {
        if (densities.SequenceEqual(mShown)) return;
        densities.CopyTo(mShown);
        IsClear = !densities.ContainsAnyExcept(0f);
        for (int i = 0; i < mRow.Length; i++) mSoft[i] = mShown[mTileOf[i]];
        for (int pass = 0; pass < 2; pass++)
        {
            blur(mSoft, mRow, 1, mWidth, mWidth, mHeight);
            blur(mRow, mSoft, mWidth, 1, mHeight, mWidth);
        }
        for (int i = 0; i < mSoft.Length; i++)
        {
            float alpha = Math.Clamp(mSoft[i] * mTexture[i] * Density, 0, 1);
            mPixels[i * 4] = (byte)(Color.X * alpha);
            mPixels[i * 4 + 1] = (byte)(Color.Y * alpha);
            mPixels[i * 4 + 2] = (byte)(Color.Z * alpha);
            mPixels[i * 4 + 3] = (byte)(255 * alpha);
        }
        Image?.Dispose();
        GCHandle pixels = GCHandle.Alloc(mPixels, GCHandleType.Pinned);
        try { Image = SKImage.FromPixelCopy(new SKImageInfo(mWidth, mHeight, SKColorType.Rgba8888, SKAlphaType.Premul), pixels.AddrOfPinnedObject()); }
        finally { pixels.Free(); }
    }

    public void Dispose() => Image?.Dispose();

    /// <summary>The mean of the values around each, along lines of a length.</summary>
    private static void blur(float[] from, float[] to, int step, int lineStep, int length, int lines)
    {
        for (int line = 0; line < lines; line++)
        {
            int start = line * lineStep;
            float sum = 0;
            for (int i = -Reach; i <= Reach; i++) sum += from[start + Math.Clamp(i, 0, length - 1) * step];
            for (int i = 0; i < length; i++)
            {
                to[start + i * step] = sum / (2 * Reach + 1);
                sum += from[start + Math.Min(i + Reach + 1, length - 1) * step] - from[start + Math.Max(i - Reach, 0) * step];
            }
        }
    }
}
