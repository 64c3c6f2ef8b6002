using System.Numerics;

namespace Sandtable.Game;

/// <summary>The three difficulties: a button that unfolds a list.</summary>
public sealed partial class bigMap
{
    private bool MainModleSeleck, m_isAnimaing, LeftMainModelClick;

    private Node m_modes => m_leftPanel.Find("dif_Field")!;

    public bool IsUnlockNormalMode() => Global.isModeOpen(mCurCampType, game_DiffcultMode.game_DiffcultMode_normal);
    public bool IsUnlockHardMode() => Global.isModeOpen(mCurCampType, game_DiffcultMode.game_DiffcultMode_hard);

    public static string getModeStr(game_DiffcultMode mode) => mode switch
    {
        game_DiffcultMode.game_DiffcultMode_normal => "key_NormalMode",
        game_DiffcultMode.game_DiffcultMode_hard => "key_HardMode",
        _ => "key_EasyMode",
    };

    internal static int starsOf(List<LevelData> levels, game_DiffcultMode mode) =>
        levels.Sum(level => PlayerData.GetCurLevelStarNum(Global.m_curSelectCamp, level.mId, mode));

    /// <summary>"Easy: 12 / 36": each difficulty has stars of its own.</summary>
    internal static string starsOn(game_DiffcultMode mode, int got, int all) =>
        Msg.getMsgByKey("key_starsOf", Msg.getMsgByKey(getModeStr(mode)), Figures.outOf(got, all));

    public void flushModeSelectPanel(bool isSlide)
    {
        CheckModle();
        lockMode(2, IsUnlockNormalMode(), "key_UnlockNormalMode");
        lockMode(3, IsUnlockHardMode(), "key_UnlockHardMode");
        if (isSlide) ModeSelectPanelAnime(true);
    }

    private void lockMode(int child, bool isOpen, string tip)
    {
        Button mask = m_modes.Children[child].Find<Button>("mask");
        mask.Node.Active = !isOpen;
        mask.setTap(() => tell(tip), "click_off");
    }

    public void changeDiffMode(game_DiffcultMode mode, bool isRebuild)
    {
        PlayerData.SelectDiffModeDic[mCurCampType] = mode;
        PlayerData.saveToFile();
        Global.m_diffMode = mCurDiffMode = mode;
        CheckModle();
        foldModes();
        keyStartGame();
        if (isRebuild) FlushMissionPanel(playMidMissionAnim);
    }

    /// <summary>Names and actions of the buttons; the stars are those of the chapter on show, as in the list of chapters.</summary>
    private void CheckModle()
    {
        m_modes.Children[0].Get<Panel>()!.Key = getModeStr(mCurDiffMode);
        List<LevelData> levels = chapterLevels;
        for (int k = 1; k <= 3; k++)
        {
            var mode = (game_DiffcultMode)(k - 1);
            Button button = m_modes.Children[k].Get<Button>()!;
            button.Get<Panel>()!.Caption = Global.isModeOpen(mCurCampType, mode) ? starsOn(mode, starsOf(levels, mode), 3 * levels.Count)
                : Msg.getMsgByKey(getModeStr(mode));
            button.Get<Panel>()!.State = mode == mCurDiffMode ? "selected" : "";
            button.setTap(() => changeDiffMode(mode, true));
        }
    }

    private void SetMainModelbtnOnClickPosition()
    {
        if (isShutByPointer) return;
        AudioManager.playAudio("click_button");
        if (m_isAnimaing) return;
        if (MainModleSeleck) foldModes();
        else ClickOtherAreaModeSelectPanelAnime(true);
    }

    private void foldModes()
    {
        if (MainModleSeleck) ClickOtherAreaModeSelectPanelAnime(false);
    }

    public void ClickOtherAreaModeSelectPanelAnime(bool isOpen)
    {
        (m_isAnimaing, LeftMainModelClick, MainModleSeleck) = (true, isOpen, isOpen);
        m_root.Find("otherArea")!.Active = isOpen;
        Group task = m_leftPanel.Find("newPlayerTask")!.GetOrAdd<Group>(); // it would show between the buttons
        (task.Alpha, task.TakesTouches) = (isOpen ? 0 : 1, !isOpen);
        m_modes.Children[0].Find("img_arrow")!.Scale = new Vector3(1, isOpen ? -1 : 1, 1);
        for (int k = 1; k <= 3; k++)
        {
            Node button = m_modes.Children[k];
            button.GetOrAdd<Group>().Interactable = isOpen;
            if (isOpen && !button.Active) (button.Active, button.Get<Group>()!.Alpha) = (true, 0);
            Tween fading = button.FadeTo(isOpen ? 1 : 0, 0.15f).After((k - 1) * 0.05f);
            if (k == 3) fading.OnComplete(() => m_isAnimaing = false);
            if (!isOpen) fading.OnComplete(() => button.Active = false);
        }
    }

    /// <summary>A tap beside the list.</summary>
    private void OnPointerClick()
    {
        if (!m_isAnimaing) foldModes();
    }
}
