namespace Sandtable.Forge;

/// <summary>The General MIDI programs in use.</summary>
public enum Instrument
{
    Piano = 0, Glockenspiel = 9, Bells = 14, Accordion = 21, Cello = 42, ContraBass = 43, Pizzicato = 45, Harp = 46, Timpani = 47,
    Strings = 48, Choir = 52, Trumpet = 56, Trombone = 57, Tuba = 58, Horn = 60, Oboe = 68, Clarinet = 71, Drums = 0,
}
