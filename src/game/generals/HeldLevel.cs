namespace Sandtable.Game;

/// <summary>The way from a general or troop to the saved battle that holds it.</summary>
public static class HeldLevel
{
    private static readonly string[] m_modeKeys = ["key_EasyMode", "key_NormalMode", "key_HardMode"];

    /// <summary>Asks, then opens the campaign map at the level. A dialog only closes: whoever opened it is on the way there.</summary>
    public static void askToGo(BaseUI screen, CampType camp, int levelIndex, game_DiffcultMode mode, Action? beforeClosing = null)
    {
        if (GameConfigData.mLevelDatas.GetValueOrDefault(camp)?.ElementAtOrDefault(levelIndex) is not { } level) return;
        bool isEvent = level.ChapterId == -1;
        string question = isEvent ? Msg.getMsgByKey("key_combatInfo1", level.numberOrName)
            : Msg.getMsgByKey("key_incombattip", Msg.getMsgByKey(m_modeKeys[(int)mode]), level.numberOrName);
        MsgDialog.ask(question, "key_go", () =>
        {
            if (screen.mViewType == BaseUI.viewType.viewType_dialog)
            {
                beforeClosing?.Invoke();
                screen.fadeOut(0.3f, () => UIManager.DestoryView(screen));
            }
            else jump(screen, camp, levelIndex, mode, level, isEvent ? PlayerData.getEventLevelViewid(level.mName) : ConstantData.invalid);
        });
    }

    private static void jump(BaseUI screen, CampType camp, int levelIndex, game_DiffcultMode mode, LevelData level, int jumpView)
    {
        Global.chooseCamp(camp);
        if (level.ChapterId != -1) // an event has neither chapter nor a difficulty that a map could show
        {
            Global.m_diffMode = PlayerData.SelectDiffModeDic[camp] = mode;
            Global.ChapterId = PlayerData.SelectChapterIdDic[camp] = level.ChapterId;
        }
        PlayerData.saveToFile();
        JumpCanvas.show();
        UIManager.loadViewWithFade((int)View_Id.bigMap, ConstantData.invalid, screen, 0.3f,
            new uiParam().PutIntValue("jumpViewId", jumpView).PutIntValue("jumplevel", levelIndex));
    }
}
