namespace Sandtable.Forge;

/// <summary>Effects mixed from noise and tones. The game knows them by these names, odd spelling included.</summary>
public static partial class SoundCatalog
{
    /// <summary>Sounds of one kind are alike in loudness, in LUFS; music lies at <see cref="MusicCatalog.Loudness"/>.</summary>
    public static readonly IReadOnlyList<(float Loudness, Dictionary<string, Func<Synth, Waveform>> Sounds)> Kinds;

    /// <summary>Heard so often that they come in several takes.</summary>
    public static readonly IReadOnlySet<string> Often = new HashSet<string>
    {
        "click_button", "click_off", "Click_normal", "gun_rifle", "gun_mg", "cannon_light", "cannon_heavy", "howitzer", "explosion_small",
        "explosion_big", "move_infantry", "move_truck", "move_tank", "move_ship", "move_air",
    };

    static SoundCatalog() => Kinds =
    [
        (-30, Clicks), (-22, Papers), (-19, Rewards), (-19, Troops), (-19, Voices), (-19, Works), (-18, Weapons), (-20, Movement),
    ];

    private static readonly Dictionary<string, Func<Synth, Waveform>> Clicks = new()
    {
        ["click_button"] = s => Click(s, 820, 1),
        ["Click_normal"] = s => Click(s, 760, .9f),
        ["click_off"] = s => new Waveform(.14f).Mix(s.Burst(.14f, .009f, 4200, 1500, 400))
            .Mix(s.Metal(.14f, 430, .025f, 1, 2.1f), .002f, .8f).FadeOut(.02f),
        ["Click_negative"] = s => new Waveform(.2f).Mix(s.Metal(.2f, 300, .03f, 1, 2.1f))
            .Mix(s.Metal(.14f, 225, .035f, 1, 2.1f), .06f).FadeOut(.02f),
        ["click_select"] = s => s.Metal(.16f, 1250, .045f, 1, 1.5f, 2.76f).FadeOut(.03f),
        ["switch_on"] = s => new Waveform(.14f).Mix(Click(s, 980, .7f)).Mix(Click(s, 1320, .6f), .045f),
        ["switch_off"] = s => new Waveform(.14f).Mix(Click(s, 900, .7f)).Mix(Click(s, 620, .6f), .045f),
    };

    private static readonly Dictionary<string, Func<Synth, Waveform>> Papers = new()
    {
        ["Click_buy"] = s => new Waveform(.55f).Mix(Click(s, 600, 1)).Mix(Coins(s, 4), .07f),
        ["ui_msg"] = s => new Waveform(.5f).Mix(Paper(s, .3f)).Mix(Thump(s), .26f, .7f),
        ["stamp"] = s => Thump(s).Room(.12f),
        ["level_start"] = s => new Waveform(1.2f).Mix(Paper(s, .35f), 0, .5f).Mix(Thump(s), .3f)
            .Mix(s.Tone(.9f, 110, 55, .3f, overtones: .4f), .3f, .7f).Room(.3f, 1.6f).FadeOut(.2f),
    };

    private static readonly Dictionary<string, Func<Synth, Waveform>> Rewards = new()
    {
        ["cash_get"] = s => Coins(s, 9).Room(.12f),
        ["item_get"] = s => new Waveform(.7f).Mix(Thump(s), 0, .6f).Mix(Chime(s, 880, 1320), .1f),
        ["openbox"] = s => new Waveform(1.1f).Mix(Creak(s), 0, .8f).Mix(Thump(s), .36f)
            .Mix(Chime(s, 784, 1175, 1568), .42f, .7f),
        ["openbox2"] = s => new Waveform(1.4f).Mix(Creak(s), 0, .8f).Mix(Thump(s), .36f).Mix(Coins(s, 10), .42f, .8f)
            .Mix(Chime(s, 784, 1175, 1568, 2093), .46f, .6f),
        ["spinact_roll"] = s => Ratchet(s, 26, 1.6f),
        ["spinact_getnum"] = s => new Waveform(.4f).Mix(Thump(s), 0, .8f).Mix(Chime(s, 1047), .02f, .7f).FadeOut(),
        ["spinact_reward"] = s => new Waveform(1.3f).Mix(Coins(s, 12), 0, .8f)
            .Mix(Chime(s, 1047, 1319, 1568, 2093), .1f, .8f).Room(.2f).FadeOut(.2f),
        ["flip_star"] = s => new Waveform(.6f).Mix(s.Burst(.14f, .05f, 1500, 7000, 700, .04f), 0, .35f)
            .Mix(Thump(s), .1f, .9f).Mix(Chime(s, 1568), .1f, .8f).FadeOut(.1f),
        ["levelup_star"] = s => new Waveform(.8f).Mix(Chime(s, 1047, 1319, 1568)).Mix(Thump(s), 0, .5f),
    };

