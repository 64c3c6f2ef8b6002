using System.Numerics;

namespace Sandtable.Game;

/// <summary>Settings of the battle, its speed, and the way out of it.</summary>
public sealed partial class GameUI
{
    private static readonly int[] m_speeds = [10, 14, 21]; // in tenths

    private Node pauseBody => mPausePanel.Find("bg")!;

    private void wirePause()
    {
        mViewRoot.Find<Button>("UI_TopPart/btn_stop").OnClick(openPausePanel);
        pauseBody.Find<Button>("btn_exit").OnClick(leaveBattle);
        pauseBody.Find<Button>("btn_continue").OnClick(disPausePanel);
        mGridBtn = pauseBody.Find<Button>("btn_grid");
        mGridBtn.OnClick(keyMapGrid);
        mAutoSkipBtn = pauseBody.Find<Button>("btn_skip");
        mAutoSkipBtn.OnClick(KeyAutoSkip);
        Button speed = pauseBody.Find<Button>("bt_speed");
        speed.Node.Active = true;
        speed.onTap(RefreshSpeedUpBtn);
        showGridBtn();
        RefreshAutoSkipBtn();
        RefreshSpeedUpText();
        wireSlider("img_sound_bg/slider_sound", PlayerData.m_soundVolume, soundVolume);
        wireSlider("img_music_bg/slider_music", PlayerData.m_musicVolume, musicVolume);
    }

    public void keyShowPausePanel()
    {
        disSkillDetailPanel();
        tellCostOfLeaving();
        dropIn(mPausePanel);
        showAboveMenu(false);
        RefreshSpeedUpText();
    }

    public void disPausePanel()
    {
        AudioManager.playAudio("click_button");
        pauseBody.StopTweens();
        pauseBody.ScaleTo(0, 0.3f).OnComplete(() =>
        {
            mPausePanel.Active = false;
            showAboveMenu(true);
            Global.OpenSpeedUp(PlayerData.mSpeedUpNum);
            if (m_turnPanelWaits) openTurnPanel();
        });
        keepVolumes();
    }

    private void keepVolumes() => PlayerData.keepVolumes(
        pauseBody.Find<Slider>("img_music_bg/slider_music").Value, pauseBody.Find<Slider>("img_sound_bg/slider_sound").Value);

    public void soundVolume(float value)
    {
        AudioManager.m_soundVolume = value;
        if (value > 0) AudioManager.m_soundEnable = true;
    }

    public void musicVolume(float value)
    {
        AudioManager.m_musicVolume = value;
        AudioManager.m_musicEnable = value > 0;
        AudioManager.changeBGVal();
        AudioManager.closeBG();
    }

    public void pointUp() => AudioManager.playAudio("click_button");

    public void keyMapGrid()
    {
        AudioManager.playAudio("click_button");
        PlayerData.m_showGrid = !PlayerData.m_showGrid;
        AudioManager.playAudio(PlayerData.m_showGrid ? "switch_on" : "switch_off");
        showGridBtn();
        mBoardLogic.setBoardTileGridVisiable(PlayerData.m_showGrid);
    }

    public void KeyAutoSkip()
    {
        AudioManager.playAudio("click_button");
        Preferences.Set("AutoSkip", Preferences.Int("AutoSkip") == 1 ? 0 : 1);
        Preferences.Save();
        RefreshAutoSkipBtn();
    }

    public void RefreshAutoSkipBtn()
    {
        bool on = Preferences.Int("AutoSkip") == 1;
        mAutoSkipBtn.Node.Find<Text>("Text").Content = Msg.getMsgByKey(on ? "key_on" : "key_off");
        showSwitch(mAutoSkipBtn.Node, on);
    }

    public void RefreshSpeedUpText()
    {
        writeSpeed();
        showSwitch(pauseBody.Find("bt_speed")!, true);
    }

    /// <summary>On to the next speed that is open; of the first that is passed over it is said what opens it.</summary>
    public void RefreshSpeedUpBtn()
    {
        int place = Array.IndexOf(m_speeds, PlayerData.mSpeedUpNum);
        if (place < 0) return;
        string locked = "";
        do
        {
            place = (place + 1) % m_speeds.Length;
            if (locked == "" && !Global.isSpeedOpen(m_speeds[place])) locked = Msg.getMsgByKey("key_speed" + place);
        }
        while (!Global.isSpeedOpen(m_speeds[place]));
        PlayerData.mSpeedUpNum = m_speeds[place];
        RefreshSpeedUpText();
        if (locked != "") ShowToast(locked);
    }

