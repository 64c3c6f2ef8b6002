namespace Sandtable.Forge;

/// <summary>How troops answer an order. Nobody speaks: they use what an army signals with.</summary>
public static partial class SoundCatalog
{
    private const float PipeHigh = 2350, PipeLow = 1500;

    private static readonly Dictionary<string, Func<Synth, Waveform>> Voices = new()
    {
        // A whistle, boots, a bolt, a bugle far off
        ["voice_infantry_select1"] = s => new Waveform(.5f).Mix(s.Whistle(.09f, 2450), .02f).Mix(s.Whistle(.14f, 2450), .17f).Room(.12f),
        ["voice_infantry_select2"] = s => new Waveform(.6f).Mix(Harness(s), 0, .6f).Mix(Boots(s, 2), .12f),
        ["voice_infantry_select3"] = s => new Waveform(.55f).Mix(Bolt(s), 0).Mix(Harness(s), .2f, .4f),
        ["voice_infantry_move1"] = s => new Waveform(.95f).Mix(s.Whistle(.3f, 2450), 0, .7f).Mix(Boots(s, 3), .3f),
        ["voice_infantry_move2"] = s => new Waveform(.85f).Mix(Harness(s), 0, .5f).Mix(Boots(s, 4), .08f),
        ["voice_infantry_atk1"] = s => new Waveform(.8f).Mix(Bolt(s), 0).Mix(s.Whistle(.34f, 2600), .3f, .6f).Room(.1f),
        ["voice_infantry_atk2"] = s => new Waveform(1.1f).Mix(s.Bugle(.14f, 392)).Mix(s.Bugle(.14f, 392), .16f).Mix(s.Bugle(.5f, 523), .32f)
            .LowPass(2600).Room(.35f, 1.8f).FadeOut(.15f),

        // Radio, hatch, engine, breech
        ["voice_armoredforces_select1"] = s => new Waveform(.75f).Mix(Keyed(s, 1)).Mix(s.Engine(.6f, 34, .6f), .1f, .8f),
        ["voice_armoredforces_select2"] = s => new Waveform(.8f).Mix(Hatch(s)).Mix(s.Engine(.6f, 38, .6f), .18f, .7f),
        ["voice_armoredforces_select3"] = s => new Waveform(.45f).Mix(Keyed(s, 2)),
        ["voice_armoredforces_move1"] = s => s.Engine(1, 34, .7f, .8f),
        ["voice_armoredforces_move2"] = s => new Waveform(1.1f).Mix(Keyed(s, 1)).Mix(s.Engine(.95f, 30, .7f, .9f), .13f),
        ["voice_armoredforces_atk1"] = s => new Waveform(.95f).Mix(Traverse(s, .5f), 0, .35f).Mix(Breech(s), .45f),
        ["voice_armoredforces_atk2"] = s => new Waveform(.75f).Mix(Keyed(s, 2), 0, .7f).Mix(Breech(s), .3f),

        // The field telephone, the crew at the gun
        ["voice_artillery_select1"] = s => new Waveform(.7f).Mix(Telephone(s, .4f), 0, .8f).Mix(Click(s, 520, 1), .5f),
        ["voice_artillery_select2"] = s => new Waveform(.6f).Mix(Breech(s)),
        ["voice_artillery_select3"] = s => new Waveform(.55f).Mix(Click(s, 520, 1)).Mix(Crank(s, 5), .1f, .8f),
        ["voice_artillery_move1"] = s => new Waveform(1).Mix(Chain(s), 0, .7f).Mix(s.Engine(.8f, 44, .6f, .4f), .18f),
        ["voice_artillery_move2"] = s => new Waveform(.9f).Mix(Telephone(s, .18f), 0, .6f).Mix(Chain(s), .25f, .8f).Mix(Boots(s, 3), .3f, .6f),
        ["voice_artillery_atk1"] = s => new Waveform(.8f).Mix(s.Metal(.35f, 210, .06f, 1, 2.2f, 3.1f), 0, .8f).Mix(Breech(s), .24f),
        ["voice_artillery_atk2"] = s => new Waveform(1).Mix(Crank(s, 6), 0, .8f).Mix(Breech(s), .42f),

        // Radio and propeller
        ["voice_airforce_select1"] = s => new Waveform(.5f).Mix(Keyed(s, 1)).Mix(Beep(s, .1f, 990), .12f, .35f).Mix(Beep(s, .1f, 1320), .25f, .35f),
        ["voice_airforce_select2"] = s => new Waveform(.85f).Mix(s.Engine(.8f, 62, .35f, .5f)),
        ["voice_airforce_select3"] = s => new Waveform(.5f).Mix(Keyed(s, 2)).Mix(Beep(s, .12f, 990), .26f, .35f),
        ["voice_airforce_move1"] = s => s.Engine(1.1f, 70, .35f, .8f),
        ["voice_airforce_move2"] = s => new Waveform(1.1f).Mix(Keyed(s, 1)).Mix(s.Engine(.95f, 78, .35f, .6f), .12f),
        ["voice_airforce_atk1"] = s => new Waveform(1).Mix(Bolt(s), 0, .8f).Mix(s.Engine(.75f, 96, .35f, .4f), .2f, .8f),
        ["voice_airforce_atk2"] = s => new Waveform(.6f).Mix(Keyed(s, 3)).Mix(Bolt(s), .3f, .6f),

        // Signal lamp, bell, pipe, engine telegraph, horn
        ["voice_navy_select1"] = s => Lamp(s, .05f, .13f, .05f, .05f),
        ["voice_navy_select2"] = s => new Waveform(1).Mix(ShipsBell(s)).Mix(ShipsBell(s), .22f).FadeOut(.2f),
        ["voice_navy_select3"] = Pipe,
        ["voice_navy_move1"] = s => new Waveform(1.2f).Mix(Telegraph(s)).Mix(s.Engine(1, 21, .4f, .5f), .2f),
        ["voice_navy_move2"] = s => new Waveform(1.1f).Mix(Horn(s, 139, .8f)).Room(.3f, 2).FadeOut(.2f),
        ["voice_navy_atk1"] = s => new Waveform(.9f).Mix(Alarm(s, 7)),
        ["voice_navy_atk2"] = s => new Waveform(1).Mix(Lamp(s, .05f, .05f, .13f), 0, .7f).Mix(Breech(s), .5f),
        ["voice_submarine_select1"] = s => s.Tone(1.1f, 1180, 1160, .22f).Room(.4f, 2).FadeOut(.3f),
        ["voice_submarine_select2"] = s => new Waveform(.9f).Mix(s.Burst(.8f, .3f, 1500, 700, 250, .06f).Tremolo(13, .4f), 0, .7f).Mix(Hatch(s), .05f, .7f),
    };

