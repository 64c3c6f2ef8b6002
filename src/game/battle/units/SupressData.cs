using System.Globalization;
using System.Text;

namespace Sandtable.Game;

/// <summary>
/// How well each unit class strikes each other one: a square table in the order of the classes' suppression index.
/// Above 1 the target's class is suppressed; 0 stands for no rule between the two.
/// </summary>
public sealed partial class SupressData
{
    private const string FileName = "supressdata.csv";

    public static SupressData? Instance;

    public float[]? m_piecesSupressData;

    /// <summary>Reads the shipped table once.</summary>
    public static void init()
    {
        string path = Path.Combine(Files.Content, "xmlData", FileName);
        if (Instance != null || !File.Exists(path)) return;
        Instance = new SupressData();
        Instance.import(File.ReadAllText(path));
    }

    /// <summary>0 without a table, a class outside it, or a rule.</summary>
    public static float factor(pieces_type attacker, pieces_type target)
    {
        if (Instance?.m_piecesSupressData is not { } table) return 0;
        int row = index(attacker), column = index(target);
        if (row < 0 || column < 0) return 0;
        int cell = row * PTypechian.SpressIdCount + column;
        return cell < table.Length ? table[cell] : 0;
    }

    private static int index(pieces_type type) => GameConfigData.mTypechian.TryGetValue(type, out PTypechian? node) ? node.mSuppressIdx : -1;

    /// <summary>Replaces the table; a row of the wrong width is reported and leaves it as it was.</summary>
    public bool import(string text)
    {
        string[] lines = text.ReplaceLineEndings("\n").TrimEnd('\n').Split('\n');
        int count = lines.Length - 1; // the first line holds the names
        var table = new float[count * count];
        for (int row = 1; row <= count; row++)
        {
            if (lines[row] == "") continue;
            string[] fields = lines[row].Split(',');
            if (fields.Length != lines[0].Split(',').Length || fields.Length <= count)
            {
                Log.Error($"Row {row} of {lines.Length} is wrong: it has {fields.Length} columns");
                return false;
            }
            for (int column = 1; column <= count; column++)
            {
                if (fields[column] == "") Log.Warn($"Row {row}, column {column} is empty");
                else if (float.TryParse(fields[column], CultureInfo.InvariantCulture, out float factor)) table[(row - 1) * count + column - 1] = factor;
                else
                {
                    Log.Error($"{FileName}({row + 1}): \"{fields[column]}\" is no number");
                    return false;
                }
            }
        }
        m_piecesSupressData = table;
        return true;
    }

    internal static string write(string[] names, float[] old)
    {
        int side = (int)Math.Sqrt(old.Length);
        var text = new StringBuilder("单位类型,");
        foreach (string name in names) text.Append(name).Append(',');
        for (int row = 0; row < names.Length; row++)
        {
            text.Append('\n').Append(names[row]).Append(',');
            for (int column = 0; column < names.Length; column++)
                text.Append((row < side && column < side ? old[row * side + column] : -1).ToString(CultureInfo.InvariantCulture)).Append(',');
        }
        return text.Append('\n').ToString();
    }
}
