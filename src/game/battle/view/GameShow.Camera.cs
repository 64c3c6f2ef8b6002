using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// The camera stays where the player has put it. It slides only to what he could not see otherwise, as little as needed,
/// and to a place where it may stay.
/// </summary>
public partial class GameShow
{
    /// <summary>Where something is brought into the picture, clear of what lies over the board: from the left and below, from the right and above.</summary>
    private static readonly Vector2 m_sightFrom = new(220, 210), m_sightTo = new(310, 190);

    /// <summary>
    /// A fight that lies within the first margins is well seen: the eye rests. Else it comes into the middle, within the second,
    /// so that those beside it are well seen, too.
    /// </summary>
    private static readonly Vector2 m_wellFrom = new(110, 110), m_wellTo = new(110, 165), m_middle = new(420, 240);

    private const float Aftermath = 0.4f; // seconds in which nothing leads the eye away from a hit
    private const float Settled = 0.35f; // seconds until a slide is as good as over
    private float m_lastHit = -Aftermath;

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

    public override BoardTileLogic? signAt(Vector2 touch) => mView?.signAt(touch);

    public override Vector2 justSlid => camera?.justSlid ?? default;

    public override void bringIntoSight(Vector3 place) => camera?.bringInto(place, m_sightFrom, Stage.Current.CanvasSize - m_sightTo);

    public override void lookFor(Vector3 place)
    {
        if (camera is { } found && isCovered(found, place)) found.CameraMove(place, true);
    }

    /// <summary>What lies in the fog is not seen anyway. In his own turn the player has tapped the last place.</summary>
    public override void lookAt(IReadOnlyList<Vector3> places, Action done)
    {
        Vector3[] seen = [.. places.Where(place => !isInFog(place))];
        if (seen.Length == 0 || Global.mIsTeaching || camera is not { } found || mView is not { } view || view.Get<BoardLogic>() is not { } board
            || (board.isAiContral() ? Array.TrueForAll(seen, place => isWellSeen(found, place)) : !isOutside(found.selfCamera!.TouchAt(places[^1])))
            || found.placeFor(seen.Aggregate(Vector3.Min), seen.Aggregate(Vector3.Max), m_middle, Stage.Current.CanvasSize - m_middle) is not { } better)
        {
            done();
            return;
        }
        float rest = Math.Max(m_lastHit + Aftermath - view.time, 0);
        board.after(rest, () => found.slideTo(better));
        board.after(rest + Settled, done);
    }

    /// <summary>
    /// After the enemy's turn the player looks at where he was before; if he was struck only elsewhere, at the last fight, and
    /// if nobody of his own is there, at his front.
    /// </summary>
    private void lookAgain(BoardLogic board)
    {
        if (camera is not { } found || !found.returnToPlace()) return;
        int user = board.getUserPlayerId();
        Vector3[] fights = [.. (SkillManager.Instance?.mAtkInfos ?? []).Where(info => info.turnNum == board.RoundCount - 1
            && info.defender?.PlayerId == user && info.attacker?.PlayerId != user).Select(static info => info.defender!.Node.Position)];
        if (fights.Length > 0 && !Array.Exists(fights, place => isWellSeen(found, place))) found.setCameraPos(fights[^1]);
        else if (!Array.Exists(board.ownTroops(), unit => isWellSeen(found, unit.Node.Position)) && board.front() is { } own)
            found.setCameraPos(own.Node.Position);
    }

    private static bool isWellSeen(MianCamera camera, Vector3 point) =>
        camera.selfCamera!.TouchAt(point) is var place && Vector2.Clamp(place, m_wellFrom, Stage.Current.CanvasSize - m_wellTo) == place;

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
