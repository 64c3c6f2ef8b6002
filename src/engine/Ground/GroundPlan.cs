using System.Numerics;

namespace Sandtable.Engine.Ground;

/// <summary>
/// What the ground painter needs to know: one terrain a tile, roads and rivers. Its unit is half a tile: pointy-top hexes
/// are 2 wide and odd rows are moved half a tile to the right.
/// </summary>
public sealed class GroundPlan(int columns, int rows)
{
    /// <summary>The distance between the centres of two rows.</summary>
    public const float RowStep = 1.7320508f;

    private readonly Terrain[,] terrain = new Terrain[rows, columns];

    public int Columns { get; } = columns;
    public int Rows { get; } = rows;
    public Ways Roads { get; } = new();
    public Ways Rivers { get; } = new();

    /// <summary>Where roads cross water. Around these points ways don't wander, so that a bridge put there meets them.</summary>
    public List<Vector2> Crossings { get; } = [];

    /// <summary>Outside the board its edge goes on.</summary>
    public Terrain this[int column, int row]
    {
        get => terrain[Math.Clamp(row, 0, Rows - 1), Math.Clamp(column, 0, Columns - 1)];
        set => terrain[row, column] = value;
    }

    public static Vector2 CenterOf(int column, int row) => new((column + (row & 1) * .5f) * 2, row * RowStep);
}
