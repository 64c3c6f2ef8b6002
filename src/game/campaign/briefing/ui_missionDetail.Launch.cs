namespace Sandtable.Game;

/// <summary>Starting the battle, going on with it, or starting it again.</summary>
public sealed partial class ui_missionDetail
{
    private const float FadeTime = 0.5f;

    public string GetLevelRecodeFilePath() => LevelSaveManager.savePath(level, Global.m_diffMode);

    private void wireLaunch()
    {
        m_rightPanel.onTap("panel_unitSlot/btn_start", checkTroopToStartGame);
        m_rightPanel.onTap("panel_unitSlot/btn_continue", keyContinueGame);
        m_rightPanel.onTap("panel_unitSlot/btn_restart", keyRestartGame);
        showLaunch(LevelSaveManager.exists(GetLevelRecodeFilePath()));
    }

    private void showLaunch(bool isSaved)
    {
        Node panel = m_rightPanel.Find("panel_unitSlot")!;
        panel.Find("btn_start")!.Active = !isSaved;
        panel.Find("btn_continue")!.Active = panel.Find("btn_restart")!.Active = isSaved;
    }

    public void checkTroopToStartGame()
    {
        if (PlayerData.getAllTroopCount(false) <= 0 || isSelectedTroop()) checkGameStart();
        else MsgDialog.ask(Msg.getMsgByKey("key_addTroop_txt"), "key_toBattle", checkGameStart);
    }

    /// <summary>There is room for one saved battle only. It goes last, when the player can't think better of it any more.</summary>
    public void checkGameStart()
    {
        if (SavedBattle.recent() == "")
        {
            keyStartGame(false);
            return;
        }
        SavedBattleWords? saved = SavedBattleWords.recent();
        MsgDialog.askToLose(lines(saved?.name, saved?.troops, Msg.getMsgByKey("key_deltRecodeTip")), saved?.giveUp ?? Msg.getMsgByKey("key_giveup"), () =>
        {
            SavedBattle.giveUpRecent();
            BroadcastCenter.BoradCast(ConstantData.DELETELEVELSAVE);
            keyStartGame(false);
        }, "key_keepBattle");
    }

    public bool isSelectedTroop() => getLevelTroopNum() == 0 || getEmptySlotNum() > 0;

    /// <summary>The save may have been lost since the briefing opened: then only a new start is left.</summary>
    private void keyContinueGame()
    {
        if (LevelSaveManager.exists(GetLevelRecodeFilePath())) keyStartGame(true);
        else
        {
            discardSave();
            tell("key_battleLost");
        }
    }

    public void keyStartGame(bool isContinue)
    {
        swallowTouches();
        AudioManager.playAudio("level_start");
        Global.mIsLoadLevelRecord = Global.mIsRemuseGame = isContinue;
        Global.curFightLevelId = level.mId;
        if (!isContinue)
        {
            Global.m_troopIdxInGame = [.. selectedTroopIdx.Where(troop => troop >= 0)];
            PlayerData.ClearWeather();
        }
        fadeOut(FadeTime);
        excuteDelayTime(FadeTime, ToLoadingScene);
    }

    public void ToLoadingScene() => Stage.Current.LoadScene("LoadingScene");

    private void keyRestartGame()
    {
        SavedBattleWords saved = new(level, Global.m_diffMode);
        MsgDialog.askToLose(lines(saved.name, Msg.getMsgByKey("key_restartGameTip")), Msg.getMsgByKey("key_startAgain"), discardSave, "key_keepBattle");
    }

    private void discardSave()
    {
        SavedBattle.giveUp(m_curCampType, curSelecedLevelIndexInCamp, Global.m_diffMode);
        PlayerData.CurWeatherType = WeatherType.wt_none;
        PlayerData.saveToFile();
        BroadcastCenter.BoradCast(ConstantData.DELETELEVELSAVE);
        showLaunch(false);
        updateUnitSlot();
        UpdateLeftPanel();
    }

    private static string lines(params string?[] texts) => string.Join("\n", texts.Where(text => !string.IsNullOrEmpty(text)));
}
