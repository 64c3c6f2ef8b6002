using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// The picture and the sound of a battle that somebody watches. This part moves the camera and is heard; "Units" shows
/// what units do; the panels of the battle screen add their own part.
/// </summary>
public partial class GameShow : BattleShow
{
    /// <summary>The battle on the screen, if there is one.</summary>
    public static GameShow? mCurrent { get; private set; }

    private const float Glance = 0.3f; // seconds until a fight begins to which the camera still slides

    /// <summary>Where fights are brought into the picture, clear of the cards, the bars and the orders: from the left and below, from the right and above.</summary>
    private static readonly Vector2 m_fightFrom = new(220, 210), m_fightTo = new(310, 190);

    /// <summary>Board units beyond the last tiles, so that every one can be brought out from below the command bar and the orders.</summary>
    private const float RoomBelow = 1.5f, RoomRight = 3.2f;

    /// <summary>Every figure of the battle.</summary>
    internal readonly List<PieceState> mStates = [];

    /// <summary>What the level's story has put on the board.</summary>
    internal readonly List<BoardEffect> mEffects = [];

    /// <summary>Names of the looks that lie over the ground, the last on top.</summary>
    internal readonly List<string> mLayers = [];

    /// <summary>None until the board stands, and after the battle.</summary>
    public BoardView? mView
    {
        get;
        set
        {
            field = value;
            mCurrent = value == null ? null : this;
        }
    }

    /// <summary>
    /// Makes the object of a level with its board and its picture. The board is read and built when the object enters
    /// the stage; it begins when the battle scene is shown.
    /// </summary>
    public static Node createLevel(string levelObject, GameShow? show = null)
    {
        var level = new Node(levelObject + "(Clone)");
        level.Add(new BoardLogic { mShow = show ?? new GameShow() });
        level.Add<BoardView>();
        return level;
    }

    private static MianCamera? camera => Stage.Current.Find<MianCamera>() is { selfCamera: not null } found ? found : null;

    public override void setCameraEdge(Vector3 leftUp, Vector3 rightUp, Vector3 leftBottom, Vector3 rightBottom)
    {
        if (camera is not { } found) return;
        found.Node.Position = found.Node.Position with { Y = ConstantData.Camera_PosY };
        found.selfCamera!.FieldOfView = ConstantData.Camera_FieldSize;
        Vector3 below = new(0, 0, -RoomBelow), right = new(RoomRight, 0, 0);
        found.setCameraEdge(leftUp, rightUp + right, leftBottom + below, rightBottom + below + right);
        found.revisesPos();
    }

    public override void setCameraPos(Vector3 position) => camera?.setCameraPos(position);

    /// <summary>Brings a chosen unit out from below the command bar, the cards and the orders.</summary>
    private static void uncover(PiecesLogic unit)
    {
        if (Global.mIsTeaching || camera is not { } found) return;
        const float top = 80, bottom = 190, side = 60, orders = 290, ordersBelow = 400;
        Vector2 screen = Stage.Current.CanvasSize;
        bool isBesideOrders = found.selfCamera!.TouchAt(unit.Node.Position).Y > screen.Y - ordersBelow;
        found.bringInto(unit.Node.Position, new(side, bottom), new(screen.X - (isBesideOrders ? orders : side), screen.Y - top));
    }

    /// <summary>Also to a place in the fog: whoever asks for it wants to speak of it. Fights ask <see cref="lookAt"/>.</summary>
    public override void cameraMove(Vector3 target, bool fromAttack, Action? done = null)
    {
        if (camera is not { } found) done?.Invoke();
        else found.CameraMove(target, fromAttack).OnEnd(() => done?.Invoke());
    }

    /// <summary>Fights beyond the edge of the screen are worth a look; those in the fog are not seen anyway.</summary>
    public override void lookAt(PiecesLogic attacker, PiecesLogic target, Action done)
    {
        Vector3 from = attacker.Node.Position, to = target.Node.Position;
        bool seen = !isHidden(from) || !isHidden(to);
        if (!seen || camera is not { } found || isOnScreen(found, from) && isOnScreen(found, to)) done();
        else
        {
            if (!Global.mIsTeaching) found.bringInto(isHidden(from) ? to : from, to, m_fightFrom, Stage.Current.CanvasSize - m_fightTo);
            mView!.Get<BoardLogic>()!.after(Glance, done);
        }
    }

    public override void sound(string name)
    {
        if (name != "") AudioManager.playAudio(name);
    }

    public override void sound(string name, Vector3 place)
    {
        if (name != "") AudioManager.playAudio(name, nearness(place));
    }

    public override void music(string name)
    {
        if (name != "") AudioManager.playMusic(AudioManager.m_defaultPlayer, name);
    }

    public override void groundChanged(IReadOnlyList<BoardTileLogic> tiles) => mView?.repaintGround();

    public override void changeTilemap(string open, string close, float seconds, Action? done)
    {
        if (open != "" && !GroundLayers.knows(open)) Log.Warn($"The ground has no layer \"{open}\"");
        mLayers.Remove(close);
        if (open != "" && !mLayers.Contains(open)) mLayers.Add(open);
        mView?.repaintGround(seconds);
        if (mView == null || seconds <= 0) done?.Invoke();
        else mView.Delay(seconds, () => done?.Invoke());
    }

    /// <summary>Full in the middle of the picture, softer towards its edges and beyond them.</summary>
    private static float nearness(Vector3 place)
    {
        if (camera is not { } found) return 1;
        Vector2 size = Stage.Current.CanvasSize;
        float away = (found.selfCamera!.ToScreen(place).Place - size / 2).Length() / size.Y;
        return Math.Clamp(1.25f - away / 2, 0.35f, 1);
    }

    private bool isHidden(Vector3 place) => mView?.Get<BoardLogic>()?.tileAt(new(place.X, place.Z)) is { } tile && tile.isInFog();

    /// <summary>Well on it: the bars of the battle screen cover its edges, and one wants to see what is around.</summary>
    private static bool isOnScreen(MianCamera camera, Vector3 point)
    {
        Vector2 place = camera.selfCamera!.ToScreen(point).Place, size = Stage.Current.CanvasSize;
        return place.X > 130 && place.Y > 160 && place.X < size.X - 130 && place.Y < size.Y - 170;
    }
}
