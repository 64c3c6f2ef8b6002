using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>Ears, nose, eyes and mouth, in the frame of the head.</summary>
public sealed class Features(Model m, Face face, Skull skull)
{
    private readonly float w = face.Width;
    private readonly Expression mood = face.Expression;

    public void Build()
    {
        skull.Build(m);
        Nose();
        new Complexion(m, face, skull).Build();
        foreach (float side in Sides)
        {
            Ear(side);
            Eye(side);
            Brow(side);
        }
        Mouth();
        Belongings();
    }

    private void Ear(float side)
    {
        float size = face.Ears;
        using (m.At(side * .250f * w, .005f, -.045f, yaw: side * (62 - 22 * size), pitch: side * -6))
        {
            m.Blend = .012f;
            m.Ellipsoid(Surface.Skin, side * .018f, .012f, 0, .046f * size, .062f * size, .016f);
            m.Ellipsoid(Surface.Skin, side * .006f, -.040f * size, .002f, .024f * size, .028f * size, .015f);
            m.Blend = 0;
            Paint(m.Ellipsoid(Blush, side * .018f, .012f, 0, .046f * size, .062f * size, .03f), .02f, .4f);
            Paint(m.Ellipsoid(EyeShadow, side * .014f, .010f, .02f, .016f * size, .030f * size, .02f), .016f, .75f);
        }
    }

    private void Nose()
    {
        float size = .42f + .53f * face.Nose, hook = face.Hook, tipY = skull.NoseY;
        float tip = .262f + .048f * size, ridge = .238f + .022f * size + .028f * hook, fine = face.IsWoman ? .8f : 1;
        m.Blend = .035f;
        m.Rod(Surface.Skin, 0, .080f, .212f, 0, tipY + .01f, .226f, .026f, .045f * size * fine); // the flanks
        m.Blend = .018f;
        m.Rod(Surface.Skin, 0, .085f, .222f, 0, .015f, ridge, .018f, .018f * size);
        m.Rod(Surface.Skin, 0, .015f, ridge, 0, tipY, tip - .030f * size, .018f * size, .029f * size * fine);
        foreach (float side in Sides)
            m.Ellipsoid(Surface.Skin, side * .034f * size * fine, tipY - .006f, tip - .058f * size, .021f * size, .019f * size, .027f * size);
        m.Blend = 0;
        foreach (float side in Sides)
        {
            Solid nostril = m.Ellipsoid(Surface.Mouth, side * .019f * size * fine, tipY - .027f * size, tip - .046f * size, .009f * size, .005f, .018f);
            Paint(nostril, .007f, .85f);
        }
    }

    /// <summary>An eyeball between two lids. It looks back at the viewer, whatever the head does.</summary>
    private void Eye(float side)
    {
        const float Ball = .062f;
        float upper = (face.IsWoman ? .042f : .036f) * mood.Lid, lower = .022f * (1 - .6f * mood.Squint);
        float slant = side * (3 + (mood.OuterBrow - mood.InnerBrow) * 1.6f);
        using (m.At(side * skull.EyeX, Skull.EyeY, skull.Front(skull.EyeX, Skull.EyeY) + .012f - Ball, yaw: side * 9))
        {
            m.Blend = .022f;
            m.Ellipsoid(Surface.Skin, 0, 0, 0, Ball * 1.16f, Ball * .94f, Ball * 1.14f);
            m.Blend = 0;
            using (m.At(pitch: slant))
            {
                m.Lens(Lash, 0, 0, Ball, .060f, upper, lower, Ball).Carves = true;
                Paint(m.Lens(Lash, 0, 0, Ball, .066f, upper + .006f, -upper * .5f, Ball), .003f, .9f); // a dark rim, so that eyes are read from afar
                Paint(m.Lens(EyeShadow, 0, 0, Ball, .062f, upper + .017f, -upper - .012f, Ball), .005f, .3f + .4f * face.Age); // the lid's fold
                if (face.IsWoman) Lashes(side, upper);
            }
            m.Ball(EyeWhite, 0, 0, 0, Ball);
            using (m.At(yaw: -side * 9 - face.Turn * mood.Gaze, roll: -face.Nod * mood.Gaze))
            {
                Disc(Lash, 0, 0, .0330f);
                Disc(Iris, 0, 0, .0270f);
                Disc(Pupil, 0, 0, .0145f);
                Disc(White, -.011f, .012f, .0070f);
            }
        }

        void Disc(Surface surface, float x, float y, float radius) =>
            m.Ellipsoid(surface, x, y, Ball, radius, radius, .03f).Wash = new(EyeWhite, .002f, 1);
    }

