using static Sandtable.Forge.Instrument;
using static Sandtable.Forge.Score;

namespace Sandtable.Forge;

/// <summary>Music outside of battle.</summary>
public static partial class MusicCatalog
{
    // The theme of the title, which the result takes up again: a fourth up, then step by step
    private const string ThemeChords = "Dm | Gm/D | Dm | A/C# | Bb | F/A | Gm | A", ThemeClose = "Dm | Gm/D | Dm | A/C# | Bb | F/A | Gm A7 | Dm";
    private const string Theme = "A3:1 D4:1.5 E4:.5 F4:1 | G4:2 F4:1 D4:1 | F4:1.5 E4:.5 D4:1 A3:1 | E4:3 0:1 | "
        + "F4:1 D4:1.5 E4:.5 F4:1 | A4:2 G4:1 F4:1 | Bb4:1.5 A4:.5 G4:1 D4:1 | E4:3 0:1";
    private const string ThemeEnd = "A3:1 D4:1.5 E4:.5 F4:1 | G4:2 F4:1 D4:1 | F4:1.5 E4:.5 D4:1 A3:1 | E4:3 0:1 | "
        + "F4:1 D4:1.5 E4:.5 F4:1 | A4:2 G4:1 F4:1 | G4:1 Bb3:1 A3:1 C#4:1 | D4:3 0:1";

    /// <summary>The title: a cello over a piano, in D minor.</summary>
    private static Song Title()
    {
        const string contrast = "F | C/E | Dm | Am | Bb | F/A | Gm | C7", contrastEnd = "F | C/E | Dm | Bb | Gm | Dm/A | A | A7";
        return new Score(76)
            .Section("Dm | Gm/D | Dm | A/C#", 0, Play(Piano, 56, 60, "b0121012"))
            .Section(ThemeChords, 0, Sing(Cello, 72, Theme), Play(Piano, 54, 60, "b0121012"))
            .Section(ThemeClose, .06f, Sing(Cello, 74, ThemeEnd), Play(Piano, 54, 60, "b0121012"), Hold(SlowStrings, 40, 62))
            .Section(contrast, 0, Sing(Clarinet, 64, "C5:1.5 D5:.5 C5:1 A4:1 | G4:2 C5:2 | F5:1.5 E5:.5 D5:1 A4:1 | C5:3 0:1 | "
                + "D5:1.5 C5:.5 Bb4:1 D5:1 | C5:2 A4:1 F4:1 | G4:1 A4:1 Bb4:1 D5:1 | C5:2 Bb4:1 G4:1"),
                Hold(SlowStrings, 46, 60), Play(Harp, 50, 60, "b-0-1-2-"), Ground(ContraBass, 50, "r---"))
            .Section(contrastEnd, .08f, Sing(Flute, 62, "A4:1.5 Bb4:.5 C5:1 F5:1 | E5:2 D5:1 C5:1 | D5:1.5 C5:.5 A4:1 F4:1 | D5:3 C5:1 | "
                + "Bb4:1.5 A4:.5 G4:1 D5:1 | F4:2 A4:1 D5:1 | C#5:2 E5:2 | E5:3 0:1"),
                Below(Clarinet, 52, "A4:1.5 Bb4:.5 C5:1 F5:1 | E5:2 D5:1 C5:1 | D5:1.5 C5:.5 A4:1 F4:1 | D5:3 C5:1 | "
                + "Bb4:1.5 A4:.5 G4:1 D5:1 | F4:2 A4:1 D5:1 | C#5:2 E5:2 | E5:3 0:1"),
                Hold(SlowStrings, 48, 60), Play(Harp, 48, 60, "b-0-1-2-"), Ground(ContraBass, 52, "r---"))
            .Section(ThemeChords, 0, Sing(Strings, 62, Theme, 12, flowing: true), Below(Horn, 54, Theme, 12), Play(Piano, 54, 60, "b0121012"),
                Ground(ContraBass, 58, "r--r"))
            .Section(ThemeClose, .06f, Sing(Cello, 74, ThemeEnd), Hold(SlowStrings, 44, 62), Play(Piano, 52, 60, "b0121012"), Ground(ContraBass, 50, "r---"))
            .Section("Dm | Gm/D | Dm | A", .1f, Play(Piano, 50, 60, "b0121012"), Hold(SlowStrings, 34, 57))
            .Song;
    }

