namespace Sandtable.Game;

/// <summary>What the board asks of the battle screen. Unseen, every panel closes as soon as it opens.</summary>
public partial class BattleShow
{
    /// <summary>The board stands and is about to begin: opens the screen.</summary>
    public virtual void begin(BoardLogic board) { }

    /// <summary>The first turn has begun: a tutorial may lead through the battle.</summary>
    public virtual void teach(BoardLogic board) { }

    /// <summary>One button for each command; none hides the bar.</summary>
    public virtual void showCmd(List<string>? tags) { }

    /// <summary>Another tile is selected: the panels that describe it follow. None when the selection is gone.</summary>
    public virtual void tileSelected(BoardTileLogic? tile) { }

    /// <summary>Icon of the ground or building under the selected unit; none for no icon.</summary>
    public virtual void flushMapIcon(pieces_type type, BoardTileLogic? tile) { }

    public virtual void closeMissionPanel() { }

    public virtual void showSelectTips() { }

    public virtual void flushSkillPanel() { }

    public virtual void disSkillPanel() { }

    public virtual void disSkillDetailPanel() { }

    public virtual void setBackBtnVisiable(bool visible) { }

    /// <summary>A computer player begins: the buttons of the user's turn go.</summary>
    public virtual void computerTurn() { }

    /// <summary>How many units can still act.</summary>
    public virtual void flushUnControlNum(int left) { }

    /// <summary>The weather is that of the round that begins: shows it, and warns of what comes next.</summary>
    public virtual void judgeChangeWeather() { }

    /// <summary>
    /// Sums up the round that begins. Closing it is what starts the user's turn: whoever shows it calls
    /// <see cref="BoardLogic.onTurnPanelClosed"/> then.
    /// </summary>
    /// <param name="lost">The user's losses since the last one: unit type and number, or special troop and 10000.</param>
    public virtual void showTurnPanel(BoardLogic board, int[] income, int allLost, int killed, IReadOnlyDictionary<int, int> lost) =>
        board.after(0, board.onTurnPanelClosed);

    /// <summary>Marks fall on the tiles where units have died since the last turn banner.</summary>
    public virtual void showDieMark(IReadOnlyList<BoardTileLogic> tiles) { }

    public virtual void openBlackEdge(Action? opened) => opened?.Invoke();

    public virtual void closeBlackEdge(Action? closed) => closed?.Invoke();

    public virtual void openHitText(string titleKey, string textKey, Action? closed) => closed?.Invoke();

    /// <summary>A story dialogue. The end is told in every case, also when it cannot be opened.</summary>
    public virtual void cinema(int id, Action ended) => ended();

    /// <summary>Fades one layer of the painted ground out and another in.</summary>
    public virtual void changeTilemap(string open, string close, float seconds, Action? done) => done?.Invoke();

    /// <summary>Ground has changed under these tiles.</summary>
    public virtual void groundChanged(IReadOnlyList<BoardTileLogic> tiles) { }

    /// <summary>A speech bubble over a tile or a unit.</summary>
    public virtual void teachTip(Node target, string contentKey, string buttonKey, bool raised) { }

    public virtual void closeTeachTips(Node target) { }

    /// <summary>Points at a target for a moment.</summary>
    public virtual void showTargetTileTip(Node target) { }

    /// <summary>The player has been shown where somebody hides whom he is to find.</summary>
    public virtual void hidesAt(Node place) { }

    /// <summary>A unit comes down by parachute.</summary>
    public virtual void airDrop(BoardTileLogic tile, Action landed) => landed();
}
