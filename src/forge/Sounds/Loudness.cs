namespace Sandtable.Forge;

/// <summary>How loud something is to the ear, in LUFS after ITU-R BS.1770.</summary>
public static class Loudness
{
    private const int Hop = Waveform.SampleRate / 10, Window = 4;
    private const double AudibleLeast = -70, QuietPassages = -10;

    /// <summary>The whole of a longer piece; its silences do not count.</summary>
    public static double OfPiece(float[] samples, int channels)
    {
        List<double> windows = [.. Windows(samples, channels).Where(power => Level(power) > AudibleLeast)];
        if (windows.Count == 0) return AudibleLeast;
        double least = Level(windows.Average()) + QuietPassages;
        return Level(windows.Where(power => Level(power) > least).Average());
    }

    /// <summary>The loudest 0.4 seconds: what counts for a short sound.</summary>
    public static double OfEffect(float[] samples, int channels) => Level(Windows(samples, channels).Max());

    private static double Level(double power) => -.691 + 10 * Math.Log10(power + 1e-12);

    private static IEnumerable<double> Windows(float[] samples, int channels)
    {
        int frames = samples.Length / channels, sides = channels == 1 ? 2 : 1; // one channel is heard from both sides
        var hops = new double[frames / Hop + 1 + 2 * Window]; // with silence around it, so that short sounds fill a window too
        for (int channel = 0; channel < channels; channel++)
        {
            // The head's shadow lifts the treble; the lowest tones hardly count
            var shelf = new Filter(1.53084123, -2.65098000, 1.16907908, -1.66365511, .71259543);
            var rumble = new Filter(1, -2, 1, -1.98916967, .98919904);
            for (int i = 0; i < frames; i++)
            {
                double heard = rumble.Next(shelf.Next(samples[i * channels + channel]));
                hops[Window + i / Hop] += heard * heard * sides / Hop;
            }
        }
        for (int i = 0; i + Window <= hops.Length; i++) yield return hops[i..(i + Window)].Sum() / Window;
    }

    private sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        private double first, second;

        public double Next(double input)
        {
            double output = b0 * input + first;
            first = b1 * input - a1 * output + second;
            second = b2 * input - a2 * output;
            return output;
        }
    }
}
