namespace Sandtable.Game;

/// <summary>
/// What the tutorial asks of the battle screen. It only runs where there is one, so nothing here has to answer for it.
/// </summary>
public partial class BattleShow
{
    /// <summary>Whether the player may slide the board.</summary>
    public virtual void panEnabled(bool enable) { }

    /// <summary>Another step has begun, or the last one has ended.</summary>
    public virtual void lessonsChanged() { }

    /// <summary>Takes the hint, the hand and the marks of the last step away.</summary>
    public virtual void lessonCleared() { }

    /// <summary>A hint along the lower edge; with an action it waits to be tapped.</summary>
    public virtual void lessonHint(string key, Action? tapped) { }

    /// <summary>A hand that points at a tile.</summary>
    public virtual void showHand(BoardTileLogic tile) { }

    public virtual void hideHand() { }

    /// <summary>Marks the tiles around one.</summary>
    public virtual void markTiles(BoardTileLogic tile, string template, int range) { }

    // Each of these points at a part of the screen and shuts the rest until it is used.
    public virtual void teachGoals() { }
    public virtual void teachEndTurn(string? tips) { }
    public virtual void teachTerrain() { }
    public virtual void teachSkill(int skillId) { }

    /// <summary>False when the selected unit does not offer the command.</summary>
    public virtual bool teachCommand(string tag, string? tips) => false;

    /// <summary>A dialog of pictures with explanations.</summary>
    public virtual void teachPages(string panel) { }
}
