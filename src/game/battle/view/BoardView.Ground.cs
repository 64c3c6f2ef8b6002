using System.Numerics;
using Sandtable.Engine.Ground;
using SkiaSharp;

namespace Sandtable.Game;

public sealed partial class BoardView
{
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private readonly SKPaint mGroundPaint = new();
    private static (Look look, Task<GroundPicture> painting)? m_ahead; // begun by the loading screen
    private Task<GroundPicture>? mPainting;
    private GroundPicture? mGround, mOldGround; // the old one shows until the new one covers it
    private float mGroundAlpha = 1, mGroundFade;

    /// <summary>The ground is painted; the loading screen may go.</summary>
    public bool isReady => mPainting == null || mPainting.IsCompleted;

    /// <summary>What the ground looks like, tile by tile; also for the small map.</summary>
    public GroundPlan plan() => look().plan();

    private Look look()
    {
        Look look = lookOf(mBoard);
        return mShow.mLayers.Count == 0 ? look
            : look with { Terrain = look.Terrain.ToDictionary(tile => tile.Key, tile => GroundLayers.under(mShow.mLayers, tile.Value)) };
    }

    private sealed record Look(int Columns, int Rows, Dictionary<int, int> Terrain, HashSet<int> Buildings)
    {
        public GroundPlan plan() => GroundRules.planOf(Columns, Rows, Terrain, Buildings);
        public bool isLike(Look other) => Columns == other.Columns && Rows == other.Rows && Buildings.SetEquals(other.Buildings)
            && Terrain.Count == other.Terrain.Count && !Terrain.Except(other.Terrain).Any();
    }

    private static Look lookOf(BoardLogic board)
    {
        Dictionary<int, int> terrain = [];
        HashSet<int> buildings = [];
        foreach (BoardTileLogic tile in board.mDicBoard.Values)
        {
            if (terrainOf(tile.mTile) is { } ground) terrain[tile.mTile.mIdx] = ground.mPiecesIdx;
            if (tile.mPiecesLogic.Exists(isBuiltOnLand)) buildings.Add(tile.mTile.mIdx);
        }
        return new Look(board.mBoardData.m_tileNum_W, board.mBoardData.m_tileNum_H, terrain, buildings);
    }

    private static bool isBuiltOnLand(PiecesLogic unit) =>
        unit.isBuildPiece() && !unit.isCoverAreaSlave() && unit.getPieceType() != pieces_type.pieces_type_seaport;

    /// <summary>Begins to paint a level's ground while the loading screen shows.</summary>
    public static void paintAhead(string levelObject)
    {
        forgetAhead();
        Pictures.Expect("props:forest1");
        Pictures.Expect("effects:explosion_small/0");
        try
        {
            BoardData data = BoardData.tilesFromFile(BoardLogic.fileOf(levelObject));
            Dictionary<int, int> terrain = [];
            HashSet<int> buildings = [];
            foreach (BoardTile tile in data.mTiles.Values)
            {
                if (terrainOf(tile) is { } ground) terrain[tile.mIdx] = ground.mPiecesIdx;
                foreach (PiecesData unit in tile.mPieces ?? []) expect(unit);
                if (tile.mPieces?.Exists(unit => GameConfigData.isPieceTypeOf(unit.config.mType, pieces_type.pieces_type_building)
                    && unit.config.mType != pieces_type.pieces_type_seaport) == true) buildings.Add(tile.mIdx);
            }
            var look = new Look(data.m_tileNum_W, data.m_tileNum_H, terrain, buildings);
            m_ahead = (look, paint(look.plan()));
        }
        catch (Exception problem) when (problem is IOException or InvalidDataException or UnauthorizedAccessException) { } // the board says so when it wakes
    }

    private static void expect(PiecesData unit)
    {
        if (!FigureSprites.clips.Has(unit.config.mPrefabPath)) return; // bare ground has no figure
        foreach (Clip clip in FigureClips.of(unit.config.mPrefabPath, PieceState.campOf(unit.mCampId)).Values)
            foreach (ClipFrame frame in clip.Frames) Pictures.Expect(frame.Picture);
    }

    public static bool isPaintedAhead => m_ahead is not { painting.IsCompleted: false };

    /// <summary>For a battle that was called off while it loaded.</summary>
    public static void forgetAhead()
    {
        m_ahead?.painting.ContinueWith(static painting => painting.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        m_ahead = null;
    }

    private static Task<GroundPicture> paint(GroundPlan plan) => Task.Run(() => GroundPainter.PaintBoard(plan));

    /// <summary>Paints the ground anew, as its tiles are now; it fades in when it is done.</summary>
    /// <param name="seconds">How long that takes.</param>
    public void repaintGround(float seconds = 0.5f)
    {
        if (mSigns == null) return; // the view has yet to wake, and will see the ground as it is then
        mGroundFade = seconds;
        beginGround();
    }

    private static PiecesData? terrainOf(BoardTile tile) => tile.mPieces is [.., var last] && last.isTerrain() ? last : null;

    /// <summary>Painting takes a second: it runs beside the frames.</summary>
    private void beginGround()
    {
        Look look = this.look();
        if (m_ahead is { } ahead && ahead.look.isLike(look)) (mPainting, m_ahead) = (ahead.painting, null);
        else
        {
            forgetAhead();
            mPainting = paint(look.plan());
        }
    }

    private void takeGround()
    {
        if (mPainting == null || mGround != null && !mPainting.IsCompleted) return;
        mOldGround?.Dispose();
        (mOldGround, mGround) = (mGround, mPainting.Result);
        mPainting = null;
        mGroundAlpha = mOldGround == null ? 1 : 0;
        if (mOldGround != null) gatherScenery(); // it changes with the ground that it stands on
        if (mGroundAlpha < 1) Node.Value(mGroundFade, () => mGroundAlpha, 1, alpha => (mGroundAlpha, _) = (alpha, 0));
    }

    private void drawGround(SKCanvas canvas)
    {
        takeGround();
        canvas.Clear(GroundPainter.Rim);
        mSprites.sendPages(mBatch);
        mBatch.Flush();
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
    private static readonly SKColor m_faintGrid = SKColors.White.WithAlpha(125);

    /// <summary>Each tile draws three of its sides; the others belong to its neighbours or lie at the board's edge.</summary>
    private void drawGrid()
    {
        mBatch.Use(mSignSheet);
        SKRect cut = sign("line").Cut;
        cut = SKRect.Create(cut.Left + 5, cut.Top, 5, cut.Height);
        foreach (BoardTileLogic tile in mBoard.mDicBoard.Values)
        {
            SKColor color = tile.mBoxVisible ? SKColors.White : m_faintGrid;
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
