using System.Globalization;
using Sandtable.Forge;

CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
try
{
    new Commands(Options.Parse(args)).Run();
    return 0;
}
catch (Exception problem) when (problem is UsageException or IOException or InvalidOperationException)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
