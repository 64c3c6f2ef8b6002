using System.Text;

namespace Sandtable.Forge;

/// <summary>16-bit PCM in memory, one or two channels.</summary>
public sealed record WaveFile(short[] Samples, int Channels)
{
    private const int HeaderSize = 44;

    /// <summary>Leaves room for what the compression adds and for other sounds at the same time.</summary>
    private const float Peak = .7f;

    /// <summary>A short sound at a given loudness.</summary>
    public static WaveFile Effect(float[] samples, int channels, double loudness) => From(samples, channels, loudness, Loudness.OfEffect);

    /// <summary>A longer piece at a given loudness.</summary>
    public static WaveFile Piece(float[] samples, int channels, double loudness) => From(samples, channels, loudness, Loudness.OfPiece);

    private static WaveFile From(float[] samples, int channels, double loudness, Func<float[], int, double> measure)
    {
        // Peaks are rounded off, which makes it softer again: a second and third pass make up for it
        for (int pass = 0; pass < 3; pass++)
        {
            float gain = (float)Math.Pow(10, (loudness - measure(samples, channels)) / 20);
            samples = [.. samples.Select(sample => Round(sample * gain))];
        }
        return new([.. samples.Select(sample => (short)(sample * short.MaxValue))], channels);
    }

    public static WaveFile Read(string path)
    {
        byte[] bytes = File.ReadAllBytes(path);
        int channels = BitConverter.ToInt16(bytes, 22);
        var samples = new short[(bytes.Length - HeaderSize) / 2];
        Buffer.BlockCopy(bytes, HeaderSize, samples, 0, samples.Length * 2);
        return new WaveFile(samples, channels);
    }

    public byte[] ToBytes()
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.ASCII);
        int size = Samples.Length * 2;
        writer.Write("RIFF"u8);
        writer.Write(HeaderSize - 8 + size);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)Channels);
        writer.Write(Waveform.SampleRate);
        writer.Write(Waveform.SampleRate * Channels * 2);
        writer.Write((short)(Channels * 2));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(size);
        foreach (short sample in Samples) writer.Write(sample);
        return stream.ToArray();
    }

    /// <summary>Cuts to a length and lays what rang on after it over the start, so that the end leads into the start.</summary>
    public float[] Loop(double seconds)
    {
        int length = (int)(seconds * Waveform.SampleRate) * Channels;
        var mixed = new float[length];
        for (int i = 0; i < Math.Min(Samples.Length, length * 2); i++) mixed[i % length] += Samples[i] / 32768f;
        return mixed;
    }

    /// <summary>Removes the silence at both ends.</summary>
    public float[] Trim()
    {
        int first = Array.FindIndex(Samples, sample => Math.Abs((int)sample) > 40),
            last = Array.FindLastIndex(Samples, sample => Math.Abs((int)sample) > 250);
        first -= first % Channels;
        float[] kept = [.. Samples[first..(last + 1)].Select(sample => sample / 32768f)];
        int fade = Math.Min(kept.Length, Waveform.SampleRate / 20 * Channels);
        for (int i = 0; i < fade; i++) kept[^(i + 1)] *= i / (float)fade;
        return kept;
    }

    /// <summary>Keeps a sample below the peak: straight up to half of it, then in an ever flatter curve.</summary>
    private static float Round(float sample)
    {
        const float straight = Peak / 2;
        float size = MathF.Abs(sample);
        return size <= straight ? sample : MathF.CopySign(straight + straight * MathF.Tanh((size - straight) / straight), sample);
    }
}
