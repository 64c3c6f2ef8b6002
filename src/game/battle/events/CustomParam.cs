namespace Sandtable.Game;

/// <summary>Kinds of value an event parameter can hold; files name them by these numbers.</summary>
public enum paramType
{
    paramType_none = 0,
    paramType_int = 1,
    paramType_float = 2,
    paramType_long = 3,
    paramType_double = 4,
    paramType_bool = 5,
    paramType_byte = 6,
    paramType_string = 7,
    paramType_obj = 8, // a unit or a tile; stored as its number
    paramType_intArray = 9,
    paramType_floatArray = 10,
    paramType_objArray = 11,
    paramType_customobj = 12,
    paramType_customobjArray = 13,
}

/// <summary>One typed value of a scripted event.</summary>
public sealed class CustomParam(int type)
{
    public int mtype = type;
    public object? mRealValue;

    public void setValue(object? value) => mRealValue = value;

    public object? getVal() => mRealValue;

    public void saveToFile(ByteWriter writer)
    {
        switch ((paramType)mtype)
        {
            case paramType.paramType_int: typed(writer).Int(valueOr(0)); break;
            case paramType.paramType_float: typed(writer).Float(valueOr(0f)); break;
            case paramType.paramType_long: typed(writer).Long(valueOr(0L)); break;
            case paramType.paramType_double: typed(writer).Double(valueOr(0.0)); break;
            case paramType.paramType_bool: typed(writer).Bool(valueOr(false)); break;
            case paramType.paramType_byte: typed(writer).Byte(valueOr((byte)0)); break;
            case paramType.paramType_string: typed(writer).Text(mRealValue as string); break;
            case paramType.paramType_obj: typed(writer, paramType.paramType_int).Int(idOf(mRealValue)); break;
            case paramType.paramType_intArray: writeArray<int>(typed(writer), writer.Int); break;
            case paramType.paramType_floatArray: writeArray<float>(typed(writer), writer.Float); break;
            case paramType.paramType_objArray:
                writeArray<object>(typed(writer, paramType.paramType_intArray), item => writer.Int(idOf(item)));
                break;
            case paramType.paramType_customobj when mRealValue is EventNumParam condition: condition.WriteToFile(typed(writer)); break;
            case paramType.paramType_customobjArray:
                writeArray<EventNumParam>(typed(writer), item => item.WriteToFile(writer));
                break;
            default: writer.Byte((byte)paramType.paramType_none); break; // a type byte never stands without its value
        }
    }

    public static CustomParam readFromFile(ByteReader reader)
    {
        var param = new CustomParam(reader.Byte());
        param.mRealValue = (paramType)param.mtype switch
        {
            paramType.paramType_int => reader.Int(),
            paramType.paramType_float => reader.Float(),
            paramType.paramType_long => reader.Long(),
            paramType.paramType_double => reader.Double(),
            paramType.paramType_bool => reader.Bool(),
            paramType.paramType_byte => reader.Byte(),
            paramType.paramType_string => reader.Text(),
            paramType.paramType_intArray => readArray(reader, 4, reader.Int),
            paramType.paramType_floatArray => readArray(reader, 4, reader.Float),
            paramType.paramType_customobj => EventNumParam.readTagged(reader),
            paramType.paramType_customobjArray => readArray(reader, 7, () => EventNumParam.readTagged(reader)),
            _ => null,
        };
        return param;
    }

    private ByteWriter typed(ByteWriter writer, paramType? storedAs = null)
    {
        writer.Byte((byte)(storedAs ?? (paramType)mtype));
        return writer;
    }

    private T valueOr<T>(T missing) => mRealValue is T value ? value : missing;

    private void writeArray<T>(ByteWriter writer, Action<T> write)
    {
        T[] items = mRealValue as T[] ?? [];
        writer.Int(items.Length);
        foreach (T item in items) write(item);
    }

    /// <summary>An empty array comes back as no value.</summary>
    private static T[]? readArray<T>(ByteReader reader, int itemSize, Func<T> read)
    {
        int count = reader.Int();
        if (count < 1) return null;
        if ((long)count * itemSize > reader.Remaining) throw reader.Damaged($"{count} values where {reader.Remaining} bytes remain");
        var items = new T[count];
        for (int i = 0; i < count; i++) items[i] = read();
        return items;
    }

    private static int idOf(object? target) => target switch
    {
        PiecesLogic unit => unit.GUID,
        BoardTileLogic tile => tile.Tile.mIdx,
        _ => -1,
    };
}

/// <summary>Base of structured parameter values.</summary>
public class CustomObject
{
    public virtual void WriteToFile(ByteWriter writer) { }
}

/// <summary>A condition on how many units are left.</summary>
public sealed class EventNumParam : CustomObject
{
    public byte paramCamp; // 0 the user's units, else the enemy's
    public byte numCondition; // 0 more than num, 1 fewer, else never
    public int num;

    public override void WriteToFile(ByteWriter writer)
    {
        writer.Text(nameof(EventNumParam));
        writer.Byte(paramCamp);
        writer.Byte(numCondition);
        writer.Int(num);
    }

    public void readFromFile(ByteReader reader)
    {
        paramCamp = reader.Byte();
        numCondition = reader.Byte();
        num = reader.Int();
    }

    /// <summary>Reads the name and the value behind it; an unknown kind has no length to skip, so it ends the reading.</summary>
    internal static EventNumParam readTagged(ByteReader reader)
    {
        string tag = reader.Text();
        if (tag != nameof(EventNumParam)) throw reader.Damaged($"an event parameter of unknown kind \"{tag}\"");
        var param = new EventNumParam();
        param.readFromFile(reader);
        return param;
    }
}
