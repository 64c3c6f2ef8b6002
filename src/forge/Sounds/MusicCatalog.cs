using static Sandtable.Forge.Instrument;

namespace Sandtable.Forge;

/// <summary>Music and fanfares.</summary>
public static partial class MusicCatalog
{
    private const int Drum = 9;

    /// <summary>Pieces that repeat without a seam, with their length in beats.</summary>
    public static readonly IReadOnlyDictionary<string, (Song Song, int BeatsPerMinute, int Beats)> Loops =
        new Dictionary<string, (Song, int, int)>
        {
            ["title_bgm"] = (TitleMarch(), 84, 64),
            ["battle_bgm"] = (Battle(), 112, 64),
            ["bgm_advance"] = (Advance(), 120, 64),
            ["bgm_winter"] = (Winter(), 88, 64),
            ["bgm_desert"] = (Desert(), 104, 64),
            ["bgm_sea"] = (Sea(), 100, 64),
            ["map_bgm_ussr"] = (Steppe(), 80, 64),
            ["open_bgm"] = (Dawn(), 72, 32),
            ["Select_bgm"] = (StaffRoom(), 96, 32),
            ["beginning_bgm"] = (Newsreel(), 104, 32),
        };

    public static readonly IReadOnlyDictionary<string, Song> Fanfares = new Dictionary<string, Song>
    {
        ["result_vic"] = new Song(120)
            .Part(0, Trumpet, 110, 70, "G4:.5 G4:.25 G4:.25 C5:1 E5:.5 C5:.5 G5:3", 104)
            .Part(1, Horn, 104, 50, "E4:.5 E4:.25 E4:.25 G4:1 C5:.5 G4:.5 E5+C5:3", 98)
            .Part(2, Tuba, 104, 60, "C3:1 C3:1 C3:.5 E3:.5 C3:3", 98)
            .Part(3, Timpani, 112, 64, "C3:1 G2:1 C3:1 C3!:3", 104)
            .Part(Drum, Drums, 90, 64, "38:.5 38:.25 38:.25 38!:1 38:.5 38:.5 38!+49:3", 90),
        ["result_def"] = new Song(72)
            .Part(0, Strings, 100, 50, "C4+Eb4+G4:2 B3+D4+Ab4:2 C4+Eb4+G4:4", 70)
            .Part(1, Horn, 104, 70, "G4:1 F4:1 Eb4:1 D4:1 C4:4", 84)
            .Part(2, ContraBass, 110, 64, "C2:2 G1:2 C2:4", 90)
            .Part(3, Timpani, 110, 64, "C2:2 C2:2 C2:4", 80, transpose: 12),
        ["result_round"] = new Song(116)
            .Part(0, Horn, 104, 64, "G3:.25 C4:.25 G4:1", 96)
            .Part(Drum, Drums, 96, 64, "38:.25 38:.25 38!:1", 88),
        ["ovk_trun_begin"] = new Song(110)
            .Part(3, Timpani, 112, 64, "C3:1 C3!:1", 100)
            .Part(Drum, Drums, 104, 64, "38:.25 38:.25 38:.25 38:.25 38!:1", 88),
        ["morale_up"] = new Song(132)
            .Part(0, Trumpet, 108, 64, "C5:.25 E5:.25 G5:1.5", 104)
            .Part(1, Horn, 100, 50, "E4:.25 G4:.25 C5:1.5", 96)
            .Part(Drum, Drums, 90, 64, "38:.125 38:.125 38:.125 38:.125 38!:1", 84),
        ["morale_down"] = new Song(96)
            .Part(0, Tuba, 108, 64, "Eb3:.5 D3:.5 C3:1.5", 100)
            .Part(3, Timpani, 112, 64, "C3:1 C3:1.5", 96),
        ["ovk_rise"] = new Song(140).Part(0, Trumpet, 100, 64, "G4:.25 C5:1", 96)
            .Part(1, Glockenspiel, 90, 64, "G5:.25 C6:1", 84),
        ["ovk_down"] = new Song(120).Part(0, Trombone, 104, 64, "Eb3:.5 C3:1", 96),
        ["medal_get"] = new Song(120)
            .Part(0, Bells, 96, 64, "E5:.25 G5:.25 C6:1.5", 92)
            .Part(1, Trumpet, 96, 50, "G4:.5 C5+E5:1.5", 90),
        ["medal_levelup"] = new Song(126)
            .Part(0, Bells, 96, 64, "C5:.25 E5:.25 G5:.25 C6:1.5", 94)
            .Part(1, Horn, 100, 50, "E4:.5 G4+C5:1.75", 94),
        ["unit_levelup1"] = new Song(132).Part(0, Trumpet, 100, 64, "F4:.25 A4:.25 C5:1", 96)
            .Part(Drum, Drums, 84, 64, "38:.25 38:.25 38!:1", 80),
        ["unit_levelup2"] = new Song(120)
            .Part(0, Trumpet, 104, 64, "C5:.25 C5:.25 F5:.5 A5:1.5", 100)
            .Part(Drum, Drums, 90, 64, "38:.25 38:.25 38!:.5 49:1.5", 84),
        ["tro_levelup"] = new Song(120)
            .Part(0, Horn, 108, 64, "C4:.25 F4:.25 A4:.5 C5:1.25", 100)
            .Part(Drum, Drums, 90, 64, "38:.25 38:.25 38!:.5 38!:1", 84),
        ["general_levelup"] = new Song(112)
            .Part(0, Trumpet, 108, 70, "G4:.33 B4:.33 D5:.34 G5:1.75", 104)
            .Part(1, Horn, 100, 50, "D4:.5 G4:.5 B4+D5:1.75", 96)
            .Part(3, Timpani, 108, 64, "G2:1 G2!:1.5", 98),
        ["skill_get"] = new Song(116)
            .Part(0, Horn, 100, 64, "D4:.25 A4:.25 D5:1.5", 96)
            .Part(1, Harp, 104, 50, "D4:.125 F#4:.125 A4:.125 D5:.125 F#5:.125 A5:.125 D6:1", 92),
        ["skill_levelup"] = new Song(124)
            .Part(0, Horn, 100, 64, "D4:.25 F#4:.25 A4:.25 D5:1.5", 98)
            .Part(1, Glockenspiel, 96, 50, "A5:.25 D6:.25 F#6:1", 90),
        ["occ_bulid"] = new Song(112)
            .Part(0, Trumpet, 108, 70, "G4:.33 C5:.33 E5:.34 G5:1.5", 102)
            .Part(1, Trombone, 100, 50, "C4:1 E4+C4:1.5", 92)
            .Part(Drum, Drums, 96, 64, "38:.33 38:.33 38:.34 38!+49:1.5", 90),
        ["unit_ambushed"] = new Song(140)
            .Part(0, Trombone, 112, 64, "C3+F#3:.5 C3+F#3:.25 C3+F#3!:1.5", 112)
            .Part(3, Timpani, 116, 64, "C3:.5 C3:.25 C3!:1.5", 112),
    };