    private static readonly Dictionary<string, Func<Synth, Waveform>> Troops = new()
    {
        ["unit_rec"] = s => new Waveform(.9f).Mix(Boots(s, 3), 0, .8f).Mix(Thump(s), .6f),
        ["product_unit"] = s => new Waveform(1.1f).Mix(Hammer(s, 2), 0, .8f).Mix(s.Engine(.6f, 40, .6f), .45f, .9f)
            .Room(.15f),
        ["general_use"] = s => new Waveform(.9f).Mix(Boots(s, 2), 0, .7f).Mix(Thump(s), .42f, .7f)
            .Mix(Chime(s, 587, 880), .44f, .5f),
        ["general_att"] = s => new Waveform(.7f).Mix(Paper(s, .25f), 0, .6f).Mix(Thump(s), .2f),
        ["add_hp"] = s => new Waveform(.9f).Mix(Ratchet(s, 5, .35f), 0, .6f).Mix(Chime(s, 523, 659, 784), .3f, .7f),
        ["supply_get"] = s => SupplyCrate(s),
        ["science_get"] = s => new Waveform(1.2f).Mix(Morse(s), 0, .6f).Mix(Chime(s, 659, 988, 1319), .45f, .8f).Room(.2f)
            .FadeOut(.1f),
        ["skill_on"] = s => new Waveform(.7f).Mix(s.Burst(.5f, .2f, 700, 5200, 300, .12f), 0, .5f)
            .Mix(s.Tone(.6f, 330, 660, .2f, .02f, 4, .3f), .05f, .6f).FadeOut(.1f),
        ["skill_release"] = s => new Waveform(1.6f).Mix(s.Burst(.7f, .4f, 500, 4800, 200, .3f, 3), 0, .6f)
            .Mix(s.Explosion(1.1f, 1.1f), .42f, .8f),
        ["skill_release2"] = s => new Waveform(1.1f).Mix(s.Burst(.5f, .3f, 700, 5200, 300, .2f, 3), 0, .6f)
            .Mix(Thump(s), .32f).Mix(Chime(s, 440, 660), .32f, .6f).Room(.2f),
        ["gun_cover"] = s => new Waveform(.6f).Mix(s.Metal(.3f, 900, .03f, 1, 2.4f, 3.3f))
            .Mix(s.Metal(.3f, 620, .04f, 1, 2.7f), .14f).Mix(s.Burst(.1f, .012f, 5000, 1500, 500), .14f),
        ["radio"] = s => Morse(s),
    };

    private static readonly Dictionary<string, Func<Synth, Waveform>> Works = new()
    {
        ["build_put"] = s => Hammer(s, 3).Room(),
        ["build_des"] = s => Collapse(s),
        ["build_dis"] = s => new Waveform(.9f).Mix(Ratchet(s, 6, .4f), 0, .8f).Mix(s.Metal(.4f, 520, .06f, 1, 2.4f), .42f)
            .Room(.15f),
        ["vehicle_on"] = s => new Waveform(.7f).Mix(s.Metal(.5f, 260, .09f, 1, 2.3f, 3.7f))
            .Mix(s.Burst(.2f, .03f, 2500, 700, 100)).Room(),
        ["vehicle_off"] = s => new Waveform(.7f).Mix(s.Metal(.5f, 330, .07f, 1, 2.1f, 4.2f))
            .Mix(s.Burst(.2f, .03f, 2500, 700, 100), .09f).Room(),
        ["airdrop_land"] = s => new Waveform(.7f).Mix(s.Burst(.5f, .2f, 900, 300, 50, .08f), 0, .6f)
            .Mix(s.Burst(.3f, .04f, 1400, 200, 40), .28f).Room(),
    };

