using static Sandtable.Forge.Parts;

namespace Sandtable.Forge;

/// <summary>Beards, in the frame of the head.</summary>
public sealed class Whiskers(Model m, Face face, Skull skull)
{
    private readonly float w = face.Width;
    private readonly float lift = .030f * MathF.Max(0, face.Expression.Smile); // a smile carries the moustache

    private float LowerLipY => skull.MouthY - skull.MouthGap - .022f;
    private float LipY => (skull.NoseY + skull.MouthY) / 2 - .008f;

    public void Build()
    {
        if (face.Beard is Beard.FullBeard or Beard.LongBeard) FullBeard(face.Beard == Beard.LongBeard ? .13f : 0);
        m.Blend = .010f;
        foreach (float side in Sides)
            switch (face.Beard)
            {
                case Beard.Goatee:
                    Moustache(side, .015f, .112f, -.062f);
                    break;
                case Beard.Sideburns:
                    Sideburn(side);
                    break;
                case Beard.Whiskers:
                    Sideburn(side);
                    MuttonChop(side);
                    break;
                case Beard.FullBeard:
                case Beard.LongBeard:
                    Moustache(side, .024f, .108f, -.046f);
                    break;
                case Beard.Handlebar:
                    Moustache(side, .026f, .118f, -.020f, curl: .060f);
                    break;
                case Beard.Imperial:
                    Moustache(side, .017f, .098f, -.014f, curl: .050f);
                    break;
            }
        if (face.Beard == Beard.Goatee) ChinTuft(.050f, .060f);
        if (face.Beard == Beard.Imperial) ChinTuft(.022f, .010f);
        m.Blend = 0;
    }

    private Vector3 OnFace(float x, float y, float lift = 0) => new(x, y, skull.Front(x, y) + lift);

    /// <summary>Half of it, from under the nose outwards; the ends may curl up.</summary>
    private void Moustache(float side, float thick, float reach, float end, float curl = 0)
    {
        for (int i = 0; i < 4; i++)
        {
            float low = LipY + .012f - i * .007f, far = reach * (1 - i * .10f);
            Vector3 middle = OnFace(side * far * .55f, low + end * .25f + lift * .3f, .014f), corner = OnFace(side * far, low + end + lift, .008f);
            if (curl == 0 || i > 1) Barber.Lock(m, thick, OnFace(side * .010f, low, .010f), middle, corner);
            else Barber.Lock(m, thick * 1.1f, OnFace(side * .010f, low, .010f), middle, corner,
                corner + new Vector3(side * curl * .75f, curl * .25f, -.020f), corner + new Vector3(side * curl * .95f, curl, -.028f));
        }
    }

    private void ChinTuft(float wide, float length)
    {
        for (int i = -2; i <= 2; i++)
            Barber.Lock(m, .014f + wide * .25f, OnFace(i * wide * .3f, LowerLipY - .014f, .002f),
                OnFace(i * wide * .45f, skull.ChinY + .045f, .014f), new(i * wide * .08f, skull.ChinY - length + MathF.Abs(i) * .012f, .215f));
    }

    private void Sideburn(float side)
    {
        for (int i = 0; i < 4; i++)
            Barber.Lock(m, .024f, new(side * .252f * w, .06f, .055f - i * .022f), new(side * .246f * w, -.03f, .065f - i * .020f),
                new(side * .222f * w, -.115f + i * .012f, .085f - i * .022f));
    }

    /// <summary>Bushy to the corners of the mouth, the chin bare.</summary>
    private void MuttonChop(float side)
    {
        Vector3 ear = new(side * .238f * w, .02f, .02f), cheek = OnFace(side * .185f * w, -.105f), end = OnFace(side * .108f * w, skull.MouthY - .004f);
        m.Rod(Surface.Hair, ear.X, ear.Y, ear.Z, cheek.X, cheek.Y, cheek.Z, .035f, .060f).Wash = new(Surface.Skin, .018f, 1);
        m.Rod(Surface.Hair, cheek.X, cheek.Y, cheek.Z, end.X, end.Y, end.Z, .060f, .024f).Wash = new(Surface.Skin, .018f, 1);
        for (int i = 0; i < 11; i++)
        {
            float t = i / 10f;
            Vector3 root = t < .5f ? Vector3.Lerp(ear, cheek, t * 2) : Vector3.Lerp(cheek, end, t * 2 - 1);
            Barber.Lock(m, .030f, root + new Vector3(0, .030f, -.012f), root + new Vector3(side * .012f, -.020f, .004f),
                root + new Vector3(side * .022f, -.075f + .025f * t, -.012f));
        }
    }

    private void FullBeard(float length)
    {
        float chin = skull.ChinY, mouth = skull.MouthY;
        m.Blend = .035f;
        m.Ellipsoid(Surface.Hair, 0, chin + .030f - length * .45f, .140f, .105f * w, .072f + length * .55f, .088f);
        foreach (float side in Sides) skull.Jaw(m, side, Surface.Hair, .020f);
        m.Blend = .016f;
        for (int i = 0; i < 13; i++)
        {
            float s = (i - 6) / 6f, side = s * s, x = s * .170f * w;
            Vector3 root = OnFace(x, float.Lerp(LowerLipY - .014f, mouth + .020f, side), -.010f);
            Barber.Lock(m, .026f, root, new(x * 1.02f, float.Lerp(chin + .035f, chin + .095f, side), .218f - side * .085f),
                new(x * (.50f + .30f * side), chin - .045f - length * (1.1f - side * .7f) + side * .080f + i % 2 * .014f, .180f - side * .06f));
        }
    }
}
