using System.Numerics;

namespace Sandtable.Game;

/// <summary>Over a battle, the main camera keeps its view inside the map and brings places into its middle.</summary>
public partial class MianCamera
{
    private const float MoveSeconds = 0.5f;
    private const float StaySeconds = 0.1f, Nothing = 0.05f; // seconds; board units that are not worth a slide
    private const float Reaction = 0.25f; // seconds until a hand follows what the eye sees

    public Vector3 mMapLeftUp, mMapRightUp, mMapLeftBottom, mMapRightBottom;

    /// <summary>Ground at the corners of the view: upper left, upper right, lower left, lower right.</summary>
    public Vector3[] mCorners = new Vector3[4];

    /// <summary>Where nothing lies over the board for good: from the left and below, from the right and above, in canvas units.</summary>
    public Vector2 mOpenFrom, mOpenBefore;

    private WorldCamera? m_selfCamera;
    private Tween? m_moving;
    private Vector3 m_cameFrom;
    private double m_leftAt = double.MinValue;
    private Vector3? m_ownPlace;

    /// <summary>None where no world is shown.</summary>
    public WorldCamera? selfCamera => m_selfCamera ??= Get<WorldCamera>();

    public void setCameraEdge(Vector3 leftUp, Vector3 rightUp, Vector3 leftBottom, Vector3 rightBottom) =>
        (mMapLeftUp, mMapRightUp, mMapLeftBottom, mMapRightBottom) = (leftUp, rightUp, leftBottom, rightBottom);

    public Vector3[] GetCorners() => cornersOf(default, Stage.CanvasSize);

    /// <summary>The same for the open part of the screen, which alone has to stay inside the map.</summary>
    private Vector3[] openCorners => cornersOf(mOpenFrom, Stage.CanvasSize - mOpenBefore);

    private Vector3[] cornersOf(Vector2 from, Vector2 to)
    {
        for (int i = 0; i < 4; i++)
        {
            Vector2 ground = selfCamera!.GroundBelow(new(i % 2 == 0 ? from.X : to.X, i / 2 == 0 ? to.Y : from.Y));
            mCorners[i] = new(ground.X, 0, ground.Y);
        }
        return mCorners;
    }

    /// <summary>Pushes the camera back if it shows what lies beyond the map.</summary>
    public void revisesPos() => Node.Position = CameraRules.clamp(Node.Position, openCorners, edge);

    /// <summary>The nearest allowed place to a wanted one.</summary>
    public Vector3 revisesPos(Vector3 target)
    {
        Vector3 way = target - Node.Position;
        Vector3[] seen = openCorners;
        for (int i = 0; i < 4; i++) seen[i] += way with { Y = 0 };
        return CameraRules.clamp(target, seen, edge);
    }

    /// <summary>Slides until the point lies in the middle of the view, as far as the map allows.</summary>
    public Tween CameraMove(Vector3 point) => slideTo(revisesPos(centredOn(point)));

    /// <summary>While the tutorial guides the player, fights do not take the view away from him.</summary>
    public Tween CameraMove(Node target, bool isFromAtk) => CameraMove(target.WorldPosition, isFromAtk);

    public Tween CameraMove(Vector3 point, bool isFromAtk) =>
        isFromAtk && Global.mIsTeaching ? Node.MoveTo(Node.Position, StaySeconds) : CameraMove(point);

    public void setCameraPos(Vector3 point)
    {
        m_moving?.Stop();
        Node.Position = revisesPos(centredOn(point));
    }

    /// <summary>Lets the view go further beyond the lower edge of the map.</summary>
    public void addRoomBelow(float room)
    {
        mMapLeftBottom.Z -= room;
        mMapRightBottom.Z -= room;
    }

    /// <summary>Stands at once where most of the points show within an area of the screen, no further away than that needs.</summary>
    public void showMost(Vector3[] points, Vector2 from, Vector2 to, float widestView)
    {
        const float step = 2; // degrees
        WorldCamera eye = selfCamera!;
        (int seen, float view, Vector3 place) best = (-1, eye.FieldOfView, Node.Position);
        for (float view = eye.FieldOfView; view <= widestView && best.seen < points.Length; view += step)
        {
            eye.FieldOfView = view;
            Vector3 all = (points.Aggregate(Vector3.Min) + points.Aggregate(Vector3.Max)) / 2;
            foreach (Vector3 middle in (Vector3[])[all, .. points])
            {
                Vector2 way = new Vector2(middle.X, middle.Z) - eye.GroundBelow((from + to) / 2);
                Node.Position = revisesPos(Node.Position + new Vector3(way.X, 0, way.Y));
                int seen = points.Count(point => eye.TouchAt(point) is var at && Vector2.Clamp(at, from, to) == at);
                if (seen > best.seen) best = (seen, view, Node.Position);
            }
        }
        (eye.FieldOfView, Node.Position) = (best.view, best.place);
    }