    /// <summary>Title and campaign map: a slow march in D minor.</summary>
    private static Song TitleMarch()
    {
        string[] bass = ["D2", "Bb1", "F2", "C2", "D2", "G1", "A1", "A1", "D2", "Bb1", "F2", "C2", "G1", "D2", "A1", "D2"];
        string[] chords =
        [
            "D4+F4+A4", "D4+F4+Bb4", "C4+F4+A4", "C4+E4+G4", "D4+F4+A4", "D4+G4+Bb4", "C#4+E4+A4", "C#4+E4+G4",
            "D4+F4+A4", "D4+F4+Bb4", "C4+F4+A4", "C4+E4+G4", "D4+G4+Bb4", "D4+F4+A4", "C#4+E4+A4", "D4+F4+A4",
        ];
        return new Song(84)
            .Part(0, Strings, 84, 50, EachBar(chords, (chord, _) => $"{chord}:4"), 66, gate: .99f)
            .Part(1, ContraBass, 100, 70, EachBar(bass, (note, _) => $"{note}!:1.5 {note}:.5 {note}:1 {note}:1"), 84)
            .Part(2, Horn, 104, 44, "D4:1.5 E4:.5 F4:1 A4:1 | G4:1 F4:1 D4:2 | F4:1.5 G4:.5 A4:1 C5:1 | Bb4:1 A4:.5 G4:.5 E4:2 | "
                + "A4:1.5 G4:.5 F4:1 E4:1 | D4:1 Bb4:2 G4:1 | A4:3 G4:1 | E4:2 A3:2", 90)
            .Part(3, Trumpet, 92, 80,
                "A4:1.5 A4:.5 D5:1 F5:1 | F5:1 D5:1 Bb4:2 | C5:1.5 D5:.5 F5:1 A5:1 | G5:1 F5:.5 E5:.5 C5:2 | "
                + "D5:1.5 Bb4:.5 G5:1 F5:1 | F5:1 E5:1 D5:2 | E5:1.5 D5:.5 C#5:2 | D5:4", 94, startBeat: 32)
            .Part(4, Horn, 84, 36, "F4:2 A4:2 | D4:2 F4:2 | A4:2 C5:2 | E4:2 G4:2 | G4:2 Bb4:2 | F4:2 A4:2 | E4:2 C#4:2 | F4:4", 80, startBeat: 32)
            .Part(5, Timpani, 110, 64,
                EachBar(bass, (note, bar) => bar % 2 == 1 ? $"{note}!:2 {note}:.5 {note}:.5 {note}:1"
                : $"{note}!:2 0:2"), 96, transpose: 12)
            .Part(Drum, Drums, 72, 60, Repeat("38!:.75 38:.25 38:.5 38:.5 38!:.5 38:.25 38:.25 38:.5 38:.5", 16), 58);
    }

