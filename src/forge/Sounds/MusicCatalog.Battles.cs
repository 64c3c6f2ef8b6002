using static Sandtable.Forge.Instrument;
using static Sandtable.Forge.Score;

namespace Sandtable.Forge;

/// <summary>
/// Music while one thinks about the next move: something always goes on underneath, and for long stretches nothing asks
/// to be listened to.
/// </summary>
public static partial class MusicCatalog
{
    /// <summary>The plain: a restless figure in the low strings, in C minor.</summary>
    private static Song Battle()
    {
        const string figure = "b.01b.10";
        const string chords = "Cm | Cm | Ab | G | Cm | Fm | Fm/Ab | G";
        const string close = "Cm | Cm | Ab | G | Cm | Fm | G7 | Cm";
        const string middle = "Eb | Bb/D | Cm | Gm | Ab | Eb/G | Fm | G";
        const string theme = "G4:2 C5:1 D5:1 | Eb5:3 D5:1 | C5:1.5 Bb4:.5 Ab4:1 C5:1 | B4:3 0:1 | "
            + "G4:2 Eb5:1 D5:1 | C5:2 Ab4:1 F4:1 | Ab4:1.5 G4:.5 F4:1 C5:1 | D5:3 0:1";
        const string themeEnd = "G4:2 C5:1 D5:1 | Eb5:3 D5:1 | C5:1.5 Bb4:.5 Ab4:1 C5:1 | B4:3 0:1 | "
            + "G4:2 Eb5:1 D5:1 | C5:2 Ab4:1 F4:1 | G4:1 F4:1 D4:1 B3:1 | C4:3 0:1";
        const string high = "Bb4:1.5 C5:.5 Bb4:1 G4:1 | F4:2 Bb4:2 | Eb5:1.5 D5:.5 C5:1 G4:1 | Bb4:3 0:1 | "
            + "C5:1.5 Bb4:.5 Ab4:1 C5:1 | Bb4:2 G4:1 Eb4:1 | F4:1 Ab4:1 C5:1 F5:1 | D5:2 B4:1 G4:1";
        const string sighs = "0:2 Eb4:1 D4:1 | D4:4 | 0:2 G4:1 Eb4:1 | F4:4 | 0:2 Ab4:1 Eb4:1 | G4:4 | 0:2 F4:1 Ab4:1 | G4:3 0:1";
        return new Score(100)
            .Section("Cm | Cm | Ab | G", 0, Play(Pizzicato, 58, 55, figure, gate: .6f), Ground(Timpani, 40, "r---"))
            .Section(chords, 0, Play(Pizzicato, 56, 55, figure, gate: .6f), Sing(EnglishHorn, 62, theme), Ground(ContraBass, 44, "r-r-"))
            .Section(close, 0, Play(Cello, 50, 55, figure, gate: .5f), Sing(Horn, 60, themeEnd), Hold(Strings, 44, 64), Ground(ContraBass, 46, "r-r-"))
            .Section("Cm | G/B | Cm/Bb | F/A | Ab | Eb/G | Fm | G", 0, Play(Pizzicato, 56, 55, figure, gate: .6f), Hold(Tremolo, 40, 62),
                Ground(ContraBass, 48, "r--r"), Ground(Timpani, 42, "r---"))
            .Section(middle, 0, Sing(Oboe, 56, high), Hold(Strings, 50, 64), Play(Harp, 50, 60, "b0121012"), Ground(ContraBass, 42, "r---"))
            .Section(middle, 0, Sing(Strings, 52, high, 0, flowing: true), Below(Clarinet, 50, high), Play(Cello, 48, 53, figure, gate: .5f),
                Ground(ContraBass, 46, "r-r-"))
            .Section("Cm | G/B | Cm/Bb | F/A | Ab | Eb/G | Fm | G", 0, Play(Pizzicato, 54, 55, "b.0.b.1."), Sing(Clarinet, 52, sighs),
                Ground(ContraBass, 40, "r---"))
            .Section(chords, 0, Play(Cello, 50, 55, figure, gate: .5f), Sing(Strings, 56, theme), Below(Horn, 52, theme), Ground(ContraBass, 48, "r-r-"),
                Ground(Timpani, 44, "r-.r"))
            .Section(close, 0, Play(Pizzicato, 54, 55, figure, gate: .6f), Sing(Bassoon, 62, themeEnd, -12, flowing: true), Hold(Strings, 42, 64),
                Ground(ContraBass, 42, "r---"))
            .Section("Cm | Fm/C | Cm | G", 0, Play(Pizzicato, 52, 55, figure, gate: .6f), Ground(ContraBass, 38, "r---"))
            .Song;
    }

