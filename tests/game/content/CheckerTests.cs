/*
 * Tests the content checker and the repeated build on the sources that the game ships. xUnit makes
 * one SourcesCopy for the whole class and runs the class's tests one after another, so they share
 * one temporary copy. A test that changes a source therefore puts the old text back before it
 * asserts; otherwise a failed assertion would leave its mistake to the next test. Mistakes runs
 * the checker over the copy and returns the error lines.
 */
using Sandtable.Content;

namespace Sandtable.Game.Tests;

/// <summary>A copy of the shipped sources, in which tests make mistakes and mend them again.</summary>
public sealed class SourcesCopy : IDisposable
{
    public string Folder { get; } = Directory.CreateTempSubdirectory("sources-").FullName;

    public SourcesCopy()
    {
        string shipped = Path.Combine(CheckerTests.Root(), "content");
        foreach (string file in Directory.EnumerateFiles(shipped, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(Folder, Path.GetRelativePath(shipped, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    public void Dispose() => Directory.Delete(Folder, recursive: true);
}

public sealed class CheckerTests(SourcesCopy copy) : IClassFixture<SourcesCopy>
{
    private readonly string _folder = copy.Folder;

    [Fact] public void The_shipped_content_has_no_mistakes() => Assert.Equal([], Mistakes());

    /// <summary>
    /// Each case swaps one piece of a file for a wrong one and names a part of the expected
    /// message. Some cases lean on other content: 8,2 is taken only because another unit of
    /// Level_Ger_101 stands there, the same one that an earlier case moves into the river.
    /// </summary>
    [Theory]
    [InlineData("tables/general.xml", "skill=\"1004,1011\"", "skill=\"1004,7\"", "<Info> skill: there is no skill 7")]
    [InlineData("tables/tips.xml", "ID=\"1\"", "ID=\"100\"", "<Info> ID: must be 1, its position")]
    [InlineData("tables/exp.xml", "generalNext=\"70\"", "generalNext=\"lots\"", "<Item> generalNext: \"lots\" is no whole number")]
    [InlineData("tables/help.xml", "@help.0.title", "@help.0.none", "en.txt has no help.0.none")]
    [InlineData("tables/level.xml", "bgmusic=\"battle_bgm\"", "bgmusic=\"Battle_bgm\"", "<Item> bgmusic: there is no sound Battle_bgm")]
    [InlineData("levels/Level_Ger_101.xml", "type=\"1101\" at=\"8,2\"", "type=\"1101\" at=\"0,9\"", "<unit> at: Rifle company can't enter River at 0,9")]
    [InlineData("levels/Level_Ger_101.xml", "type=\"1101\" at=\"9,9\"", "type=\"1101\" at=\"8,2\"", "at: 8,2 is taken")]
    [InlineData("levels/Level_Ger_101.xml", "units=\"kutno\"", "units=\"Kutno\"", "<task> units: there is no unit named Kutno")]
    [InlineData("levels/Level_Ger_107.xml", "kills=\"12\"", "kills=\"\"", "<side-task> kills: needs a number for each of the 1 tags")]
    [InlineData("levels/Level_Ger_101.xml", "type=\"1200\" at=\"12,10\"", "type=\"1410\" at=\"12,10\"", "<unit> the user's planes have no airfield to land on")]
    [InlineData("tables/level.xml", "recommendUnit=\"1140,1310\"", "recommendUnit=\"1140,1151\"", "<Item> recommendUnit: no factory of this battle makes 1151")]
    [InlineData("levels/Level_Ger_901.xml", "enemyAtk=\"0.77\"", "enemyAtk=\"0.6\"", "<set> enemyAtk: the enemy is weaker than on the difficulty below")]
    [InlineData("levels/Level_Ger_105.xml", "turns=\"10\"", "turns=\"14\"", "<side-task> turns: the star for victory by round 14 leaves no time for this one")]
    [InlineData("tables/levelTask.xml", "type=\"7\"", "type=\"17\"", "<Item> type: no battle earns a star of type 17")]
    [InlineData("tables/levelTask.xml", "type=\"7\"", "type=\"-1\"", "<Item> type: no battle earns a star of type -1")]
    [InlineData("levels/Level_Tutorial.xml", "str=\"PRODUCT\"", "str=\"PRODUCE\"", "<step> str: there is no command PRODUCE")]
    [InlineData("tables/medal.xml", "emblem_01", "Emblem_01", "<Item> icon: there is no picture")]
    [InlineData("tables/pieces.xml", "atk_ai=\"inf_attack\"", "atk_ai=\"inf_atack\"", "<Item> atk_ai: there is no decision graph inf_atack")]
    [InlineData("tables/pieces.xml", "prefabs=\"infantry_Axis\"", "prefabs=\"infantri_Axis\"", "<Item> prefabs: there is no figure infantri_Axis")]
    [InlineData("tables/pieces.xml", "fireEffect/hurt_gun,", "hurt_gun,", "<Item> atked_effect: there is no effect hurt_gun")]
    [InlineData("tables/pieces.xml", "function=\"0,1,5", "function=\"0,17,5", "<Item> function: there is no ability 17")]
    [InlineData("tables/weather.xml", "type=\"3\"", "type=\"7\"", "<effect> type: there is no weather effect 7")]
    [InlineData("tables/shop.xml", "sku=\"item_1\"", "sku=\"item_0\"", "<Info> sku: item_0 is sold already as shop item 0")]
    [InlineData("unused.txt", "unit 99", "sound click_button", "click_button is used now, or gone")]
    [InlineData("texts/sp.txt", "key_confirm=", "key_confirm=\u0FC6", "key_confirm: no font has all letters")]
    [InlineData("texts/de.txt", "key_confirm=", "key_confirmed=", "key_confirm is missing in")]
    public void A_mistake_is_named_with_its_line(string file, string right, string wrong, string message)
    {
        string path = Path.Combine(_folder, file), text = File.ReadAllText(path);
        int place = text.IndexOf(right, StringComparison.Ordinal), line = text.AsSpan(0, place).Count('\n') + 1;
        File.WriteAllText(path, text.Remove(place, right.Length).Insert(place, wrong));
        List<string> mistakes = Mistakes();
        File.WriteAllText(path, text);
        // Exactly one line may contain the message, but other lines are allowed, since one wrong
        // value can cause further mistakes.
        string found = Assert.Single(mistakes, mistake => mistake.Contains(message));
        // A text that is missing is reported where it exists.
        if (!file.StartsWith("texts")) Assert.Contains($"{Path.GetFileName(file)}({line}): error: ", found);
    }

    [Fact] public void One_missing_text_is_one_mistake_in_the_tables_and_one_for_each_other_language()
    {
        string english = Path.Combine(_folder, "texts/en.txt"), text = File.ReadAllText(english);
        // The key gives way to a # at the start of the same line, so the text is gone while the
        // number of lines stays the same.
        File.WriteAllText(english, text.Replace("\nunit.1100.name=", "\n#"));
        List<string> mistakes = Mistakes();
        File.WriteAllText(english, text);
        // One mistake comes from the tables and one from each language except English, which makes
        // 1 + (n - 1) = n for n languages.
        Assert.Equal(Sources.Languages.Length, mistakes.Count);
        Assert.Single(mistakes, mistake => mistake.Contains("pieces.xml(4): error: ") && mistake.EndsWith("has no unit.1100.name"));
    }

    [Fact] public void A_second_build_writes_only_what_changed()
    {
        string target = Path.Combine(_folder, "built"), units = Path.Combine(target, "xmlData/en/pieces.xml"),
            tips = Path.Combine(target, "xmlData/en/tips.xml");
        Build.Run(new Sources(_folder), new Output(target));
        // An old time serves as a marker: a file that still bears it after the second build was
        // not written again.
        DateTime old = new(2020, 1, 1);
        File.SetLastWriteTimeUtc(units, old);
        File.SetLastWriteTimeUtc(tips, old);
        string help = Path.Combine(_folder, "tables/help.xml"), tipsSource = Path.Combine(_folder, "tables/tips.xml"), text = File.ReadAllText(tipsSource);
        // Renaming takes the table away from the second build, which must then also remove the
        // help.xml that the first build had written.
        File.Move(help, help + ".away");
        // A comment after the root element leaves the XML well-formed and its data unchanged, yet
        // the file must be built again.
        File.WriteAllText(tipsSource, text + "<!-- new -->");
        Build.Run(new Sources(_folder), new Output(target));
        File.Move(help + ".away", help);
        File.WriteAllText(tipsSource, text);
        Assert.Equal(old, File.GetLastWriteTimeUtc(units));
        Assert.NotEqual(old, File.GetLastWriteTimeUtc(tips));
        Assert.False(File.Exists(Path.Combine(target, "xmlData/en/help.xml")));
    }

    private List<string> Mistakes()
    {
        StringWriter report = new();
        Checker.Run(new Sources(_folder), report);
        // Lines of the report without "error:" are dropped, so they do not count as mistakes.
        return [.. report.ToString().Split('\n').Where(line => line.Contains("error:"))];
    }

    /// <summary>
    /// Climbs from the folder of the test binaries to the one that holds Sandtable.slnx.
    /// BaseDirectory usually ends in a separator, so the first step may only strip that: /a/bin/
    /// becomes /a/bin, then /a. Above the root of the drive the folder is null and Path.Combine
    /// throws, so the search can't run forever.
    /// </summary>
    internal static string Root()
    {
        string folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Sandtable.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
