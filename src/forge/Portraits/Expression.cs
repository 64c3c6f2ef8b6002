namespace Sandtable.Forge;

/// <summary>
/// What a face does with its parts. Brows: how far their inner and outer ends rise, in hundredths of the head's unit. Lids: 1 wide
/// open, 0 shut. Smile: 1 up to the cheeks, -1 down. Smirk lifts one corner of the mouth, Raise one brow.
/// Gaze: 1 looks back at the viewer, 0 where the head does.
/// </summary>
public sealed record Expression(float InnerBrow, float OuterBrow, float Lid, float Squint, float Smile,
    float Smirk = 0, float Raise = 0, bool ShowsTeeth = false, float Gaze = .75f)
{
    public static readonly Expression
        Calm = new(0, 0, .80f, .05f, .15f),
        Friendly = new(1.0f, .4f, .85f, .25f, .75f),
        Laughing = new(1.6f, .6f, .66f, .45f, 1f, ShowsTeeth: true),
        Daring = new(-.4f, 1.0f, .80f, .25f, .55f, Smirk: .8f, Raise: 1.6f, ShowsTeeth: true),
        Wry = new(0, .2f, .62f, .20f, .10f, Smirk: 1f, Raise: 2.2f),
        Proud = new(.6f, 1.6f, .60f, .05f, -.15f),
        Stern = new(-2.2f, .9f, .68f, .15f, -.40f),
        Resolute = new(-1.3f, .5f, .82f, .15f, -.10f),
        Worried = new(2.4f, -1.0f, .86f, 0, -.45f),
        Weary = new(1.2f, -1.2f, .48f, .05f, -.20f),
        Kindly = new(1.4f, -.6f, .62f, .40f, .60f),
        Astonished = new(2.2f, 1.8f, 1.05f, 0, -.05f);
}
