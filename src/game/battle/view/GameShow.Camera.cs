using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// The camera stays where the player has put it. It slides only to what he could not see otherwise, as little as needed,
/// and to a place where it may stay.
/// </summary>
public partial class GameShow
{
    private const float Glance = 0.3f; // seconds until a fight begins to which the camera still slides

    /// <summary>Where something is brought into the picture, clear of what lies over the board: from the left and below, from the right and above.</summary>
    private static readonly Vector2 m_fightFrom = new(220, 210), m_fightTo = new(310, 190);

    /// <summary>Board units beyond the last tiles, so that every one can be brought out from below the bars and the orders.</summary>
    private const float RoomAbove = 1.2f;

    /// <summary>What the buttons take of the screen: on the left, below, on the right. The last tiles can be brought out at every zoom.</summary>
    private const float ButtonsLeft = 70, ButtonsBelow = 150, ButtonsRight = 350;

    private static MianCamera? camera => Stage.Current.Find<MianCamera>() is { selfCamera: not null } found ? found : null;

    public override void setCameraEdge(Vector3 leftUp, Vector3 rightUp, Vector3 leftBottom, Vector3 rightBottom)
    {
        if (camera is not { } found) return;
        found.Node.Position = found.Node.Position with { Y = ConstantData.Camera_PosY };
        found.selfCamera!.FieldOfView = ConstantData.Camera_FieldSize;
        Vector3 above = new(0, 0, RoomAbove);
        (found.mOpenFrom, found.mOpenBefore) = (new(ButtonsLeft, ButtonsBelow), new(ButtonsRight, 0));
        found.setCameraEdge(leftUp + above, rightUp + above, leftBottom, rightBottom);
        found.revisesPos();
    }

    public override void setCameraPos(Vector3 position) => camera?.setCameraPos(position);

    /// <summary>Also to a place in the fog: whoever asks for it wants to speak of it. Fights ask <see cref="lookAt"/>.</summary>
    public override void cameraMove(Vector3 target, bool fromAttack, Action? done = null)
    {
        if (GameEventManager.isEventActive()) m_scene = target;
        if (camera is not { } found) done?.Invoke();
        else found.CameraMove(target, fromAttack).OnEnd(() => done?.Invoke());
    }

    public override (BoardTileLogic tile, bool isFactory)? signAt(Vector2 touch) => mView?.signAt(touch);

    public override Vector2 justSlid => camera?.justSlid ?? default;

    public override bool isSliding => camera?.isSliding == true;

    public override void bringIntoSight(Vector3 place) => camera?.bringInto(place, m_fightFrom, Stage.Current.CanvasSize - m_fightTo);

    public override void lookFor(Vector3 place)
    {
        if (camera is { } found && isCovered(found, place)) found.CameraMove(place, true);
    }

    /// <summary>Fights that the player would miss are worth a look; those in the fog are not seen anyway. In his own turn he has tapped the target.</summary>
    public override void lookAt(PiecesLogic attacker, PiecesLogic target, Action done)
    {
        Vector3 from = attacker.Node.Position, to = target.Node.Position;
        bool isUnseen = isInFog(from) && isInFog(to), isOwnTurn = !attacker.mBoardLogic.isAiContral();
        if (isUnseen || camera is not { } found
            || (isOwnTurn ? !isOutside(found.selfCamera!.TouchAt(to)) : !isCovered(found, to) && !isCovered(found, from))) done();
        else
        {
            if (!Global.mIsTeaching) found.bringInto(isInFog(from) ? to : from, to, m_fightFrom, Stage.Current.CanvasSize - m_fightTo);
            attacker.mBoardLogic.after(Glance, done);
        }
    }

    private bool isInFog(Vector3 place) => mView?.Get<BoardLogic>()?.tileAt(new(place.X, place.Z)) is { } tile && tile.isInFog();

    /// <summary>Beyond the edge of the window, or below a part of the screen that does not give way.</summary>
    private bool isCovered(MianCamera camera, Vector3 point)
    {
        Vector2 place = camera.selfCamera!.TouchAt(point);
        return screen?.covers(place) ?? isOutside(place);
    }

    private static bool isOutside(Vector2 place)
    {
        Vector2 size = Stage.Current.CanvasSize;
        return place.X < 0 || place.Y < 0 || place.X > size.X || place.Y > size.Y;
    }
}