    /// <summary>Tanks on an open road: a light march in the Dorian mode, with a quiet middle part as marches have.</summary>
    private static Song Advance()
    {
        const string chords = "Dm | G | Dm | Am | F | G | Dm Am | Dm", step = "r.5.", after = ".a.a";
        const string march = "A4:1 D5:.5 E5:.5 F5:1 D5:1 | B4:1.5 C5:.5 D5:1 G4:1 | A4:1 F4:.5 G4:.5 A4:1 D5:1 | C5:3 0:1 | "
            + "A4:1 C5:.5 D5:.5 C5:1 A4:1 | B4:1.5 A4:.5 G4:1 B4:1 | A4:1 D5:1 C5:1 E4:1 | D4:3 0:1";
        const string other = "F4:1.5 G4:.5 A4:1 C5:1 | B4:2 G4:2 | A4:1.5 G4:.5 F4:1 D4:1 | E4:3 0:1 | "
            + "F4:1.5 G4:.5 A4:1 C5:1 | D5:2 B4:1 G4:1 | F4:1 A4:1 E4:1 C4:1 | D4:3 0:1";
        const string trio = "Bb | F/A | Gm | Dm/F | Eb | Bb/D | Cm | F", trioEnd = "Bb | F/A | Gm | Dm/F | Eb | Bb/D | Gm/Bb | A";
        const string song = "D5:1.5 C5:.5 Bb4:2 | C5:1.5 Bb4:.5 A4:2 | Bb4:1 D5:1 G5:1.5 F5:.5 | F5:3 0:1 | "
            + "G4:1 Bb4:1 Eb5:1.5 D5:.5 | D5:2 Bb4:2 | C5:1.5 D5:.5 Eb5:1 G4:1 | A4:3 0:1";
        const string songEnd = "D5:1.5 C5:.5 Bb4:2 | C5:1.5 Bb4:.5 A4:2 | Bb4:1 D5:1 G5:1.5 F5:.5 | F5:3 0:1 | "
            + "G4:1 Bb4:1 Eb5:1.5 D5:.5 | D5:2 Bb4:2 | D5:1.5 C5:.5 Bb4:1 G4:1 | A4:3 0:1";
        const string drum = "38:1 38:.5 38:.5 38:1 0:1";
        const string bridge = "D4:3 Bb3:1 | A3:4 | G3:2 Bb3:2 | C#4:4 | D4:3 F4:1 | C4:4 | Bb3:2 D4:2 | E4:3 0:1";
        return new Score(108)
            .Section("Dm | Dm | G | Dm", 0, Ground(Pizzicato, 60, step, 3, .6f), Play(Pizzicato, 44, 62, after, gate: .5f), Beat(26, drum))
            .Section(chords, 0, Sing(Clarinet, 64, march), Ground(Pizzicato, 58, step, 3, .6f), Play(Pizzicato, 44, 62, after, gate: .5f), Beat(24, drum))
            .Section(chords, 0, Sing(Bassoon, 66, other, -12), Ground(Pizzicato, 56, step, 3, .6f), Play(Strings, 40, 62, after, gate: .4f), Beat(24, drum))
            .Section(chords, 0, Sing(Flute, 60, march, flowing: true), Below(Clarinet, 52, march), Ground(ContraBass, 58, step, 2, .6f),
                Play(Strings, 42, 62, after, gate: .4f), Beat(26, drum))
            .Section(trio, 0, Sing(Strings, 52, song), Hold(Horn, 40, 58), Ground(ContraBass, 50, "r-r-"), Play(Harp, 46, 60, "b-0-1-2-"))
            .Section(trioEnd, 0, Sing(Cello, 66, songEnd, -12), Hold(Strings, 42, 62), Ground(ContraBass, 48, "r---"), Play(Harp, 46, 60, "b-0-1-2-"))
            .Section("Gm | Dm/F | Gm | A | Bb | F/A | Gm | A", 0, Ground(Pizzicato, 54, step, 3, .6f), Hold(Strings, 40, 60), Sing(Horn, 54, bridge),
                Beat(22, drum))
            .Section(chords, 0, Sing(Clarinet, 62, march), Sing(Bassoon, 56, other, -12), Ground(ContraBass, 56, step, 2, .6f),
                Play(Pizzicato, 46, 62, after, gate: .5f), Beat(26, drum))
            .Section(chords, 0, Sing(Strings, 54, march, flowing: true), Sing(Horn, 50, other, -12), Ground(ContraBass, 58, step, 2, .6f),
                Play(Pizzicato, 46, 62, after, gate: .5f), Beat(28, drum))
            .Section("Dm | G | Dm | Am", 0, Ground(Pizzicato, 54, step, 3, .6f), Play(Pizzicato, 42, 62, after, gate: .5f), Beat(22, drum))
            .Song;
    }

