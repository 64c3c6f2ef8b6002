namespace Sandtable.Forge;

/// <summary>The raw sounds from which all effects are mixed. Its noise depends on the seed alone.</summary>
public sealed class Synth(string seed)
{
    private readonly Scatter random = new(seed);

    /// <summary>A burst of noise that dies away while its brightness sweeps from one frequency to another.</summary>
    public Waveform Burst(float seconds, float decay, float brightness, float endBrightness,
        float bass = 20, float attack = .001f, float sweep = 6)
    {
        var sound = new Waveform(seconds);
        float first = 0, second = 0, high = 0, last = 0, highPass = MathF.Exp(-MathF.Tau * bass / Waveform.SampleRate);
        for (int i = 0; i < sound.Samples.Length; i++)
        {
            float time = i / (float)Waveform.SampleRate;
            float cutoff = endBrightness + (brightness - endBrightness) * MathF.Exp(-time * sweep);
            float share = 1 - MathF.Exp(-MathF.Tau * cutoff / Waveform.SampleRate);
            first += share * (random.Between(-1, 1) - first);
            second += share * (first - second);
            high = highPass * (high + second - last);
            last = second;
            sound.Samples[i] = high * MathF.Exp(-time / decay) * MathF.Min(1, time / attack);
        }
        return sound.Normalize(1);
    }

    public Waveform Tone(float seconds, float hertz, float endHertz, float decay, float attack = .002f, float sweep = 8,
        float overtones = 0)
    {
        var sound = new Waveform(seconds);
        double phase = 0;
        for (int i = 0; i < sound.Samples.Length; i++)
        {
            float time = i / (float)Waveform.SampleRate;
            phase += Math.Tau * (endHertz + (hertz - endHertz) * MathF.Exp(-time * sweep)) / Waveform.SampleRate;
            double wave = Math.Sin(phase) + overtones * (Math.Sin(2 * phase) + .6 * Math.Sin(3.01 * phase));
            sound.Samples[i] = (float)wave * MathF.Exp(-time / decay) * MathF.Min(1, time / attack);
        }
        return sound;
    }

    /// <summary>Struck metal: several tones in the given ratios.</summary>
    public Waveform Metal(float seconds, float hertz, float decay, params float[] ratios)
    {
        var sound = new Waveform(seconds);
        foreach (float ratio in ratios)
            sound.Mix(Tone(seconds, hertz * ratio, hertz * ratio, decay / MathF.Sqrt(ratio), .0008f), 0, 1f / ratios.Length);
        return sound;
    }

    public Waveform Explosion(float seconds, float size)
    {
        var sound = new Waveform(seconds)
            .Mix(Burst(seconds, .05f, 9000, 1500, 200), 0, .8f)
            .Mix(Burst(seconds, .34f * size, 2600 / size, 130, 25, .002f, 7), 0, 1.3f)
            .Mix(Tone(seconds, 95 / size, 32, .28f * size, .002f, 11), 0, 1.1f)
            .Drive(2.2f);
        for (int i = 0; i < 7; i++) // falling rubble
            sound.Mix(Burst(.3f, .05f, 1800, 500, 120), .12f + i * .09f * size, .16f / (1 + i * .3f));
        return sound.Room(.3f, 1.5f).FadeOut(.25f).Normalize(.95f);
    }

    public Waveform RifleShot(float seconds = .5f) => new Waveform(seconds)
        .Mix(Burst(seconds, .018f, 12000, 3000, 500))
        .Mix(Burst(seconds, .07f, 3200, 500, 120), 0, .9f)
        .Mix(Tone(seconds, 210, 80, .03f), 0, .6f)
        .Drive(2).Room(.22f, 1.3f).FadeOut().Normalize(.85f);

    public Waveform Cannon(float calibre) => new Waveform(1.5f)
        .Mix(Burst(1.5f, .03f, 11000, 2500, 350))
        .Mix(Burst(1.5f, .18f * calibre, 2400 / calibre, 160, 30), 0, 1.2f)
        .Mix(Tone(1.5f, 140 / calibre, 38, .16f * calibre, .001f, 16), 0, 1.2f)
        .Drive(2.4f).Room(.3f, 1.7f).FadeOut(.2f).Normalize(.95f);

    /// <param name="rise">How much faster it turns after a third of a second.</param>
    public Waveform Engine(float seconds, float hertz, float grit, float rise = .12f)
    {
        var sound = new Waveform(seconds);
        Waveform noise = Burst(seconds, 99, 700, 700, 40, .05f);
        double phase = 0;
        for (int i = 0; i < sound.Samples.Length; i++)
        {
            float time = i / (float)Waveform.SampleRate;
            phase += hertz * (1 + .03f * MathF.Sin(time * 9) + rise * MathF.Min(1, time * 3)) / Waveform.SampleRate;
            float stroke = 1 - (float)(phase - Math.Floor(phase));
            sound.Samples[i] = MathF.Pow(stroke, 3) * 1.4f - .4f + noise.Samples[i] * grit * (.4f + .6f * stroke * stroke);
        }
        return sound.LowPass(660).Drive(2).Shape(t => MathF.Min(1, t * 10) * MathF.Min(1, (1 - t) * 4)).Normalize(.45f);
    }

    /// <summary>A whistle with a pea in it.</summary>
    public Waveform Whistle(float seconds, float hertz) => new Waveform(seconds + .03f)
        .Mix(Tone(seconds, hertz * .93f, hertz, 9, .012f, 60)).Mix(Burst(seconds, 9, 6500, 6500, 2600, .012f), 0, .12f)
        .Tremolo(37, .55f).FadeOut(.06f).Normalize(.6f);

    /// <summary>A brass tone: brighter while it is louder.</summary>
    public Waveform Bugle(float seconds, float hertz)
    {
        var sound = new Waveform(seconds);
        for (int i = 0; i < sound.Samples.Length; i++)
        {
            float time = i / (float)Waveform.SampleRate, breath = MathF.Min(1, time / .035f) * MathF.Min(1, (seconds - time) / .06f);
            double wave = 0, phase = Math.Tau * (hertz * time + .002 * Math.Sin(Math.Tau * 5 * time));
            for (int overtone = 1; overtone <= 10; overtone++) wave += Math.Sin(overtone * phase) * Math.Pow(.5 + .28 * breath, overtone - 1);
            sound.Samples[i] = (float)wave * breath;
        }
        return sound.Normalize(.7f);
    }
}
