namespace Sandtable.Game;

/// <summary>Panels about the selected unit.</summary>
public sealed partial class GameUI
{
    public bool isAlarmBgActive;

    private BuildView buildView => mBuildPanel.Get<BuildView>()!;

    public void showProductView(bool produces)
    {
        if (mBoardLogic.getCurrentTileProductList() is not { Count: > 0 } offers)
        {
            Log.Warn("The selected unit has nothing to build");
            return;
        }
        buildView.setEnableIdxs(offers, selectedUnit);
        dropIn(mBuildPanel);
        buildView.activate();
    }

    public void disSkillDetailPanel() { }

    public void unselectMainSkill() => mSkillPanel.Active = false;

    private bool closeTeachPanel() => false;

    private bool closeInfoPanels() => false;

    private void showBuildInfoPanel() { }

    private void showInfoPanel() { }

    private void showUnloadPanel() { }

    private void keyAddGeneral(PiecesLogic unit) { }
}