    /// <summary>Snow: celesta and harp, an English horn far away, in E minor. Much of it is almost silence.</summary>
    private static Song Winter()
    {
        const string chords = "Em | C/E | Em | B/D# | C | Am | B7 | Em", drops = "0-1-2-..", cold = "Em | Em | C | C | Am | Am | B7 | B7";
        const string call = "B4:2 G4:1 A4:1 | G4:2 E4:2 | G4:1.5 A4:.5 B4:1 E5:1 | D#5:3 0:1 | "
            + "C5:2 B4:1 G4:1 | A4:1.5 B4:.5 C5:1 A4:1 | F#4:2 A4:1 F#4:1 | E4:3 0:1";
        const string warmth = "D4:2 B3:1 D4:1 | A3:3 0:1 | G3:1 B3:1 E4:1.5 D4:.5 | D4:2 B3:2 | "
            + "E4:1.5 D4:.5 C4:1 G3:1 | B3:3 0:1 | A3:1 C4:1 E4:1 C4:1 | D#4:3 0:1";
        const string echo = "0:4 | B4:2 G4:2 | 0:4 | G4:2 E4:2 | 0:4 | C5:2 A4:2 | 0:4 | F#4:2 D#4:1 0:1";
        return new Score(62)
            .Section("Em | C/E | Em | B", 0, Play(Celesta, 50, 76, drops), Hold(SlowStrings, 40, 59))
            .Section(chords, .05f, Sing(EnglishHorn, 60, call), Hold(SlowStrings, 40, 59), Play(Harp, 44, 64, "b---0-1-"))
            .Section("G | D/F# | Em | Bm/D | C | G/B | Am | B", .05f, Sing(Cello, 66, warmth),
                Hold(SlowStrings, 42, 64), Play(Harp, 46, 64, "b-0-1-2-"), Ground(ContraBass, 44, "r---"))
            .Section(cold, .04f, Play(Celesta, 50, 76, drops), Hold(Tremolo, 30, 64), Ground(ContraBass, 42, "r---"), Sing(Flute, 50, echo))
            .Section(chords, .06f, Sing(Clarinet, 56, call, flowing: true), Below(Bassoon, 52, call, -12), Hold(SlowStrings, 42, 64),
                Play(Harp, 46, 64, "b-0-1-2-"), Ground(ContraBass, 46, "r---"))
            .Section("Em | C/E | Am/E | Em", .06f, Play(Celesta, 48, 76, drops), Hold(SlowStrings, 40, 59))
            .Song;
    }

    /// <summary>Heat and distance: guitar and oboe over a bass that hardly moves, in a scale that begins with a half tone.</summary>
    private static Song Desert()
    {
        const string chords = "Em | F/E | Em | Dm/E | Am | G | F | Em", pluck = "b.0.1020", beat = "64:1.5 64:.5 0:1 63:1";
        const string song = "E4:1.5 F4:.5 G4:1 B4:1 | A4:2 F4:1 A4:1 | G4:1.5 F4:.5 E4:2 | D4:3 0:1 | "
            + "E4:1 A4:1 C5:1.5 B4:.5 | B4:2 G4:1 D4:1 | F4:1.5 G4:.5 A4:1 F4:1 | E4:3 0:1";
        const string reply = "B4:2 G4:1 E4:1 | C5:1.5 B4:.5 A4:2 | B4:1 A4:.5 G4:.5 E4:2 | F4:3 0:1 | "
            + "A4:1 C5:1 E5:1.5 D5:.5 | D5:2 B4:2 | C5:1.5 B4:.5 A4:1 F4:1 | E4:3 0:1";
        const string far = "C | G/B | Am | Em | F | C/E | Dm | E";
        const string horizon = "G4:3 E4:1 | D4:4 | C4:2 E4:2 | B3:3 0:1 | A3:2 C4:2 | G4:3 E4:1 | F4:2 D4:1 A3:1 | B3:3 0:1";
        const string caravan = "A3:1.5 B3:.5 C4:1 E4:1 | D4:2 B3:2 | C4:1.5 B3:.5 A3:2 | G3:3 0:1 | "
            + "E4:1.5 D4:.5 C4:1 A3:1 | B3:2 D4:2 | C4:1 A3:1 F3:1 A3:1 | G#3:3 0:1";
        return new Score(84)
            .Section("Em | F/E | Em | F/E", 0, Play(Guitar, 56, 57, pluck), Beat(26, beat))
            .Section(chords, 0, Sing(Oboe, 56, song), Play(Guitar, 52, 57, pluck), Beat(24, beat))
            .Section(chords, 0, Sing(Clarinet, 62, reply), Play(Guitar, 52, 57, pluck), Hold(SlowStrings, 34, 55), Beat(26, beat))
            .Section(far, 0, Sing(Horn, 56, horizon), Hold(SlowStrings, 42, 60), Play(Harp, 48, 57, "b-0-1-2-"), Ground(ContraBass, 46, "r---"))
            .Section("Am | G | F | Em | Am | G | F | E", 0, Sing(Cello, 64, caravan),
                Hold(SlowStrings, 40, 62), Play(Guitar, 50, 57, pluck), Beat(24, beat))
            .Section(chords, 0, Sing(Strings, 48, reply, flowing: true), Sing(Bassoon, 52, song, -12), Play(Guitar, 50, 57, pluck),
                Ground(ContraBass, 46, "r---"), Beat(28, beat))
            .Section(chords, 0, Sing(Oboe, 54, song, flowing: true), Play(Guitar, 52, 57, pluck), Hold(SlowStrings, 32, 55), Beat(24, beat))
            .Section("Em | F/E | Dm/E | Em", 0, Play(Guitar, 50, 57, pluck), Beat(22, beat))
            .Song;
    }