    private static Waveform Bolt(Synth s)
    {
        var sound = new Waveform(.34f);
        sound.Mix(s.Metal(.14f, 1150, .022f, 1, 2.4f, 3.3f)).Mix(s.Burst(.08f, .02f, 5200, 2600, 1200), .05f, .5f); // drawn back
        return sound.Mix(s.Metal(.2f, 820, .03f, 1, 2.7f), .17f).Mix(s.Burst(.06f, .008f, 4800, 1500, 500), .17f, .8f); // driven home
    }

    private static Waveform Harness(Synth s)
    {
        var sound = new Waveform(.45f);
        for (int i = 0; i < 4; i++)
        {
            Waveform strap = s.Burst(.1f, .018f, 4600, 2200, 900), buckle = s.Metal(.1f, 2600 + i * 310, .012f, 1, 1.6f);
            sound.Mix(strap, i * .09f, i % 2 == 0 ? .8f : .5f).Mix(buckle, i * .09f, .25f);
        }
        return sound.Normalize(.5f);
    }

    /// <summary>The key of a radio is pressed: a click and a breath of noise each time.</summary>
    private static Waveform Keyed(Synth s, int times)
    {
        var sound = new Waveform(.12f + times * .13f);
        for (int i = 0; i < times; i++)
        {
            Waveform click = s.Burst(.02f, .004f, 6000, 3000, 800), noise = s.Burst(.1f, .05f, 3000, 2600, 900, .004f);
            sound.Mix(click, i * .13f).Mix(noise, i * .13f + .008f, .55f);
        }
        return sound.HighPass(350).LowPass(3200).FadeOut(.02f).Normalize(.7f);
    }

    private static Waveform Beep(Synth s, float seconds, float hertz) => s.Tone(seconds, hertz, hertz, 9, .006f).FadeOut(.01f);

    private static Waveform Hatch(Synth s)
    {
        Waveform ring = s.Metal(.5f, 190, .08f, 1, 2.3f, 3.9f, 5.1f), thud = s.Burst(.1f, .02f, 1900, 500, 90);
        return new Waveform(.5f).Mix(ring).Mix(thud, 0, .9f).Normalize(.8f);
    }

