using System.Numerics;
using Sandtable.Engine.Ground;
using SkiaSharp;

namespace Sandtable.Game;

public sealed partial class BoardView
{
    private const int Drops = 210, Flakes = 260;
    private static readonly SKSamplingOptions Soft = new(SKFilterMode.Linear);
    private static SKImage? m_haze;

    private readonly SKPaint mTone = new() { BlendMode = SKBlendMode.Modulate }, mFogPaint = new(), mHazePaint = new();
    private FogPicture mFog = null!;
    private float[] mDensities = [];
    private WeatherType mWeather = WeatherType.wt_none;

    private void makeFog()
    {
        Dictionary<int, int> places = [];
        foreach (int id in mBoard.mDicBoard.Keys) places.Add(id, places.Count);
        mFog = new FogPicture(mBoard.mBoardData.m_tileNum_W, mBoard.mBoardData.m_tileNum_H, places, places.Count);
        mDensities = new float[places.Count];
    }

    private void drawFog(SKCanvas canvas)
    {
        int i = 0;
        foreach (BoardTileLogic tile in mBoard.mDicBoard.Values) mDensities[i++] = tile.mFogAlpha;
        mFog.Show(mDensities);
        if (mFog.IsClear) return;
        int save = canvas.Save();
        canvas.Concat(groundMatrix(mFog.Origin, mFog.Step));
        canvas.DrawImage(mFog.Image, 0, 0, Soft, mFogPaint);
        canvas.RestoreToCount(save);
    }

    private void drawWeather(SKCanvas canvas)
    {
        mWeather = PlayerData.CurWeatherType;
        switch (GameConfigData.mWeatherConfig.GetValueOrDefault(mWeather)?.mPrefab)
        {
            case "sceneEffect/weather_night": tone(canvas, new SKColor(0xa4, 0xb2, 0xdc)); break;
            case "sceneEffect/weather_rain":
                tone(canvas, new SKColor(0x9f, 0xb0, 0xb8));
                drawRain();
                break;
            case "sceneEffect/weather_snow":
                tone(canvas, new SKColor(0xe6, 0xee, 0xf6));
                drawSnow();
                break;
            case "sceneEffect/weather_fog": drawHaze(canvas); break;
        }
    }

    private void tone(SKCanvas canvas, SKColor color)
    {
        mTone.Color = color;
        canvas.DrawRect(0, 0, mSize.X, mSize.Y, mTone);
    }

    private void drawRain()
    {
        mBatch.Use(mSignSheet);
        Sign drop = sign("rain");
        for (int i = 0; i < Drops; i++)
        {
            float length = 12 + 18 * Noise.Hash(i, 1, 4), speed = 700 + 400 * Noise.Hash(i, 2, 4), high = mSize.Y + 60;
            float y = (Noise.Hash(i, 3, 4) * high + mTime * speed) % high - 30, x = Noise.Hash(i, 5, 4) * (mSize.X + 200) - y * 0.22f;
            Vector2 top = new(x, y), end = new(x - length * 0.22f, y + length), side = new(drop.Size.X / 2, 0);
            mBatch.Lay(drop.Cut, top - side, top + side, end + side, end - side, faded(0.45f + 0.4f * Noise.Hash(i, 6, 4)));
        }
    }

    private void drawSnow()
    {
        mBatch.Use(mSignSheet);
        for (int i = 0; i < Flakes; i++)
        {
            float size = 0.9f + 2.5f * Noise.Hash(i, 1, 7);
            float x = (Noise.Hash(i, 2, 7) * mSize.X + MathF.Sin(mTime + i) * 14 + mSize.X) % mSize.X;
            float y = (Noise.Hash(i, 3, 7) * mSize.Y + mTime * size * 32) % mSize.Y;
            upright(sign("flake"), new(x, y), size / 5, faded(0.35f + size * 0.18f));
        }
    }

    /// <summary>Two veils drift over each other.</summary>
    private void drawHaze(SKCanvas canvas)
    {
        m_haze ??= haze();
        mHazePaint.Shader ??= m_haze.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, Soft);
        int save = canvas.Save();
        const float scale = 10;
        float x = mTime * 9 % (m_haze.Width * scale);
        canvas.Translate(-x, 0);
        canvas.Scale(scale);
        canvas.DrawRect(x / scale, 0, mSize.X / scale, mSize.Y / scale, mHazePaint);
        canvas.RestoreToCount(save);
    }

    private static SKImage haze()
    {
        const int width = 160, height = 80;
        using var picture = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                // Two noises blended across the width, so that the right edge continues at the left
                float at = (float)x / width;
                float one = Noise.Fractal(x * 0.05f, 3, y * 0.07f, 3), two = Noise.Fractal((x - width) * 0.05f, 3, y * 0.07f, 3);
                float thick = 0.08f + 0.42f * Noise.SmoothStep(0.3f, 0.75f, float.Lerp(one, two, at));
                picture.SetPixel(x, y, new SKColor(220, 226, 222, (byte)(thick * 255)));
            }
        return SKImage.FromBitmap(picture);
    }
}
