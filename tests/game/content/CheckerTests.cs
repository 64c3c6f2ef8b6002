using Sandtable.Content;

namespace Sandtable.Game.Tests;

public sealed class CheckerTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("sources-").FullName;

    public CheckerTests()
    {
        string shipped = Path.Combine(Root(), "content");
        foreach (string part in (string[])["tables", "texts", "levels", "ai", "sounds", "fonts"])
        {
            Directory.CreateDirectory(Path.Combine(_folder, part));
            foreach (string file in Directory.EnumerateFiles(Path.Combine(shipped, part)))
                File.Copy(file, Path.Combine(_folder, part, Path.GetFileName(file)));
        }
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact] public void The_shipped_content_has_no_mistakes() => Assert.Equal([], Mistakes());

    [Theory]
    [InlineData("tables/general.xml", "skill=\"1004,1011\"", "skill=\"1004,7\"", "<Info> skill: there is no skill 7")]
    [InlineData("tables/tips.xml", "ID=\"1\"", "ID=\"100\"", "<Info> ID: must be 1, its position")]
    [InlineData("tables/exp.xml", "generalNext=\"70\"", "generalNext=\"lots\"", "<Item> generalNext: \"lots\" is no whole number")]
    [InlineData("tables/help.xml", "@help.0.title", "@help.0.none", "en.txt has no help.0.none")]
    [InlineData("tables/level.xml", "bgmusic=\"battle_bgm\"", "bgmusic=\"Battle_bgm\"", "<Item> bgmusic: there is no sound Battle_bgm")]
    [InlineData("levels/Level_Ger_101.xml", "type=\"1101\" at=\"8,2\"", "type=\"1101\" at=\"0,9\"", "<unit> at: Rifle company can't enter River at 0,9")]
    [InlineData("levels/Level_Ger_101.xml", "type=\"1101\" at=\"9,9\"", "type=\"1101\" at=\"8,2\"", "at: 8,2 is taken")]
    [InlineData("levels/Level_Ger_101.xml", "units=\"kutno\"", "units=\"Kutno\"", "<task> units: there is no unit named Kutno")]
    [InlineData("texts/sp.txt", "key_no=", "key_no=\u0FC6", "key_no: no font has all letters")]
    [InlineData("texts/de.txt", "key_no=", "key_none=", "key_no is missing in")]
    public void A_mistake_is_named_with_its_line(string file, string right, string wrong, string message)
    {
        string path = Path.Combine(_folder, file), text = File.ReadAllText(path);
        int place = text.IndexOf(right, StringComparison.Ordinal), line = text.AsSpan(0, place).Count('\n') + 1;
        File.WriteAllText(path, text.Remove(place, right.Length).Insert(place, wrong));
        string found = Assert.Single(Mistakes(), mistake => mistake.Contains(message));
        // A text that is missing is reported where it exists.
        if (!file.StartsWith("texts")) Assert.Contains($"{Path.GetFileName(file)}({line}): error: ", found);
    }

    [Fact] public void A_second_build_writes_only_what_changed()
    {
        string target = Path.Combine(_folder, "built"), units = Path.Combine(target, "xmlData/en/pieces.xml"), tips = Path.Combine(target, "xmlData/en/tips.xml");
        Build.Run(new Sources(_folder), new Output(target));
        DateTime old = new(2020, 1, 1);
        File.SetLastWriteTimeUtc(units, old);
        File.SetLastWriteTimeUtc(tips, old);
        File.Delete(Path.Combine(_folder, "tables/help.xml"));
        File.AppendAllText(Path.Combine(_folder, "tables/tips.xml"), "<!-- new -->");
        Build.Run(new Sources(_folder), new Output(target));
        Assert.Equal(old, File.GetLastWriteTimeUtc(units));
        Assert.NotEqual(old, File.GetLastWriteTimeUtc(tips));
        Assert.False(File.Exists(Path.Combine(target, "xmlData/en/help.xml")));
    }

    private List<string> Mistakes()
    {
        StringWriter report = new();
        Checker.Run(new Sources(_folder), report);
        return [.. report.ToString().Split('\n').Where(line => line.Contains("error:"))];
    }

    internal static string Root()
    {
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Sandtable.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
