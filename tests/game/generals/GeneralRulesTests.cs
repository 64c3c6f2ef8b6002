namespace Sandtable.Game.Tests;

public sealed class GeneralRulesTests
{
    [Theory]
    [InlineData(GeneralPanelUse.manage, 25, false, true)]
    [InlineData(GeneralPanelUse.choose, 25, false, true)]
    [InlineData(GeneralPanelUse.look, 25, false, false)]
    [InlineData(GeneralPanelUse.manage, 25, true, false)]
    [InlineData(GeneralPanelUse.look, 50, true, true)]
    public void The_players_own_general_waits_at_25_for_his_promotion(GeneralPanelUse use, int level, bool isAwakened, bool isCapped) =>
        Assert.Equal(isCapped, GeneralRules.isCapped(use, level, isAwakened));

    [Theory]
    [InlineData(1, false, 3)] // 2 is a deputy
    [InlineData(1, true, 4)]
    [InlineData(9, false, 1)]
    [InlineData(9, true, 4)]
    public void Browsing_goes_round_and_passes_deputies(int from, bool isLeft, int to) =>
        Assert.Equal(to, GeneralRules.neighbour([1, 2, 3, 4], from, isLeft, id => id == 2));

    [Fact]
    public void Browsing_among_deputies_only_stays_where_it_is() => Assert.Equal(1, GeneralRules.neighbour([2, 3], 1, false, _ => true));

    [Fact]
    public void Best_for_the_arm_and_free_comes_first()
    {
        using TestGame game = new();
        const int TankMan = 102, Rifleman = 108, SeniorTankMan = 112, ForHire = 104;
        foreach (int id in new[] { TankMan, Rifleman, SeniorTankMan }) PlayerData.addGeneral(id);
        Assert.Equal([TankMan, Rifleman, SeniorTankMan, ForHire], GeneralRules.sorted([ForHire, Rifleman, SeniorTankMan, TankMan],
            (a, b) => GeneralRules.compareForChoice(a, b, pieces_type.pieces_type_armor, id => id == SeniorTankMan)));
        Assert.Equal([103, 110], GeneralRules.sorted([110, 103], (a, b) => GeneralRules.compare(a, b, 2, isAsc: false))); // for hire: the better infantry man
        int[] toHire = [.. new[] { 103, 110, 111, 113 }.Where(id => !PlayerData.hasGeneral(id))];
        Assert.Equal(toHire.OrderByDescending(id => GeneralShow.commandOf(id, 3)).Select(id => GeneralShow.commandOf(id, 3)), GeneralRules.sorted(toHire,
            (a, b) => GeneralRules.compareForChoice(a, b, pieces_type.pieces_type_navy, _ => false)).Select(id => GeneralShow.commandOf(id, 3)));
        PlayerData.getGeneralById(Rifleman)!.Level = 5;
        List<int> byLevel = GeneralRules.sorted([TankMan, SeniorTankMan, Rifleman], (a, b) => GeneralRules.compare(a, b, 1, isAsc: false));
        Assert.Equal([Rifleman, SeniorTankMan, TankMan], byLevel);
    }
}
