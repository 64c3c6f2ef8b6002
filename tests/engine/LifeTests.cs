using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Engine.Tests;

public sealed class Probe : Component
{
    public static readonly List<string> Heard = [];
    public string Field = "unset";
    public Action<string, Probe>? On;

    protected override void Awake() => Hear("awake");
    protected override void OnEnable() => Hear("enable");
    protected override void Start() => Hear("start");
    protected override void Update() => Hear("update");
    protected override void OnDisable() => Hear("disable");
    protected override void OnDestroy() => Hear("destroy");

    private void Hear(string what)
    {
        Heard.Add($"{Node.Name} {what} {Field}");
        On?.Invoke(what, this);
    }
}

public sealed class LifeTests
{
    private readonly Stage _stage = Stage.Reset();

    public LifeTests() => Probe.Heard.Clear();

    private static string[] Take()
    {
        string[] heard = [.. Probe.Heard];
        Probe.Heard.Clear();
        return heard;
    }

    [Fact]
    public void Awake_runs_in_the_call_and_start_a_frame_later_with_fields_set_in_between()
    {
        Node node = _stage.Add(new Node("a"));
        Probe probe = node.Add<Probe>();
        probe.Field = "set";
        Assert.Equal(["a awake unset", "a enable unset"], Take());
        _stage.Step(0.1f);
        Assert.Equal(["a start set"], Take());
        _stage.Step(0.1f);
        Assert.Equal(["a update set"], Take());
    }

    [Fact]
    public void An_inactive_object_wakes_and_starts_only_when_activated_and_starts_once()
    {
        Node node = new("a") { Active = false };
        node.Add<Probe>();
        _stage.Add(node);
        _stage.Step(0.1f);
        Assert.Empty(Take());
        node.Active = true;
        node.Active = false;
        node.Active = true;
        Assert.Equal(["a awake unset", "a enable unset", "a disable unset", "a enable unset"], Take());
        _stage.Step(0.1f);
        Assert.Equal(["a start unset"], Take());
    }

    [Fact]
    public void Starts_run_in_order_of_creation_whatever_the_order_of_activation()
    {
        Node[] nodes = [.. new[] { "board", "tile", "unit" }.Select(name => new Node(name) { Active = false })];
        foreach (Node node in nodes) { node.Add<Probe>(); _stage.Add(node); }
        foreach (Node node in nodes.Reverse()) node.Active = true;
        Take();
        _stage.Step(0.1f);
        Assert.Equal(["board start unset", "tile start unset", "unit start unset"], Take());
    }

    [Fact]
    public void A_destroyed_object_is_out_of_every_lookup_at_once_and_hears_destroy_at_the_end_of_the_frame()
    {
        Node parent = _stage.Add(new Node("p")), child = new("c", parent);
        Probe probe = child.Add<Probe>();
        child.Destroy();
        child.Destroy();
        Assert.Null(parent.Find("c"));
        Assert.Empty(parent.Children);
        Assert.False(probe.IsAlive());
        Take();
        _stage.Step(0.1f);
        Assert.Equal(["c disable unset", "c destroy unset"], Take());
    }

    [Fact]
    public void An_object_that_destroys_itself_in_awake_hears_nothing_more_but_its_end()
    {
        Node node = new("a");
        node.Add(new Probe { On = (what, probe) => { if (what == "awake") probe.Node.Destroy(); } });
        _stage.Add(node);
        _stage.Step(0.1f);
        _stage.Step(0.1f);
        Assert.Equal(["a awake unset", "a destroy unset"], Take());
    }

    [Fact]
    public void A_hook_that_throws_costs_only_itself()
    {
        Node first = _stage.Add(new Node("a")), second = _stage.Add(new Node("b"));
        first.Add(new Probe { On = (what, _) => { if (what == "update") throw new InvalidOperationException("expected"); } });
        second.Add<Probe>();
        _stage.Step(0.1f);
        Take();
        _stage.Step(0.1f);
        _stage.Step(0.1f);
        Assert.Equal(4, Take().Length);
    }

    [Fact]
    public void The_old_scene_is_gone_before_the_new_one_wakes_and_kept_objects_stay()
    {
        _stage.SceneSource = name => new[] { "camera", "views" }.Select(part =>
        {
            Node node = new(name + part);
            node.Add<Probe>();
            return node;
        });
        _stage.Add(new Node("old")).Add<Probe>();
        Node kept = _stage.Add(new Node("kept"));
        kept.Keep();
        _stage.SceneLoaded += name => Probe.Heard.Add("loaded " + name);
        Take();
        SceneLoad load = _stage.PrepareScene("S");
        _stage.Step(0.1f);
        Assert.Equal(0.9f, load.Progress);
        Take();
        load.MayActivate = true;
        _stage.Step(0.1f);
        Assert.Equal(["old update unset", "old disable unset", "old destroy unset", "Scamera awake unset", "Scamera enable unset",
            "Sviews awake unset", "Sviews enable unset", "loaded S", "Scamera start unset", "Sviews start unset"], Take());
        Assert.True(kept.IsAlive());
    }

    [Fact]
    public void Paths_find_inactive_children_and_an_object_can_not_stand_below_itself()
    {
        Node root = _stage.Add(new Node("bg")), panel = new("panel", root), button = new("btn 1", panel) { Active = false };
        Assert.Same(button, root.Find("panel/btn 1"));
        Assert.Same(button, root.FindDeep("btn 1"));
        Assert.Throws<InvalidOperationException>(() => root.SetParent(button));
    }

    [Fact]
    public void Places_pass_through_parents_and_boxes_through_anchors()
    {
        Node parent = _stage.Add(new Node("p") { Position = new Vector3(10, 0, 0), Scale = new Vector3(2) });
        Node child = new("c", parent) { Position = new Vector3(1, 1, 0) };
        Assert.Equal(new Vector3(12, 2, 0), child.WorldPosition);
        child.WorldPosition = Vector3.Zero;
        Assert.Equal(new Vector3(-5, 0, 0), child.Position);

        Node canvas = _stage.Add(new Node("canvas")), corner = new("corner", canvas);
        canvas.UseBox().Fill();
        Box box = corner.UseBox();
        (box.AnchorMin, box.AnchorMax, box.Position) = (Vector2.One, Vector2.One, new Vector2(-50, -20));
        Assert.Equal(new Vector3(590, 340, 0), corner.Position);
    }
}
