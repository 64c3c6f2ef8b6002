using static Sandtable.Forge.Instrument;

namespace Sandtable.Forge;

/// <summary>Music for single theatres of war, so that a campaign does not sound the same from end to end.</summary>
public static partial class MusicCatalog
{
    /// <summary>Tanks on an open road: a quick march in A minor that turns to C major.</summary>
    private static Song Advance()
    {
        string[] roots = ["A2", "A2", "F2", "G2", "A2", "F2", "D2", "E2", "C3", "G2", "A2", "F2", "D2", "F2", "E2", "E2"];
        string[] chords =
        [
            "A3+C4+E4", "A3+C4+E4", "A3+C4+F4", "B3+D4+G4", "A3+C4+E4", "A3+C4+F4", "A3+D4+F4", "G#3+B3+E4",
            "G3+C4+E4", "G3+B3+D4", "A3+C4+E4", "A3+C4+F4", "A3+D4+F4", "A3+C4+F4", "G#3+B3+E4", "G#3+D4+E4",
        ];
        return new Song(120)
            .Part(0, Strings, 88, 44, EachBar(chords, (chord, _) => $"{chord}!:.5 {chord}:.25 {chord}:.25 {chord}:.5 {chord}:.5 "
                + $"{chord}!:.5 {chord}:.25 {chord}:.25 {chord}:1"), 70, gate: .5f)
            .Part(1, ContraBass, 104, 70, EachBar(roots, (note, _) => $"{note}!:1 {note}:1 {note}:1 {note}:.5 {note}:.5"), 92, gate: .6f)
            .Part(2, Trumpet, 92, 60, "A4:1.5 B4:.5 C5:1 E5:1 | E5:3 D5:1 | C5:1.5 D5:.5 C5:1 A4:1 | B4:3 G4:1 | "
                + "A4:1.5 B4:.5 C5:1 E5:1 | F5:2 E5:1 D5:1 | D5:1.5 C5:.5 A4:1 D5:1 | B4:4 | "
                + "G5:1.5 E5:.5 C5:1 E5:1 | D5:3 B4:1 | C5:1.5 D5:.5 E5:1 C5:1 | A4:4 | "
                + "D5:1.5 E5:.5 F5:1 D5:1 | C5:1.5 A4:.5 C5:2 | B4:1 C5:1 D5:1 C5:1 | B4:2 E4:2", 92)
            .Part(3, Horn, 88, 84, EachBar(chords, (chord, bar) => bar < 8 ? "0:4" : $"{chord}:2 {chord}:2"), 78)
            .Part(4, Timpani, 104, 64, EachBar(roots, (note, bar) => bar % 4 == 3 ? $"{note}!:1 0:1 {note}:.5 {note}:.5 {note}:1" : $"{note}!:2 0:2"), 92)
            .Part(Drum, Drums, 70, 64, Repeat("36+38!:.5 38:.25 38:.25 38:.5 38:.5 36+38!:.5 38:.5 38:.25 38:.25 38:.5", 16), 60);
    }

