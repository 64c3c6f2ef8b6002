using System.Numerics;
using Sandtable.Engine.Ground;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>What stirs on a board that waits. It moves in the steps of the flags, so it asks for no picture of its own.</summary>
public sealed partial class BoardView
{
    private const float GlintSeconds = 3.5f, GlintLength = 0.17f, GlintWidth = 0.02f;

    /// <summary>Tops of the chimneys, in pixels of the sprites.</summary>
    private static readonly Dictionary<string, Vector2> m_chimneys = new() { ["factory"] = new(37, -55), ["steelmill"] = new(44, -30) };

    private readonly List<BoardTileLogic> mSea = [];

    /// <summary>Here and there a wave catches the light.</summary>
    private void drawWater()
    {
        if (mSea.Count == 0) return;
        mBatch.Use(mSignSheet);
        SKRect cut = sign("line").Cut;
        cut = SKRect.Create(cut.Left + 5, cut.Top, 5, cut.Height);
        foreach (BoardTileLogic tile in mSea)
        {
            if (tile.isInFog()) continue;
            int id = tile.mTile.mIdx;
            float time = mTime / GlintSeconds + Noise.Hash(id, 1, 3);
            int wave = (int)time;
            float light = MathF.Sin((time - wave) * MathF.PI);
            Vector2 at = groundOf(tile.Node) + new Vector2(Noise.Hash(id, wave, 5) - 0.5f, Noise.Hash(id, wave, 7) - 0.5f) * 0.7f * mTileW;
            if (!isNear(mCamera!.ToScreen(at).Place, 20)) continue;
            Vector2 half = new Vector2(GlintLength * (0.5f + light / 2), 0) * mTileW / 2, high = new(0, GlintWidth * mTileW);
            Vector2 corner(Vector2 place) => mCamera!.ToScreen(place).Place;
            mBatch.Lay(cut, corner(at - half + high), corner(at + half + high), corner(at + half - high), corner(at - half - high), faded(0.55f * light));
        }
    }

    private void drawChimney(PieceState building, Vector2 place, float scale)
    {
        if (building.mPl.isDead() || building.mPl.mBoardTileLogic?.isInFog() != false || !m_chimneys.TryGetValue(building.mName, out Vector2 top)) return;
        FigureSprite[] smoke = mSprites.strip("smoke");
        if (smoke.Length == 0) return;
        int frame = (int)(mTime * FlagsPerSecond + building.mPl.m_guid * 5) % smoke.Length;
        figure(smoke[frame], place + top * scale, scale * 0.4f, faded(0.6f));
    }
}
