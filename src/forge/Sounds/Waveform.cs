namespace Sandtable.Forge;

/// <summary>A mono sound that is changed in place; every call returns the same object for chaining.</summary>
public sealed class Waveform(float seconds)
{
    public const int SampleRate = 44100;

    public float[] Samples { get; private set; } = new float[(int)(seconds * SampleRate)];

    /// <summary>Mixes another sound in; what reaches past the end is cut.</summary>
    public Waveform Mix(Waveform other, float at = 0, float volume = 1)
    {
        int start = (int)(at * SampleRate), count = Math.Min(other.Samples.Length, Samples.Length - start);
        for (int i = 0; i < count; i++) Samples[i + start] += other.Samples[i] * volume;
        return this;
    }

    /// <summary>Soft clipping: gives shots and engines their bite.</summary>
    public Waveform Drive(float gain) => Apply((sample, _) => MathF.Tanh(sample * gain));

    public Waveform Normalize(float peak = .9f)
    {
        float loudest = Samples.Max(MathF.Abs);
        return Apply((sample, _) => sample * peak / MathF.Max(loudest, 1e-9f));
    }

    public Waveform FadeOut(float seconds = .05f)
    {
        float length = seconds * SampleRate;
        return Apply((sample, i) => sample * MathF.Min(1, (Samples.Length - 1 - i) / length));
    }

    /// <summary>Shapes the volume by a function of the time from 0 to 1.</summary>
    public Waveform Shape(Func<float, float> volume) => Apply((sample, i) => sample * volume((float)i / Samples.Length));

    public Waveform Tremolo(float hertz, float depth, float sharpness = 1) => Apply((sample, i) =>
    {
        float wave = .5f + .5f * MathF.Sin(MathF.Tau * hertz * i / SampleRate);
        return sample * (1 - depth + depth * MathF.Pow(wave, sharpness));
    });

    public Waveform LowPass(float hertz)
    {
        float share = 1 - MathF.Exp(-MathF.Tau * hertz / SampleRate), last = 0;
        return Apply((sample, _) => last += share * (sample - last));
    }

    public Waveform HighPass(float hertz)
    {
        float share = 1 - MathF.Exp(-MathF.Tau * hertz / SampleRate), low = 0;
        return Apply((sample, _) => sample - (low += share * (sample - low)));
    }

    /// <summary>A short reverberation from four comb filters.</summary>
    public Waveform Room(float volume = .25f, float size = 1)
    {
        var result = (float[])Samples.Clone();
        foreach (var (milliseconds, feedback) in new[] { (29.7f, .72f), (37.1f, .70f), (41.1f, .68f), (43.7f, .66f) })
        {
            var delay = new float[(int)(milliseconds * size * SampleRate / 1000)];
            float damped = 0;
            for (int i = 0; i < Samples.Length; i++)
            {
                float echo = delay[i % delay.Length];
                damped += .35f * (echo - damped);
                delay[i % delay.Length] = Samples[i] + damped * feedback;
                result[i] += echo * volume * .5f;
            }
        }
        Samples = result;
        return this;
    }

    private Waveform Apply(Func<float, int, float> change)
    {
        for (int i = 0; i < Samples.Length; i++) Samples[i] = change(Samples[i], i);
        return this;
    }
}