    /// <summary>Snow and waiting: harp and low voices in E minor.</summary>
    private static Song Winter()
    {
        (string Low, string Mid, string High)[] chords =
        [
            ("E3", "B3", "G4"), ("E3", "B3", "G4"), ("C3", "G3", "E4"), ("C3", "G3", "E4"),
            ("A2", "E3", "C4"), ("A2", "E3", "C4"), ("B2", "F#3", "D#4"), ("B2", "F#3", "D#4"),
            ("E3", "B3", "G4"), ("G2", "D3", "B3"), ("D3", "A3", "F#4"), ("A2", "E3", "C4"),
            ("C3", "G3", "E4"), ("A2", "E3", "C4"), ("B2", "F#3", "D#4"), ("B2", "F#3", "D#4"),
        ];
        string[] bars = [.. chords.Select(chord => $"{chord.Low}+{chord.Mid}+{chord.High}")];
        return new Song(88)
            .Part(0, Harp, 100, 46, string.Join(" ", chords.Select(chord =>
                $"{chord.Low}!:.5 {chord.Mid}:.5 {chord.High}:.5 {chord.Mid}:.5 {chord.Low}:.5 {chord.Mid}:.5 {chord.High}:.5 {chord.Mid}:.5")), 74)
            .Part(1, Choir, 78, 64, EachBar(bars, (chord, _) => $"{chord}:4"), 58, gate: 1)
            .Part(2, Horn, 100, 76, "B4:3 A4:1 | G4:2 F#4:1 E4:1 | G4:3 F#4:1 | E4:4 | C5:2 B4:1 A4:1 | E4:3 A4:1 | F#4:3 B4:1 | D#4:4 | "
                + "G4:1.5 A4:.5 B4:2 | D5:2 B4:2 | A4:1.5 G4:.5 F#4:2 | E4:4 | G4:2 C5:2 | B4:1 A4:1 E4:2 | F#4:2 A4:2 | B4:4", 80)
            .Part(3, Glockenspiel, 70, 90, "0:2 B5:2 0:4 0:2 G5:2 0:4 0:2 E5:2 0:4 0:2 F#5:2 0:4", 60, startBeat: 32)
            .Part(4, ContraBass, 100, 64, string.Join(" ", chords.Select(chord => $"{chord.Low}:3 {chord.Low}:1")), 78, transpose: -12)
            .Part(Drum, Drums, 54, 64, Repeat("38:1.5 38:.25 38:.25 38!:1 0:1", 16), 44);
    }

    /// <summary>Heat and distance: an oboe over a drone, in a scale with a wide step.</summary>
    private static Song Desert()
    {
        return new Song(104)
            .Part(0, Strings, 80, 50, Repeat("D3+A3:8 D3+A3:8 Eb3+Bb3:4 D3+A3:4 C3+G3:4 D3+A3:4", 2), 56, gate: 1)
            .Part(1, Pizzicato, 100, 70, Repeat("D3!:1 A3:.5 D3:.5 Eb3:.5 D3:.5 A3:1", 16), 84, gate: .5f)
            .Part(2, Oboe, 92, 56, "A4:1.5 Bb4:.5 A4:1 G4:1 | F#4:1 G4:.5 F#4:.5 Eb4:1 D4:1 | A4:1.5 C5:.5 Bb4:1 A4:1 | A4:4 | "
                + "Bb4:1 A4:.5 G4:.5 F#4:1 G4:1 | A4:1 G4:.5 F#4:.5 Eb4:2 | F#4:1 Eb4:1 D4:2 | D4:4", 82)
            .Part(3, Trombone, 92, 84, "D4:3 Eb4:1 | F#4:4 | G4:2 F#4:1 Eb4:1 | D4:4 | Bb3:2 C4:1 D4:1 | Eb4:4 | C4:2 Eb4:2 | D4:4", 84, startBeat: 32)
            .Part(4, Timpani, 104, 64, Repeat("D3!:1.5 D3:.5 A2:1 D3:1", 16), 84)
            .Part(Drum, Drums, 66, 64, Repeat("54+41!:.5 54:.5 54+45:.5 54:.5 54+41:.5 54+41:.5 54+45!:.5 54:.5", 16), 58);
    }

