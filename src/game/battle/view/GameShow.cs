using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// The picture and the sound of a battle that somebody watches. This part is heard; "Camera" looks at what matters,
/// "Units" shows what units do; the panels of the battle screen add their own part.
/// </summary>
public partial class GameShow : BattleShow
{
    /// <summary>The battle on the screen, if there is one.</summary>
    public static GameShow? mCurrent { get; private set; }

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
}
