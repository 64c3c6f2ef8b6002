namespace Sandtable.Game;

/// <summary>Shows the tutorial on the battle screen.</summary>
public partial class GameShow
{
    public override void teach(BoardLogic board)
    {
        if (screen != null) TeachManager.init(board);
    }

    public override void panEnabled(bool enable) => FingerContral.setEnable(enable);
    public override void lessonsChanged() => screen?.RefreshTeachTaskPanel();

    public override void lessonCleared()
    {
        screen?.hideTips();
        hideHand();
        screen?.clearTileTips();
    }

    public override void lessonHint(string key, Action? tapped) => screen?.showTips(key, tapped);

    /// <summary>Where the arrow points; the tile itself is lit, for an arrow lies over its neighbours.</summary>
    internal BoardTileLogic? mPointedAt { get; private set; }

    public override void showHand(BoardTileLogic tile)
    {
        mPointedAt = tile;
        screen?.showHandTarget(tile.Node);
    }

    public override void hideHand()
    {
        mPointedAt = null;
        screen?.hideHand();
    }

    public override void markTiles(BoardTileLogic tile, string template, int range) => screen?.showTileTips(tile, template, range);
    public override void teachGoals() => screen?.handleGameTaregtTeach();
    public override void teachEndTurn(string? tips) => screen?.handleTeach(screen.getChangeTurnObj().Node, tips);
    public override void teachTerrain() => screen?.handleTerrainAbilityTeach();
    public override void teachSkill(int skillId) => screen?.handlerUseSkillTeach(skillId);

    public override bool teachCommand(string tag, string? tips)
    {
        if (screen?.getCmdObj(tag) is not { } button) return false;
        screen.handleTeach(button.Node, tips);
        return true;
    }

    public override void teachPages(string panel) => ui_teachInstruction.showDialog(panel, (int)View_Id.ui_teachInstruction);
}
