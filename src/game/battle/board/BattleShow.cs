using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// What the rules of a battle ask of its picture and its screen. This one shows nothing and answers at once, so a
/// battle runs as well without a window; the battle screen puts its own in its place. No rule may wait for an answer
/// that does not come: whoever overrides a method with a callback calls it in every case.
/// </summary>
public partial class BattleShow
{
    /// <summary>Whether taps reach the board.</summary>
    public virtual bool touchEnabled { get; set; } = true;

    public virtual void cameraMove(Vector3 target, bool fromAttack, Action? done = null) => done?.Invoke();

    /// <summary>How far the view has slid over the ground since the player aimed: his hand can't know of it yet.</summary>
    public virtual Vector2 justSlid => default;

    /// <summary>Whose sign was tapped: it may stand beside its tile.</summary>
    public virtual BoardTileLogic? signAt(Vector2 touch) => null;

    /// <summary>Moves the camera only if the place can't be seen well.</summary>
    public virtual void bringIntoSight(Vector3 place) { }

    /// <summary>Moves the camera only if the place can't be seen at all.</summary>
    public virtual void lookFor(Vector3 place) { }

    /// <summary>An event of the level's story starts to be told.</summary>
    public virtual void storyBegins() { }
    public virtual void storyEnds() { }

    public virtual void setCameraPos(Vector3 position) { }

    /// <summary>Corners of the ground that the camera may show.</summary>
    public virtual void setCameraEdge(Vector3 leftUp, Vector3 rightUp, Vector3 leftBottom, Vector3 rightBottom) { }

    /// <summary>A text that floats up from a unit.</summary>
    public virtual void toast(PiecesLogic unit, string text, Vector4 color, float delay, float duration, string icon) { }

    public virtual void sound(string name) { }

    /// <summary>A sound that comes from somewhere on the board.</summary>
    public virtual void sound(string name, Vector3 place) => sound(name);

    public virtual void music(string name) { }

    /// <summary>Something has happened that may be worth a word to the player. The rules never choose that word.</summary>
    public virtual void tell(BattleNews news) { }

    /// <summary>The user sends his unit on the planned march. He may be asked first, and if he thinks better of it, nothing happens.</summary>
    public virtual void confirmMarch(PiecesLogic unit, Action go) => go();

    /// <summary>The level's story has sent somebody.</summary>
    public virtual void arrived(PiecesLogic unit) { }

    public virtual void hideSelectTips() { }

    public virtual void flushMaterial(int[] materials) { }

    public virtual void showAddResAnima(int[] gained) { }

    public virtual void updatePopulationUI(int used, int most) { }

    /// <summary>The dialog that places the chosen special troops; it ends with <see cref="BoardLogic.deployEnd"/>.</summary>
    public virtual void deploy(BoardLogic board)
    {
        board.deployChosenTroops();
        board.deployEnd();
    }

    /// <summary>The battle's file is missing or damaged: tell the player and return to the map.</summary>
    public virtual void unreadable(string problem) { }
}