    /// <summary>Battle: a driving string figure in C minor.</summary>
    private static Song Battle()
    {
        string[] figures =
        [
            "C3:.5 C3:.5 G3:.5 C3:.5 Eb3:.5 C3:.5 D3:.5 Eb3:.5", "Ab2:.5 Ab2:.5 Eb3:.5 Ab2:.5 C3:.5 Ab2:.5 Bb2:.5 C3:.5",
            "F2:.5 F2:.5 C3:.5 F2:.5 Ab2:.5 F2:.5 G2:.5 Ab2:.5", "G2:.5 G2:.5 D3:.5 G2:.5 B2:.5 G2:.5 B2:.5 D3:.5",
        ];
        string[] roots = ["C2", "Ab1", "F1", "G1"];
        string[] bars = [.. Enumerable.Range(0, 16).Select(bar => figures[bar / 2 % 4])];
        string[] bass = [.. Enumerable.Range(0, 16).Select(bar => roots[bar / 2 % 4])];
        return new Song(112)
            .Part(0, Strings, 92, 40, string.Join(" ", bars), gate: .45f)
            .Part(1, Pizzicato, 84, 88, string.Join(" ", bars), 84, gate: .4f, transpose: 12)
            .Part(2, ContraBass, 108, 64, EachBar(bass, (note, _) => $"{note}!:1.5 {note}:1.5 {note}:1"))
            .Part(3, Trombone, 90, 50, "C4:3 Eb4:1 | D4:4 | C4:3 Ab3:1 | Bb3:4 | Ab3:3 C4:1 | F4:4 | D4:2 Eb4:2 | D4:4", 84)
            .Part(4, Horn, 98, 72, "G4:1.5 G4:.5 C5:2 | D5:1 Eb5:1 G4:2 | C5:1.5 Bb4:.5 Ab4:2 | Eb4:4 | F4:1.5 G4:.5 Ab4:1 C5:1 | "
                + "F5:3 Eb5:1 | D5:1.5 C5:.5 B4:2 | G4:4", 94, startBeat: 32)
            .Part(5, Timpani, 112, 64,
                EachBar(bass, (note, bar) => bar % 4 == 3 ? $"{note}!:1 0:1 {note}:.5 {note}:.5 {note}!:1"
                : $"{note}!:4"), 102, transpose: 12)
            .Part(Drum, Drums, 70, 64, Repeat("38!:.5 38:.25 38:.25 38:.5 38:.5 38!:.25 38:.25 38:.5 38:.5 38:.5", 16), 60);
    }

