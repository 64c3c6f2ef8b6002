namespace Sandtable.Engine.Tests;

public sealed class InterfaceTests
{
    private readonly Stage _stage = Stage.Reset();

    [Fact]
    public void A_screen_of_all_parts_can_be_drawn()
    {
        Node kit = _stage.Add(Templates.Make("kit")!);
        _stage.Step(0.1f);
        Interface.Shot(Path.Combine(Path.GetTempPath(), "sandtable-kit.png"));
        Interface.Click("kit(Clone)/Canvas/buttons/btn_battle");
        Assert.All(kit.AllBelow<Visual>(), visual => Assert.True(visual.Enabled));
    }
}
