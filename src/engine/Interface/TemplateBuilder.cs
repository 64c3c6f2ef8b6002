/*
 * Builds a tree of nodes from one XML element. Make works recursively: it creates the node with
 * its components, applies attributes, places the box, joins the parent and then handles the
 * children. References between objects wait in _later until the tree stands, and Build then
 * resolves them. A nested template gets a builder of its own, so its references are settled before
 * the outer tree goes on. Faults inside Guarded steps become TemplateExceptions that carry file
 * and line.
 */
using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Sandtable.Engine;

/// <summary>Makes the objects of one template file.</summary>
internal sealed class TemplateBuilder(string file)
{
    /// <summary>
    /// Size is a word that Place interprets ("fill", "native", "text") or a written width and
    /// height. Parts are factories, so that each node gets components of its own; their order
    /// counts, because Set gives an attribute to the first component that has it.
    /// </summary>
    private readonly record struct Kind(string Size, params Func<Component>[] Parts);

    private static readonly Dictionary<string, Kind> Kinds = new()
    {
        ["Node"] = new("fill"),
        ["Canvas"] = new("fill", () => new Canvas()),
        ["Group"] = new("fill", () => new Group()),
        ["Image"] = new("native", () => new Image()),
        ["Veil"] = new("fill", () => new Veil()),
        ["Text"] = new("text", () => new Text()),
        ["Panel"] = new("fill", () => new Panel()),
        ["Button"] = new("160 44", () => new Panel { Style = "button" }, () => new Button()),
        ["Tap"] = new("fill", () => new Button()),
        ["Toggle"] = new("44 44", () => new Panel { Style = "check" }, () => new Toggle()),
        ["Toggles"] = new("fill", () => new ToggleGroup()),
        ["Slider"] = new("240 44", () => new Slider()),
        ["InputField"] = new("320 44", () => new InputField()),
        ["ScrollView"] = new("fill", () => new ScrollView()),
        ["Row"] = new("fill", () => new Layout { Flow = Flow.Row }),
        ["Column"] = new("fill", () => new Layout { Flow = Flow.Column }),
        ["Grid"] = new("fill", () => new Layout { Flow = Flow.Grid }),
        ["Icon"] = new("24 24", () => new Panel { Style = "icon", Tint = Kit.Theme.Text, TakesTouches = false }),
        ["Bar"] = new("160 14", () => new Panel { Style = "bar", TakesTouches = false }),
        ["Stars"] = new("58 18", () => new Panel { Style = "stars", Total = 3, TakesTouches = false }),
        ["Portrait"] = new("64 64", () => new Panel { Style = "portrait", TakesTouches = false }),
        ["Dot"] = new("20 20", () => new Panel { Style = "dot", TakesTouches = false }),
        ["Tag"] = new("80 20", () => new Panel { Style = "tag", TakesTouches = false }),
        ["Purse"] = new("128 32", () => new Panel { Style = "purse", Icon = "coins" }, () => new Button()),
    };

    private readonly List<(XElement Element, Action Set)> _later = [];
    private Node? _root;

    /// <summary>
    /// Keeps the usual size but replaces all parts, so a redefined "Button" also loses its Panel.
    /// The element must already be in the table, otherwise the lookup throws. The table is static,
    /// so the change holds for every later build.
    /// </summary>
    public static void Define(string element, Func<Component> part) => Kinds[element] = Kinds[element] with { Parts = [part] };

    public Node Build(XElement element)
    {
        Node root = Make(element, null, false);
        // Must be set before the loop, because the queued actions read _root when they run.
        _root = root;
        // References to other objects can be found only now that all of them stand.
        foreach ((XElement at, Action set) in _later) Guarded(at, set);
        return root;
    }

