using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>Skull, eyes, mouth and what lies on the skin, in the frame of the head.</summary>
public sealed class Features(Model m, Face face)
{
    private const float EyeY = .034f;

    private readonly float w = face.Width, drop = face.Length;
    private readonly Expression mood = face.Expression;

    private float EyeX => .112f * w;
    private float MouthY => -.158f - drop * .75f;

    public void Build()
    {
        Head();
        Nose();
        Eyes();
        Brows();
        Mouth();
        Skin();
        Belongings();
    }

    private Vector3 JawSize => new(.205f * w * (.35f + .65f * face.Jaw), .19f + drop * .5f, face.Beard == Beard.Stubble ? .206f : .20f);
    private Vector3 JawCentre => new(0, -.11f - drop * .5f, .05f);

    /// <summary>How far the front of the head reaches there, without nose and brows.</summary>
    private float Front(float x, float y)
    {
        float front = MathF.Max(Depth(new(0, .07f, -.02f), new(.265f * w, .31f, .28f)), Depth(JawCentre, JawSize));
        foreach (float side in Sides) front = MathF.Max(front, Depth(CheekCentre(side), CheekSize));
        return front;

        float Depth(Vector3 centre, Vector3 size)
        {
            float dx = (x - centre.X) / size.X, dy = (y - centre.Y) / size.Y, left = 1 - dx * dx - dy * dy;
            return left <= 0 ? -1 : centre.Z + size.Z * MathF.Sqrt(left);
        }
    }

    private Vector3 CheekCentre(float side) => new(side * (.125f + .02f * face.Fullness) * w, -.05f - .035f * face.Fullness - drop * .3f, .145f);
    private Vector3 CheekSize => new(.080f + .035f * face.Fullness, .062f + .035f * face.Fullness, .072f + .02f * face.Fullness);

    /// <summary>A stroke that follows the face.</summary>
    private void Line(Surface surface, float ax, float ay, float bx, float by, float radius, float endRadius = -1, float lift = .002f)
    {
        if (endRadius < 0) endRadius = radius;
        Vector3 from = new(ax, ay, radius), step = new Vector3(bx, by, endRadius) - from;
        int steps = 1 + (int)(step.Length() / .04f);
        step /= steps;
        for (int i = 0; i < steps; i++)
        {
            Vector3 to = from + step;
            m.Rod(surface, from.X, from.Y, Front(from.X, from.Y) + lift, to.X, to.Y, Front(to.X, to.Y) + lift, from.Z, to.Z);
            from = to;
        }
    }

    private void Head()
    {
        m.Blend = .07f;
        float neck = (face.IsWoman ? .112f : .14f + .045f * face.Fullness) * (.4f + .6f * w);
        m.Rod(Surface.Skin, 0, -.46f, -.05f, 0, -.15f, -.04f, neck);
        m.Ellipsoid(Surface.Skin, 0, .07f, -.02f, .265f * w, .31f, .28f);
        m.Ellipsoid(Surface.Skin, JawCentre.X, JawCentre.Y, JawCentre.Z, JawSize.X, JawSize.Y, JawSize.Z);
        m.Ellipsoid(Surface.Skin, 0, -.245f - drop, .135f, .085f * face.Jaw, .06f, .075f);
        if (face.Fullness > .6f) m.Ellipsoid(Surface.Skin, 0, -.30f - drop, .05f, .19f * face.Fullness, .075f, .15f);
        foreach (float side in Sides)
        {
            Vector3 at = CheekCentre(side);
            m.Ellipsoid(Surface.Skin, at.X, at.Y, at.Z, CheekSize.X, CheekSize.Y, CheekSize.Z);
        }
        if (face.Beard == Beard.Stubble)
        {
            m.Blend = .02f;
            m.Ellipsoid(Surface.Stubble, 0, JawCentre.Y - .012f, JawCentre.Z, JawSize.X + .012f, JawSize.Y + .008f, JawSize.Z);
            m.Ellipsoid(Surface.Stubble, 0, -.245f - drop, .135f, .092f * face.Jaw, .066f, .082f);
        }
        m.Blend = .02f;
        foreach (float side in Sides)
            using (m.At(side * .272f * w, -.005f, -.01f, yaw: side * -14 * face.Ears))
                m.Ellipsoid(Surface.Skin, side * .012f * face.Ears, 0, 0, .035f * face.Ears, .073f * face.Ears, .05f);
        m.Blend = 0;
    }

