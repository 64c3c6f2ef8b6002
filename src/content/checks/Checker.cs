using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Looks for mistakes that a build would not notice. Each check answers one question.</summary>
public static class Checker
{
    /// <summary>These ask the sources alone.</summary>
    private static readonly Action<Sources, Report>[] OfSources =
    [
        CompleteTexts.Check,
        UsedTexts.Check,
        KnownIds.Check,
        KnownRewards.Check,
        NeededIds.Check,
        NeededOffers.Check,
        DenseIds.Check,
        EqualLists.Check,
        LevelOrder.Check,
        SkillTexts.Check,
        SuppressionTable.Check,
        KnownSounds.Check,
        DrawnLetters.Check,
        KnownPictures.Check,
        UnitParts.Check,
        OneOfferEach.Check,
        LevelNames.Check,
        EnemyStrengths.Check,
        StarTypes.Check,
        StarLimits.Check,
    ];

    /// <summary>These ask the game, after it has read the tables.</summary>
    private static readonly Action<Sources, Report>[] OfGame = [LevelGround.Check, LandingPlaces.Check, RecommendedUnits.Check, Unused.Check];

    /// <summary>Prints every mistake and gives their number.</summary>
    public static int Run(Sources sources, TextWriter to)
    {
        Report report = new();
        bool readable = ReadableTables.Check(sources, report);
        foreach (Action<Sources, Report> check in readable ? [.. OfSources, .. OfGame] : OfSources) Run(check);
        foreach (string mistake in report.Mistakes.Distinct()) to.WriteLine(mistake);
        if (!readable) to.WriteLine("The game cannot read the tables, so what builds on them was not checked.");
        to.WriteLine($"{report.Mistakes.Distinct().Count()} mistakes");

        void Run(Action<Sources, Report> check)
        {
            try { check(sources, report); }
            catch (TableException problem) { report.Mistakes.Add(problem.Message); }
        }
        return report.Mistakes.Count;
    }
}
