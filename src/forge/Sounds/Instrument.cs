namespace Sandtable.Forge;

/// <summary>The General MIDI programs in use.</summary>
public enum Instrument
{
    Piano = 0, Celesta = 8, Glockenspiel = 9, Bells = 14, Guitar = 24, Viola = 41, Cello = 42, ContraBass = 43, Tremolo = 44,
    Pizzicato = 45, Harp = 46, Timpani = 47, Strings = 48, SlowStrings = 49, Choir = 52, Trumpet = 56, Trombone = 57, Tuba = 58, Horn = 60,
    Oboe = 68, EnglishHorn = 69, Bassoon = 70, Clarinet = 71, Flute = 73, Drums = 0,
}
