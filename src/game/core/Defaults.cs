using System.Collections;
using System.Reflection;

namespace Sandtable.Game;

/// <summary>
/// Remembers what the static fields of a class hold when it is first used, and puts that back: a new run without a new
/// process. Make one at the end of the static constructor. Fields that are read-only keep their object and are emptied.
/// </summary>
internal sealed class Defaults
{
    private readonly List<(FieldInfo field, object? value)> m_values = [];

    public Defaults(Type type)
    {
        foreach (FieldInfo field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (field.IsLiteral || field.FieldType == typeof(Defaults)) continue;
            m_values.Add((field, copy(field.GetValue(null))));
        }
    }

    public void restore()
    {
        foreach ((FieldInfo field, object? value) in m_values)
        {
            if (!field.IsInitOnly) field.SetValue(null, copy(value));
            else if (field.GetValue(null) is IDictionary map) refill(map, value);
            else if (field.GetValue(null) is IList { IsFixedSize: false } list) refill(list, value);
        }
    }

    private static void refill(IList list, object? value)
    {
        list.Clear();
        foreach (object? one in (IList)value!) list.Add(one);
    }

    private static void refill(IDictionary map, object? value)
    {
        map.Clear();
        foreach (DictionaryEntry one in (IDictionary)value!) map.Add(one.Key, one.Value);
    }

    private static object? copy(object? value)
    {
        if (value is null or string or Delegate || value.GetType().IsValueType) return value;
        if (value is Array array)
        {
            var same = (Array)array.Clone();
            if (same.Rank == 1 && same.GetType().GetElementType()!.IsArray)
                for (int i = 0; i < same.Length; i++) same.SetValue(copy(same.GetValue(i)), i);
            return same;
        }
        if (value is not IEnumerable) return value;
        object fresh = Activator.CreateInstance(value.GetType())!;
        if (fresh is IDictionary map) refill(map, value);
        else if (fresh is IList list) refill(list, value);
        return fresh;
    }
}
