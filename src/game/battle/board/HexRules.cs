namespace Sandtable.Game;

/// <summary>Tile ids are row × 1000 + column; odd rows sit half a tile to the right.</summary>
public static class HexRules
{
    /// <summary>The six neighbours, clockwise from the upper right. Some may lie off the board.</summary>
    public static int[] around(int id)
    {
        int upperLeft = id - 1000 - (id / 1000 % 2 == 0 ? 1 : 0);
        return [upperLeft + 1, id + 1, upperLeft + 2001, upperLeft + 2000, id - 1, upperLeft];
    }
}
