namespace Sandtable.Game;

/// <summary>Panels over the board: how they open and close, and the one that builds.</summary>
public sealed partial class GameUI
{
    private const float PanelTime = 0.5f;

    private BuildView buildView => mBuildPanel.Get<BuildView>()!;

    public void showProductView(bool produces)
    {
        AudioManager.playAudio("click_button");
        if (selectedUnit is not { } maker) return;
        BattleOrder order = produces ? BattleOrders.produce : BattleOrders.build;
        if (order.refuses(maker)) return;
        buildView.setEnableIdxs(mBoardLogic.getCurrentTileProductList()!, maker);
        Tween arrival = dropIn(mBuildPanel);
        buildView.activate();
        if (mTeachPanel.IsAlive()) arrival.OnComplete(() => buildView.showTeach());
    }

    public void disInfoPanel() => closePanel(mInfoPanel);

    public void disBuildingInfoPanel()
    {
        closePanel(mBuildingInfoPanel);
        mBoardLogic.resetSelectTipTime();
    }

    /// <summary>Lifts a panel off the board, then calls back.</summary>
    public void closePanel(Node panel, Action? closed = null)
    {
        mBoardLogic.resetSelectTipTime();
        Group all = panel.GetOrAdd<Group>();
        if (!all.Interactable) return;
        all.Interactable = false;
        panel.FadeTo(0, PanelTime);
        Node body = panel.Find("bg")!;
        body.StopTweens();
        body.MoveYTo(body.Position.Y + Stage.CanvasSize.Y * 2 / 3, PanelTime).With(Ease.BackIn).OnComplete(() =>
        {
            closed?.Invoke();
            panel.Active = false;
        });
    }

    private void openPanel(Node panel)
    {
        Group all = panel.GetOrAdd<Group>();
        panel.StopTweens();
        (all.Alpha, all.Interactable) = (0, true);
        dropIn(panel);
        panel.FadeTo(1, PanelTime / 2);
    }

    /// <summary>A dialog or a panel lies between the player and the board.</summary>
    public bool isCovered => !IsFocusView
        || Array.Exists([mBuildingInfoPanel, mPausePanel, mInfoPanel, mUnloadPanel, mBuildPanel, mTrunPanel], panel => panel.Active);

    /// <summary>How Escape leaves each part that opens over the board.</summary>
    private void wireBackKeys()
    {
        BackKey.closes(mTrunPanel, keyExitTurnPanel);
        BackKey.closes(mPausePanel, disPausePanel);
        BackKey.closes(mBuildPanel, buildView.keyExit);
        BackKey.closes(mInfoPanel, keyCloseInfo);
        BackKey.closes(mBuildingInfoPanel, keyCloseBuilding);
        BackKey.closes(mUnloadPanel, () => mUnloadPanel.Active = false);
        BackKey.closes(mSkillPanel.Find("release_bg")!, closeSkillDetail);
        BackKey.closes(Node.Find("Canvas/HitTextPanel")!, () => Node.Find<Button>("Canvas/HitTextPanel").Click());
        BackKey.listen(m_missionPanel, () => foldAway(m_missionPanel, closeMissionPanel));
        BackKey.listen(m_weatherPanel, () => foldAway(m_weatherPanel, closeWeatherPanel));
    }

    /// <summary>These two are always there, but mostly without height.</summary>
    private static bool foldAway(Node panel, Action close)
    {
        if (panel.UseBox().Size.Y <= 0) return false;
        panel.FinishTweens();
        close();
        return true;
    }

    private void wirePanels()
    {
        buildView.wire(this);
        mInfoPanel.Find<Button>("bg/Box_base/title_bg/btn_close").OnClick(keyCloseInfo);
        mBuildingInfoPanel.Find<Button>("bg/btn_close").OnClick(keyCloseBuilding);
        mUnloadPanel.Find<Button>("bg/Box_base/title_bg/btn_close").OnClick(() => mUnloadPanel.Active = false);
        wireInfo();
        wireBackKeys();
    }

    private void keyCloseInfo()
    {
        AudioManager.playAudio("click_off");
        disInfoPanel();
        mInfoPanel.Find("bg/panel_anelsupportingTips")!.Active = false;
    }

    private void keyCloseBuilding()
    {
        AudioManager.playAudio("click_off");
        disBuildingInfoPanel();
    }
}
