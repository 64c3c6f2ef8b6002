namespace Sandtable.Forge;

/// <summary>A general as a painted lead bust. Here +z looks at the viewer and +x is the viewer's right.</summary>
public static class Bust
{
    public static Model Build(Face face)
    {
        var m = new Model();
        using (m.At(yaw: Stance(face), pitch: -face.Tilt * .5f)) new Tailor(m, face).Build();
        using (m.At(0, .972f, .02f, face.Turn, face.Tilt, face.Nod, face.IsWoman ? 1.05f : 1.10f))
        {
            var skull = new Skull(face);
            new Features(m, face, skull).Build();
            new Barber(m, face, skull).Build();
            Hats.Build(m, face, skull);
        }
        return m;
    }

    /// <summary>Where the chest looks: some follow their gaze with it, others look back over a shoulder.</summary>
    private static float Stance(Face face) => face.Turn * face.Tilt < 0 || face.Nod < 0 ? -.9f * face.Turn : .8f * face.Turn;
}