    private static readonly Dictionary<string, Func<Synth, Waveform>> Weapons = new()
    {
        ["gun_rifle"] = s => new Waveform(.95f).Mix(s.RifleShot()).Mix(s.RifleShot(), .16f, .8f)
            .Mix(s.RifleShot(), .29f, .9f),
        ["gun_mg"] = s => MachineGun(s),
        ["cannon_light"] = s => s.Cannon(1),
        ["cannon_heavy"] = s => s.Cannon(1.7f),
        ["howitzer"] = s => s.Cannon(2.3f),
        ["rocket"] = s => Rockets(s),
        ["bomb_drop"] = s => new Waveform(2.6f).Mix(s.Tone(.9f, 1500, 520, 9, .15f, 1.4f, .15f), 0, .22f)
            .Mix(s.Explosion(1.7f, 1.2f), .88f),
        ["torpedo"] = s => new Waveform(1.3f).Mix(s.Burst(.5f, .12f, 2600, 500, 120), 0, .9f)
            .Mix(s.Burst(1.2f, .5f, 900, 600, 200, .1f).Tremolo(19, .6f), .1f, .6f).FadeOut(.2f),
        ["flame"] = s => s.Burst(1.2f, .5f, 2600, 700, 120, .08f, 2).Tremolo(23, .35f),
        ["normal_attackBuild"] = s => new Waveform(1.6f).Mix(s.Cannon(1.3f)).Mix(s.Cannon(1.1f), .18f, .7f),
        ["explosion_small"] = s => s.Explosion(1.3f, .8f),
        ["explosion_big"] = s => s.Explosion(2.6f, 1.7f),
        ["water_splash"] = s => Splash(s),
    };

    private static readonly Dictionary<string, Func<Synth, Waveform>> Movement = new()
    {
        ["move_infantry"] = s => Boots(s, 7),
        ["move_horse"] = s => Hooves(s),
        ["move_truck"] = s => s.Engine(1.4f, 52, .5f),
        ["move_tank"] = s => new Waveform(1.6f).Mix(s.Engine(1.6f, 34, .8f))
            .Mix(s.Burst(1.6f, 9, 2600, 2600, 900, .1f).Tremolo(17, .95f, 4), 0, .16f).FadeOut(.3f),
        ["move_ship"] = s => new Waveform(2).Mix(s.Engine(2, 21, .3f), 0, .7f)
            .Mix(s.Burst(2, 9, 1100, 1100, 200, .3f).Tremolo(1.3f, .6f), 0, .5f).FadeOut(.4f),
        ["move_air"] = s => s.Engine(2, 98, .35f).Shape(t => MathF.Sin(MathF.PI * t)),
        ["sonar"] = s => s.Tone(1.8f, 1180, 1160, .5f).Room(.5f, 2).FadeOut(.3f),
    };

    private static Waveform Click(Synth s, float hertz, float volume) => new Waveform(.12f)
        .Mix(s.Burst(.12f, .006f, 9000, 5000, 900))
        .Mix(s.Metal(.12f, hertz, .02f, 1, 2.3f, 3.9f), .001f, .7f)
        .Mix(s.Tone(.12f, hertz * .21f, hertz * .15f, .02f), 0, .6f)
        .FadeOut(.02f).Normalize(.6f * volume);

    private static Waveform Thump(Synth s) => new Waveform(.4f)
        .Mix(s.Burst(.3f, .03f, 1500, 250, 40)).Mix(s.Tone(.3f, 120, 60, .05f)).Normalize(.8f);

    private static Waveform Paper(Synth s, float seconds) =>
        s.Burst(seconds, seconds * .5f, 7000, 3500, 1600, .03f).Tremolo(31, .7f).FadeOut(.05f).Normalize(.6f);

    private static Waveform Coins(Synth s, int count)
    {
        var sound = new Waveform(.25f + count * .05f);
        for (int i = 0; i < count; i++)
            sound.Mix(s.Metal(.22f, 2300 + i * 997 % 1500, .05f, 1, 1.51f, 2.23f), i * .05f, .6f + .4f * (i % 3) / 2);
        return sound.FadeOut(.03f).Normalize(.7f);
    }

    private static Waveform Chime(Synth s, params float[] notes)
    {
        var sound = new Waveform(.45f + notes.Length * .08f);
        for (int i = 0; i < notes.Length; i++) sound.Mix(s.Metal(.45f, notes[i], .16f, 1, 2, 3.01f), i * .08f);
        return sound.FadeOut(.06f).Normalize(.7f);
    }

