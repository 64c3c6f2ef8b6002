using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>Skull, eyes, mouth and what lies on the skin, in the frame of the head.</summary>
public sealed class Features(Model m, Face face)
{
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

    private Vector3 JawSize => new(.205f * w * (.35f + .65f * face.Jaw), .19f + drop * .5f, .20f);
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

    private void Line(Surface surface, float ax, float ay, float bx, float by, float radius, float endRadius = -1, float lift = .002f) =>
        m.Rod(surface, ax, ay, Front(ax, ay) + lift, bx, by, Front(bx, by) + lift, radius, endRadius);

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
            m.Ellipsoid(Surface.Stubble, 0, JawCentre.Y - .012f, JawCentre.Z, JawSize.X + .012f, JawSize.Y + .008f, JawSize.Z + .006f);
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
        if (!face.IsWoman && face.Fullness > .55f) m.Ellipsoid(Blush, 0, tip - .002f, reach + .012f, .034f * size, .030f * size, .034f * size);
    }

    /// <summary>Lids are cut open in the mood's shape, so that their edge is a dark line; the eye looks at the viewer.</summary>
    private void Eyes()
    {
        const float Y = .040f, Radius = .066f;
        float size = face.IsWoman ? 1.2f : 1.14f;
        float lower = Y - .030f * (1 - mood.Squint) * size;
        foreach (float side in Sides)
        {
            float x = side * EyeX, z = Front(x, Y) - .045f;
            float upper = Y + (MathF.Min(.042f * mood.Lid, .029f) - (side > 0 ? .0035f : 0)) * size; // the lid rests on the iris, on one side a little lower
            m.Blend = .025f;
            m.Ellipsoid(Surface.Skin, x, Y + .004f, z, Radius * 1.16f, Radius * 1.02f, Radius * 1.04f);
            m.Blend = 0;
            using (m.At(x, (upper + lower) / 2, z + Radius, pitch: side * (face.IsWoman ? 7 : 2) + side * (mood.OuterBrow - mood.InnerBrow) * 2.2f))
                m.Ellipsoid(EyeShadow, 0, 0, 0, .060f * size, (upper - lower) / 2, Radius * .8f).Carves = true;
            m.Ellipsoid(EyeWhite, x, Y, z, Radius * .95f, Radius * .95f, Radius * .94f);

            float gaze = -face.Turn * .2f * MathF.PI / 180; // past the viewer
            using (m.At(x, Y, z, yaw: gaze * 180 / MathF.PI, roll: -face.Nod * .6f + 2))
            {
                m.Ellipsoid(Iris, 0, 0, Radius * .83f, .042f, .042f, .012f);
                m.Ellipsoid(Pupil, 0, 0, Radius * .93f, .021f, .022f, .009f);
                m.Ball(White, -.014f, .014f, Radius * .98f, .0105f); // the spark that makes an eye alive
            }
            if (face.IsWoman)
                for (int i = 0; i < 3; i++)
                {
                    float lash = x + side * (.028f + i * .016f);
                    m.Rod(Pupil, lash, upper - .004f - i * .008f, Front(x, Y) + .018f - i * .008f,
                        lash + side * .020f, upper + .012f - i * .005f, Front(x, Y) + .020f - i * .012f, .006f, .003f);
                }
        }
    }

    private void Brows()
    {
        foreach (float side in Sides)
        {
            float raise = side > 0 ? mood.Raise * .012f : 0, thick = (face.IsWoman ? .011f : .0195f) * face.Brow;
            float inner = .112f + mood.InnerBrow * .0155f + raise * .6f, outer = .112f + mood.OuterBrow * .017f + raise;
            float middle = MathF.Max(inner, outer) * .5f + (inner + outer) * .25f + .012f;
            float inX = side * .046f, midX = side * .108f * w, outX = side * .178f * w;
            m.Blend = .01f;
            Line(Surface.Hair, inX, inner, midX, middle, thick, thick * 1.05f, .012f);
            Line(Surface.Hair, midX, middle, outX, outer, thick * 1.05f, thick * .5f, .012f);
            m.Blend = 0;
            if (mood.InnerBrow < -1) Line(EyeShadow, side * .022f, .088f, side * .016f, .135f, .0055f, .003f, .004f);
        }
    }

    private void Mouth()
    {
        const int Steps = 6;
        float half = (face.IsWoman ? .066f : .080f) * (1 + .18f * MathF.Max(0, mood.Smile));
        float CornerY(float t) => MouthY + .042f * mood.Smile * t * t + .026f * mood.Smirk * MathF.Max(0, t) * MathF.Max(0, t);
        if (mood.ShowsTeeth)
        {
            float open = .026f;
            for (int i = 0; i < Steps; i++)
            {
                float a = (i / (float)Steps * 2 - 1) * .88f, b = ((i + 1) / (float)Steps * 2 - 1) * .88f;
                float Low(float t) => CornerY(t) - open * (1 - t * t) + .004f;
                Line(Surface.Mouth, a * half, Low(a) - .004f, b * half, Low(b) - .004f, .016f, -1, -.002f);
                Line(White, a * half, (CornerY(a) + Low(a)) / 2, b * half, (CornerY(b) + Low(b)) / 2, .0135f * (1.1f - .5f * a * a), .0135f * (1.1f - .5f * b * b), .007f);
            }
        }
        for (int i = 0; i < Steps; i++)
        {
            float a = i / (float)Steps * 2 - 1, b = (i + 1) / (float)Steps * 2 - 1;
            Line(Surface.Mouth, a * half, CornerY(a) + .004f, b * half, CornerY(b) + .004f, .0085f, -1, .004f);
            if (face.IsWoman) Line(Lip, a * half * .8f, CornerY(a) + .013f, b * half * .8f, CornerY(b) + .013f, .010f * (1.1f - a * a * .7f), .010f * (1.1f - b * b * .7f), .002f);
        }
        float lip = CornerY(0) - (mood.ShowsTeeth ? .046f : .017f);
        m.Ellipsoid(Lip, 0, lip, Front(0, lip) - .002f, half * .62f, face.IsWoman ? .018f : .0135f, .016f);
        foreach (float side in Sides) // where a smile pushes the cheek
            if (mood.Smile > .4f)
                Line(EyeShadow, side * half * 1.16f, CornerY(side) + .028f, side * half * 1.22f, CornerY(side) - .012f, .0055f, .003f);
    }

    private void Skin()
    {
        if (face.Age > .5f)
            foreach (float side in Sides)
            {
                Line(EyeShadow, side * .066f, -.075f - drop * .4f, side * .108f, MouthY + .012f, .006f, .003f, .003f);
                Line(EyeShadow, side * (EyeX - .045f), -.022f, side * (EyeX + .035f), -.018f, .0045f, .003f, .012f);
            }
        if (face.Age > .75f)
            for (int i = 0; i < 2; i++) Line(EyeShadow, -.08f, .185f + i * .04f, .08f, .185f + i * .04f, .0045f, -1, .003f);
        if (face.HasScar)
        {
            Line(Lip, .155f * w, .155f, .145f * w, .105f, .008f, -1, .004f);
            Line(Lip, .140f * w, -.045f, .110f * w, -.135f, .010f, .005f, .006f);
        }
        if (face.HasFreckles)
            foreach (float side in Sides)
                for (int i = 0; i < 6; i++)
                {
                    float x = side * (.075f + i % 3 * .034f), y = -.045f - i / 3 * .028f - i % 2 * .008f;
                    m.Ball(Blush, x, y, Front(x, y) + .008f, .0105f);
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
        float centre = side * EyeX, z = face.HasMonocle ? .312f : .288f;
        for (int i = 0; i < Segments; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Segments);
            (float nextSin, float nextCos) = MathF.SinCos((i + 1) * MathF.Tau / Segments);
            m.Rod(Gold, centre + .078f * cos, .040f + .070f * sin, z, centre + .078f * nextCos, .040f + .070f * nextSin, z, .0095f);
        }
        if (face.HasGlasses) m.Rod(Gold, side * (EyeX + .078f), .05f, .285f, side * .27f * w, .05f, .02f, .008f);
    }
}
