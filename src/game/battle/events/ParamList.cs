namespace Sandtable.Game;

/// <summary>The keyed parameters of a scripted event or action. The first entry of a key answers.</summary>
public abstract class ParamList
{
    public List<string> mParamKey = [];
    public List<CustomParam> mParams = [];

    /// <summary>Adds the value, wrapped into an array when the type asks for one and a single element is given.</summary>
    public void addValue(string key, object? value, paramType type)
    {
        object? wrapped = (type, value) switch
        {
            (paramType.paramType_intArray, int number) => new[] { number },
            (paramType.paramType_floatArray, float number) => new[] { number },
            (paramType.paramType_objArray, PiecesLogic or BoardTileLogic) => new[] { value },
            (paramType.paramType_customobjArray, EventNumParam condition) => new[] { condition },
            _ => value,
        };
        addValue(key, wrapped);
    }

    /// <summary>Adds the value under the type that its kind implies; other kinds are left out.</summary>
    public virtual void addValue(string key, object? value)
    {
        paramType type = typeOf(value);
        if (type == paramType.paramType_none) return;
        mParamKey.Add(key);
        mParams.Add(new CustomParam((int)type) { mRealValue = value });
    }

    public virtual void changeValue(string key, object? value)
    {
        int i = mParamKey.IndexOf(key);
        if (i < 0) addValue(key, value);
        else mParams[i].setValue(value);
    }

    /// <summary>The value of a key. A reference stored as nothing reads as nothing, whatever the default.</summary>
    public T getValue<T>(string key, T defaultValue)
    {
        int i = mParamKey.IndexOf(key);
        if (i < 0) return defaultValue;
        if (mParams[i].getVal() is T value) return value;
        if (mParams[i].getVal() == null && !typeof(T).IsValueType) return default!;
        Log.Warn($"The event parameter {key} is no {typeof(T).Name}");
        return defaultValue;
    }

    /// <summary>The numbers of a key. An empty list is stored as nothing, and reads as empty like a missing one.</summary>
    public int[] getNumbers(string key) => getValue<int[]?>(key, null) ?? [];

    protected void passParams(ProfileStream s)
    {
        if (mParamKey.Count != mParams.Count) Log.Error("Parameters and their names differ in number");
        s.records([.. mParamKey.Zip(mParams)], leastSize: 2,
            (one, writer) =>
            {
                writer.Text(one.First);
                one.Second.saveToFile(writer);
            },
            reader => (First: reader.Text(), Second: CustomParam.readFromFile(reader)),
            one =>
            {
                mParamKey.Add(one.First);
                mParams.Add(one.Second);
            });
    }

    private static paramType typeOf(object? value) => value switch
    {
        int => paramType.paramType_int,
        float => paramType.paramType_float,
        bool => paramType.paramType_bool,
        byte => paramType.paramType_byte,
        long => paramType.paramType_long,
        double => paramType.paramType_double,
        string => paramType.paramType_string,
        PiecesLogic or BoardTileLogic => paramType.paramType_obj,
        int[] => paramType.paramType_intArray,
        float[] => paramType.paramType_floatArray,
        EventNumParam => paramType.paramType_customobj,
        EventNumParam[] => paramType.paramType_customobjArray,
        object[] => paramType.paramType_objArray,
        _ => paramType.paramType_none,
    };
}
