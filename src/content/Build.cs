namespace Sandtable.Content;

/// <summary>Turns the readable sources into the files that the game reads.</summary>
public static class Build
{
    /// <summary>Each step makes one kind of file. A new kind is a new line here.</summary>
    private static readonly Action<Sources, Output>[] Steps =
    [
        Tables.Build,
        Texts.Build,
        Levels.Build,
        Graphs.Build,
    ];

    public static void Run(Sources sources, Output output)
    {
        foreach (Action<Sources, Output> step in Steps) step(sources, output);
        output.RemoveOthers();
    }
}