    /// <summary>The first screen: the title's theme as a chorale for horns.</summary>
    private static Song Dawn()
    {
        const string answer = "D5:3 C5:1 | A4:3 0:1 | Bb4:2 D5:1 G4:1 | A4:3 0:1 | D5:2 F5:1 D5:1 | E5:2 C5:1 G4:1 | Bb4:2 G4:1 D5:1 | C#5:3 0:1";
        return new Score(66)
            .Section("Dm | Dm", 0, Hold(SlowStrings, 40, 57))
            .Section(ThemeClose, .06f, Sing(Horn, 64, ThemeEnd, 0), Hold(SlowStrings, 42, 57), Ground(ContraBass, 46, "r---"))
            .Section("Bb | F/A | Gm | Dm | Bb | C | Gm/Bb | A", .06f, Sing(Clarinet, 58, answer),
                Hold(SlowStrings, 46, 60, 4), Ground(ContraBass, 48, "r---"))
            .Section(ThemeClose, .06f, Sing(SlowStrings, 62, ThemeEnd, 12), Below(Horn, 52, ThemeEnd, 12), Play(Harp, 46, 60, "b-0-1-2-"),
                Ground(ContraBass, 52, "r---"))
            .Section("Gm/D | Dm | A/C# | Dm | Gm/D | Dm", .1f, Hold(SlowStrings, 44, 57), Play(Harp, 48, 60, "b-0-1-2-"))
            .Song;
    }

    /// <summary>Choosing a side: pizzicato, bassoon and clarinet over a map table, in G minor.</summary>
    private static Song StaffRoom()
    {
        const string chords = "Gm | Gm | Eb | D | Cm | Gm/Bb | Am7b5 | D", close = "Gm | Gm | Eb | D | Cm | Gm/D | Cm D7 | Gm", walk = "r.5.r.5.";
        const string tune = "D4:1 G4:.5 A4:.5 Bb4:1 G4:1 | D4:2 Bb3:1 D4:1 | Eb4:1 G4:.5 F4:.5 Eb4:1 Bb3:1 | D4:3 0:1 | "
            + "Eb4:1 G4:.5 F4:.5 Eb4:1 C4:1 | D4:2 G4:1 Bb4:1 | A4:1 G4:.5 F4:.5 Eb4:1 C4:1 | D4:3 0:1";
        const string tuneEnd = "D4:1 G4:.5 A4:.5 Bb4:1 G4:1 | D4:2 Bb3:1 D4:1 | Eb4:1 G4:.5 F4:.5 Eb4:1 Bb3:1 | D4:3 0:1 | "
            + "Eb4:1 G4:.5 F4:.5 Eb4:1 C4:1 | D4:2 G4:1 Bb4:1 | G4:1 C4:1 D4:1 F#4:1 | G4:3 0:1";
        const string light = "F5:1.5 Eb5:.5 D5:1 Bb4:1 | C5:2 A4:1 C5:1 | D5:1.5 C5:.5 Bb4:1 G4:1 | A4:3 0:1 | "
            + "G4:1 Bb4:1 Eb5:1.5 D5:.5 | D5:2 Bb4:1 F4:1 | G4:1 C5:1 Eb5:1 D5:1 | C5:3 0:1";
        const string broad = "D5:2 F5:2 | C5:2 A4:1 C5:1 | Bb4:2 D5:1 G5:1 | F5:2 D5:1 A4:1 | "
            + "Bb4:2 G4:2 | Bb4:1.5 A4:.5 G4:1 D5:1 | Eb5:2 C5:1 G4:1 | A4:2 F#4:2";
        const string under = "G3:4 | G3:2 D3:2 | Eb3:4 | D3:2 F#3:2 | C3:4 | D3:4 | Eb3:2 D3:2 | G3:3 0:1";
        return new Score(92)
            .Section("Gm | Gm | Cm/G | D", 0, Ground(Pizzicato, 62, walk, 3, .6f))
            .Section(chords, 0, Sing(Bassoon, 66, tune, -12), Ground(Pizzicato, 58, walk, 3, .6f), Play(Pizzicato, 46, 65, ".a.a"))
            .Section(close, .04f, Sing(Clarinet, 62, tuneEnd), Ground(Pizzicato, 58, walk, 3, .6f), Play(Pizzicato, 46, 65, ".a.a"),
                Below(Bassoon, 50, tuneEnd, -12))
            .Section("Bb | F/A | Gm | D/F# | Eb | Bb/D | Cm | F", 0, Sing(Flute, 60, light), Hold(Strings, 44, 60), Ground(ContraBass, 50, "r-r-"))
            .Section("Bb | F/A | Gm | Dm/F | Eb | Gm/D | Cm | D", .06f, Sing(Strings, 52, broad),
                Play(Harp, 50, 60, "b-0-1-2-"), Ground(ContraBass, 52, "r-r-"))
            .Section(close, 0, Sing(Clarinet, 62, tuneEnd, flowing: true), Sing(Bassoon, 54, under, 0),
                Ground(Pizzicato, 58, walk, 3, .6f), Play(Pizzicato, 46, 65, ".a.a"))
            .Section("Gm | Cm/G | Gm | D", .05f, Ground(Pizzicato, 56, walk, 3, .6f), Hold(Strings, 34, 60))
            .Song;
    }

