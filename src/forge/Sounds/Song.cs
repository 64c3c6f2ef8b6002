using System.Buffers.Binary;

namespace Sandtable.Forge;

/// <summary>
/// A tune written as text and saved as MIDI. A note is "pitch:beats" with a pitch like C4 or Bb3, 0 for a rest,
/// "C4+E4" for a chord and "!" for an accent; bars may be set off with "|".
/// </summary>
public sealed class Song(int beatsPerMinute)
{
    private const int TicksPerBeat = 480;
    private const int DrumChannel = 9;

    private readonly SortedList<long, List<byte[]>> events = [];
    private readonly SortedList<float, float> tempos = new() { [0] = beatsPerMinute };
    private float end;
    private int count;

    /// <summary>How long the piece takes, after <see cref="Until"/>.</summary>
    public double Seconds
    {
        get
        {
            double seconds = 0;
            for (int i = 0; i < tempos.Count; i++)
                seconds += Math.Max(0, Math.Min(end, i + 1 < tempos.Count ? tempos.Keys[i + 1] : end) - tempos.Keys[i]) * 60 / tempos.Values[i];
            return seconds;
        }
    }

    /// <param name="gate">Share of its length for which a note sounds.</param>
    public Song Part(int channel, Instrument instrument, int volume, int pan, string notes,
        int velocity = 92, float gate = .92f, int transpose = 0)
    {
        Seat(channel, instrument, volume, pan);
        float beat = 0;
        foreach (var (pitches, length, isAccented) in Read(notes))
        {
            foreach (int pitch in pitches)
                if (pitch > 0) Note(channel, beat, length * gate, channel == DrumChannel ? pitch : pitch + transpose, velocity + (isAccented ? 20 : 0));
            beat += length;
        }
        return this;
    }

    /// <summary>What a channel plays, how loud, and where it sits between left and right, each up to 127.</summary>
    public Song Seat(int channel, Instrument instrument, int volume, int pan)
    {
        if (channel != DrumChannel) Add(0, 0xC0 | channel, (int)instrument);
        return Control(channel, 0, 7, volume).Control(channel, 0, 10, pan).Control(channel, 0, 91, 70); // reverberation
    }

    public Song Control(int channel, float beat, int control, int value)
    {
        Add(Tick(beat), 0xB0 | channel, control, value);
        return this;
    }

    public void Note(int channel, float beat, float length, int pitch, int force)
    {
        // Small, regular differences in time and force keep it from sounding like a machine
        count++;
        Add(Tick(beat) + count * 5 % 11, 0x90 | channel, pitch, Math.Clamp(force + count * 7 % 9 - 4, 1, 127));
        Add(Tick(beat + length), 0x80 | channel, pitch, 0);
    }

    public Song Tempo(float beat, float perMinute)
    {
        int microseconds = (int)(60_000_000 / perMinute);
        Add(Tick(beat), 0xFF, 0x51, 3, microseconds >> 16, microseconds >> 8, microseconds);
        tempos[beat] = perMinute;
        return this;
    }

    public Song Until(float beat)
    {
        end = beat;
        return this;
    }

    public static IEnumerable<(int[] Pitches, float Length, bool IsAccented)> Read(string notes)
    {
        foreach (string note in notes.Split([' ', '\n', '\r', '|'], StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = note.Split(':');
            yield return ([.. parts[0].TrimEnd('!').Split('+').Select(PitchOf)], float.Parse(parts[1]), parts[0].EndsWith('!'));
        }
    }

    /// <summary>Half tones above C, of a name without octave.</summary>
    public static int StepOf(string name) => ("C D EF G A B".IndexOf(name[0]) + (name.EndsWith('#') ? 1 : name.EndsWith('b') ? 11 : 0)) % 12;

    private static int PitchOf(string name)
    {
        if (int.TryParse(name, out int number)) return number;
        int octave = name[^1] - '0';
        return StepOf(name[..^1]) + 12 * (octave + 1);
    }

    private static long Tick(float beat) => (long)MathF.Round(beat * TicksPerBeat);

    private void Add(long tick, params int[] message)
    {
        if (!events.TryGetValue(tick, out List<byte[]>? atTick)) events[tick] = atTick = [];
        byte[] bytes = [.. message.Select(value => (byte)value)];
        bool endsNote = (bytes[0] & 0xF0) == 0x80; // ends come first, or a repeated note would be cut off
        atTick.Insert(endsNote ? 0 : atTick.Count, bytes);
    }

    public byte[] ToMidi()
    {
        var track = new List<byte>();
        int microseconds = 60_000_000 / beatsPerMinute;
        track.AddRange([0, 0xFF, 0x51, 3, (byte)(microseconds >> 16), (byte)(microseconds >> 8), (byte)microseconds]);
        long last = 0;
        foreach (var (tick, messages) in events)
            foreach (byte[] message in messages)
            {
                AddLength(track, tick - last);
                track.AddRange(message);
                last = tick;
            }
        track.AddRange([0, 0xFF, 0x2F, 0]);

        byte[] header = [(byte)'M', (byte)'T', (byte)'h', (byte)'d', 0, 0, 0, 6, 0, 0, 0, 1, TicksPerBeat >> 8,
            TicksPerBeat & 255,
            (byte)'M', (byte)'T', (byte)'r', (byte)'k', 0, 0, 0, 0];
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(18), track.Count);
        return [.. header, .. track];
    }

    /// <summary>MIDI's numbers of variable length: seven bits a byte, the highest bit says that more follow.</summary>
    private static void AddLength(List<byte> track, long value)
    {
        var bytes = new Stack<byte>([(byte)(value & 127)]);
        while ((value >>= 7) > 0) bytes.Push((byte)(value & 127 | 128));
        track.AddRange(bytes);
    }
}
