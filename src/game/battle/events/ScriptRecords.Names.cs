namespace Sandtable.Game;

// Names that others rely on; a battle's file passes over these records as a whole.

public sealed partial class GameEventEx
{
    public void LoadData(ByteReader reader) => pass(new ProfileStream(reader, walksPast: false));
    public void writeToStream(ByteWriter writer) => pass(new ProfileStream(writer));
}

public sealed partial class GameEventData
{
    public void LoadData(ByteReader reader) => pass(new ProfileStream(reader, walksPast: false));
    public void writeToStream(ByteWriter writer) => pass(new ProfileStream(writer));
}

public sealed partial class GameTeachData
{
    public void saveToFile(ByteWriter writer) => pass(new ProfileStream(writer));
    public void readFromFile(ByteReader reader) => pass(new ProfileStream(reader, walksPast: false));
}

public sealed partial class TeachData
{
    public void exportToFile(ByteWriter writer) => pass(new ProfileStream(writer));
    public void loadFromFile(ByteReader reader) => pass(new ProfileStream(reader, walksPast: false));
}
