using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>
/// Draws the battle from the state of its board: painted ground, grid, marks, landscape and figures row by row, fog,
/// weather, plates, and what flies through the air. It stands beside the board and lives as long.
/// </summary>
public sealed partial class BoardView : WorldView
{
    /// <summary>Sprites are drawn for tiles of this width.</summary>
    private const float SpriteTile = 128;

    /// <summary>Units are smaller than their sprites, so that none reaches over the plate of who stands behind it.</summary>
    public const float UnitSize = 0.88f;

    /// <summary>Rows are closer together than regular hexagons would have them, as seen on the ground.</summary>
    private float mFlatness;

    private readonly SpriteBatch mBatch = new();
    private readonly FigureSprites mSprites = new();
    private SignSheet mSigns = null!;
    private SpriteSheet mSignSheet = null!;
    private BoardLogic mBoard = null!;
    private GameShow mShow = null!;
    private WorldCamera? mCamera;
    private Vector2 mSize;
    private float mTime, mTileW, mRowStep;

    /// <summary>The camera that shows it.</summary>
    public WorldCamera? camera => mCamera.IsAlive() ? mCamera : mCamera = Stage.Find<MianCamera>()?.selfCamera;

    /// <summary>Seconds since the battle showed; only for looks.</summary>
    public float time => mTime;

    protected override void Awake()
    {
        mBoard = Get<BoardLogic>()!;
        mShow = (GameShow)mBoard.mShow;
        mShow.mView = this;
        if (mBoard.mCurrentState == gameState.gameState_exited) return;
        (mTileW, mRowStep) = (mBoard.mBoardData.m_tileW, mBoard.tilePosition(0, 0).Z - mBoard.tilePosition(1, 0).Z);
        mFlatness = mRowStep / (mTileW * 0.8660254f);
        mSigns = BoardSigns.draw();
        addPlaces();
        mSignSheet = new SpriteSheet(mSigns.paint());
        gatherScenery();
        beginGround();
        makeFog();
    }

    /// <summary>The figures stand in the first picture already.</summary>
    protected override void Start()
    {
        mSprites.meet(FigureSprites.clips.For("explosion_small"));
        foreach (PieceState state in mShow.mStates)
        {
            state.advance(0);
            mSprites.meet(state.mFigure.Clips);
        }
    }

    protected override void Update()
    {
        if (mSigns == null) return;
        float seconds = Stage.Delta;
        mTime += seconds;
        foreach (PieceState state in mShow.mStates)
        {
            state.advance(seconds);
            mSprites.meet(state.mFigure.Clips);
            raiseDust(state);
        }
        mShow.mStates.RemoveAll(static state => !state.IsAlive());
        advanceAir();
        if (fallenLeft < 0) mFallen.Clear();
        if (isLively()) Stage.Touch();
    }

    protected override void OnDestroy()
    {
        if (mShow.mView == this) mShow.mView = null;
        if (mSigns == null) return;
        mSprites.Dispose();
        mSignSheet.Dispose();
        mSignSheet.Picture.Dispose();
        endGround();
        endHeads();
        mLight?.Dispose();
        mSmall?.Dispose();
        mFog.Dispose();
        Pictures.Forget("units/");
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (mSigns == null || camera == null) return;
        mSize = new(size.Width, size.Height);
        measureDistance();
        mBatch.Begin(canvas);
        drawGround(canvas);
        drawWater();
        drawGrid();
        drawStoryGround();
        drawMarks();
        drawRows();
        mBatch.Flush();
        drawFog(canvas);
        drawWeather(canvas);
        mBatch.Flush();
        drawLight(canvas);
        drawReach();
        drawPlates();
        drawStoryEffects();
        drawAir();
        mBatch.Flush();
        drawTexts(canvas);
    }

    /// <summary>A picture is only drawn anew when something moves; a calm board rests.</summary>
    private bool isLively() => mMarksShown && isTimeFor(MarksPerSecond) || !isQuiet || mFallen.Count > 0 || mPainting is { IsCompleted: true }
        || mShow.mEffects.Exists(static effect => effect.isLively) || mWeather != WeatherType.wt_none
        || !Veil.Blurs && isTimeFor(FlagsPerSecond) || mShow.mStates.Exists(static state => state.isLively);

    /// <summary>Whether one of so many steps a second begins in this frame.</summary>
    private bool isTimeFor(float perSecond) => (int)(mTime * perSecond) != (int)((mTime - Stage.Delta) * perSecond);

    private Sign sign(string name) => mSigns[name];

    private bool isNear(Vector2 place, float margin = 130) =>
        place.X > -margin && place.Y > -margin && place.X < mSize.X + margin && place.Y < mSize.Y + margin;

    /// <summary>Lays a sign flat on the ground, turned by an angle.</summary>
    private void flat(in Sign sign, Vector2 ground, SKColor color, float scale = 1, float angle = 0)
    {
        float unit = mTileW / 100 * scale;
        (float sin, float cos) = angle == 0 ? (0, 1) : MathF.SinCos(angle);
        Vector2 low = -sign.Anchor, high = sign.Size - sign.Anchor;
        Vector2 corner(float x, float y) => mCamera!.ToScreen(ground + new Vector2(x * cos - y * sin, -(x * sin + y * cos) * mFlatness) * unit).Place;
        mBatch.Lay(sign.Cut, corner(low.X, low.Y), corner(high.X, low.Y), corner(high.X, high.Y), corner(low.X, high.Y), color);
    }

    /// <summary>A sign that stands upright, in canvas units.</summary>
    private void upright(in Sign sign, Vector2 place, float scale, SKColor color) =>
        mBatch.Add(sign.Cut, place.X - sign.Anchor.X * scale, place.Y - sign.Anchor.Y * scale, sign.Size.X * scale, sign.Size.Y * scale, color);

    private void figure(FigureSprite sprite, Vector2 place, float scale, SKColor color, SpriteLook look = SpriteLook.Plain)
    {
        mBatch.Use(sprite.Sheet, look);
        mBatch.Add(sprite.Cut, place.X - sprite.Anchor.X * scale, place.Y - sprite.Anchor.Y * scale, sprite.Cut.Width * scale,
            sprite.Cut.Height * scale, color);
    }

    private static SKColor faded(float alpha) => SKColors.White.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255));

    private static Vector2 groundOf(Node node) => new(node.Position.X, node.Position.Z);
}