    private static Waveform Breech(Synth s) => new Waveform(.5f).Mix(s.Burst(.16f, .05f, 3400, 1500, 500, .02f), 0, .35f)
        .Mix(s.Metal(.36f, 330, .05f, 1, 2.1f, 3.4f), .13f).Mix(s.Burst(.1f, .015f, 2600, 600, 110), .13f, .9f).Normalize(.8f);

    private static Waveform Traverse(Synth s, float seconds)
    {
        Waveform motor = s.Tone(seconds, 160, 410, 9, .08f, 7, .5f).Tremolo(38, .35f);
        return motor.FadeOut(.08f).LowPass(1600).Normalize(.6f);
    }

    private static Waveform Telephone(Synth s, float seconds)
    {
        Waveform low = s.Tone(seconds, 1380, 1380, 9, .01f), high = s.Tone(seconds, 1745, 1745, 9, .01f);
        return new Waveform(seconds + .15f).Mix(low).Mix(high, 0, .7f).Tremolo(24, .9f, 2).FadeOut(.16f).HighPass(500).Normalize(.5f);
    }

    private static Waveform Crank(Synth s, int teeth)
    {
        var sound = new Waveform(.12f + teeth * .06f);
        for (int i = 0; i < teeth; i++)
        {
            Waveform pawl = s.Metal(.07f, 780 + i % 2 * 90, .012f, 1, 2.5f), knock = s.Burst(.04f, .006f, 3800, 1500, 500);
            sound.Mix(pawl, i * .06f, .7f).Mix(knock, i * .06f, .6f);
        }
        return sound.Normalize(.6f);
    }

    private static Waveform Chain(Synth s)
    {
        var sound = new Waveform(.6f);
        for (int i = 0; i < 9; i++) sound.Mix(s.Metal(.1f, 1500 + i * 613 % 900, .016f, 1, 1.7f, 2.9f), i * .045f + i % 3 * .012f, .5f + .4f * (i % 2));
        return sound.FadeOut().Normalize(.6f);
    }

    /// <summary>A signal lamp's shutter clatters open and shut in the rhythm of its code.</summary>
    private static Waveform Lamp(Synth s, params float[] signs)
    {
        var sound = new Waveform(.16f + signs.Sum() + signs.Length * .07f);
        float at = .01f;
        foreach (float sign in signs)
        {
            sound.Mix(s.Metal(.06f, 940, .009f, 1, 2.2f, 3.6f), at).Mix(s.Burst(.04f, .005f, 5200, 2000, 700), at, .8f)
                .Mix(s.Metal(.07f, 720, .012f, 1, 2.4f), at + sign, .8f).Mix(s.Burst(.04f, .006f, 3600, 1400, 400), at + sign, .7f);
            at += sign + .07f;
        }
        return sound.FadeOut(.03f);
    }

    private static Waveform ShipsBell(Synth s) => s.Metal(.9f, 880, .3f, 1, 2.0f, 2.74f, 4.1f).Normalize(.7f);

    /// <summary>The boatswain's call: a low note, then one that rises, and his breath.</summary>
    private static Waveform Pipe(Synth s)
    {
        Waveform low = s.Tone(.2f, PipeLow, PipeLow, 9, .02f), rising = s.Tone(.36f, PipeLow, PipeHigh, 9, .01f, 22).FadeOut(.08f);
        Waveform breath = s.Burst(.56f, 9, 5200, 5200, 2400, .03f);
        return new Waveform(.65f).Mix(low).Mix(rising, .2f).Mix(breath, 0, .08f).Room(.15f).FadeOut(.05f);
    }

    private static Waveform Telegraph(Synth s)
    {
        Waveform Ring() => s.Metal(.4f, 1650, .1f, 1, 2.4f);
        return new Waveform(.6f).Mix(Ring()).Mix(Ring(), .13f).Normalize(.5f);
    }

    private static Waveform Horn(Synth s, float hertz, float seconds)
    {
        Waveform root = s.Bugle(seconds, hertz), third = s.Bugle(seconds, hertz * 1.26f);
        return new Waveform(seconds).Mix(root).Mix(third, 0, .6f).LowPass(900).Normalize(.7f);
    }

    private static Waveform Alarm(Synth s, int strokes)
    {
        var sound = new Waveform(.4f + strokes * .075f);
        for (int i = 0; i < strokes; i++) sound.Mix(s.Metal(.35f, 1320, .07f, 1, 2.41f, 3.9f), i * .075f, i % 2 == 0 ? 1 : .8f);
        return sound.FadeOut(.1f);
    }
}