    private void Nose()
    {
        float size = face.Nose, tip = -.045f - drop * .5f - .015f * MathF.Max(0, face.Hook), reach = .262f + .06f * size;
        m.Blend = .04f;
        m.Rod(Surface.Skin, 0, .075f, .245f, 0, .02f, .268f + .035f * face.Hook + .02f * size, .026f, .030f * size);
        m.Rod(Surface.Skin, 0, .02f, .268f + .035f * face.Hook + .02f * size, 0, tip, reach, .028f * size, .042f * size);
        m.Blend = .018f;
        foreach (float side in Sides) m.Ellipsoid(Surface.Skin, side * .038f * size, tip - .006f, reach - .028f, .030f * size, .025f, .032f);
        m.Blend = 0;
    }

    /// <summary>Small and dark, deep under the brows: the iris fills the gap between the lids and looks past the viewer.</summary>
    private void Eyes()
    {
        const float Radius = .060f, HalfWidth = .055f;
        float upper = .037f * mood.Lid, lower = -.031f * (1 - .5f * mood.Squint);
        foreach (float side in Sides)
            using (m.At(side * EyeX, EyeY, Front(EyeX, EyeY) - Radius + .008f, yaw: side * 10, pitch: side * (mood.OuterBrow - mood.InnerBrow) * 1.2f))
            {
                m.Blend = .03f;
                m.Ellipsoid(Surface.Skin, 0, 0, 0, Radius * 1.25f, Radius, Radius * 1.08f);
                m.Blend = 0;
                m.Ellipsoid(EyeShadow, 0, (upper + lower) / 2, Radius, HalfWidth, (upper - lower) / 2, Radius * .5f).Carves = true;
                m.Ball(EyeWhite, 0, 0, 0, Radius * .93f);
                using (m.At(yaw: -face.Turn * .1f))
                {
                    m.Ellipsoid(Iris, 0, .001f, Radius * .78f, .042f, .042f, .012f);
                    m.Ellipsoid(Pupil, 0, .001f, Radius * .90f, .020f, .020f, .006f);
                    m.Ball(White, -.012f, .011f, Radius * .95f, .0075f); // the spark that makes an eye alive
                }
                if (face.IsWoman) Lashes(side, upper);
            }
    }

    private void Lashes(float side, float lid)
    {
        m.Rod(Pupil, side * -.036f, lid * .5f, .064f, side * -.008f, lid * .92f, .063f, .001f, .003f);
        m.Rod(Pupil, side * -.008f, lid * .92f, .063f, side * .028f, lid * .80f, .059f, .003f, .0045f);
        m.Rod(Pupil, side * .028f, lid * .80f, .059f, side * .060f, lid * .60f, .047f, .0045f, .001f);
    }

    private void Brows()
    {
        foreach (float side in Sides)
        {
            float raise = side > 0 ? mood.Raise * .008f : 0, thick = (face.IsWoman ? .010f : .017f) * face.Brow;
            float inner = .102f + mood.InnerBrow * .010f + raise * .6f, outer = .094f + mood.OuterBrow * .011f + raise;
            float middle = MathF.Max(inner, outer) * .5f + (inner + outer) * .25f + .010f;
            float inX = side * .050f, midX = side * .108f * w, outX = side * .170f * w;
            m.Blend = .025f;
            m.Ellipsoid(Surface.Skin, midX * .9f, .098f, Front(midX, .098f) - .022f, .062f * w, .028f, .028f);
            m.Blend = 0;
            Line(Brow, inX, inner, midX, middle, thick * .75f, thick, .016f);
            Line(Brow, midX, middle, outX, outer, thick, thick * .5f, .016f);
        }
    }