    /// <summary>Slides as little as needed until the point shows within an area of the screen, in canvas units from the lower left.</summary>
    public void bringInto(Vector3 point, Vector2 from, Vector2 to)
    {
        if (placeFor(point, point, from, to) is { } place) slideTo(place);
    }

    /// <summary>
    /// From where two points show within the area, as near as can be; when they lie too far apart, their middle comes into that
    /// of the area. None if they do already, or if the map allows no better place.
    /// </summary>
    public Vector3? placeFor(Vector3 point, Vector3 other, Vector2 from, Vector2 to)
    {
        Vector2 half = Vector2.Abs(selfCamera!.TouchAt(point) - selfCamera.TouchAt(other)) / 2, centre = (from + to) / 2;
        Vector3 middle = (point + other) / 2;
        Vector2 now = selfCamera.TouchAt(middle), wanted = Vector2.Clamp(now, Vector2.Min(from + half, centre), Vector2.Max(to - half, centre));
        if (wanted == now) return null;
        Vector2 way = new Vector2(middle.X, middle.Z) - selfCamera.GroundBelow(wanted);
        Vector3 place = revisesPos(Node.Position + new Vector3(way.X, 0, way.Y));
        return Vector3.Distance(place, Node.Position) < Nothing ? null : place;
    }

    /// <summary>The same for all points, if there is a place from which they show there, to within the slack.</summary>
    public bool bringAllInto(ReadOnlySpan<Vector3> points, Vector2 from, Vector2 to, float slack)
    {
        if (placeForAll(points, from, to, slack) is not { } place) return false;
        if (place != Node.Position) slideTo(place);
        return true;
    }

    private Vector3? placeForAll(ReadOnlySpan<Vector3> points, Vector2 from, Vector2 to, float slack)
    {
        WorldCamera eye = selfCamera!;
        Vector2 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (Vector3 point in points) (least, most) = (Vector2.Min(least, eye.TouchAt(point)), Vector2.Max(most, eye.TouchAt(point)));
        Vector2 middle = (least + most) / 2, half = (most - least) / 2, centre = (from + to) / 2;
        Vector2 wanted = Vector2.Clamp(middle, Vector2.Min(from + half, centre), Vector2.Max(to - half, centre));
        Vector2 over = eye.GroundBelow(middle) - eye.GroundBelow(wanted);
        Vector3 place = revisesPos(Node.Position + new Vector3(over.X, 0, over.Y)), way = place - Node.Position;
        foreach (Vector3 point in points)
            if (eye.TouchAt(point - way) is var at && Vector2.Clamp(at, from - new Vector2(slack), to + new Vector2(slack)) != at) return null;
        return wanted == middle ? Node.Position : place;
    }

    public Tween slideTo(Vector3 place)
    {
        m_moving?.Stop();
        (m_cameFrom, m_leftAt) = (Node.Position, Stage.Time);
        return m_moving = Node.MoveTo(place, MoveSeconds);
    }

    public bool isSliding => m_moving?.Running == true;

    /// <summary>The way over the ground of a slide that has only just begun.</summary>
    public Vector2 justSlid
    {
        get
        {
            if (!isSliding || Stage.Time - m_leftAt >= Reaction * Stage.TimeScale) return default;
            Vector3 way = Node.Position - m_cameFrom;
            return new(way.X, way.Z);
        }
    }

    /// <summary>The player takes over.</summary>
    public void stopMoving()
    {
        m_moving?.Stop();
        m_ownPlace = null;
    }

    /// <summary>The enemy's fights may lead the view away from here.</summary>
    public void keepPlace() => m_ownPlace ??= Node.Position;

    /// <summary>
    /// Glides back to the kept place, and beyond it as little as brings all newcomers into the area, if what the player had
    /// in its middle stays there, too.
    /// </summary>
    public void endStay(Vector3[] newcomers, Vector2 from, Vector2 to, float slack)
    {
        if (m_ownPlace is not { } place) return;
        Vector3 now = Node.Position;
        m_ownPlace = null;
        Node.Position = place = revisesPos(place);
        Vector2 looked = selfCamera!.GroundBelow((from + to) / 2);
        if (newcomers.Length > 0) place = placeForAll([new(looked.X, 0, looked.Y), .. newcomers], from, to, slack) ?? place;
        Node.Position = now;
        slideTo(place);
    }

    /// <summary>Back to the kept place, unless the player has looked elsewhere himself; tells whether.</summary>
    public bool returnToPlace()
    {
        if (m_ownPlace is not { } place) return false;
        stopMoving();
        Node.Position = revisesPos(place);
        return true;
    }

    private MapEdge edge => new(mMapLeftBottom.X, mMapRightBottom.X, mMapLeftUp.Z, mMapRightBottom.Z);

    private Vector3 centredOn(Vector3 point)
    {
        Vector3[] seen = GetCorners();
        float x = (seen[0].X + seen[1].X) / 2, z = (seen[2].Z + seen[0].Z) / 2;
        return new(point.X - x + Node.Position.X, Node.Position.Y, point.Z - z + Node.Position.Z);
    }
}