    /// <summary>Lets the computer play on without waits; the unit that acts just now finishes first.</summary>
    public void SkipTurn()
    {
        if (AILogic.Instance is not { } driver) return;
        if (AILogic.getCurrentActivePieces() == null) driver.m_skipAIEft = true;
        driver.m_skipAIEftRecode = true;
    }

    public void ShowOrHideSkipTip(bool isShow)
    {
        mSkipTipTrans.FinishTweens();
        mSkipTipTrans.Active = isShow;
        showWarning();
        if (!isShow) return;
        float y = mSkipTipTrans.Position.Y;
        mSkipTipTrans.Position += new Vector3(0, 150, 0);
        mSkipTipTrans.MoveYTo(y, 0.8f).With(Ease.BackIn);
    }

    /// <summary>A turn may end, and be saved, behind the open panel.</summary>
    private void tellCostOfLeaving()
    {
        bool isSaved = LevelSaveManager.exists(Global.mWritePath + BoardLogic.GetSaveFileName());
        bool isExercise = Global.m_curSelectCamp == CampType.campType_teach;
        pauseBody.Find<Text>("txt_leave").Key = isExercise ? "key_leaveExercise" : isSaved ? "key_leaveLosesTurn" : "key_leaveLosesAll";
        pauseBody.Find<Panel>("btn_exit").Key = isExercise ? "key_toCampaigns" : "key_leaveBattle";
    }

    /// <summary>The skip button, a lesson's pointer and its words lie beside the rest of the screen, and so above the menu.</summary>
    private void showAboveMenu(bool shown)
    {
        foreach (Node? above in new[] { mSkipBtn.Node, mTeachPanel.IsAlive() ? mTeachPanel.Node : null, mTextPanel })
        {
            if (above == null) continue;
            Group all = above.GetOrAdd<Group>();
            (all.Alpha, all.TakesTouches) = (shown ? 1 : 0, shown);
        }
    }

    private void openPausePanel()
    {
        AudioManager.playAudio("click_button");
        keyShowPausePanel();
    }

    /// <summary>Back to the map. The battle goes on later from the save of the user's last turn start.</summary>
    internal void leaveBattle()
    {
        swallowTouches();
        AudioManager.playAudio("click_off");
        keepVolumes();
        Global.OpenSpeedUp(10);
        Global.mIsTeaching = false;
        BattleReport.left(mBoardLogic.RoundCount);
        mBoardLogic.Node.Destroy();
        UIManager.next_PrefabView = (int)(Global.m_curSelectCamp == CampType.campType_teach ? View_Id.ui_campSelect : View_Id.bigMap);
        PlayerData.saveToFile();
        Stage.LoadScene("UIScene");
    }

    private void showGridBtn()
    {
        bool on = PlayerData.m_showGrid;
        mGridBtn.Node.Find("txt_on")!.Active = on;
        mGridBtn.Node.Find("txt_off")!.Active = !on;
        showSwitch(mGridBtn.Node, on);
    }

    private void writeSpeed()
    {
        string? text = PlayerData.mSpeedUpNum switch { 10 => "x1", 14 => "x1.5", 21 => "x2", _ => null };
        if (text != null) pauseBody.Find<Text>("bt_speed/txt_speed").Content = text;
    }

    private static void showSwitch(Node button, bool on)
    {
        button.Find<Image>("face").Picture = "UI/common/set/set_btn_0" + (on ? 3 : 4);
        foreach (Text text in button.AllBelow<Text>()) text.Color = on ? SkiaSharp.SKColor.Parse("#2b1705") : SkiaSharp.SKColor.Parse("#a9a892");
    }

    private void wireSlider(string path, float value, Action<float> changed)
    {
        Slider slider = pauseBody.Find<Slider>(path);
        slider.Value = value;
        slider.Changed += changed;
        slider.Released += pointUp;
    }
}
