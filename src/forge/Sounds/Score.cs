using static Sandtable.Forge.Instrument;

namespace Sandtable.Forge;

/// <summary>
/// A piece for a small orchestra, written section by section: first the harmony, one chord or more a bar, then what each
/// instrument makes of it. Everybody has a fixed seat.
/// </summary>
public sealed class Score(int beatsPerMinute, int beatsPerBar = 4)
{
    private const int Drum = 9;

    /// <summary>The volumes make all instruments equally loud at the same force.</summary>
    private static readonly Dictionary<Instrument, (int Volume, int Pan)> Seats = new()
    {
        [Piano] = (127, 54), [Celesta] = (111, 88), [Guitar] = (116, 44), [Viola] = (112, 74), [Cello] = (110, 78), [ContraBass] = (110, 84),
        [Tremolo] = (103, 50), [Pizzicato] = (108, 56), [Harp] = (118, 36), [Timpani] = (127, 70), [Strings] = (101, 58), [SlowStrings] = (95, 58),
        [Choir] = (127, 64), [Horn] = (87, 42), [Oboe] = (91, 58), [EnglishHorn] = (127, 60), [Bassoon] = (90, 72), [Clarinet] = (78, 52), [Flute] = (83, 68),
    };

    private readonly Dictionary<Instrument, int> channels = [];
    private readonly Dictionary<(Instrument, int), int[]> held = [];
    private readonly Song song = new(beatsPerMinute);
    private (float Start, Chord Chord)[] harmony = [];
    private float start, end;

    /// <summary>The finished piece.</summary>
    public Song Song
    {
        get
        {
            // Every four bars are one breath: a little louder towards the middle
            foreach (int channel in channels.Values)
                for (float beat = 0; beat < end; beat++)
                    song.Control(channel, beat, 11, 98 + (int)(22 * MathF.Sin(MathF.PI * (beat / beatsPerBar % 4) / 4)));
            return song.Until(end);
        }
    }

    /// <param name="chords">Bars set off with "|"; the chords of a bar share it evenly.</param>
    /// <param name="slower">Share by which the last bar is slower.</param>
    public Score Section(string chords, float slower, params Action<Score>[] parts)
    {
        string[] bars = chords.Split('|', StringSplitOptions.TrimEntries);
        start = end;
        end = start + bars.Length * beatsPerBar;
        harmony = [.. bars.SelectMany((bar, number) =>
        {
            string[] names = bar.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            return names.Select((name, i) => (start + (number + (float)i / names.Length) * beatsPerBar, Chord.Parse(name)));
        })];
        if (slower > 0) SlowLastBar(slower);
        foreach (Action<Score> part in parts) part(this);
        return this;
    }

    /// <summary>A written melody, in the notation of <see cref="Forge.Song"/>; it fills the section.</summary>
    /// <param name="flowing">Bridges thirds with the tone between them, as one varies a theme.</param>
    public static Action<Score> Sing(Instrument instrument, int force, string notes, int transpose = 0, float gate = .97f, bool flowing = false) => score =>
    {
        List<(int Pitch, float Length)> melody = [.. Song.Read(notes).Select(note => (note.Pitches[0], note.Length))];
        float length = melody.Sum(note => note.Length);
        if (MathF.Abs(length - (score.end - score.start)) > .01f)
            throw new InvalidOperationException($"{instrument} sings {length} beats of {score.end - score.start}: {notes}");
        if (flowing) score.Flow(melody);
        float beat = score.start;
        foreach (var (pitch, duration) in melody)
        {
            if (pitch > 0) score.Note(instrument, beat, duration * gate, pitch + transpose, force + (int)Math.Min(8, duration * 3));
            beat += duration;
        }
    };

    /// <summary>A second voice to a melody, in the nearest chord tone at least a third below it, in longer notes.</summary>
    public static Action<Score> Below(Instrument instrument, int force, string notes, int transpose = 0) => score =>
    {
        float beat = score.start;
        foreach (var (pitches, length, _) in Song.Read(notes))
        {
            if (pitches[0] > 0 && length >= 1)
            {
                Chord chord = score.At(beat);
                int pitch = pitches[0] - 3;
                while (!chord.Has(pitch)) pitch--;
                score.Note(instrument, beat, length * .97f, pitch + transpose, force);
            }
            beat += length;
        }
    };

    /// <summary>Held chords.</summary>
    public static Action<Score> Hold(Instrument instrument, int force, int around, int voices = 3) => score =>
    {
        for (int i = 0; i < score.harmony.Length; i++)
        {
            float from = score.harmony[i].Start, to = i + 1 < score.harmony.Length ? score.harmony[i + 1].Start : score.end;
            foreach (int pitch in score.Set(instrument, from, voices, around)) score.Note(instrument, from, to - from, pitch, force);
        }
    };

