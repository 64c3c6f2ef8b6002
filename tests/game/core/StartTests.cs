using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class StartTests
{
    [Theory]
    [InlineData("xmlData/TypeGroup.xml", "<Types><item id=\"x\"/></Types>", "TypeGroup.xml(1)")]
    [InlineData("xmlData/msg_en.txt", null, "msg_en.txt")]
    [InlineData("templates/scenes/UIScene.xml", null, "UIScene.xml")]
    [InlineData("templates/styles.xml", null, "styles.xml")]
    [InlineData("templates/Prefabs/uiPrefab/ui_campSelect.xml", null, "ui_campSelect.xml")]
    [InlineData("templates/Prefabs/uiPrefab/ui_campSelect.xml", "<Node><Canvas", "ui_campSelect.xml(1)")]
    public void A_missing_or_broken_file_is_shown_by_name_instead_of_a_black_window(string broken, string? text, string named)
    {
        string folder = Directory.CreateTempSubdirectory("sandtable-broken").FullName;
        string whole = Files.Content;
        try
        {
            foreach (string part in Directory.GetDirectories(whole))
                if (!broken.StartsWith(Path.GetFileName(part))) Directory.CreateSymbolicLink(Path.Combine(folder, Path.GetFileName(part)), part);
            foreach (string file in Directory.GetFiles(Path.Combine(whole, broken.Split('/')[0]), "*", SearchOption.AllDirectories))
            {
                string copy = Path.Combine(folder, Path.GetRelativePath(whole, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
            if (text == null) File.Delete(Path.Combine(folder, broken));
            else File.WriteAllText(Path.Combine(folder, broken), text);

            List<string> log = [];
            Log.Written += (_, text, _) => log.Add(text);
            Files.Content = folder;
            GameStart.reset();
            Files.Own = Path.Combine(folder, "own");
            Preferences.Set("mUserSetingSystemLanguage", Language.English);
            GameStart.begin();
            for (int i = 0; i < 3; i++) Stage.Current.Step(0.02f);
            Node problem = Stage.Current.Find("StartProblem")!;
            Assert.Contains(named, problem.Find<Text>("reason").Content);
            Assert.NotNull(problem.Find("advice"));
            Assert.Contains(log, line => line.Contains(named));
            Interface.Click("StartProblem/btn_close");
            Assert.True(Host.Current.Ended); // there is no screen to go back to
        }
        finally
        {
            Log.Reset();
            GameStart.reset();
            Files.Reset();
            Host.Current = new SampleHost();
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void The_game_is_loaded_once_and_the_date_asked_for_in_every_scene()
    {
        using var game = new TestGame();
        game.run(0.1f);
        Global.m_serverTime = new DateTime(2000, 1, 1);
        PlayerData.Money = 4711;
        Stage.Current.LoadScene("UIScene");
        game.run(0.1f);
        Assert.Equal(4711, PlayerData.Money);
        Assert.Equal(2024, Global.m_serverTime.Year);
        Assert.Null(UIManager.GetCurrView()); // whoever leaves a scene says what opens in the next
    }

    [Fact]
    public void Progress_is_there_after_a_restart()
    {
        using var game = new TestGame();
        PlayerData.Money = 4711;
        PlayerData.saveToFile();
        game.restart();
        Assert.Equal(4711, PlayerData.Money);
    }
}