    /// <summary>
    /// isArranged says that the parent has a Layout; Place then does not stretch the node over its
    /// parent by default.
    /// </summary>
    private Node Make(XElement element, Node? parent, bool isArranged)
    {
        string kind = element.Name.LocalName;
        Node node;
        if (kind == "Template") node = Nested(element);
        else if (Kinds.TryGetValue(kind, out Kind parts))
        {
            node = new Node((string?)element.Attribute("name") ?? kind);
            foreach (Func<Component> part in parts.Parts) node.Add(part());
            // A plain Node outside any box stays without one, unless size or anchor is written on
            // the element itself; a size from its style does not count here.
            bool isWorld = kind == "Node" && (parent == null || parent.Box == null) && element.Attribute("size") == null && element.Attribute("anchor") == null;
            if (!isWorld) node.UseBox();
            foreach (XAttribute attribute in WithStyle(element)) Guarded(element, () => Set(element, node, attribute));
            // Comes after the attributes, because the default size of a text or image depends on
            // the font size or picture they have just set.
            if (!isWorld) Guarded(element, () => Place(element, node, parts.Size, isArranged));
        }
        else throw Wrong(element, $"there is no element <{kind}>");

        // Joined before the children are made, since each child checks its parent's box to decide
        // whether it needs one itself.
        if (parent != null) node.SetParent(parent);
        bool arranges = node.Get<Layout>() != null;
        foreach (XElement child in element.Elements())
        {
            if (child.Name == "use") Use(child, node);
            else if (child.Name == "set") Change(child, node);
            else for (int i = 0; i < Math.Max(1, (int?)child.Attribute("repeat") ?? 1); i++)
            {
                // repeat="3" with name="Slot{i}" gives Slot0, Slot1 and Slot2. Only the copy's own
                // name is filled in, not the names below it. A repeat of 0 still makes one,
                // through the Max above.
                Node made = Make(child, node, arranges);
                if (child.Attribute("repeat") != null) made.Name = made.Name.Replace("{i}", i.ToString(CultureInfo.InvariantCulture));
            }
        }
        // Checked after the children, so that a Text written in the template is used instead of
        // this default one.
        if (kind == "InputField" && node.GetBelow<Text>() == null)
        {
            Node text = new("Text", node);
            text.UseBox().Fill(10);
            text.Add(new Text { Align = Align.Left, Wrap = false });
        }
        return node;
    }

    /// <summary>Another template in this place; further attributes and &lt;set&gt; change what it brings.</summary>
    private Node Nested(XElement element)
    {
        string path = (string?)element.Attribute("path") ?? throw Wrong(element, "<Template> needs a path");
        XElement source = Templates.Source(path) ?? throw Wrong(element, $"there is no template \"{path}\"");
        // Build returns a finished tree, so the attributes here and the <set> children that Make
        // handles next override what the inner template wrote.
        Node node = new TemplateBuilder(Templates.FileName(path)).Build(source);
        if ((string?)element.Attribute("name") is { } name) node.Name = name;
        foreach (XAttribute attribute in element.Attributes().Where(one => one.Name != "path"))
            Guarded(element, () => Set(element, node, attribute));
        // Without any of these three the inner template's own placement stays. The empty usual
        // size tells Place to change only what is written.
        if (element.Attribute("anchor") != null || element.Attribute("at") != null || element.Attribute("size") != null)
            Guarded(element, () => Place(element, node, "", false));
        return node;
    }

    private void Change(XElement element, Node parent)
    {
        string path = (string?)element.Attribute("path") ?? throw Wrong(element, "<set> needs a path");
        // Children are handled in written order, so <set> finds only what stands before it or came
        // with the nested template.
        Node node = parent.Find(path) ?? throw Wrong(element, $"{parent.Name} has no \"{path}\"");
        if ((string?)element.Attribute("name") is { } name) node.Name = name;
        foreach (XAttribute attribute in element.Attributes().Where(one => one.Name != "path"))
            Guarded(element, () => Set(element, node, attribute));
        if (element.Attribute("anchor") != null || element.Attribute("at") != null || element.Attribute("size") != null)
            Guarded(element, () => Place(element, node, "", false));
    }

    /// <summary>A component of the game with its fields.</summary>
    private void Use(XElement element, Node node)
    {
        string name = (string?)element.Attribute("type") ?? throw Wrong(element, "<use> needs a type");
        Type type = TemplateValues.Type(name) ?? throw Wrong(element, $"there is no component \"{name}\"");
        Component component = (Component)Activator.CreateInstance(type, nonPublic: true)!;
        node.Add(component);
        foreach (XAttribute attribute in element.Attributes().Where(one => one.Name != "type"))
        {
            if (TemplateValues.Member(type, attribute.Name.LocalName) is not { } member)
                throw Wrong(element, $"{name} has no field \"{attribute.Name}\"");
            // The target may be written further down, so references wait; plain values are read at
            // once.
            if (TemplateValues.IsReference(member.Type))
                _later.Add((element, () => member.Set(component, TemplateValues.Reference(_root!, node, attribute.Value, member.Type))));
            else Guarded(element, () => member.Set(component, TemplateValues.Read(attribute.Value, member.Type)));
        }
    }