    private void Lashes(float side, float lid)
    {
        m.Rod(Lash, side * -.036f, lid * .62f, .062f, side * -.004f, lid * 1.02f, .069f, .002f, .0045f);
        m.Rod(Lash, side * -.004f, lid * 1.02f, .069f, side * .034f, lid * .72f, .062f, .0045f, .0055f);
        m.Rod(Lash, side * .034f, lid * .72f, .062f, side * .068f, lid * .50f, .044f, .0055f, .001f);
    }

    /// <summary>Hairs that lean outwards along a bow.</summary>
    private void Brow(float side)
    {
        const int Hairs = 9;
        float raise = side > 0 ? mood.Raise * .008f : 0, thick = (face.IsWoman ? .0042f : .0108f) * (.5f + .5f * face.Brow);
        float inner = .099f + mood.InnerBrow * .0115f + raise * .6f, outer = .086f + mood.OuterBrow * .0115f + raise;
        float arch = .016f + MathF.Abs(outer - inner) * .2f;
        m.Blend = .012f;
        for (int i = 0; i < Hairs; i++)
        {
            float a = i / (Hairs + 2f), b = (i + 3) / (Hairs + 2f);
            (float ax, float ay) = (X(a), Y(a) - thick * .7f);
            (float bx, float by) = (X(b), Y(b) + thick * .3f);
            m.Rod(Surface.Brow, ax, ay, skull.Front(ax, ay) + .002f, bx, by, skull.Front(bx, by) + .003f,
                thick * (1.15f - .5f * a), thick * (.95f - .6f * b));
        }
        m.Blend = 0;

        float X(float t) => side * float.Lerp(.036f, .178f * w, t);
        float Y(float t) => float.Lerp(inner, outer, t) + arch * MathF.Sin(MathF.Pow(t, 1.3f) * MathF.PI);
    }

    private void Mouth()
    {
        float half = skull.MouthHalf, bow = skull.MouthBow, gap = skull.MouthGap, thick = face.IsWoman ? .017f : .012f;
        using (m.At(0, skull.MouthY, .23f, pitch: skull.MouthSlant))
        {
            float colour = face.IsWoman ? .9f : .55f;
            Paint(m.Ellipsoid(Lip, 0, thick * .4f, 0, half * .72f, thick * .8f, .06f), .006f, colour);
            Paint(m.Ellipsoid(Lip, 0, -thick * .8f - gap, 0, half * .58f, thick, .06f), .006f, colour);
            Crescent(Surface.Mouth, .005f, gap + .004f);
            if (gap > 0) Crescent(White, -.001f, gap * .55f);
        }

        // Between the corners of the mouth, so far above and below the line that joins the lips
        void Crescent(Surface surface, float above, float below) =>
            Paint(m.Lens(surface, 0, bow, 0, half, above - bow + .0001f, below + bow, .07f), .0025f, .95f);
    }

    private static void Paint(Solid solid, float fade, float strength) => solid.Wash = new(Surface.Skin, fade, strength);

    private void Belongings()
    {
        if (face.HasGlasses) foreach (float side in Sides) Ring(side);
        if (face.HasGlasses) m.Rod(Gold, -.040f, .052f, .285f, .040f, .052f, .285f, .007f);
        if (face.HasMonocle)
        {
            Ring(1);
            m.Rod(Gold, skull.EyeX + .07f, .02f, .25f, .21f * w, -.34f, .16f, .004f);
        }
        if (!face.HasPipe) return;
        float y = skull.MouthY;
        m.Rod(Surface.Pipe, .045f, y, .235f, .17f, y - .05f, .39f, .015f);
        m.Rod(Surface.Pipe, .17f, y - .065f, .39f, .175f, y + .035f, .41f, .043f, .050f);
    }

    private void Ring(float side)
    {
        const int Segments = 16;
        float centre = side * skull.EyeX, z = skull.Front(skull.EyeX, Skull.EyeY) + .045f;
        for (int i = 0; i < Segments; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Segments);
            (float nextSin, float nextCos) = MathF.SinCos((i + 1) * MathF.Tau / Segments);
            m.Rod(Gold, centre + .072f * cos, .040f + .066f * sin, z, centre + .072f * nextCos, .040f + .066f * nextSin, z, .0065f);
        }
        if (face.HasGlasses) m.Rod(Gold, side * (skull.EyeX + .072f), .05f, z, side * .262f * w, .05f, .0f, .007f);
    }
}
