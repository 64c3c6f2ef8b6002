using Sandtable.Content;
using Sandtable.Game;

try
{
    switch (args)
    {
        case ["build", string source, string target]:
            Build.Run(new Sources(source), new Output(target));
            return 0;
        case ["check", string source]:
            return Checker.Run(new Sources(source), Console.Out) == 0 ? 0 : 1;
        case ["weigh", string built, string camp]:
            Weigh.Run(built, int.Parse(camp), Console.Out);
            return 0;
        case ["play", string built, string level, .. string[] options]:
            Play.Run(built, level, options, Console.Out);
            return 0;
        case ["tune", string built, string level, .. string[] options]:
            Tune.Run(built, level, options, Console.Out);
            return 0;
        case ["resume", string built, string level, .. string[] options]:
            return Resume.Run(built, level, options, Console.Out) == 0 ? 0 : 1;
        case ["economy", string built, string camp]:
            Play.ReadTables(built);
            Economy.Run((CampType)int.Parse(camp), Console.Out);
            return 0;
        case ["bench", string built]:
            Bench.Run(built, Console.Out);
            return 0;
        case ["dump", string file, string source]:
            Console.WriteLine(Dump.Print(file, new Sources(source)));
            return 0;
        default:
            Console.Error.WriteLine("""
                usage: content build SOURCE TARGET   makes the files that the game reads
                       content check SOURCE          looks for mistakes in the sources
                       content dump FILE SOURCE      shows a level file, battle save or the decision graphs as a source
                       content play TARGET LEVEL [--difficulty 1..3] [--games N] [--seed N] [--player DIR]
                                                     lets the computer fight a level (or "all") against itself;
                                                     with the research, generals and best troops of the player whose data is in DIR
                       content tune TARGET LEVEL [--difficulty 1..3] [--games N]
                                                     looks for the strength of the enemy that suits each difficulty
                       content resume TARGET LEVEL [--difficulty 1..3] [--rounds N] [--seed N] [--lines N]
                                                     fights a level (or "all") in one go and left at every turn, and compares
                       content economy TARGET CAMP   follows what battles pay and what it buys
                       content bench TARGET          measures how long the computer thinks
                       content weigh TARGET CAMP     counts the attacks that the units of a camp need, from a built folder
                """);
            return 2;
    }
}
catch (TableException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
