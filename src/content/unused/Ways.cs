/*
 * Walks the game's code and data from its entry points and collects the ids of the screens that
 * can open. The constructor does all the work: it seeds the walk with the starting method, the
 * Host subclasses, the scenes and the ids found in two tables, then empties a queue of methods.
 * Following a method can queue others, make types and open templates, and a template makes the
 * types it names, so code and data feed each other. Four sets remember what was seen, which ends
 * the walk on cycles.
 */
using System.Reflection;
using System.Xml.Linq;
using Sandtable.Engine;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Follows every way from the start of the game: which methods can run, and which screens can they open?</summary>
public sealed class Ways
{
    private readonly string _templates;
    private readonly Dictionary<int, string> _views;
    private readonly Queue<MethodBase> _next = [];
    private readonly HashSet<MethodBase> _methods = [];
    private readonly HashSet<Type> _made = [];
    private readonly HashSet<string> _opened = [];

    public Ways(Sources sources)
    {
        _templates = sources.PathOf("templates");
        // ToDictionary throws on a second row with the same id, so ids in the view table must be
        // unique.
        _views = sources.Rows("view", "view").ToDictionary(row => row.integer("id"), row => TemplateOf(row.text("path")));
        Run(typeof(GameStart).GetMethod(nameof(GameStart.begin))!);
        foreach (Type host in GameCode.Game.GetTypes().Where(type => type.IsSubclassOf(typeof(Host)))) Make(host); // the window's program chooses one
        foreach (string scene in Directory.EnumerateFiles(Path.Combine(_templates, "scenes"))) Open("scenes/" + Path.GetFileNameWithoutExtension(scene));
        foreach (TableRow row in sources.Rows("EventLevel", "Item")) Show(row.integer("viewId"));
        // The value has to split into exactly two parts: "viewid=12" shows 12, other forms are
        // passed over, and text after "viewid=" that is no number throws.
        foreach (XAttribute shown in XDocument.Load(sources.PathOf("tables/popupConfig_ios.xml")).Descendants("item").Attributes("contentParam"))
            if (shown.Value.Split('=') is ["viewid", var view]) Show(int.Parse(view));
        while (_next.TryDequeue(out MethodBase? method)) Follow(method);
    }

    /// <summary>The ids of the screens that something opens.</summary>
    public HashSet<int> Views { get; } = [];

    /// <summary>
    /// "Resources/Prefabs/a.xml" becomes "Prefabs/a", the form in which code names templates and to
    /// which Open adds ".xml" again.
    /// </summary>
    public static string TemplateOf(string path) => path.Replace("Resources/", "").Replace(".xml", "");

    private void Follow(MethodBase method)
    {
        List<int> numbers = [];
        foreach (object named in GameCode.NamedBy(method))
            switch (named)
            {
                case int number: numbers.Add(number); break;
                case string text when text.StartsWith("Prefabs/"): Open(text); break;
                case MethodBase called:
                    // The screen's number may stand far before: other calls make the values that go along.
                    if (called.GetParameters().Any(IsView))
                    {
                        // Every number gathered since the last such call counts as a candidate.
                        // After 3 and 12 both are tried, and Show drops what is no id in the
                        // table. Clearing keeps them from the next call.
                        numbers.ForEach(Show);
                        numbers.Clear();
                    }
                    // The type arguments of a generic call count as made too, since the called
                    // method may create them.
                    Run(called);
                    if (called.IsGenericMethod) foreach (Type type in called.GetGenericArguments()) Make(type);
                    break;
                case FieldInfo field: Begin(field.DeclaringType!); break;
            }
        // A method that answers with a screen passes its numbers to no call, so those left at its
        // end are tried.
        if (method is MethodInfo { ReturnType: var answer } && answer == typeof(View_Id)) numbers.ForEach(Show);
    }

    private static bool IsView(ParameterInfo parameter) => parameter.ParameterType == typeof(View_Id) ||
        parameter.ParameterType == typeof(int) && parameter.Name!.ToLowerInvariant() is "viewid" or "vtype" or "next_view" or "view" or "dialg";

    private void Run(MethodBase method)
    {
        if (method.Module != GameCode.Game || method.DeclaringType!.IsArray) return;
        // Reduced to its definition before the set is asked, so calls with different type
        // arguments count as one method.
        if (method is MethodInfo { IsGenericMethod: true } generic) method = generic.GetGenericMethodDefinition();
        if (!_methods.Add(method)) return;
        _next.Enqueue(method);
        if (method.IsConstructor && !method.IsStatic) Make(method.DeclaringType);
        Begin(method.DeclaringType!);
        // Steps of a routine or of a method that waits are in a class of their own.
        foreach (Type steps in method.GetCustomAttributes<System.Runtime.CompilerServices.StateMachineAttribute>().Select(one => one.StateMachineType))
            Make(steps);
    }

    private void Begin(Type type)
    {
        if (type.TypeInitializer is { } first) Run(first);
    }

    /// <summary>Whatever exists can be called by all that its class overrides.</summary>
    private void Make(Type? type)
    {
        // A type already made ends the climb, as its bases were handled then. It is added before
        // its members run, because running a constructor leads back here for the same type.
        for (; type != null && type.Module == GameCode.Game && _made.Add(type); type = type.BaseType)
            foreach (MethodBase method in type.GetMembers(GameCode.All).OfType<MethodBase>())
                if (method.IsVirtual || method.IsConstructor) Run(method);
    }

    private void Show(int view)
    {
        if (_views.TryGetValue(view, out string? template) && Views.Add(view)) Open(template);
    }

    private void Open(string template)
    {
        string file = Path.Combine(_templates, template + ".xml");
        // Noted as opened even when no file exists, so a missing template is looked for once.
        if (!_opened.Add(template) || !File.Exists(file)) return;
        // A name that is no class of the game gives null, which Make lets pass.
        foreach (string type in XDocument.Load(file).Descendants("use").Select(use => (string?)use.Attribute("type") ?? ""))
            Make(GameCode.Game.GetType("Sandtable.Game." + type));
    }
}
