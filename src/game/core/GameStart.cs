namespace Sandtable.Game;

/// <summary>Where a run begins: the window and the tests call this, and from then on only <see cref="Stage.Step"/>.</summary>
public static class GameStart
{
    public static void begin()
    {
        Stage.Current.SceneSource = makeScene;
        Stage.Current.LoadScene("UIScene");
    }

    /// <summary>Back to what a new process would find. Files stay.</summary>
    public static void reset()
    {
        Files.Finish();
        Stage.Reset();
        Preferences.Reset();
        ServerHosts.reset();
        GameobjectPool.reset();
        AudioManager.reset();
        BroadcastCenter.clearAllBroadCasts();
        MyEvent.reset();
        UIManager.reset();
        Msg.reset();
        Global.reset();
        PlayerData.reset();
        LevelSaveManager.reset();
        SevenDayActivityManager.reset();
        NewPlalyerTaskManager.reset();
        BattlePassGiftManager.reset();
        RechargeActivityManager.reset();
        DailyGiftManager.reset();
    }

    /// <summary>The camera wakes first: it loads what all others need.</summary>
    private static IEnumerable<Node> makeScene(string name)
    {
        Node camera = new("Main Camera");
        camera.Add<MianCamera>();
        yield return camera;
        if (name != "LoadingScene")
        {
            Node manager = new("UIManager");
            manager.Add<UIManager>();
            yield return manager;
        }
        if (Templates.Exists("Scenes/" + name)) yield return Templates.Make("Scenes/" + name)!;
    }
}
