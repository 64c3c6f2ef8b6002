namespace Sandtable.Forge;

/// <summary>Feels how far a finished shape reaches towards the viewer, so that other things can lie on it.</summary>
public sealed class Surveyor
{
    private readonly DistanceField field;
    private readonly int[] all;

    public Surveyor(Model shape)
    {
        field = new DistanceField(shape);
        all = [.. Enumerable.Range(0, field.Count)];
    }

    public float Front(float x, float y)
    {
        const float Farthest = 1, Nearest = -.5f;
        float z = Farthest;
        for (int step = 0; step < 80 && z > Nearest; step++)
        {
            float distance = field.Distance(all, new(x, y, z));
            if (distance < .0005f) break;
            z -= distance * .9f;
        }
        return z;
    }
}