    /// <summary>A fleet under way: a barcarolle, which rocks in six, in B flat major and G minor.</summary>
    private static Song Sea()
    {
        const string wave = "b01210";
        const string chords = "Bb | Gm | Eb | F | Bb/D | Eb | Cm | F";
        const string close = "Bb | Gm | Eb | F | Bb/D | Eb | Cm F | Bb";
        const string dark = "Gm | D/F# | Gm/F | C/E | Eb | Bb/D | Cm | D";
        const string song = "D5:2 C5:1 Bb4:3 | Bb4:2 A4:1 G4:3 | G4:2 Bb4:1 Eb5:3 | C5:5 0:1 | F5:2 Eb5:1 D5:3 | Eb5:2 D5:1 Bb4:3 | C5:2 Eb5:1 G4:3 | A4:5 0:1";
        const string songEnd = "D5:2 C5:1 Bb4:3 | Bb4:2 A4:1 G4:3 | G4:2 Bb4:1 Eb5:3 | C5:5 0:1 | "
            + "F5:2 Eb5:1 D5:3 | Eb5:2 D5:1 Bb4:3 | G4:2 C5:1 A4:3 | Bb4:5 0:1";
        const string deep = "G4:3 Bb4:3 | A4:5 0:1 | Bb4:2 A4:1 G4:3 | E4:5 0:1 | G4:2 Bb4:1 Eb5:3 | D5:3 Bb4:3 | C5:2 Bb4:1 G4:3 | F#4:5 0:1";
        const string swell = "Bb3:3 Eb4:3 | D4:5 0:1 | C4:2 D4:1 Eb4:3 | D4:5 0:1 | Eb4:2 D4:1 Bb3:3 | C4:3 F4:3 | D4:3 Bb3:3 | C4:5 0:1";
        return new Score(160, 6)
            .Section("Bb | Gm | Eb | F", 0, Play(Harp, 54, 58, wave), Hold(SlowStrings, 34, 58))
            .Section(chords, 0, Sing(Horn, 60, song, -12), Play(Harp, 50, 58, wave), Ground(ContraBass, 44, "r--r--"))
            .Section(close, .05f, Sing(Flute, 58, songEnd), Play(Harp, 50, 58, wave), Hold(SlowStrings, 42, 58), Ground(ContraBass, 46, "r--r--"))
            .Section(dark, 0, Sing(Cello, 68, deep, -12), Play(Harp, 50, 58, wave), Hold(SlowStrings, 42, 62), Ground(ContraBass, 48, "r--r--"))
            .Section(dark, .05f, Sing(Clarinet, 58, deep, flowing: true), Below(Bassoon, 52, deep, -12), Play(Cello, 46, 55, wave, gate: .8f),
                Ground(ContraBass, 50, "r-----"), Hold(Tremolo, 28, 67))
            .Section("Eb | Bb/D | Cm | Gm | Eb | F | Gm | F", 0, Sing(Horn, 58, swell), Hold(SlowStrings, 44, 62), Play(Harp, 46, 58, wave),
                Ground(ContraBass, 46, "r-----"))
            .Section(chords, 0, Sing(Strings, 54, song), Below(Horn, 50, song), Play(Harp, 50, 58, wave), Ground(ContraBass, 52, "r--r--"))
            .Section(close, .06f, Sing(Clarinet, 60, songEnd, flowing: true), Hold(SlowStrings, 40, 58), Play(Harp, 48, 58, wave),
                Ground(ContraBass, 46, "r--r--"))
            .Section("Bb | Gm | Eb | F", .05f, Play(Harp, 46, 58, wave), Hold(SlowStrings, 30, 58))
            .Song;
    }
}