    /// <summary>The opening story: a voice-over leaves little room, so piano and low strings only mark the time.</summary>
    private static Song Newsreel()
    {
        const string clock = "b.0.1.0.", line = "G4:3 Ab4:1 | G4:2 F4:2 | Eb4:3 F4:1 | D4:4 | C4:2 Eb4:2 | Ab4:3 G4:1 | F4:2 Eb4:1 D4:1 | D4:3 0:1";
        const string lineEnd = "G4:3 Ab4:1 | G4:2 F4:2 | Eb4:3 F4:1 | D4:4 | C4:2 Eb4:2 | Ab4:3 G4:1 | F4:2 D4:1 B3:1 | C4:3 0:1";
        const string chords = "Cm | Fm/C | Cm | G/B | Ab | Fm | Fm/Ab | G", close = "Cm | Fm/C | Cm | G/B | Ab | Fm | G | Cm";
        const string hope = "Bb3:2 Eb4:2 | D4:2 F4:2 | Eb4:3 D4:1 | D4:4 | C4:2 Eb4:2 | Bb3:3 Eb4:1 | C4:2 F4:2 | D4:3 0:1";
        return new Score(84)
            .Section("Cm | Cm | Fm/C | Cm", 0, Play(Piano, 52, 60, clock))
            .Section(chords, 0, Play(Piano, 50, 60, clock), Sing(Viola, 58, line), Hold(SlowStrings, 34, 55))
            .Section(close, .05f, Play(Piano, 50, 60, clock), Sing(Cello, 66, lineEnd, -12), Hold(SlowStrings, 40, 60), Ground(ContraBass, 46, "r---"))
            .Section("Eb | Bb/D | Cm | Gm | Ab | Eb/G | Fm | G", 0, Sing(Horn, 58, hope),
                Hold(SlowStrings, 46, 62), Play(Harp, 44, 60, "b-0-1-2-"), Ground(ContraBass, 48, "r---"))
            .Section(close, .05f, Play(Piano, 52, 60, clock), Sing(Strings, 54, lineEnd, 0, flowing: true), Ground(ContraBass, 52, "r-r-"))
            .Section("Ab | Fm | G | Cm | Ab | Fm | G | G", .06f, Play(Piano, 48, 60, clock), Hold(SlowStrings, 40, 57, 4))
            .Song;
    }

