using static Sandtable.Forge.Instrument;

namespace Sandtable.Forge;

/// <summary>
/// Music, which one hears for hours, and fanfares. Each piece has its own place, key and metre, and a form: an introduction,
/// a theme, its variation, a contrast, the return. The title's theme comes back in the pieces of the result.
/// </summary>
public static partial class MusicCatalog
{
    private const int Drum = 9;

    /// <summary>In LUFS: well below the effects, so that one can leave it on.</summary>
    public const float Loudness = -28, FanfareLoudness = -19;

    /// <summary>Pieces that repeat without a seam.</summary>
    public static readonly IReadOnlyDictionary<string, Song> Loops = new Dictionary<string, Song>
    {
        ["open_bgm"] = Dawn(), ["title_bgm"] = Title(), ["Select_bgm"] = StaffRoom(), ["beginning_bgm"] = Newsreel(),
        ["map_bgm_axis"] = Passacaglia(), ["map_bgm_ussr"] = Steppe(),
        ["battle_bgm"] = Battle(), ["bgm_advance"] = Advance(), ["bgm_winter"] = Winter(), ["bgm_desert"] = Desert(), ["bgm_sea"] = Sea(),
    };

    /// <summary>Pieces that come to an end.</summary>
    public static readonly IReadOnlyDictionary<string, Song> Endings = new Dictionary<string, Song> { ["result_vic"] = Victory(), ["result_def"] = Defeat() };

    public static readonly IReadOnlyDictionary<string, Song> Fanfares = new Dictionary<string, Song>
    {
        ["fanfare_vic"] = new Song(120)
            .Part(0, Trumpet, 110, 70, "G4:.5 G4:.25 G4:.25 C5:1 E5:.5 C5:.5 G5:3", 77)
            .Part(1, Horn, 104, 50, "E4:.5 E4:.25 E4:.25 G4:1 C5:.5 G4:.5 E5+C5:3", 73)
            .Part(2, Tuba, 104, 60, "C3:1 C3:1 C3:.5 E3:.5 C3:3", 73)
            .Part(3, Timpani, 112, 64, "C3:1 G2:1 C3:1 C3!:3", 77)
            .Part(Drum, Drums, 90, 64, "38:.5 38:.25 38:.25 38!:1 38:.5 38:.5 38!+49:3", 67),
        ["fanfare_def"] = new Song(72)
            .Part(0, Strings, 100, 50, "C4+Eb4+G4:2 B3+D4+Ab4:2 C4+Eb4+G4:4", 52)
            .Part(1, Horn, 104, 70, "G4:1 F4:1 Eb4:1 D4:1 C4:4", 62)
            .Part(2, ContraBass, 110, 64, "C2:2 G1:2 C2:4", 67)
            .Part(3, Timpani, 110, 64, "C2:2 C2:2 C2:4", 59, transpose: 12),
        ["result_round"] = new Song(116)
            .Part(0, Horn, 104, 64, "G3:.25 C4:.25 G4:1", 71)
            .Part(Drum, Drums, 96, 64, "38:.25 38:.25 38!:1", 65),
        ["ovk_trun_begin"] = new Song(110)
            .Part(3, Timpani, 112, 64, "C3:1 C3!:1", 74)
            .Part(Drum, Drums, 104, 64, "38:.25 38:.25 38:.25 38:.25 38!:1", 65),
        ["morale_up"] = new Song(132)
            .Part(0, Trumpet, 108, 64, "C5:.25 E5:.25 G5:1.5", 77)
            .Part(1, Horn, 100, 50, "E4:.25 G4:.25 C5:1.5", 71)
            .Part(Drum, Drums, 90, 64, "38:.125 38:.125 38:.125 38:.125 38!:1", 62),
        ["morale_down"] = new Song(96)
            .Part(0, Tuba, 108, 64, "Eb3:.5 D3:.5 C3:1.5", 74)
            .Part(3, Timpani, 112, 64, "C3:1 C3:1.5", 71),
        ["ovk_rise"] = new Song(140).Part(0, Trumpet, 100, 64, "G4:.25 C5:1", 71)
            .Part(1, Glockenspiel, 90, 64, "G5:.25 C6:1", 62),
        ["ovk_down"] = new Song(120).Part(0, Trombone, 104, 64, "Eb3:.5 C3:1", 71),
        ["medal_get"] = new Song(120)
            .Part(0, Bells, 96, 64, "E5:.25 G5:.25 C6:1.5", 68)
            .Part(1, Trumpet, 96, 50, "G4:.5 C5+E5:1.5", 67),
        ["medal_levelup"] = new Song(126)
            .Part(0, Bells, 96, 64, "C5:.25 E5:.25 G5:.25 C6:1.5", 70)
            .Part(1, Horn, 100, 50, "E4:.5 G4+C5:1.75", 70),
        ["unit_levelup1"] = new Song(132).Part(0, Trumpet, 100, 64, "F4:.25 A4:.25 C5:1", 71)
            .Part(Drum, Drums, 84, 64, "38:.25 38:.25 38!:1", 59),
        ["unit_levelup2"] = new Song(120)
            .Part(0, Trumpet, 104, 64, "C5:.25 C5:.25 F5:.5 A5:1.5", 74)
            .Part(Drum, Drums, 90, 64, "38:.25 38:.25 38!:.5 49:1.5", 62),
        ["tro_levelup"] = new Song(120)
            .Part(0, Horn, 108, 64, "C4:.25 F4:.25 A4:.5 C5:1.25", 74)
            .Part(Drum, Drums, 90, 64, "38:.25 38:.25 38!:.5 38!:1", 62),
        ["general_levelup"] = new Song(112)
            .Part(0, Trumpet, 108, 70, "G4:.33 B4:.33 D5:.34 G5:1.75", 77)
            .Part(1, Horn, 100, 50, "D4:.5 G4:.5 B4+D5:1.75", 71)
            .Part(3, Timpani, 108, 64, "G2:1 G2!:1.5", 73),
        ["skill_get"] = new Song(116)
            .Part(0, Horn, 100, 64, "D4:.25 A4:.25 D5:1.5", 71)
            .Part(1, Harp, 104, 50, "D4:.125 F#4:.125 A4:.125 D5:.125 F#5:.125 A5:.125 D6:1", 68),
        ["skill_levelup"] = new Song(124)
            .Part(0, Horn, 100, 64, "D4:.25 F#4:.25 A4:.25 D5:1.5", 73)
            .Part(1, Glockenspiel, 96, 50, "A5:.25 D6:.25 F#6:1", 67),
        ["occ_bulid"] = new Song(112)
            .Part(0, Trumpet, 108, 70, "G4:.33 C5:.33 E5:.34 G5:1.5", 75)
            .Part(1, Trombone, 100, 50, "C4:1 E4+C4:1.5", 68)
            .Part(Drum, Drums, 96, 64, "38:.33 38:.33 38:.34 38!+49:1.5", 67),
        ["unit_ambushed"] = new Song(140)
            .Part(0, Trombone, 112, 64, "C3+F#3:.5 C3+F#3:.25 C3+F#3!:1.5", 83)
            .Part(3, Timpani, 116, 64, "C3:.5 C3:.25 C3!:1.5", 83),
    };
}
