namespace Sandtable.Game;

// Names that others rely on; the save passes over these records as a whole.

public partial class BPData
{
    public void SaveData(ByteWriter writer) => pass(new ProfileStream(writer));
    public void ReadData(ByteReader reader) => pass(new ProfileStream(reader, walksPast: false));
}

public partial class GeneralAwakeningData
{
    public void SaveData(ByteWriter writer) => pass(new ProfileStream(writer));
    public void ReadData(ByteReader reader) => pass(new ProfileStream(reader, walksPast: false));
}
