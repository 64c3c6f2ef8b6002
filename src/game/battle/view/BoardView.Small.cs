using System.Numerics;
using Sandtable.Engine.Ground;
using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>The board in small, for the map in the corner of the screen. Places are shares of the board, from its upper left.</summary>
public sealed partial class BoardView
{
    private const int SmallWidth = 356; // twice what is shown, for sharp screens

    private SKImage? mSmall;
    private GroundPicture? mSmallOf;

    /// <summary>The board's upper left and lower right corner on the ground, x and z.</summary>
    public (Vector2 from, Vector2 to) ground
    {
        get
        {
            BoardData data = mBoard.mBoardData;
            return (new(mBoard.minX - mTileW / 2, mBoard.maxY + mRowStep * 0.6f),
                new(mBoard.minX + (data.m_tileNum_W - 0.5f) * mTileW, mBoard.maxY - (data.m_tileNum_H - 0.4f) * mRowStep));
        }
    }

    /// <summary>The ground in small; another picture whenever the ground has changed.</summary>
    public SKImage? smallGround()
    {
        if (mGround != null && mSmallOf != mGround) paintSmall(mGround);
        return mSmall;
    }

    /// <summary>The part of the board in view.</summary>
    public SKRect seen()
    {
        if (Stage.Find<MianCamera>() is not { selfCamera: not null } camera) return default;
        Vector3[] corners = camera.GetCorners();
        (Vector2 from, Vector2 to) = ground;
        float x(float place) => (place - from.X) / (to.X - from.X);
        float y(float place) => (place - from.Y) / (to.Y - from.Y);
        float[] across = [.. corners.Select(corner => corner.X).Order()], deep = [.. corners.Select(corner => corner.Z).Order()];
        var seen = new SKRect(x((across[0] + across[1]) / 2), y(deep[3]), x((across[2] + across[3]) / 2), y(deep[0]));
        seen.Intersect(new SKRect(0, 0, 1, 1));
        return seen;
    }

    /// <summary>Every unit and building that the player sees, in the colour of its camp; with a bright rim, who can still act.</summary>
    public void listMarks(List<(Vector2 place, SKColor color, bool isReady)> marks)
    {
        marks.Clear();
        (Vector2 from, Vector2 to) = ground;
        foreach (BoardTileLogic tile in mBoard.mDicBoard.Values)
            if (!tile.isInFog() && tile.getTopPieces() is { } unit && !unit.isMapData() && unit.isShow() && unit.PieceCampId > 0)
                marks.Add(((groundOf(tile.Node) - from) / (to - from), Theme.Of(PieceState.campOf(unit.PieceCampId)),
                    !mBoard.isAiContral() && mBoard.mPlayerUnUsedPieces.Contains(unit)));
    }

    private void paintSmall(GroundPicture picture)
    {
        BoardData data = mBoard.mBoardData;
        Vector2 corner = picture.Origin - picture.Step * new Vector2(0.5f, 0.6f), size = picture.Step * new Vector2(data.m_tileNum_W, data.m_tileNum_H + 0.2f);
        using SKSurface surface = SKSurface.Create(new SKImageInfo(SmallWidth, (int)(SmallWidth * size.Y / size.X)));
        surface.Canvas.DrawImage(picture.Image, SKRect.Create(corner.X, corner.Y, size.X, size.Y), SKRect.Create(surface.Canvas.DeviceClipBounds.Size), Smooth);
        mSmall?.Dispose();
        (mSmall, mSmallOf) = (surface.Snapshot(), picture);
    }
}
