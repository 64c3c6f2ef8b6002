using Sandtable.Content;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>Who only fights, and neither signs in nor buys, still gets something new after every battle or two.</summary>
public sealed class EconomyTests
{
    [Theory, InlineData(CampType.campType_Axis), InlineData(CampType.campType_Ussr)]
    public void Battles_pay_for_progress(CampType camp)
    {
        Play.ReadTables(Files.Content);
        TestBattle.forgetTables();
        var course = new StringWriter();
        Assert.True(Economy.Run(camp, course) <= 1, course.ToString());
    }
}
