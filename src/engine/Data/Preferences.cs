using System.Globalization;
using System.Text.Json;

namespace Sandtable.Engine;

/// <summary>
/// Small settings of this machine, by name: whole numbers, fractions and texts. A name stored as another kind reads
/// as the default. Changes reach the disk with <see cref="Save"/>.
/// </summary>
public static class Preferences
{
    private static string FilePath => Path.Combine(Files.Own, "preferences.json");
    private static Dictionary<string, object>? _values;
    private static string _folder = "";

    public static int Int(string name, int otherwise = 0) => Values().GetValueOrDefault(name) is int value ? value : otherwise;
    public static float Float(string name, float otherwise = 0) => Values().GetValueOrDefault(name) is float value ? value : otherwise;
    public static string Text(string name, string otherwise = "") => Values().GetValueOrDefault(name) as string ?? otherwise;
    public static bool Has(string name) => Values().ContainsKey(name);

    public static void Set(string name, int value) => Values()[name] = value;
    public static void Set(string name, float value) => Values()[name] = value;
    public static void Set(string name, string value) => Values()[name] = value;

    public static void Save()
    {
        using var bytes = new MemoryStream();
        using (var json = new Utf8JsonWriter(bytes, new JsonWriterOptions { Indented = true }))
        {
            json.WriteStartObject();
            foreach ((string name, object value) in Values())
            {
                // A fraction always keeps a point or an exponent: that is how it is told from a whole number.
                if (value is int whole) json.WriteNumber(name, whole);
                else if (value is float part) { json.WritePropertyName(name); json.WriteRawValue(Written(part)); }
                else json.WriteString(name, (string)value);
            }
            json.WriteEndObject();
        }
        Files.SaveSoon(FilePath, bytes.ToArray());
    }

    /// <summary>Forgets what was read; the next use reads the file again.</summary>
    public static void Reset() => _values = null;

    private static string Written(float value)
    {
        if (!float.IsFinite(value)) value = 0;
        string text = value.ToString("R", CultureInfo.InvariantCulture);
        return text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0";
    }

    private static Dictionary<string, object> Values()
    {
        if (_values != null && _folder == Files.Own) return _values;
        _folder = Files.Own;
        Files.Finish();
        return _values = Read(FilePath) ?? Read(FilePath + ".bak") ?? [];
    }

    private static Dictionary<string, object>? Read(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            using JsonDocument json = JsonDocument.Parse(Files.Read(path));
            var values = new Dictionary<string, object>();
            foreach (JsonProperty one in json.RootElement.EnumerateObject())
            {
                if (one.Value.ValueKind == JsonValueKind.String) values[one.Name] = one.Value.GetString()!;
                else if (one.Value.ValueKind == JsonValueKind.Number)
                    values[one.Name] = one.Value.TryGetInt32(out int whole) && !one.Value.GetRawText().Contains('.') ? (object)whole : one.Value.GetSingle();
            }
            return values;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException or JsonException or InvalidOperationException or FormatException)
        {
            Log.Warn($"The settings in {Path.GetFileName(path)} cannot be read: {problem.Message}");
            return null;
        }
    }
}
