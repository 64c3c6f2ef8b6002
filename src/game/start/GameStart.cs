namespace Sandtable.Game;

/// <summary>Where a run begins: the window and the tests call this, and from then on only <see cref="Stage.Step"/>.</summary>
public static class GameStart
{
    public static void begin()
    {
        Stage.Current.SceneSource = Templates.Scene;
        Templates.Failed = StartProblem.show;
        Words.Translate = Msg.label;
        Templates.Define("Text", () => new CustomText());
        Stage.Current.LoadScene("UIScene");
    }

    /// <summary>Back to what a new process would find. Files stay.</summary>
    public static void reset()
    {
        Files.Finish();
        Stage.Current.Find<BoardLogic>()?.Node.DestroyNow(); // a running battle listens to much
        BoardView.forgetAhead();
        mobileMethd.DisProgress();
        Stage.Reset();
        MainThread.Reset();
        Preferences.Reset();
        ServerHosts.reset();
        GameobjectPool.reset();
        AudioManager.reset();
        BroadcastCenter.clearAllBroadCasts();
        MyEvent.reset();
        UIManager.reset();
        BuyDialog.reset();
        Msg.reset();
        Language.mChosenLanguage = -1;
        Global.reset();
        ui_campSelect.reset();
        PlayerData.reset();
        AwakeningManager.Instance.ResetData();
        LevelSaveManager.reset();
        SevenDayActivityManager.reset();
        NewPlalyerTaskManager.reset();
        BattlePassGiftManager.reset();
        RechargeActivityManager.reset();
        DailyGiftManager.reset();
        LateRewards.reset();
        PurchaseHelper.reset();
        PopupManager.reset();
        AdsScript.reset();
        FaceBookUtils.reset();
        GooglePlayGamesUtils.reset();
        IOSBrige.s_Instance = null;
    }
}