    /// <summary>A fleet under way: long swells in G major.</summary>
    private static Song Sea()
    {
        (string Root, string Third, string Fifth)[] chords =
        [
            ("G2", "B3", "D4"), ("G2", "B3", "D4"), ("E2", "G3", "B3"), ("E2", "G3", "B3"), ("C3", "E4", "G4"), ("A2", "C4", "E4"),
            ("D3", "F#4", "A4"), ("D3", "F#4", "A4"), ("G2", "B3", "D4"), ("B2", "D4", "F#4"), ("C3", "E4", "G4"), ("G2", "B3", "D4"),
            ("A2", "C4", "E4"), ("C3", "E4", "G4"), ("D3", "F#4", "A4"), ("D3", "F#4", "A4"),
        ];
        return new Song(100)
            .Part(0, Cello, 100, 50, string.Join(" ", chords.Select(chord =>
                $"{chord.Root}!:.5 {chord.Third}:.5 {chord.Fifth}:.5 {chord.Third}:.5 {chord.Root}:.5 {chord.Third}:.5 {chord.Fifth}:.5 {chord.Third}:.5")), 76)
            .Part(1, Strings, 84, 74, string.Join(" ", chords.Select(chord => $"{chord.Third}+{chord.Fifth}:4")), 62, gate: 1)
            .Part(2, Horn, 104, 60, "D4:1 G4:2 A4:1 | B4:3 D5:1 | E5:2 D5:1 B4:1 | G4:4 | G4:1 C5:2 B4:1 | A4:3 G4:1 | F#4:2 A4:2 | D4:4 | "
                + "D5:3 B4:1 | F#4:2 B4:2 | E5:3 D5:1 | D5:2 B4:2 | C5:2 A4:1 C5:1 | E5:2 G5:2 | F#5:2 E5:1 D5:1 | A4:4", 88)
            .Part(3, ContraBass, 104, 64, string.Join(" ", chords.Select(chord => $"{chord.Root}:2 {chord.Root}:2")), 82, transpose: -12)
            .Part(4, Timpani, 100, 64, string.Join(" ", chords.Select((chord, bar) => bar % 4 == 3 ? $"{chord.Root}:1 {chord.Root}:1 {chord.Root}!:2" : $"{chord.Root}:4")), 84)
            .Part(Drum, Drums, 50, 64, Repeat("0:4 0:4 0:4 38:.5 38:.5 38:.5 38:.5 49:2", 4), 46);
    }

    /// <summary>The map of the east: accordion and choir in G minor, as broad as the country.</summary>
    private static Song Steppe()
    {
        string[] roots = ["G2", "C3", "D3", "G2", "Eb3", "C3", "D3", "D3", "G2", "Eb3", "Bb2", "F2", "C3", "G2", "D3", "G2"];
        string[] chords =
        [
            "G3+Bb3+D4", "G3+C4+Eb4", "F#3+A3+D4", "G3+Bb3+D4", "G3+Bb3+Eb4", "G3+C4+Eb4", "F#3+A3+D4", "F#3+C4+D4",
            "G3+Bb3+D4", "G3+Bb3+Eb4", "F3+Bb3+D4", "F3+A3+C4", "G3+C4+Eb4", "G3+Bb3+D4", "F#3+A3+D4", "G3+Bb3+D4",
        ];
        return new Song(80)
            .Part(0, Choir, 92, 64, EachBar(chords, (chord, _) => $"{chord}:4"), 68, gate: 1)
            .Part(1, Accordion, 76, 44, "D5:1.5 C5:.5 Bb4:1 A4:1 | G4:1 Eb5:2 D5:1 | C5:1.5 Bb4:.5 A4:1 F#4:1 | G4:4 | "
                + "Bb4:1.5 C5:.5 D5:1 Eb5:1 | G5:2 F5:1 Eb5:1 | D5:2 C5:1 A4:1 | D5:4 | "
                + "D5:1 G5:2 F5:1 | Eb5:2 D5:1 Bb4:1 | D5:1.5 C5:.5 Bb4:2 | C5:4 | Eb5:1.5 D5:.5 C5:2 | Bb4:1.5 A4:.5 G4:2 | A4:1 Bb4:1 A4:1 F#4:1 | G4:4", 76)
            .Part(2, ContraBass, 104, 70, EachBar(roots, (note, _) => $"{note}!:2 {note}:1 {note}:1"), 84, transpose: -12)
            .Part(3, Strings, 80, 84, EachBar(chords, (chord, bar) => bar < 8 ? "0:4" : $"{chord}:2 {chord}:2"), 62, transpose: 12)
            .Part(4, Timpani, 100, 64, EachBar(roots, (note, bar) => bar % 4 == 3 ? $"{note}!:2 {note}:1 {note}:1" : $"{note}!:4"), 80)
            .Part(Drum, Drums, 50, 64, Repeat("38!:1 38:.5 38:.5 38!:1 38:.25 38:.25 38:.5", 16), 40);
    }
}