    /// <summary>The first screen: a lone horn over strings.</summary>
    private static Song Dawn()
    {
        string[] chords = ["D3+A3+F4", "C3+G3+E4", "Bb2+F3+D4", "A2+E3+C#4", "D3+A3+F4", "G2+D3+Bb3", "A2+E3+C#4", "D3+A3+D4"];
        return new Song(72)
            .Part(0, Strings, 92, 50, EachBar(chords, (chord, _) => $"{chord}:4"), 62, gate: 1)
            .Part(1, Horn, 100, 72, "0:2 A4:1 D5:1 | C5:3 G4:1 | F4:2 D4:1 F4:1 | E4:4 | 0:2 A4:1 D5:1 | D5:1.5 C5:.5 Bb4:2 | A4:2 G4:1 E4:1 | D4:4", 82)
            .Part(2, Timpani, 96, 64, "D2:4 0:4 Bb1:4 A1:4 D2:4 G1:4 A1:3 A1:1 D2:4", 60, transpose: 12);
    }

    /// <summary>Choosing a side: pizzicato and clarinet over a map table.</summary>
    private static Song StaffRoom()
    {
        string[] roots = ["G2", "G2", "Eb2", "Eb2", "C2", "C2", "D2", "D2"];
        return new Song(96)
            .Part(0, Pizzicato, 100, 50, EachBar(roots, (note, _) => $"{note}!:1 {note}:.5 {note}:.5 {note}:1 {note}:1"),
                88, gate: .5f, transpose: 12)
            .Part(1, Clarinet, 92, 74,
                "D5:1 Bb4:1 G4:2 | A4:.5 Bb4:.5 C5:1 D5:2 | Eb5:1 D5:1 Bb4:2 | G4:4 | C5:1 Eb5:1 G5:1.5 F5:.5 | Eb5:1 D5:1 C5:2 | D5:1.5 C5:.5 A4:1 F#4:1 | D4:4", 80)
            .Part(2, Strings, 72, 40, "G3+Bb3+D4:8 G3+Bb3+Eb4:8 G3+C4+Eb4:8 F#3+A3+D4:8", 56, gate: 1)
            .Part(Drum, Drums, 60, 64, Repeat("38:.5 38:.25 38:.25 38:1 38:.5 38:.5 38:1", 8), 48);
    }

    /// <summary>The opening story: brass band in a newsreel.</summary>
    private static Song Newsreel()
    {
        string[] roots = ["C3", "G2", "A2", "E2", "F2", "C3", "G2", "C3"];
        return new Song(104)
            .Part(0, Tuba, 100, 50, EachBar(roots, (note, _) => $"{note}!:1 0:1 {note}:1 0:1"), 88, gate: .6f)
            .Part(1, Horn, 84, 40, Repeat("0:1 E4+G4:1 0:1 E4+G4:1 0:1 D4+G4:1 0:1 D4+G4:1 0:1 C4+E4:1 0:1 C4+E4:1 0:1 B3+E4:1 0:1 B3+E4:1", 1)
                + "0:1 A3+C4:1 0:1 A3+C4:1 0:1 C4+E4:1 0:1 C4+E4:1 0:1 B3+D4:1 0:1 B3+F4:1 0:1 C4+E4:1 C4+E4:2", 72, gate: .5f)
            .Part(2, Trumpet, 96, 76,
                "G4:1 C5:1.5 D5:.5 E5:1 | D5:1 B4:1 G4:2 | C5:1 E5:1.5 D5:.5 C5:1 | B4:4 | A4:1 C5:1 F5:1.5 E5:.5 | E5:1 D5:1 C5:2 | D5:1 F5:1 E5:1 D5:1 | C5:4", 90)
            .Part(Drum, Drums, 76, 64, Repeat("36+38:.5 38:.25 38:.25 38:.5 38:.5 36+38:.5 38:.5 38:1", 8), 62);
    }

    private static string EachBar(string[] bars, Func<string, int, string> write) => string.Join(" ", bars.Select(write));

    private static string Repeat(string notes, int times) => string.Concat(Enumerable.Repeat(notes + " ", times));
}
