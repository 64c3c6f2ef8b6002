using Sandtable.Engine;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Can the game read every table in every language?</summary>
public static class ReadableTables
{
    /// <summary>False when what asks the tables cannot be checked.</summary>
    public static bool Check(Sources sources, Report report)
    {
        string folder = Directory.CreateTempSubdirectory("content-").FullName, before = Files.Content;
        try
        {
            Files.Content = folder;
            Build.Run(sources, new Output(folder));
            GameXmlLoader.initPTypechian(GameConfigData.mTypechian);
            // English last: later checks ask these tables and speak its words.
            foreach (string language in Enumerable.Reverse(Sources.Languages)) GameLoader.readTables(language, readTexts: () => { });
            return true;
        }
        catch (TableException problem)
        {
            report.Mistakes.Add(problem.Message);
            return false;
        }
        finally
        {
            Files.Content = before;
            Directory.Delete(folder, recursive: true);
        }
    }
}
