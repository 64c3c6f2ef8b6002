namespace Sandtable.Forge;

/// <summary>
/// Stands low at the edge of the sand table and looks across it: what is near is large, what is far comes close to the horizon.
/// </summary>
/// <param name="target">The point of the ground it looks at.</param>
/// <param name="turn">Degrees by which the table has been turned below it, with the clock; at 0 it looks up the board.</param>
public sealed class Camera(Vector2 target, int turn)
{
    /// <summary>Degrees by which it looks down.</summary>
    public const float Tilt = 25;

    public const int Width = 1280, Height = 720, Horizon = 30;

    /// <summary>In units: how far it stands from its target, and how far it sees beyond that.</summary>
    private const float Distance = 7.2f, Sight = 21;
    private const float FocalLength = 1120;

    private static readonly float Down = MathF.Sin(Tilt * MathF.PI / 180), Along = MathF.Cos(Tilt * MathF.PI / 180);

    private readonly float sin = MathF.Sin(turn * MathF.PI / 180), cos = MathF.Cos(turn * MathF.PI / 180);

    public int Turn => turn;

    /// <summary>From the ground to the picture.</summary>
    public SKMatrix Ground
    {
        get
        {
            const float x = Width / 2f;
            float y = Horizon + FocalLength * Down / Along;
            var lens = new SKMatrix(FocalLength, -x * Along, x * Distance, 0, FocalLength * Down - y * Along, y * Distance, 0, -Along, Distance);
            return lens.PreConcat(SKMatrix.CreateRotationDegrees(turn)).PreConcat(SKMatrix.CreateTranslation(-target.X, -target.Y));
        }
    }

    /// <summary>The land that can be seen, and some beside it.</summary>
    public SKRect Seen
    {
        get
        {
            Vector2[] corners = [PlaceAt(-5, 4), PlaceAt(5, 4), PlaceAt(-17, -Sight), PlaceAt(17, -Sight)];
            return new SKRect(corners.Min(place => place.X), corners.Min(place => place.Y), corners.Max(place => place.X), corners.Max(place => place.Y));
        }
    }

    public Vector2 OnPicture(Vector2 place)
    {
        SKPoint point = Ground.MapPoint(place.X, place.Y);
        return new Vector2(point.X, point.Y);
    }

    /// <summary>The point of the ground that lies so far to the right of the target, and so far before it.</summary>
    public Vector2 PlaceAt(float right, float near) => target + new Vector2(right * cos + near * sin, near * cos - right * sin);

    /// <summary>The other way round: how far to the right of the target a place lies, and how far before it.</summary>
    public Vector2 OffsetOf(Vector2 place) =>
        new(Vector2.Dot(place - target, new Vector2(cos, -sin)), Vector2.Dot(place - target, new Vector2(sin, cos)));

    /// <summary>How far before the lens a place lies.</summary>
    public float DepthOf(Vector2 place) => Distance - Along * OffsetOf(place).Y;

    public float PixelsPerUnit(Vector2 place) => FocalLength / DepthOf(place);

    /// <summary>0 at the target and before it, 1 where the eye reaches no farther.</summary>
    public float Remoteness(Vector2 place) => Remoteness(DepthOf(place));

    /// <summary>The same for the ground on a line of the picture.</summary>
    public float RemotenessAt(int y) => Remoteness(FocalLength * Down / Along * Distance / MathF.Max(.5f, y - Horizon));

    /// <summary>Whether the foot of a thing there shows, with so many pixels to spare at the sides and below.</summary>
    public bool Sees(Vector2 place, float beside = 0, float below = 0) => DepthOf(place) is > 3 and < Distance + Sight
        && OnPicture(place) is var point && point.X > beside && point.X < Width - beside && point.Y < Height - below;

    private static float Remoteness(float depth) => Math.Clamp((depth - Distance) / Sight, 0, 1);
}
