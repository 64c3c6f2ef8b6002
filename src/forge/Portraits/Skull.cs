using static Sandtable.Forge.Parts;

namespace Sandtable.Forge;

/// <summary>The head's planes without nose, eyes and hair, and where those belong on it.</summary>
public sealed class Skull
{
    public const float EyeY = .044f;

    private readonly Face face;
    private readonly Surveyor surveyor;
    private readonly float w, drop;

    public Skull(Face face)
    {
        this.face = face;
        w = face.Width;
        drop = face.Length;
        var bare = new Model();
        Build(bare);
        surveyor = new Surveyor(bare);
    }

    public float EyeX => .108f * w;
    public float NoseY => -.068f - drop * .5f - .010f * MathF.Max(0, face.Hook);
    public float MouthY => -.170f - drop * .75f;
    public float ChinY => -.312f - drop;
    public float MouthHalf => (face.IsWoman ? .062f : .074f) * (1 + .16f * MathF.Max(0, face.Expression.Smile));

    /// <summary>How far the lower lip hangs below the upper one.</summary>
    public float MouthGap => face.Expression.ShowsTeeth ? .034f : 0;

    public float Front(float x, float y) => surveyor.Front(x, y);

    /// <summary>How far the corners of the mouth stand above its middle.</summary>
    public float MouthBow => .026f * face.Expression.Smile + .010f * face.Expression.Smirk;

    /// <summary>A smirk lifts the right corner more, in degrees.</summary>
    public float MouthSlant => 7 * face.Expression.Smirk;

    /// <summary>A cord that lies on the face.</summary>
    public void Trace(Model m, Surface surface, Vector2 from, Vector2 to, float radius)
    {
        const int Steps = 5;
        for (int i = 0; i < Steps; i++)
        {
            Vector2 a = Vector2.Lerp(from, to, i / (float)Steps), b = Vector2.Lerp(from, to, (i + 1) / (float)Steps);
            m.Rod(surface, a.X, a.Y, Front(a.X, a.Y), b.X, b.Y, Front(b.X, b.Y), radius);
        }
    }

    public void Build(Model m)
    {
        m.Blend = .06f;
        m.Ellipsoid(Surface.Skin, 0, .085f, -.045f, .262f * w, .295f, .275f);
        m.Ellipsoid(Surface.Skin, 0, .165f, .07f, .185f * w, .12f, .165f);
        m.Ellipsoid(Surface.Skin, 0, MouthY + .012f, .098f, .125f * w, .105f, .125f);
        foreach (float side in Sides)
        {
            BrowRidge(m, side);
            Jaw(m, side);
            Cheek(m, side);
        }
        float chin = face.IsWoman ? .036f : .034f + .022f * face.Jaw;
        m.Blend = .04f;
        m.Ellipsoid(Surface.Skin, 0, ChinY + .046f - MouthGap * .3f, .163f, chin, .040f, .050f);
        if (face.Fullness > .55f) m.Ellipsoid(Surface.Skin, 0, ChinY + .005f, .06f, .17f * face.Fullness, .065f, .13f);
        Lips(m);
        m.Blend = 0;
    }

    private void BrowRidge(Model m, float side)
    {
        float heavy = face.IsWoman ? .022f : .027f + .005f * face.Brow;
        m.Rod(Surface.Skin, side * .035f, .102f, .210f, side * .160f * w, .100f, .158f, heavy, heavy * .9f);
    }

    /// <summary>From the ear to the chin. Beards are the same, only thicker, and so is their shadow on the skin.</summary>
    public void Jaw(Model m, float side, Surface surface = Surface.Skin, float more = 0, Wash? wash = null)
    {
        float angle = .160f * w * (.45f + .55f * face.Jaw) + .02f * face.Fullness, y = -.150f - drop * .5f;
        m.Rod(surface, side * .200f * w, .01f, -.02f, side * angle, y, .005f, .050f + more * .7f, .058f + more).Wash = wash;
        m.Rod(surface, side * angle, y, .005f, side * .045f * face.Jaw, ChinY + .055f, .135f, .058f + more, .048f + more).Wash = wash;
    }

    /// <summary>A high bone, below it flesh or a hollow.</summary>
    private void Cheek(Model m, float side)
    {
        float lift = .014f * MathF.Max(0, face.Expression.Smile), full = face.Fullness;
        m.Rod(Surface.Skin, side * .205f * w, .000f, .055f, side * .128f * w, -.042f + lift, .160f, .040f, .042f + .010f * full);
        m.Ellipsoid(Surface.Skin, side * .128f * w, -.100f - drop * .3f + lift * .5f, .090f,
            .080f + .035f * full, .085f + .02f * full, .088f + .03f * full);
    }

    private void Lips(Model m)
    {
        const float Reach = .235f;
        float thick = face.IsWoman ? .015f : .011f, half = MouthHalf;
        m.Blend = .012f;
        foreach (float side in Sides)
            m.Rod(Surface.Skin, side * .012f, MouthY + thick * .75f, Reach - .008f,
                side * half * .75f, MouthY + MouthBow * .55f + thick * .4f, Reach - .030f, thick, thick * .5f);
        m.Ellipsoid(Surface.Skin, 0, MouthY - thick - MouthGap, Reach - .012f, half * .60f, thick * 1.15f, .019f);
    }
}