    /// <summary>
    /// A figure over the chord, step by step and bar by bar: digits are its voices from below, "b" the bass, "a" all voices,
    /// "-" goes on, "." is a rest.
    /// </summary>
    public static Action<Score> Play(Instrument instrument, int force, int around, string figure, int voices = 3, float gate = .95f) => score =>
    {
        float step = (float)score.BarLength / figure.Replace(" ", "").Length;
        string bar = figure.Replace(" ", "");
        for (int i = 0; score.start + i * step < score.end - .01f; i++)
        {
            char sign = bar[i % bar.Length];
            if (sign is '-' or '.') continue;
            float beat = score.start + i * step;
            int steps = 1;
            while (i % bar.Length + steps < bar.Length && bar[i % bar.Length + steps] == '-') steps++;
            int[] chord = score.Set(instrument, beat, voices, around);
            int bass = score.At(beat).Bass + (around / 12 - 1) * 12;
            int[] pitches = sign == 'b' ? [bass] : sign == 'a' ? chord : [chord[(sign - '0') % voices] + (sign - '0') / voices * 12];
            foreach (int pitch in pitches) score.Note(instrument, beat, steps * step * gate, pitch, force + (i % bar.Length == 0 ? 7 : i % 2 * -3));
        }
    };

    /// <summary>The bass: "r" its tone, "5" the fifth above it, "8" the octave, "-" goes on, "." is a rest.</summary>
    public static Action<Score> Ground(Instrument instrument, int force, string figure, int octave = 2, float gate = .96f) => score =>
    {
        string bar = figure.Replace(" ", "");
        float step = (float)score.BarLength / bar.Length;
        for (int i = 0; score.start + i * step < score.end - .01f; i++)
        {
            char sign = bar[i % bar.Length];
            if (sign is '-' or '.') continue;
            int steps = 1;
            while (i % bar.Length + steps < bar.Length && bar[i % bar.Length + steps] == '-') steps++;
            Chord chord = score.At(score.start + i * step);
            int pitch = chord.Bass + 12 * (octave + 1);
            if (pitch % 12 >= 9) pitch -= 12; // A and B lie below C, where a double bass has them
            if (sign == '8') pitch += 12;
            if (sign == '5') pitch += chord.Has(pitch + 7) ? 7 : 12;
            score.Note(instrument, score.start + i * step, steps * step * gate, pitch, force + (i % bar.Length == 0 ? 5 : 0));
        }
    };

    /// <summary>Percussion, the same in every bar, in the notation of <see cref="Forge.Song"/>.</summary>
    public static Action<Score> Beat(int force, string notes) => score =>
    {
        for (float beat = score.start; beat < score.end - .01f;)
            foreach (var (pitches, length, _) in Song.Read(notes))
            {
                foreach (int pitch in pitches)
                    if (pitch > 0) score.song.Note(Drum, beat, length, pitch, force);
                beat += length;
            }
    };

    private int BarLength => beatsPerBar;

    private void SlowLastBar(float slower)
    {
        song.Tempo(end - beatsPerBar, beatsPerMinute * (1 - slower / 2));
        song.Tempo(end - beatsPerBar / 2f, beatsPerMinute * (1 - slower));
        song.Tempo(end, beatsPerMinute);
    }

    private Chord At(float beat) => harmony.Last(chord => chord.Start <= beat + .01f).Chord;

    private int[] Set(Instrument instrument, float beat, int voices, int around)
    {
        int[]? before = held.GetValueOrDefault((instrument, around));
        return held[(instrument, around)] = At(beat).Set(voices, around, before);
    }

    private void Note(Instrument instrument, float beat, float length, int pitch, int force)
    {
        if (!channels.TryGetValue(instrument, out int channel))
        {
            channels[instrument] = channel = channels.Count < Drum ? channels.Count : channels.Count + 1;
            song.Seat(channel, instrument, Seats[instrument].Volume, Seats[instrument].Pan);
        }
        song.Note(channel, beat, length, pitch, force);
    }

    private void Flow(List<(int Pitch, float Length)> melody)
    {
        float beat = start;
        var scale = new HashSet<int>(harmony.SelectMany(part => part.Chord.Tones));
        for (int i = 0; i + 1 < melody.Count; i++)
        {
            var (pitch, length) = melody[i];
            int next = melody[i + 1].Pitch, between = 0;
            beat += length;
            if (pitch == 0 || next == 0 || length < 1 || Math.Abs(next - pitch) is < 3 or > 4) continue;
            for (int tone = Math.Min(pitch, next) + 1; tone < Math.Max(pitch, next); tone++)
                if (scale.Contains(tone % 12)) between = tone;
            if (between == 0) continue;
            melody[i] = (pitch, length - .5f);
            melody.Insert(++i, (between, .5f));
        }
    }
}
