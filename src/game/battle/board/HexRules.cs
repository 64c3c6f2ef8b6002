namespace Sandtable.Game;

/// <summary>Tile ids are row × 1000 + column; odd rows sit half a tile to the right and are one tile shorter.</summary>
public static class HexRules
{
    /// <summary>The six neighbours clockwise from the upper right; opposite ones are three places apart. Some may lie off the board.</summary>
    public static int[] around(int id)
    {
        int upperLeft = id - 1000 - (isOdd(id) ? 0 : 1);
        return [upperLeft + 1, id + 1, upperLeft + 2001, upperLeft + 2000, id - 1, upperLeft];
    }

    /// <summary>The six neighbours row by row. Searches go by this order, and equally long paths are told apart by it.</summary>
    public static int[] aroundByRow(int id) => isOdd(id)
        ? [id - 999, id - 1000, id + 1, id - 1, id + 1000, id + 1001]
        : [id - 1001, id - 1000, id + 1, id - 1, id + 1000, id + 999];

    public static int distance(int from, int to)
    {
        int row = from / 1000, column = from % 1000, otherRow = to / 1000, otherColumn = to % 1000;
        int rows = Math.Abs(row - otherRow);
        int slant = rows / 2; // columns that the way across the rows gains for nothing
        if ((rows & 1) == 1 && (isOdd(from) ? column < otherColumn : otherColumn < column)) slant = (rows + 1) / 2;
        return rows + Math.Max(0, Math.Abs(column - otherColumn) - slant);
    }

    private static bool isOdd(int id) => (id / 1000 & 1) == 1;
}
