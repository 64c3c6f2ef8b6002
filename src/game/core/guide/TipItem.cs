using System.Numerics;

namespace Sandtable.Game;

/// <summary>Where the words stand, seen from what they tell about: first the side, then where along it.</summary>
public enum PanelPos
{
    pos_mid = 0,
    pos_LeftTop = 1,
    pos_TLCorner = 2,
    pos_TopLeft = 3,
    pos_Top = 4,
    pos_TopRight = 5,
    pos_TRCorner = 6,
    pos_RightTop = 7,
    pos_Right = 8,
    pos_RightBottom = 9,
    pos_BRCorner = 10,
    pos_BottomRight = 11,
    pos_Bottom = 12,
    pos_BottomLeft = 13,
    pos_BLCorner = 14,
    pos_LeftBottom = 15,
    pos_Left = 16,
}

/// <summary>One thing on a screen and what there is to say about it.</summary>
/// <param name="path">Below the first child of the screen's object.</param>
/// <param name="describ">A text's key without the "key_" before it; empty shows the thing without words.</param>
public sealed class TipItem(string path, PanelPos position, Vector2 offset, string describ)
{
    private static readonly (int x, int y)[] m_sides =
    [
        (0, 0), (-2, 1), (-2, 2), (-1, 2), (0, 2), (1, 2), (2, 2), (2, 1), (2, 0), (2, -1), (2, -2), (1, -2), (0, -2), (-1, -2), (-2, -2), (-2, -1), (-2, 0),
    ];

    public string m_path => path;
    public PanelPos m_pos => position;
    public Vector2 m_posOffet => offset;
    public string m_des => describ;

    /// <summary>From the middle of the thing to the middle of the panel with the words.</summary>
    public static Vector2 placeOf(PanelPos position, Vector2 target, Vector2 panel)
    {
        (int x, int y) = m_sides[(int)position];
        return new Vector2(way(x, target.X, panel.X), way(y, target.Y, panel.Y));

        // 2 is beside the thing, 1 only half the panel aside
        static float way(int side, float thing, float words) => MathF.Sign(side) * (Math.Abs(side) == 2 ? thing + words : words) / 2;
    }
}
