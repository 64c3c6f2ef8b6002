using System.Runtime.CompilerServices;
namespace Sandtable.Engine.Ground;

/// <summary>A value that changes slowly over a picture: worked out for every few pixels and blended in between.</summary>
internal sealed class Field
{
    private readonly float[] values;
    private readonly int columns, spacing;

    /// <param name="valueAt">The value at a pixel.</param>
    public Field(int width, int height, int spacing, Func<int, int, float> valueAt)
    {
        this.spacing = spacing;
        columns = width / spacing + 2;
        values = new float[columns * (height / spacing + 2)];
        Parallel.For(0, values.Length / columns, [MethodImpl(MethodImplOptions.AggressiveOptimization)] (row) =>
        {
            for (int column = 0; column < columns; column++)
                values[row * columns + column] = valueAt(column * spacing, row * spacing);
        });
    }

    public float this[int x, int y]
    {
        [MethodImpl(MethodImplOptions.AggressiveOptimization)] get
        {
            (int column, int right) = Math.DivRem(x, spacing);
            (int row, int down) = Math.DivRem(y, spacing);
            int i = row * columns + column;
            float across = (float)right / spacing, along = (float)down / spacing;
            float above = values[i] + (values[i + 1] - values[i]) * across;
            float below = values[i + columns] + (values[i + columns + 1] - values[i + columns]) * across;
            return above + (below - above) * along;
        }
    }
}
