/*
 * Connects names and text in templates with .NET types through reflection. Type finds a component
 * class, Member finds a property or field and gives back its type with a setter, and Read or
 * Reference makes the value for that setter. Types and members are kept in static dictionaries, so
 * each lookup by reflection is done once. Unreadable text throws, and TemplateBuilder adds the
 * place in the file.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>Finds components and their fields by name, and turns written values into typed ones.</summary>
internal static class TemplateValues
{
    public sealed record Place(Type Type, Action<object, object?> Set);

    /// <summary>
    /// DeclaredOnly makes Member climb the base classes itself, which also reaches their private
    /// fields.
    /// </summary>
    private const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly Dictionary<string, Type> Types = [];
    private static readonly Dictionary<(Type, string, bool), Place?> Members = [];
    private static int _assemblies;

    /// <summary>A component of the engine or of any program that uses it.</summary>
    public static Type? Type(string name)
    {
        Assembly[] all = AppDomain.CurrentDomain.GetAssemblies();
        // Scans again only for an unknown name and after the number of loaded assemblies has
        // changed, so assemblies loaded later are found and a misspelt name costs no repeated
        // scan.
        if (!Types.ContainsKey(name) && all.Length != _assemblies)
        {
            _assemblies = all.Length;
            string engine = typeof(Component).Assembly.GetName().Name!;
            foreach (Assembly assembly in all.Where(one => one.GetName().Name == engine || one.GetReferencedAssemblies().Any(other => other.Name == engine)))
                foreach (Type type in assembly.GetTypes())
                    if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract) Types.TryAdd(type.Name, type);
        }
        // Keys are names without namespace; of two classes with the same name the first one
        // scanned stays.
        return Types.GetValueOrDefault(name);
    }

    /// <summary>A property or field, also of a base class; properties may be written with a small first letter.</summary>
    public static Place? Member(Type type, string name, bool onlyProperties = false)
    {
        // A miss is stored as null and ends here too. onlyProperties belongs to the key, since it
        // can change the result.
        if (Members.TryGetValue((type, name, onlyProperties), out Place? found)) return found;
        string capital = char.ToUpperInvariant(name[0]) + name[1..];
        for (Type? one = type; one != null && found == null; one = one.BaseType)
        {
            // "fontSize" on a Text fails as written and is found as "FontSize". The nearest class
            // wins; a property without a setter is passed over for a field or a base class.
            PropertyInfo? property = one.GetProperty(name, Any) ?? one.GetProperty(capital, Any);
            if (property is { SetMethod: not null }) found = new(property.PropertyType, property.SetValue);
            else if (!onlyProperties && one.GetField(name, Any) is { IsInitOnly: false } field) found = new(field.FieldType, field.SetValue);
        }
        return Members[(type, name, onlyProperties)] = found;
    }

    public static bool IsReference(Type type) => type == typeof(Node) || typeof(Component).IsAssignableFrom(type);

    /// <summary>An object by its path below the one that refers to it, or below the template's root.</summary>
    public static object Reference(Node root, Node from, string path, Type type)
    {
        // The path is tried below the referring node first, so repeated or nested parts find their
        // own objects before others of the same name.
        Node node = path == "." ? from : from.Find(path) ?? root.Find(path) ?? throw new FormatException($"there is no \"{path}\"");
        if (type == typeof(Node)) return node;
        return node.Components.FirstOrDefault(type.IsInstanceOfType) ?? throw new FormatException($"\"{path}\" has no {type.Name}");
    }

    public static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);
    public static Vector2 Vector(string text) => (Vector2)Read(text, typeof(Vector2))!;

    public static object? Read(string text, Type type)
    {
        // Nullable types are read as the type they wrap.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text.Replace("\\n", "\n");
        if (type == typeof(bool)) return bool.Parse(text);
        if (type == typeof(float)) return Number(text);
        if (type == typeof(SKColor)) return Colors.TryRead(text, out SKColor color) ? color : throw new FormatException($"\"{text}\" is no colour");
        // Capitals do not matter here: "left" and "Left" give the same value.
        if (type.IsEnum) return Enum.TryParse(type, text, true, out object? value) ? value : throw new FormatException($"{type.Name} has no \"{text}\"");
        if (type == typeof(Vector2)) { float[] n = Numbers(text, 2); return new Vector2(n[0], n[1]); }
        if (type == typeof(Vector3)) { float[] n = Numbers(text, 3); return new Vector3(n[0], n[1], n[2]); }
        if (type == typeof(Vector4)) { float[] n = Numbers(text, 4); return new Vector4(n[0], n[1], n[2], n[3]); }
        if (type.IsArray)
        {
            // "1 2; 3 4" as Vector2[] gives two vectors; empty text gives an empty array.
            string[] parts = text.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            Array array = Array.CreateInstance(type.GetElementType()!, parts.Length);
            for (int i = 0; i < parts.Length; i++) array.SetValue(Read(parts[i], type.GetElementType()!), i);
            return array;
        }
        // What remains, such as int, is converted with the invariant culture, so a template reads
        // the same on every system.
        return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
    }

    /// <summary>So many numbers between spaces; a single one stands for all.</summary>
    private static float[] Numbers(string text, int count)
    {
        float[] numbers = [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Number)];
        // For three numbers, "2" becomes 2 2 2, while "1 2" is refused below.
        if (numbers.Length == 1) return [.. Enumerable.Repeat(numbers[0], count)];
        return numbers.Length == count ? numbers : throw new FormatException($"\"{text}\" must be {count} numbers");
    }
}
