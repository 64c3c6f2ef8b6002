using System.Text;

namespace Sandtable.Forge;

/// <summary>16-bit PCM in memory, one or two channels.</summary>
public sealed record WaveFile(short[] Samples, int Channels)
{
    private const int HeaderSize = 44;

    public static WaveFile From(Waveform sound) =>
        new([.. sound.Samples.Select(sample => (short)(Math.Clamp(sample, -1, 1) * 32000))], 1);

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
    public WaveFile Loop(double seconds)
    {
        int length = (int)(seconds * Waveform.SampleRate) * Channels;
        var mixed = new float[length];
        for (int i = 0; i < Math.Min(Samples.Length, length * 2); i++) mixed[i % length] += Samples[i];
        return this with { Samples = Level(mixed, .7f) };
    }

    /// <summary>Removes the silence at both ends.</summary>
    public WaveFile Trim()
    {
        int first = Array.FindIndex(Samples, sample => Math.Abs((int)sample) > 40),
            last = Array.FindLastIndex(Samples, sample => Math.Abs((int)sample) > 250);
        first -= first % Channels;
        float[] kept = [.. Samples[first..(last + 1)].Select(sample => (float)sample)];
        int fade = Math.Min(kept.Length, Waveform.SampleRate / 20 * Channels);
        for (int i = 0; i < fade; i++) kept[^(i + 1)] *= i / (float)fade;
        return this with { Samples = Level(kept, .8f) };
    }

    private static short[] Level(float[] samples, float peak)
    {
        float loudest = Math.Max(1, samples.Max(MathF.Abs));
        return [.. samples.Select(sample => (short)(sample * peak * 32000 / loudest))];
    }
}
