using static Sandtable.Forge.Parts;
using static Sandtable.Forge.Surface;

namespace Sandtable.Forge;

/// <summary>What the brush adds to the bare skin: warm cheeks, a cool jaw, shaded sockets, and the marks of a life.</summary>
public sealed class Complexion(Model m, Face face, Skull skull)
{
    private readonly float w = face.Width, drop = face.Length;

    public void Build()
    {
        if (!face.IsWoman) Jaw(face.Beard == Beard.Stubble ? .85f : .30f);
        if (face.Beard is Beard.FullBeard or Beard.LongBeard) // short hair up the cheeks
            foreach (float side in Sides) skull.Jaw(m, side, Hair, .052f, new(Surface.Skin, .016f, 1));
        Spot(Blush, 0, skull.NoseY, .030f, .022f, .045f, .45f);
        foreach (float side in Sides)
        {
            Spot(Blush, side * .150f * w, -.058f, .030f, .020f, .060f, face.IsWoman ? .55f : .45f);
            Spot(EyeShadow, side * skull.EyeX, Skull.EyeY + .012f, .042f, .024f, .036f, .50f);
            Spot(EyeShadow, side * .165f * w, -.120f - drop * .4f, .012f, .030f, .050f, .22f * (1 - face.Fullness));
            Fold(side);
        }
        Spot(EyeShadow, 0, skull.MouthY - skull.MouthGap - .036f, .022f, .003f, .014f, .35f);
        if (face.Age > .45f) Years();
        if (face.HasScar) Scar();
        if (face.HasFreckles) Freckles();
    }

    private void Jaw(float strength)
    {
        Spot(Stubble, 0, skull.MouthY - .020f, .085f * w, .055f, .035f, strength);
        foreach (float side in Sides) skull.Jaw(m, side, Stubble, .030f, new(Surface.Skin, .035f, strength));
    }

    /// <summary>From the nose to the corner of the mouth.</summary>
    private void Fold(float side)
    {
        float deep = .16f + .45f * face.Age + .2f * MathF.Max(0, face.Expression.Smile);
        if (face.IsWoman) deep *= .5f;
        float outX = skull.MouthHalf + .022f, outY = skull.MouthY + skull.MouthBow + .012f;
        Line(EyeShadow, side * .046f, skull.NoseY + .004f, side * (outX - .014f), float.Lerp(skull.NoseY, outY, .45f), .003f, .010f, deep);
        Line(EyeShadow, side * (outX - .014f), float.Lerp(skull.NoseY, outY, .45f), side * outX, outY, .003f, .010f, deep * .8f);
    }

    private void Years()
    {
        float deep = face.Age * (face.IsWoman ? .3f : .6f);
        foreach (float side in Sides)
        {
            float x = skull.EyeX;
            Line(EyeShadow, side * (x - .040f), Skull.EyeY - .030f, side * (x + .012f), Skull.EyeY - .042f, .002f, .008f, deep); // bags
            Line(EyeShadow, side * (x + .012f), Skull.EyeY - .042f, side * (x + .046f), Skull.EyeY - .030f, .002f, .008f, deep * .7f);
            for (int i = -1; i <= 1; i++) // crow's feet
                Line(EyeShadow, side * (x + .068f), Skull.EyeY + i * .008f, side * (x + .094f), Skull.EyeY + i * .020f, .0015f, .005f, deep * .8f);
        }
        for (int i = 0; i < 3; i++)
        {
            float y = .155f + i * .034f, wide = .085f - i * .008f;
            Line(EyeShadow, -wide, y - .006f, 0, y + .004f, .0015f, .007f, deep * .7f);
            Line(EyeShadow, 0, y + .004f, wide, y - .004f, .0015f, .007f, deep * .7f);
        }
    }

    private void Scar()
    {
        Line(Blush, .148f * w, .150f, .140f * w, .078f, .005f, .006f, .9f);
        Line(Blush, .150f * w, -.030f, .122f * w, -.085f, .006f, .006f, .9f);
        Line(Blush, .122f * w, -.085f, .112f * w, -.140f, .006f, .006f, .9f);
        Line(ScarTissue, .149f * w, -.032f, .122f * w, -.085f, .002f, .003f, .9f);
        Line(ScarTissue, .122f * w, -.085f, .113f * w, -.136f, .002f, .003f, .9f);
    }

    private void Freckles()
    {
        var sprinkle = new Scatter(5);
        for (int i = 0; i < 34; i++)
        {
            float x = sprinkle.Between(-.175f, .175f) * w, y = sprinkle.Between(-.085f, -.005f) + .02f * MathF.Abs(x);
            Spot(EyeShadow, x, y, .002f, .002f, .0035f, sprinkle.Between(.25f, .5f));
        }
    }

    private void Spot(Surface surface, float x, float y, float radiusX, float radiusY, float fade, float strength) =>
        m.Ellipsoid(surface, x, y, skull.Front(x, y), radiusX, radiusY, .06f).Wash = new(Surface.Skin, fade, strength);

    private void Line(Surface surface, float ax, float ay, float bx, float by, float radius, float fade, float strength) =>
        m.Rod(surface, ax, ay, skull.Front(ax, ay), bx, by, skull.Front(bx, by), radius).Wash = new(Surface.Skin, fade, strength);
}