    private static Waveform Ratchet(Synth s, int teeth, float seconds)
    {
        var sound = new Waveform(seconds + .1f);
        for (int i = 0; i < teeth; i++) // slows down like a wheel that runs out
            sound.Mix(Click(s, 900 + i % 2 * 120, .8f), seconds * MathF.Pow((float)i / teeth, 1.35f));
        return sound.Normalize(.55f);
    }

    private static Waveform Creak(Synth s) => s.Tone(.42f, 190, 330, 9, .05f, 3, .8f).Tremolo(47, .9f, 3).FadeOut(.1f)
        .Normalize(.5f);

    private static Waveform Morse(Synth s) => new Waveform(.5f)
        .Mix(s.Burst(.5f, 9, 3200, 3200, 900, .01f), 0, .35f)
        .Mix(s.Tone(.09f, 880, 880, 9), .05f, .4f).Mix(s.Tone(.05f, 880, 880, 9), .19f, .4f)
            .Mix(s.Tone(.09f, 880, 880, 9), .29f, .4f)
        .FadeOut(.03f).Normalize(.45f);

    private static Waveform Hammer(Synth s, int blows)
    {
        var sound = new Waveform(.28f + blows * .24f);
        for (int i = 0; i < blows; i++)
            sound.Mix(s.Metal(.4f, 690 + i * 20, .08f, 1, 2.76f, 5.4f, 1.6f), i * .24f, .8f)
                .Mix(s.Burst(.1f, .012f, 3500, 800, 200), i * .24f, .9f);
        return sound;
    }

    private static Waveform Collapse(Synth s)
    {
        Waveform sound = new Waveform(2).Mix(s.Explosion(1.6f, 1), 0, .8f);
        for (int i = 0; i < 16; i++) sound.Mix(s.Burst(.2f, .03f, 2200, 600, 150), .2f + i * .08f, .4f / (1 + i * .12f));
        return sound.Normalize();
    }

    private static Waveform SupplyCrate(Synth s)
    {
        Waveform sound = new Waveform(.8f).Mix(s.Burst(.2f, .03f, 1800, 500, 90), 0, .9f);
        for (int i = 0; i < 4; i++) sound.Mix(s.Metal(.4f, 2100 + i * 330, .07f, 1, 1.47f, 2.1f), .1f + i * .07f, .35f);
        return sound.Room(.15f).Normalize(.7f);
    }

    private static Waveform MachineGun(Synth s)
    {
        var sound = new Waveform(1.1f);
        for (int i = 0; i < 8; i++) sound.Mix(s.RifleShot(.3f), i * .085f, .8f + .2f * (i % 2));
        return sound.Normalize();
    }

    private static Waveform Rockets(Synth s)
    {
        var sound = new Waveform(1.8f);
        for (int i = 0; i < 4; i++) sound.Mix(s.Burst(1.1f, .32f, 5200, 900, 240, .05f, 2.5f), i * .17f, .8f);
        return sound.Drive(1.4f).Room().FadeOut(.2f).Normalize();
    }

    private static Waveform Splash(Synth s)
    {
        Waveform sound = new Waveform(1.4f).Mix(s.Burst(1.4f, .32f, 5200, 900, 180, .03f, 3))
            .Mix(s.Tone(1.4f, 75, 40, .15f), 0, .7f);
        for (int i = 0; i < 14; i++) sound.Mix(s.Tone(.09f, 700 + i * 97 % 600, 1300, .02f), .35f + i * .055f, .05f);
        return sound.Room().Normalize(.9f);
    }

    private static Waveform Boots(Synth s, int steps)
    {
        var sound = new Waveform(.12f + steps * .19f);
        for (int i = 0; i < steps; i++)
            sound.Mix(s.Burst(.12f, .022f, 1500, 350, 90), i * .19f, i % 2 == 0 ? 1 : .75f)
                .Mix(s.Burst(.08f, .01f, 6000, 3000, 1800), i * .19f + .03f, .12f);
        return sound.Normalize(.6f);
    }

    private static Waveform Hooves(Synth s)
    {
        var sound = new Waveform(1.4f);
        for (int i = 0; i < 9; i++) // three beats and a pause: a canter
            sound.Mix(s.Burst(.1f, .016f, 1900, 500, 160), i / 3 * .44f + i % 3 * .11f, i % 3 == 2 ? 1 : .7f);
        return sound.Room(.1f).Normalize(.6f);
    }
}
