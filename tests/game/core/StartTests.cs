using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class StartTests
{
    [Fact]
    public void A_broken_table_is_shown_by_name_instead_of_a_black_window()
    {
        string folder = Directory.CreateTempSubdirectory("sandtable-broken").FullName;
        string whole = Files.Content;
        try
        {
            foreach (string part in Directory.GetDirectories(whole))
                if (Path.GetFileName(part) != "xmlData") Directory.CreateSymbolicLink(Path.Combine(folder, Path.GetFileName(part)), part);
            foreach (string file in Directory.GetFiles(Path.Combine(whole, "xmlData"), "*", SearchOption.AllDirectories))
            {
                string copy = Path.Combine(folder, Path.GetRelativePath(whole, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
            File.WriteAllText(Path.Combine(folder, "xmlData", "TypeGroup.xml"), "<Types><item id=\"x\"/></Types>");

            List<string> log = [];
            Log.Written += (_, text, _) => log.Add(text);
            Files.Content = folder;
            GameStart.reset();
            Files.Own = Path.Combine(folder, "own");
            GameStart.begin();
            for (int i = 0; i < 3; i++) Stage.Current.Step(0.02f);
            Assert.Contains("TypeGroup.xml(1)", Stage.Current.Find("StartProblem")!.Find<Text>("reason").Content);
            Assert.Contains(log, text => text.Contains("TypeGroup.xml(1)"));
        }
        finally
        {
            Log.Reset();
            GameStart.reset();
            Files.Reset();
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
