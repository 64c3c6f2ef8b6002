using System.Formats.Nrbf;

namespace Sandtable.Game;

/// <summary>
/// The turn record inside battle files: an object stream of two classes, padded with zeros. Only these two are ever
/// made from it, whatever the stream names.
/// </summary>
internal static class TurnRecord
{
    private const string TurnClass = "vrk.Common.TurnData";
    private const string ResourceClass = "vrk.Common.ResourceDataInGame";
    private const int Library = 2, Turn = 1, Resources = 3, Materials = 4;
    private const byte Int32 = 8; // the stream's number for this primitive

    private enum Record : byte { Header = 0, Class = 5, Reference = 9, End = 11, Library = 12, PrimitiveArray = 15 }

    private enum Member : byte { Primitive = 0, Class = 4, PrimitiveArray = 7 }

    public static void write(ByteWriter writer, TurnData turn)
    {
        byte[] stream = toStream(turn);
        int room = 256;
        while (room < stream.Length) room *= 2;
        writer.Int(room);
        writer.Bytes(stream);
        writer.Bytes(new byte[room - stream.Length]);
    }

    public static TurnData read(ByteReader reader)
    {
        byte[] bytes = reader.Bytes(reader.Int());
        try
        {
            ClassRecord turn = NrbfDecoder.DecodeClassRecord(new MemoryStream(bytes));
            expect(turn, nameof(TurnData));
            ClassRecord resources = turn.GetClassRecord("m_userData") ?? throw new InvalidDataException("no resources");
            expect(resources, nameof(ResourceDataInGame));
            return new TurnData
            {
                m_curRoundPlayerId = turn.GetInt32("m_curRoundPlayerId"),
                m_curRoundCamp = turn.GetInt32("m_curRoundCamp"),
                m_firstRoundPlayerId = turn.GetInt32("m_firstRoundPlayerId"),
                m_RoundCount = turn.GetInt32("m_RoundCount"),
                m_userData = new ResourceDataInGame
                {
                    m_materials = readMaterials(resources),
                    m_myCountry = resources.GetInt32("m_myCountry"),
                    m_myCamp = resources.GetInt32("m_myCamp"),
                    m_myPlayerId = resources.GetInt32("m_myPlayerId"),
                },
            };
        }
        catch (Exception problem) when (problem is not (OutOfMemoryException or InvalidDataException))
        {
            throw new InvalidDataException($"The turn record cannot be read: {problem.Message}", problem);
        }
    }

    private static void expect(ClassRecord record, string name)
    {
        if (record.TypeName.Name != name) throw new InvalidDataException($"The turn record holds a {record.TypeName.Name}");
    }

    /// <summary>Older streams may hold three materials; the honour is then 0.</summary>
    private static int[] readMaterials(ClassRecord resources)
    {
        if (resources.GetArrayRecord("m_materials") is not SZArrayRecord<int> { Length: >= 3 and <= 64 } record)
            throw new InvalidDataException("The turn record holds no materials");
        int[] stock = record.GetArray();
        return [stock[0], stock[1], stock[2], stock.Length > 3 ? stock[3] : 0];
    }

    private static byte[] toStream(TurnData turn)
    {
        var stream = new ByteWriter(512);
        begin(stream, Record.Header);
        stream.Int(Turn); // root
        stream.Int(-1);
        stream.Int(1); // version 1.0
        stream.Int(0);
        begin(stream, Record.Library);
        stream.Int(Library);
        stream.Text("Sandtable.Game");

        beginClass(stream, Turn, TurnClass, ["m_curRoundPlayerId", "m_curRoundCamp", "m_userData", "m_firstRoundPlayerId", "m_RoundCount"],
            [Member.Primitive, Member.Primitive, Member.Class, Member.Primitive, Member.Primitive]);
        stream.Int(turn.m_curRoundPlayerId);
        stream.Int(turn.m_curRoundCamp);
        refer(stream, Resources);
        stream.Int(turn.m_firstRoundPlayerId);
        stream.Int(turn.m_RoundCount);

        ResourceDataInGame user = turn.m_userData;
        beginClass(stream, Resources, ResourceClass, ["m_materials", "m_myCountry", "m_myCamp", "m_myPlayerId"],
            [Member.PrimitiveArray, Member.Primitive, Member.Primitive, Member.Primitive]);
        refer(stream, Materials);
        stream.Int(user.m_myCountry);
        stream.Int(user.m_myCamp);
        stream.Int(user.m_myPlayerId);

        begin(stream, Record.PrimitiveArray);
        stream.Int(Materials);
        stream.Int(user.m_materials.Length);
        stream.Byte(Int32);
        foreach (int num in user.m_materials) stream.Int(num);
        begin(stream, Record.End);
        return stream.ToArray();
    }

    private static void begin(ByteWriter stream, Record record) => stream.Byte((byte)record);

    private static void refer(ByteWriter stream, int id)
    {
        begin(stream, Record.Reference);
        stream.Int(id);
    }

    private static void beginClass(ByteWriter stream, int id, string name, string[] members, Member[] kinds)
    {
        begin(stream, Record.Class);
        stream.Int(id);
        stream.Text(name);
        stream.Int(members.Length);
        foreach (string member in members) stream.Text(member);
        foreach (Member kind in kinds) stream.Byte((byte)kind);
        foreach (Member kind in kinds)
        {
            if (kind != Member.Class)
            {
                stream.Byte(Int32);
                continue;
            }
            stream.Text(ResourceClass);
            stream.Int(Library);
        }
        stream.Int(Library);
    }
}
