namespace Sandtable.Content;

/// <summary>Looks for mistakes that a build would not notice. Each check answers one question.</summary>
public static class Checker
{
    private static readonly Action<Sources, Report>[] Checks =
    [
        ReadableTables.Check,
        CompleteTexts.Check,
        UsedTexts.Check,
        KnownIds.Check,
        KnownRewards.Check,
        NeededIds.Check,
        DenseIds.Check,
        EqualLists.Check,
        LevelOrder.Check,
        SkillTexts.Check,
        SuppressionTable.Check,
        KnownSounds.Check,
        DrawnLetters.Check,
        KnownPictures.Check,
        LevelGround.Check,
        LevelNames.Check,
    ];

    /// <summary>Prints every mistake and gives their number.</summary>
    public static int Run(Sources sources, TextWriter to)
    {
        Report report = new();
        foreach (Action<Sources, Report> check in Checks) check(sources, report);
        foreach (string mistake in report.Mistakes) to.WriteLine(mistake);
        to.WriteLine($"{Checks.Length} checks: {report.Mistakes.Count} mistakes");
        return report.Mistakes.Count;
    }
}
