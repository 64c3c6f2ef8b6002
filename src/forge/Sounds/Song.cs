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

    /// <param name="gate">Share of its length for which a note sounds.</param>
    public Song Part(int channel, Instrument instrument, int volume, int pan, string notes,
        int velocity = 92, float startBeat = 0, float gate = .92f, int transpose = 0)
    {
        if (channel != DrumChannel) Add(0, 0xC0 | channel, (int)instrument);
        Add(0, 0xB0 | channel, 7, volume);
        Add(0, 0xB0 | channel, 10, pan);
        Add(0, 0xB0 | channel, 91, 70); // reverberation

        double beat = startBeat;
        int index = 0;
        foreach (string note in notes.Split([' ', '\n', '\r', '|'], StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = note.Split(':');
            double length = double.Parse(parts[1]);
            bool isAccented = parts[0].EndsWith('!');
            // Small, regular differences in time and force keep it from sounding like a machine
            int force = Math.Clamp(velocity + (isAccented ? 20 : 0) + index * 7 % 9 - 4, 1, 127);
            foreach (string name in parts[0].TrimEnd('!').Split('+'))
            {
                int pitch = PitchOf(name);
                if (pitch == 0) continue;
                if (channel != DrumChannel) pitch += transpose;
                Add((long)(beat * TicksPerBeat) + index * 5 % 7, 0x90 | channel, pitch, force);
                Add((long)((beat + length * gate) * TicksPerBeat), 0x80 | channel, pitch, 0);
            }
            beat += length;
            index++;
        }
        return this;
    }

    private static int PitchOf(string name)
    {
        if (int.TryParse(name, out int number)) return number;
        int pitch = "C D EF G A B".IndexOf(name[0]);
        if (name[1] == '#') pitch++;
        if (name[1] == 'b') pitch--;
        return pitch + 12 * (name[^1] - '0' + 1);
    }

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