    /// <summary>The western map: variations over a bass that sinks by half tones, in a slow three.</summary>
    private static Song Passacaglia()
    {
        const string ground = "Gm | D/F# | Dm/F | C/E | Eb | Gm/D | Cm | D", bright = "G | D/F# | Em | D | C | G/B | Am | D";
        const string calm = "D5:2 Bb4:1 | A4:2 F#4:1 | A4:1 D5:2 | C5:2 G4:1 | Bb4:2 G4:1 | D4:1 G4:1 Bb4:1 | Eb5:1 C5:1 G4:1 | F#4:2 0:1";
        const string rising = "G4:1 A4:1 Bb4:1 | A4:1 D5:2 | F5:1.5 E5:.5 D5:1 | E5:2 C5:1 | G4:1 Bb4:1 Eb5:1 | D5:2 Bb4:1 | C5:1 D5:1 Eb5:1 | D5:2 0:1";
        const string held = "Bb3:3 | A3:3 | A3:3 | G3:3 | Bb3:3 | Bb3:3 | C4:3 | A3:2 0:1";
        const string soaring = "D5:2 G5:1 | F#5:1 D5:2 | E5:2 B4:1 | D5:1.5 E5:.5 F#5:1 | G5:2 E5:1 | D5:2 G4:1 | E5:1 C5:1 A4:1 | D5:2 0:1";
        const string sinking = "G3:3 | F#3:3 | F3:3 | E3:3 | Eb3:3 | D3:3 | C3:3 | D3:2 0:1";
        return new Score(84, 3)
            .Section(ground, 0, Ground(Pizzicato, 62, "r--", 3), Hold(SlowStrings, 42, 58))
            .Section(ground, 0, Sing(Bassoon, 64, calm, -12), Ground(Pizzicato, 56, "r--", 3), Hold(SlowStrings, 38, 60))
            .Section(ground, .04f, Sing(Clarinet, 62, rising), Ground(Pizzicato, 56, "r--", 3), Hold(SlowStrings, 40, 58))
            .Section(ground, 0, Play(Harp, 56, 62, "b01210"), Ground(ContraBass, 50, "r--"), Sing(Horn, 54, held))
            .Section(bright, 0, Sing(Flute, 58, "B4:2 D5:1 | A4:2 D5:1 | G4:1 B4:1 E5:1 | D5:1 A4:2 | C5:1 E5:1 G5:1 | D5:2 B4:1 | C5:1 B4:1 A4:1 | F#4:2 0:1"),
                Play(Harp, 52, 62, "b01210"), Hold(SlowStrings, 44, 60), Ground(ContraBass, 46, "r--"))
            .Section(bright, .06f, Sing(Strings, 50, soaring), Below(Clarinet, 50, soaring),
                Play(Harp, 50, 62, "b01210"), Ground(ContraBass, 50, "r--"))
            .Section(ground, 0, Sing(Cello, 70, rising, -12, flowing: true), Ground(Pizzicato, 56, "r--", 3), Hold(SlowStrings, 40, 62))
            .Section(ground, .05f, Sing(Clarinet, 60, calm, flowing: true), Sing(Bassoon, 54, sinking), Hold(SlowStrings, 44, 60), Play(Harp, 44, 62, "b-0-1-"))
            .Song;
    }

    /// <summary>The eastern map: a song as broad as the country, in A minor.</summary>
    private static Song Steppe()
    {
        const string chords = "Am | Em/G | F | C/E | Dm | Am/C | E7 | Am", middle = "C | G/B | Am | F | Dm | Am/E | F | E";
        const string song = "E4:1 A4:1.5 B4:.5 C5:1 | B4:2 G4:1 E4:1 | A4:1.5 G4:.5 F4:1 A4:1 | G4:3 0:1 | "
            + "F4:1 A4:1 D5:1.5 C5:.5 | C5:2 B4:1 A4:1 | G#4:1 B4:1 D5:1 B4:1 | A4:3 0:1";
        const string answer = "G4:1 C5:1 E5:2 | D5:1.5 C5:.5 B4:1 G4:1 | C5:1.5 B4:.5 A4:1 E4:1 | A4:3 0:1 | "
            + "D5:1.5 E5:.5 F5:1 D5:1 | C5:2 A4:2 | A4:1 C5:1 F5:1 C5:1 | B4:3 0:1";
        const string farewell = "F4:2 A4:2 | E4:3 0:1 | C5:2 A4:2 | B4:3 0:1 | D5:2 A4:2 | C5:2 A4:2 | B4:2 G#4:2 | A4:3 0:1";
        return new Score(68)
            .Section("Am | Dm/A | Am | E", 0, Hold(Choir, 42, 52), Play(Harp, 50, 57, "b---0-1-"))
            .Section(chords, .05f, Sing(Clarinet, 62, song), Hold(SlowStrings, 38, 55))
            .Section(chords, .05f, Sing(Cello, 72, song, -12), Hold(Choir, 40, 60), Play(Harp, 46, 57, "b-0-1-2-"), Ground(ContraBass, 46, "r---"))
            .Section(middle, .06f, Sing(Horn, 62, answer, -12), Hold(SlowStrings, 46, 62), Ground(ContraBass, 50, "r-r-"), Play(Harp, 46, 57, "b-0-1-2-"))
            .Section(chords, .05f, Sing(Strings, 56, song, flowing: true), Below(Clarinet, 50, song), Ground(ContraBass, 54, "r-r-"), Hold(Choir, 40, 55))
            .Section("Dm | Am/C | F | E | Dm/F | Am/E | E7 | Am", .08f, Sing(Clarinet, 56, farewell),
                Hold(SlowStrings, 38, 55), Play(Harp, 42, 57, "b-0-1-2-"))
            .Song;
    }

