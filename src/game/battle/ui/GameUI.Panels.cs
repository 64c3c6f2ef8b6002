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
        if (order.refusal(maker) is { } reason)
        {
            showMessage(Msg.getMsgByKey(reason));
            return;
        }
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

    private static void openPanel(Node panel)
    {
        Group all = panel.GetOrAdd<Group>();
        panel.StopTweens();
        (all.Alpha, all.Interactable) = (0, true);
        dropIn(panel);
        panel.FadeTo(1, PanelTime / 2);
    }

    /// <summary>What Escape closes besides the panels with buttons of their own.</summary>
    private bool closeInfoPanels()
    {
        if (mInfoPanel.Active) keyCloseInfo();
        else if (mBuildingInfoPanel.Active) keyCloseBuilding();
        else if (mUnloadPanel.Active) mUnloadPanel.Active = false;
        else return false;
        return true;
    }

    private void wirePanels()
    {
        buildView.wire(this);
        mInfoPanel.Find<Button>("bg/Box_base/title_bg/btn_close").OnClick(keyCloseInfo);
        mBuildingInfoPanel.Find<Button>("bg/btn_close").OnClick(keyCloseBuilding);
        mUnloadPanel.Find<Button>("bg/Box_base/title_bg/btn_close").OnClick(() => mUnloadPanel.Active = false);
        wireInfo();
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
