using System.Xml;
using System.Xml.Linq;

namespace Sandtable.Engine;

/// <summary>Something in a template is wrong; the text begins with file and line.</summary>
public sealed class TemplateException(string message) : Exception(message);

/// <summary>Object trees written down in XML, by path without extension. docs/templates.md tells how to write them.</summary>
public static class Templates
{
    private static readonly Dictionary<string, XElement?> Read = [];
    private static string _folder = "";

    private static string Folder => Path.Combine(Files.Content, "templates");

    /// <summary>Hears of each template that is asked for and is missing or damaged.</summary>
    public static Action<TemplateException>? Failed { get; set; }

    /// <summary>
    /// A copy named template + "(Clone)". With a parent on the stage it wakes inside this call, after the whole tree
    /// stands and <paramref name="prepare"/> has set what must be known by then. None if there is no such template.
    /// </summary>
    public static Node? Make(string path, Node? parent = null, Action<Node>? prepare = null)
    {
        if (Told(() => Source(path) is { } source ? new TemplateBuilder(FileName(path)).Build(source) : null) is not { } root)
        {
            TemplateException problem = Missing(path);
            Log.Warn(problem.Message);
            Failed?.Invoke(problem);
            return null;
        }
        root.Name = path[(path.LastIndexOf('/') + 1)..] + "(Clone)";
        prepare?.Invoke(root);
        if (parent != null) root.SetParent(parent);
        return root;
    }

    /// <summary>The objects of scenes/NAME.xml in the order in which they wake; for <see cref="Stage.SceneSource"/>.</summary>
    public static IEnumerable<Node> Scene(string name)
    {
        string path = "scenes/" + name;
        return Told<Node[]>(() => [.. (Source(path) ?? throw Missing(path)).Elements().Select(root => new TemplateBuilder(FileName(path)).Build(root))]);
    }

    /// <summary>Lets an element such as "Text" make a kind of its own instead of the engine's.</summary>
    public static void Define(string element, Func<Component> part) => TemplateBuilder.Define(element, part);

    /// <summary>The attributes that a name in styles.xml stands for.</summary>
    internal static IEnumerable<XAttribute>? Style(string name) =>
        (Source("styles") ?? throw Missing("styles")).Elements().FirstOrDefault(style => (string?)style.Attribute("name") == name)?
            .Attributes().Where(part => part.Name != "name");

    internal static XElement? Source(string path)
    {
        if (_folder != Folder)
        {
            _folder = Folder;
            Read.Clear();
        }
        if (Read.TryGetValue(path, out XElement? root)) return root;
        string file = Path.Combine(Folder, path + ".xml");
        try { root = File.Exists(file) ? XDocument.Load(file, LoadOptions.SetLineInfo).Root : null; }
        catch (XmlException problem) { throw new TemplateException($"{FileName(path)}({problem.LineNumber}): {problem.Message}"); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            throw new TemplateException($"{FileName(path)}: {problem.Message}");
        }
        return Read[path] = root;
    }

    internal static string FileName(string path) => $"templates/{path}.xml";

    private static TemplateException Missing(string path) => new($"{FileName(path)}: there is no such file");

    /// <summary>A fault is told on its way to the caller.</summary>
    private static T Told<T>(Func<T> make)
    {
        try { return make(); }
        catch (TemplateException problem)
        {
            Failed?.Invoke(problem);
            throw;
        }
    }
}
