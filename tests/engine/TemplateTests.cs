using System.Numerics;

namespace Sandtable.Engine.Tests;

public sealed class TemplateProbe : Component
{
    public int m_count;
    private string _kept = "";
    public Text? m_label;
    public TouchPhase[] Phases { get; set; } = [];
    public string Woke = "";

    protected override void Awake() => Woke = $"{m_count} {_kept} {m_label?.Content} {Phases.Length} {Node.Children.Count}";
}

public sealed class TemplateTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly Stage _stage = Stage.Reset();

    public TemplateTests()
    {
        Directory.CreateDirectory(Path.Combine(_folder, "templates", "scenes"));
        Files.Content = _folder;
        Write("styles", "<styles/>");
    }

    public void Dispose()
    {
        Files.Reset();
        Directory.Delete(_folder, true);
    }

    private void Write(string path, string xml) => File.WriteAllText(Path.Combine(_folder, "templates", path + ".xml"), xml);

    [Fact]
    public void The_elements_become_objects_whose_fields_are_set_before_they_wake()
    {
        Write("cell", """<Panel name="cell" size="80 40"><Text name="txt" text="old"/></Panel>""");
        Write("ui_a", """
            <Node name="ui_a">
              <use type="TemplateProbe" m_count="7" _kept="in private" m_label="Canvas/two/txt" Phases="Began; Ended"/>
              <Canvas name="Canvas">
                <Template path="cell" name="one"/>
                <Template path="cell" name="two" anchor="top-left" at="10 -20"><set path="txt" text="new"/></Template>
                <Node name="btn {i}" repeat="2"/>
              </Canvas>
            </Node>
            """);
        Node parent = _stage.Add(new Node("parent"));
        Node view = Templates.Make("ui_a", parent, made => made.Get<TemplateProbe>()!.m_count++)!;
        Assert.Equal("ui_a(Clone)", view.Name);
        Assert.Equal("8 in private new 2 1", view.Get<TemplateProbe>()!.Woke);
        Assert.Equal("old", view.Find<Text>("Canvas/one/txt").Content);
        Assert.NotNull(view.Find("Canvas/btn 1"));
        Box box = view.Find("Canvas/two")!.Box!;
        Assert.Equal((new Vector2(0, 1), new Vector2(10, -20), new Vector2(80, 40)), (box.AnchorMin, box.Position, box.Actual));
        Assert.Null(Templates.Make("missing"));
    }

    [Fact]
    public void A_style_gives_attributes_and_the_element_has_the_last_word()
    {
        Write("styles", """<styles><style name="head" fontSize="30" align="Right" size="100 20"/></styles>""");
        Write("a", """<Text name="a" style="head" align="Left"/>""");
        Node node = Templates.Make("a")!;
        Text text = node.Get<Text>()!;
        Assert.Equal((30, Align.Left, new Vector2(100, 20)), (text.FontSize, text.Align, node.Box!.Size));
    }

    [Theory]
    [InlineData("<Node>\n<Lable/></Node>", 2, "Lable")]
    [InlineData("<Node>\n\n<Image colour='red'/></Node>", 3, "colour")]
    [InlineData("<Node><Panel style='nothing'/></Node>", 1, "nothing")]
    [InlineData("<Node>\n<use type='Nobody'/></Node>", 2, "Nobody")]
    [InlineData("<Node>\n<use type='TemplateProbe' m_label='no/where'/></Node>", 2, "no/where")]
    [InlineData("<Node>\n<use type='TemplateProbe' m_count='many'/></Node>", 2, "many")]
    [InlineData("<Node>\n<Image></Node>", 2, "Image")]
    public void Mistakes_are_told_with_file_and_line(string xml, int line, string what)
    {
        Write("wrong", xml);
        string message = Assert.Throws<TemplateException>(() => Templates.Make("wrong")).Message;
        Assert.StartsWith($"templates/wrong.xml({line}): ", message);
        Assert.Contains(what, message);
    }

    [Fact]
    public void A_scene_brings_its_objects_in_order()
    {
        Write("scenes/Main", """<Scene><Node name="camera"><use type="WorldCamera"/></Node><Node name="views"/></Scene>""");
        Assert.Equal(["camera", "views"], Templates.Scene("Main").Select(node => node.Name));
    }
}
