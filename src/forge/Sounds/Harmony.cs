namespace Sandtable.Forge;

/// <summary>The tones of a chord as steps above C, its root first, and the one that lies lowest.</summary>
public readonly record struct Chord(int[] Tones, int Bass)
{
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11], ["5"] = [0, 7],
        ["sus4"] = [0, 5, 7], ["dim"] = [0, 3, 6], ["m7b5"] = [0, 3, 6, 10],
    };

    /// <summary>Reads "Dm", "A7" or "C/E".</summary>
    public static Chord Parse(string name)
    {
        string[] parts = name.Split('/');
        int letters = parts[0].Length > 1 && parts[0][1] is '#' or 'b' ? 2 : 1, root = Song.StepOf(parts[0][..letters]);
        if (!Kinds.TryGetValue(parts[0][letters..], out int[]? kind)) throw new InvalidOperationException($"There is no chord {name}");
        return new Chord([.. kind.Select(step => (root + step) % 12)], parts.Length > 1 ? Song.StepOf(parts[1]) : root);
    }

    public bool Has(int pitch) => Tones.Contains(pitch % 12);

    /// <summary>
    /// Sets the chord for a number of voices around a pitch, so that they move as little as possible from where they were
    /// and no two of them run on in fifths or octaves.
    /// </summary>
    public int[] Set(int voices, int around, int[]? before)
    {
        Chord chord = this;
        int[] pitches = [.. Enumerable.Range(around - 11, 23).Where(chord.Has)];
        int[] best = [];
        double least = double.MaxValue;
        foreach (int[] choice in Choices(pitches, voices, 0))
        {
            double cost = Math.Abs(choice.Average() - around) * .6 + (choice[^1] - choice[0] > 16 ? 4 : 0);
            cost += Tones.Take(Math.Min(voices, 3)).Count(tone => !choice.Any(pitch => pitch % 12 == tone)) * 9;
            for (int i = 1; i < voices; i++) cost += choice[i] - choice[i - 1] < 3 ? 3 : 0;
            if (before?.Length == voices)
                for (int i = 0; i < voices; i++)
                {
                    cost += Math.Abs(choice[i] - before[i]);
                    for (int j = 0; j < i; j++)
                    {
                        int interval = (choice[i] - choice[j]) % 12;
                        if (interval is 0 or 7 && choice[i] != before[i] && (before[i] - before[j]) % 12 == interval) cost += 6;
                    }
                }
            if (cost < least) (least, best) = (cost, choice);
        }
        return best;
    }

    private static IEnumerable<int[]> Choices(int[] pitches, int count, int from)
    {
        if (count == 0) return [[]];
        return Enumerable.Range(from, Math.Max(0, pitches.Length - from)).SelectMany(BeginningAt);

        IEnumerable<int[]> BeginningAt(int i) => Choices(pitches, count - 1, i + 1).Select(rest => (int[])[pitches[i], .. rest]);
    }
}