    /// <summary>The element's own attributes behind those of its style, so that they win.</summary>
    private static IEnumerable<XAttribute> WithStyle(XElement element)
    {
        // When the name is a known style, the style attribute is dropped and its parts come first,
        // so the element's own attributes are set last. An unknown name leaves the attribute in,
        // and Set then hands it to a component's Style property, as with the Panel's "button".
        string? name = (string?)element.Attribute("style");
        IEnumerable<XAttribute>? style = name == null ? null : Templates.Style(name);
        if (style == null) return element.Attributes();
        return style.Concat(element.Attributes().Where(one => one.Name != "style"));
    }

    private static void Set(XElement element, Node node, XAttribute attribute)
    {
        string name = attribute.Name.LocalName, value = attribute.Value;
        switch (name)
        {
            // These are handled elsewhere: name and repeat while making the node, the others in
            // Place.
            case "name" or "repeat" or "size" or "at" or "anchor" or "pivot" or "margin": return;
            case "active": node.Active = bool.Parse(value); return;
            // "2" scales all three axes by 2, "1 2 1" each by its own number.
            case "scale": node.Scale = value.Contains(' ')
                ? (Vector3)TemplateValues.Read(value, typeof(Vector3))! : new Vector3(TemplateValues.Number(value)); return;
            case "turn": node.Rotation = new Vector3(0, 0, TemplateValues.Number(value)); return;
            case "place": node.Position = (Vector3)TemplateValues.Read(value, typeof(Vector3))!; return;
            case "text": name = node.Get<Text>() != null ? "Content" : "Caption"; break;
        }
        // The first component with a writable property of that name takes the value, and later
        // ones do not see it.
        foreach (Component component in node.Components)
            if (TemplateValues.Member(component.GetType(), name, onlyProperties: true) is { } member)
            {
                member.Set(component, TemplateValues.Read(value, member.Type));
                return;
            }
        throw new FormatException($"<{element.Name}> has no attribute \"{attribute.Name}\"");
    }

    /// <summary>
    /// An empty usual means that the node was placed before: anchors, size and position then change
    /// only where something is written or the new anchors stretch.
    /// </summary>
    private static void Place(XElement element, Node node, string usual, bool isArranged)
    {
        string? Own(string name) => (string?)element.Attribute(name) ?? Styled(element, name);
        Box box = node.UseBox();
        string? anchor = Own("anchor"), size = Own("size"), at = Own("at"), margin = Own("margin");
        // && binds first: "fill" counts by itself, "text" only without a written size. A bare
        // <Text> thus fills its parent, while one with only "at" is centred on its anchor with
        // width 0 and, at font size 18, height 24 (23.4 rounded up).
        bool fills = usual == "fill" || usual == "text" && size == null;
        if (anchor == null && (margin != null || fills && size == null && at == null && !isArranged)) anchor = "fill";
        if (anchor != null || usual != "") Anchors.Set(box, anchor ?? "center");
        if (Own("pivot") is { } pivot) box.Pivot = TemplateValues.Vector(pivot);

        // Read after the anchors are set, because they decide whether the box stretches on either
        // axis.
        bool stretches = box.AnchorMin != box.AnchorMax;
        if (size != null) box.Size = TemplateValues.Vector(size);
        else if (stretches) box.Size = Vector2.Zero;
        else if (usual == "native") node.Get<Image>()!.UseNativeSize();
        else if (usual == "text") box.Size = new Vector2(0, MathF.Ceiling(node.Get<Text>()!.FontSize * 1.3f));
        else if (usual != "" && usual != "fill") box.Size = TemplateValues.Vector(usual);
        if (at != null) box.Position = TemplateValues.Vector(at);
        else if (usual != "") box.Position = Vector2.Zero;
        if (margin != null) Anchors.Margin(box, margin);
    }

    private static string? Styled(XElement element, string name) =>
        (string?)element.Attribute("style") is { } style ? Templates.Style(style)?.FirstOrDefault(one => one.Name == name)?.Value : null;

    /// <summary>
    /// A TemplateException passes unchanged, so a fault from a nested template keeps its own file
    /// and line. Setters called by reflection wrap what they throw, hence the look at
    /// InnerException.
    /// </summary>
    private void Guarded(XElement element, Action action)
    {
        try { action(); }
        catch (Exception problem) when (problem is not TemplateException) { throw Wrong(element, (problem.InnerException ?? problem).Message); }
    }

    /// <summary>
    /// The line is known because Templates.Source loads the XML with SetLineInfo.
    /// </summary>
    private TemplateException Wrong(XElement element, string what) => new($"{file}({((IXmlLineInfo)element).LineNumber}): {what}");
}
