using System.Numerics;
using Sandtable.Engine.Ground;
using SkiaSharp;

namespace Sandtable.Game;

public sealed partial class BoardView
{
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private readonly SKPaint mGroundPaint = new();
    private Task<GroundPicture>? mPainting;
    private GroundPicture? mGround, mOldGround; // the old one shows until the new one covers it
    private float mGroundAlpha = 1;

    /// <summary>The ground is painted; the loading screen may go.</summary>
    public bool isReady => mPainting == null || mPainting.IsCompleted;

    /// <summary>What the ground looks like, tile by tile; also for the small map.</summary>
    public GroundPlan plan()
    {
        BoardData data = mBoard.mBoardData;
        HashSet<int> buildings = [];
        foreach (BoardTileLogic tile in mBoard.mDicBoard.Values)
        {
            if (tile.mPiecesLogic.Exists(unit => unit.isBuildPiece() && unit.getPieceType() != pieces_type.pieces_type_seaport)) buildings.Add(tile.mTile.mIdx);
        }
        return GroundRules.planOf(data.m_tileNum_W, data.m_tileNum_H, terrains(), buildings);
    }

    /// <summary>Paints the ground anew, as its tiles are now; it fades in when it is done.</summary>
    public void repaintGround()
    {
        gatherScenery();
        beginGround();
    }

    private Dictionary<int, int> terrains()
    {
        Dictionary<int, int> terrains = [];
        foreach (BoardTileLogic tile in mBoard.mDicBoard.Values)
            if (terrainOf(tile) is { } ground) terrains[tile.mTile.mIdx] = ground.mPiecesIdx;
        return terrains;
    }

    private static PiecesData? terrainOf(BoardTileLogic tile) => tile.mTile.mPieces is [.., var last] && last.isTerrain() ? last : null;

    /// <summary>Painting takes a second: it runs beside the frames.</summary>
    private void beginGround()
    {
        GroundPlan plan = this.plan();
        mPainting = Task.Run(() => GroundPainter.PaintBoard(plan));
    }

    private void takeGround()
    {
        if (mPainting == null || mGround != null && !mPainting.IsCompleted) return;
        mOldGround?.Dispose();
        (mOldGround, mGround) = (mGround, mPainting.Result);
        mPainting = null;
        mGroundAlpha = mOldGround == null ? 1 : 0;
        if (mGroundAlpha < 1) Node.Value(0.5f, () => mGroundAlpha, 1, alpha => (mGroundAlpha, _) = (alpha, 0));
    }

    private void drawGround(SKCanvas canvas)
    {
        takeGround();
        canvas.Clear(GroundPainter.Rim);
        if (mOldGround != null && mGroundAlpha < 1) drawGround(canvas, mOldGround, 1);
        drawGround(canvas, mGround!, mGroundAlpha);
    }

    private void drawGround(SKCanvas canvas, GroundPicture ground, float alpha)
    {
        int save = canvas.Save();
        canvas.Concat(groundMatrix(ground.Origin, ground.Step));
        mGroundPaint.Color = faded(alpha);
        canvas.DrawImage(ground.Image, 0, 0, Smooth, mGroundPaint);
        canvas.RestoreToCount(save);
    }

    /// <param name="origin">The pixel of the first tile's centre.</param>
    /// <param name="step">Pixels from tile to tile and from row to row.</param>
    private SKMatrix groundMatrix(Vector2 origin, Vector2 step)
    {
        Vector2 perUnit = step / new Vector2(mTileW, mRowStep);
        Vector2 corner = new(mBoard.minX - origin.X / perUnit.X, mBoard.maxY + origin.Y / perUnit.Y);
        return mCamera!.GroundMatrix(corner, perUnit);
    }

    private void endGround()
    {
        // What is still being painted is thrown away as soon as it is done.
        mPainting?.ContinueWith(static painting => painting.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        mPainting = null;
        mGround?.Dispose();
        mOldGround?.Dispose();
        mGroundPaint.Dispose();
        mSmall?.Dispose();
    }

    /// <summary>Tiles can always be told apart; the player may ask for clearer lines.</summary>
    private static readonly SKColor s_faintGrid = SKColors.White.WithAlpha(125);

    /// <summary>Each tile draws three of its sides; the others belong to its neighbours or lie at the board's edge.</summary>
    private void drawGrid()
    {
        mBatch.Use(mSignSheet);
        SKRect cut = sign("line").Cut;
        cut = SKRect.Create(cut.Left + 5, cut.Top, 5, cut.Height);
        foreach (BoardTileLogic tile in mBoard.mDicBoard.Values)
        {
            SKColor color = tile.mBoxVisible ? SKColors.White : s_faintGrid;
            Vector2 ground = groundOf(tile.Node);
            if (!isNear(mCamera!.ToScreen(ground).Place, 90)) continue;
            Vector2 corner(float x, float z) => mCamera!.ToScreen(ground + new Vector2(x * mTileW, z * mRowStep)).Place;
            Vector2 lowLeft = corner(-0.5f, -0.3333f), upLeft = corner(-0.5f, 0.3333f), top = corner(0, 0.6667f), upRight = corner(0.5f, 0.3333f);
            line(cut, lowLeft, upLeft, color);
            line(cut, upLeft, top, color);
            line(cut, top, upRight, color);
            BoardTileLogic?[] around = tile.mAround;
            if (around[1] == null) line(cut, upRight, corner(0.5f, -0.3333f), color);
            if (around[2] == null) line(cut, corner(0.5f, -0.3333f), corner(0, -0.6667f), color);
            if (around[3] == null) line(cut, corner(0, -0.6667f), lowLeft, color);
        }
    }

    private void line(in SKRect cut, Vector2 from, Vector2 to, SKColor color)
    {
        Vector2 way = Vector2.Normalize(to - from), side = new(way.Y * 2, -way.X * 2);
        mBatch.Lay(cut, from + side, to + side, to - side, from - side, color);
    }
}