    private void Mouth()
    {
        const int Steps = 6;
        float half = (face.IsWoman ? .056f : .068f) * (1 + .22f * MathF.Max(0, mood.Smile));
        float CornerY(float t) => MouthY + .036f * mood.Smile * t * t + .026f * mood.Smirk * MathF.Max(0, t) * MathF.Max(0, t);
        if (mood.ShowsTeeth)
        {
            float open = .026f;
            for (int i = 0; i < Steps; i++)
            {
                float a = (i / (float)Steps * 2 - 1) * .88f, b = ((i + 1) / (float)Steps * 2 - 1) * .88f;
                float Low(float t) => CornerY(t) - open * (1 - t * t) + .004f;
                float Middle(float t) => (CornerY(t) + Low(t)) / 2;
                static float Teeth(float t) => .0125f * (1.1f - .6f * t * t);
                Line(Surface.Mouth, a * half, Low(a) - .004f, b * half, Low(b) - .004f, .016f, -1, -.002f);
                Line(White, a * half, Middle(a), b * half, Middle(b), Teeth(a), Teeth(b), .002f);
            }
        }
        for (int i = 0; i < Steps; i++)
        {
            float a = i / (float)Steps * 2 - 1, b = (i + 1) / (float)Steps * 2 - 1;
            Line(Surface.Mouth, a * half, CornerY(a) + .004f, b * half, CornerY(b) + .004f, .0078f * (1 - .5f * a * a), .0078f * (1 - .5f * b * b), .004f);
            static float UpperLip(float t) => .010f * (1.1f - t * t * .7f);
            if (face.IsWoman) Line(Lip, a * half * .8f, CornerY(a) + .013f, b * half * .8f, CornerY(b) + .013f, UpperLip(a), UpperLip(b), .002f);
        }
        float lip = CornerY(0) - (mood.ShowsTeeth ? .044f : .012f);
        m.Ellipsoid(Lip, 0, lip, Front(0, lip) - .002f, half * .75f, .012f, .014f);
    }

    private void Skin()
    {
        if (face.Age > .5f)
            foreach (float side in Sides)
                Line(Blush, side * .066f, -.075f - drop * .4f, side * .108f, MouthY + .012f, .006f, .003f, .003f);
        if (face.Age > .75f)
            for (int i = 0; i < 2; i++) Line(Blush, -.08f, .185f + i * .04f, .08f, .185f + i * .04f, .0045f, -1, .003f);
        if (face.HasScar)
        {
            Line(Blush, .155f * w, .155f, .145f * w, .075f, .008f, -1, .010f);
            Line(Blush, .140f * w, -.045f, .110f * w, -.135f, .010f, .005f, .006f);
        }
        if (face.HasFreckles)
            foreach (float side in Sides)
                for (int i = 0; i < 6; i++)
                {
                    float x = side * (.075f + i % 3 * .034f), y = -.045f - i / 3 * .028f - i % 2 * .008f;
                    m.Ellipsoid(Blush, x, y, Front(x, y), .005f, .005f, .026f).Carves = true;
                }
    }

    private void Belongings()
    {
        if (face.HasGlasses) foreach (float side in Sides) Ring(side);
        if (face.HasGlasses) m.Rod(Gold, -.045f, .050f, .305f, .045f, .050f, .305f, .008f);
        if (face.HasMonocle)
        {
            Ring(1);
            m.Rod(Gold, EyeX + .07f, .02f, .27f, .21f * w, -.34f, .16f, .005f);
        }
        if (!face.HasPipe) return;
        m.Rod(Surface.Pipe, .05f, MouthY, .25f, .17f, MouthY - .05f, .40f, .017f);
        m.Rod(Surface.Pipe, .17f, MouthY - .065f, .40f, .175f, MouthY + .035f, .42f, .045f, .052f);
    }

    private void Ring(float side)
    {
        const int Segments = 16;
        float centre = side * EyeX, z = Front(EyeX, EyeY) + .03f;
        for (int i = 0; i < Segments; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Segments);
            (float nextSin, float nextCos) = MathF.SinCos((i + 1) * MathF.Tau / Segments);
            m.Rod(Gold, centre + .078f * cos, EyeY + .070f * sin, z, centre + .078f * nextCos, EyeY + .070f * nextSin, z, .0075f);
        }
        if (face.HasGlasses) m.Rod(Gold, side * (EyeX + .078f), .05f, .285f, side * .27f * w, .05f, .02f, .008f);
    }
}
