namespace Sandtable.Forge;

public static class GroundDrawing
{
    /// <summary>Reads a drawing of the ground, one letter a tile.</summary>
    public static GroundPlan Parse(params string[] rows)
    {
        var plan = new GroundPlan(rows[0].Length, rows.Length);
        for (int row = 0; row < rows.Length; row++)
            for (int column = 0; column < plan.Columns; column++)
                plan[column, row] = rows[row][column] switch
                {
                    'F' => Terrain.Field, 'S' => Terrain.Steppe, 'D' => Terrain.Desert, 'N' => Terrain.Snow,
                    'W' => Terrain.Swamp, 'U' => Terrain.Urban, 'T' => Terrain.Forest, 'R' => Terrain.Rock,
                    '~' => Terrain.Sea, '-' => Terrain.Shallow, 'I' => Terrain.Ice, 'G' => Terrain.Grass,
                    char letter => throw new ArgumentException($"There is no ground \"{letter}\"."),
                };
        return plan;
    }
}
