using Sandtable.Engine;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Does everything exist that a unit moves, looks, fights and decides by, and every effect of the weather?</summary>
public static class UnitParts
{
    public static void Check(Sources sources, Report report)
    {
        ClipLibrary clips = ClipLibrary.Load(sources.PathOf("clips.xml"));
        HashSet<string> graphs = sources.Graphs;
        foreach (TableRow row in sources.Rows("pieces", "Item"))
        {
            // A unit without its graph would stand still for ever.
            Known("atk_ai", graphs.Contains, "decision graph");
            Known("def_ai", graphs.Contains, "decision graph");
            Known("prefabs", name => name == "ground" || clips.Has(name), "figure"); // what lies flat needs none
            Known("atked_effect", clips.Has, "effect");
            Known("destroyEffect", clips.Has, "effect");
            Known("function", id => id == "-1" || IsOne<Pfunction>(row.toInteger("function", id), Pfunction.Pfunction_max), "ability");

            void Known(string attribute, Predicate<string> exists, string kind)
            {
                foreach (string name in row.optional(attribute)?.Split(',') ?? [])
                    if (name != "" && !exists(name)) report.Add(row, $"{attribute}: there is no {kind} {name}");
            }
        }
        foreach (TableRow row in sources.Rows("weather", "weather/effect"))
            if (!Enum.IsDefined((WeatherEffectType)row.integer("type"))) report.Add(row, $"type: there is no weather effect {row.integer("type")}");
    }

    private static bool IsOne<T>(int number, T end) where T : struct, Enum =>
        number >= 0 && Enum.IsDefined(typeof(T), number) && number != Convert.ToInt32(end);
}
