using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Engine.Tests;

public sealed class TimeTests
{
    private readonly Stage _stage = Stage.Reset();
    private readonly List<string> _heard = [];

    private Node Node(string name = "n") => _stage.Add(new Node(name));

    [Fact]
    public void Routines_wait_scaled_seconds_and_die_with_their_object_or_its_activity()
    {
        IEnumerator<Wait> Steps(string name)
        {
            _heard.Add(name + " begins");
            yield return Wait.Seconds(1);
            _heard.Add(name + " ends");
        }
        Node stays = Node(), dies = Node(), sleeps = Node();
        foreach ((Node node, string name) in new[] { (stays, "a"), (dies, "b"), (sleeps, "c") }) node.Add<Probe>().StartRoutine(Steps(name));
        _stage.TimeScale = 2;
        dies.Destroy();
        sleeps.Active = false;
        sleeps.Active = true;
        for (int i = 0; i < 4; i++) _stage.Step(0.15f);
        Assert.Equal(["a begins", "b begins", "c begins", "a ends"], _heard);
    }

    [Fact]
    public void Tweens_start_late_call_back_and_the_later_one_shows()
    {
        Node node = Node();
        node.MoveXTo(10, 0.2f).After(0.1f).With(Ease.Linear).OnComplete(() => _heard.Add("first"));
        node.Position = new Vector3(5, 0, 0);
        _stage.Step(0.2f);
        Assert.Equal(7.5f, node.Position.X, 3);
        node.MoveXTo(-1, 0.1f).OnComplete(() => _heard.Add("second"));
        _stage.Step(0.1f);
        Assert.Equal(-1, node.Position.X);
        Assert.Equal(["first", "second"], _heard);
    }

    [Fact]
    public void Three_ways_to_end_and_a_zero_length_still_calls_back()
    {
        Node node = Node();
        Tween Make(string name) => node.MoveXTo(10, 1).OnComplete(() => _heard.Add(name)).OnEnd(() => _heard.Add(name + " over"));
        Make("finished").Finish();
        Assert.Equal(10, node.Position.X);
        node.Position = default;
        Make("quiet").Finish(callback: false);
        Assert.Equal(10, node.Position.X);
        node.Position = default;
        Make("stopped").Stop();
        Assert.Equal(0, node.Position.X);
        node.MoveXTo(3, 0).OnComplete(() => _heard.Add("zero"));
        _stage.Step(0.01f);
        Assert.Equal(["finished", "finished over", "quiet over", "stopped over", "zero"], _heard);
        Assert.False(node.IsTweening());
    }

    [Fact]
    public void A_tween_goes_on_while_inactive_and_dies_with_its_object()
    {
        Node hidden = Node(), gone = Node();
        hidden.Delay(0.1f, () => _heard.Add("hidden"));
        gone.Delay(0.1f, () => _heard.Add("gone"));
        hidden.Active = false;
        gone.Destroy();
        _stage.Step(0.2f);
        Assert.Equal(["hidden"], _heard);
    }

    [Fact]
    public void Swinging_loops_go_back_and_forth_and_a_stall_counts_a_third_of_a_second()
    {
        Node node = Node();
        node.MoveXTo(1, 0.2f).With(Ease.Linear).Loop(swing: true);
        _stage.Step(0.3f);
        Assert.Equal(0.5f, node.Position.X, 3);
        _stage.Step(0.1f);
        Assert.Equal(0, node.Position.X, 3);
        double before = _stage.Time;
        _stage.Step(30);
        Assert.Equal(Stage.LongestFrame, _stage.Time - before, 3);
    }
}
