using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Is there an offer of every kind that the code asks for, and one for each camp where it asks for that?</summary>
public static class NeededOffers
{
    private static readonly OfferKind[] ForEachCamp = [OfferKind.silverTrack, OfferKind.goldTrack, OfferKind.newcomer];

    public static void Check(Sources sources, Report report)
    {
        var offered = sources.Rows("shop", "Info").Select(row => (row.optionalName("kind", OfferKind.plain), (CampType)row.integer("camp"))).ToHashSet();
        foreach (OfferKind kind in Enum.GetValues<OfferKind>())
            foreach (CampType? camp in ForEachCamp.Contains(kind) ? [CampType.campType_Axis, CampType.campType_Ussr] : new CampType?[] { null })
                if (!offered.Any(one => one.Item1 == kind && (camp == null || one.Item2 == camp)))
                    report.Add(Ids.Home(sources, "shop item"), $"the code needs an offer of the kind {kind}{ForWhom(camp)}");
    }

    private static string ForWhom(CampType? camp) => camp is { } side ? $" for camp {(int)side}" : "";
}
