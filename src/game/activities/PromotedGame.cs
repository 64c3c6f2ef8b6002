namespace Sandtable.Game;

/// <summary>Another game of the same maker, with its page in the stores.</summary>
/// <param name="package">What one store knows it by; the other has a number.</param>
/// <param name="report">The event that tells of a visit from the task panel.</param>
public sealed record PromotedGame(string name, string icon, string package, string storeId, string report)
{
    public static readonly PromotedGame Ironvale = new("Ironvale", "castle", "com.ironvale.game", "8261730459", "moregame_ia");

    /// <summary>The four in the dialog of more games.</summary>
    public static readonly PromotedGame[] shelf =
    [
        new("Mirelund", "mountaintop", "com.mirelund.app", "7315902846", ""),
        new("Quessant", "ship-wheel", "com.quessant.app", "6842051937", "moregame_qs"),
        new("Bravimor", "crossed-swords", "com.bravimor.app", "5190374628", "moregame_bv2"),
        new("Sondhaven", "lighthouse", "com.sondhaven.app", "4027615983", "moregame_ia2"),
    ];

    /// <summary>The shelf of the task panel has the game of the poster in its first place.</summary>
    public static readonly PromotedGame[] inTaskPanel = [Ironvale, .. shelf[1..]];

    public void openStore() =>
        mobileMethd.openPage("store", name, Host.Current.IsAndroid ? "/store/apps/details?id=" + package : "/app/id" + storeId);
}
