using System.Numerics;

namespace Sandtable.Game;

/// <summary>The part of the ground that a camera may show: x from left to right, z from bottom to top.</summary>
public readonly record struct MapEdge(float Left, float Right, float Top, float Bottom);

/// <summary>Keeps the battle camera over its board.</summary>
public static class CameraRules
{
    /// <param name="camera">Where the camera stands.</param>
    /// <param name="seen">Ground at the corners of the view: upper left, upper right, lower left, lower right.</param>
    /// <returns>The nearest place from which nothing beyond the edge shows. A board smaller than the view is centred.</returns>
    public static Vector3 clamp(Vector3 camera, Vector3[] seen, MapEdge map)
    {
        // The lower corners are the narrow ones: beyond the sides of the upper edge some ground may show.
        float left = map.Left - seen[2].X, right = map.Right - seen[3].X;
        float top = map.Top - seen[0].Z, bottom = map.Bottom - seen[3].Z;
        float x = left >= right ? 0 : camera.X + Math.Max(left, 0) + Math.Min(right, 0);
        float z = bottom >= top ? camera.Z + (bottom + top) / 2 : camera.Z + Math.Min(top, 0) + Math.Max(bottom, 0);
        return new(x, camera.Y, z);
    }

    /// <summary>How far the view reaches over the ground, to set the speed of a pan; angles in degrees.</summary>
    public static float halfDepth(float tilt, float height, float fieldOfView)
    {
        float half = fieldOfView / 2;
        return height / sin(tilt - half) * sin(half) / sin(180 - tilt - half);
    }

    public static float halfWidth(float height, float fieldOfView, float aspect)
    {
        float angle = fieldOfView / 2 * aspect;
        return sin(angle) * height / sin(90 - angle);
    }

    /// <summary>The factor on a pan after zooming: never faster than at first.</summary>
    public static float panScale(float before, float ratio, float factor) => ratio > 1 ? 1 : ratio < 1 ? ratio * factor : before;

    private static float sin(float degrees) => MathF.Sin(degrees * MathF.PI / 180);
}
