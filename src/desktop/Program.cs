using Sandtable.Desktop;
using Sandtable.Game;

Options options;
try { options = Options.Read(args); }
catch (FormatException problem)
{
    Console.Error.WriteLine($"{problem.Message}\n\n{Options.Help}");
    return 2;
}
if (options.WantsHelp)
{
    Console.WriteLine(Options.Help);
    return 0;
}
// Pictures show a new player's game, and leave the real one's alone.
bool isPassing = options.Data == null && options.Shot != null;
Files.Own = isPassing ? Directory.CreateTempSubdirectory("sandtable").FullName : options.Data ?? PlayerFolder.Usual();
if (!isPassing && options.Data == null) Files.Copies = PlayerFolder.UsualCopies();
if (!PlayerFolder.Hold())
{
    Reports.Tell(StartProblem.alreadyRunning());
    return 1;
}
Reports.Begin();
NativeMemory.GiveBackPictures();
try
{
    int result = Launch.Run(options);
    if (isPassing)
    {
        Files.Finish();
        Reports.End();
        PlayerFolder.Leave();
        Directory.Delete(Files.Own, recursive: true);
    }
    return result;
}
catch (Exception problem)
{
    Log.Error(problem);
    Reports.Tell($"{StartProblem.hasToEnd}\n\n{problem.Message}\n\n{Reports.FilePath}");
    return 1;
}