    /// <summary>After a victory: the title's theme in the major, warm rather than loud. It ends.</summary>
    private static Song Victory()
    {
        const string chords = "D | G/D | D | A/C# | Bm | D/F# | G | A", close = "D | G/D | D | A/C# | Bm | D/F# | G A7 | D";
        const string theme = "A3:1 D4:1.5 E4:.5 F#4:1 | G4:2 F#4:1 D4:1 | F#4:1.5 E4:.5 D4:1 A3:1 | E4:3 0:1 | "
            + "F#4:1 D4:1.5 E4:.5 F#4:1 | A4:2 G4:1 F#4:1 | B4:1.5 A4:.5 G4:1 D4:1 | E4:3 0:1";
        const string themeEnd = "A3:1 D4:1.5 E4:.5 F#4:1 | G4:2 F#4:1 D4:1 | F#4:1.5 E4:.5 D4:1 A3:1 | E4:3 0:1 | "
            + "F#4:1 D4:1.5 E4:.5 F#4:1 | A4:2 G4:1 F#4:1 | G4:1 B3:1 C#4:1 E4:1 | D4:4";
        const string middle = "F#4:2 B4:1 D5:1 | C#5:2 A4:2 | B4:1.5 C#5:.5 D5:1 B4:1 | A4:3 0:1 | "
            + "G4:1 B4:1 E5:1.5 D5:.5 | D5:2 A4:2 | B4:1 D5:1 G5:1 D5:1 | C#5:3 0:1";
        return new Score(84)
            .Section("D | A/C#", 0, Sing(Horn, 74, "A3:.5 A3:.5 D4:2 E4:.5 F#4:.5 | E4:3 0:1"), Hold(Strings, 54, 62), Ground(Timpani, 56, "r-5-", 2))
            .Section(chords, 0, Sing(Horn, 68, theme), Hold(Strings, 50, 62), Ground(ContraBass, 56, "r-r-"))
            .Section(close, .06f, Sing(Strings, 64, themeEnd, 12, flowing: true), Below(Horn, 58, themeEnd, 12), Play(Harp, 54, 62, "b0120121"),
                Ground(ContraBass, 58, "r-r-"))
            .Section("Bm | F#m | G | D | Em | D/F# | G | A", .05f, Sing(Clarinet, 60, middle),
                Hold(SlowStrings, 46, 60), Play(Harp, 48, 62, "b-0-1-2-"), Ground(ContraBass, 50, "r---"))
            .Section(close, .08f, Sing(Cello, 70, themeEnd), Hold(SlowStrings, 44, 64), Play(Harp, 46, 62, "b-0-1-2-"), Ground(ContraBass, 50, "r---"))
            .Section("G/D | D | D", .12f, Hold(SlowStrings, 38, 62, 4), Ground(ContraBass, 42, "r---"))
            .Song;
    }

    /// <summary>After a defeat: the theme alone, and what is left of it.</summary>
    private static Song Defeat()
    {
        const string lament = "F4:2 D4:1 F4:1 | C4:3 0:1 | D4:2 Bb4:1 G4:1 | A4:3 0:1 | G4:2 Bb4:1 G4:1 | F4:2 D4:2 | G4:2 D4:2 | E4:3 0:1";
        const string remains = "A3:1 D4:2 F4:1 | D4:4 | C#4:4 | D4:4 | 0:4";
        return new Score(60)
            .Section("Dm | Gm/D", 0, Hold(SlowStrings, 44, 53), Ground(Timpani, 46, "r---", 2))
            .Section(ThemeClose, .08f, Sing(Cello, 70, ThemeEnd), Hold(SlowStrings, 38, 55), Ground(ContraBass, 46, "r---"))
            .Section("Bb | F/A | Gm | Dm/F | Eb | Bb/D | Gm/Bb | A", .08f, Sing(EnglishHorn, 60, lament),
                Hold(SlowStrings, 42, 58), Ground(ContraBass, 46, "r---"))
            .Section("Dm | Gm/D | A/C# | Dm | Dm", .14f, Sing(Horn, 54, remains), Hold(SlowStrings, 36, 55), Ground(ContraBass, 42, "r---"))
            .Song;
    }
}
