namespace Sandtable.Game;

/// <summary>Passes on to the battle screen what the board wants shown there.</summary>
public partial class GameShow
{
    private GameUI? mScreen;
    private BoardTileLogic? mTapped; // selecting it anew makes no sound

    /// <summary>The battle's screen while it stands.</summary>
    public GameUI? screen => mScreen.IsAlive() ? mScreen : null;

    public override void begin(BoardLogic board)
    {
        mScreen = GameUI.showView(board);
        screen?.takeOrders(touchEnabled);
    }

    /// <summary>Off, neither the board nor the buttons of the battle take orders.</summary>
    public override bool touchEnabled
    {
        get;
        set
        {
            field = value;
            screen?.takeOrders(value);
        }
    } = true;

    public override void showTargetTileTip(Node target) => screen?.showTargetTileTip(target);

    /// <summary>Marked until the turn ends: then they may be anywhere.</summary>
    internal readonly HashSet<Node> mHiding = [];

    public override void hidesAt(Node place) => mHiding.Add(place);

    public override void hideSelectTips() => screen?.cancelSelectTips();
    public override void showSelectTips() => screen?.showSelectTips();
    public override void flushMaterial(int[] materials) => screen?.flushMaterial(materials);
    public override void showAddResAnima(int[] gained) => screen?.showAddResAnima(gained);
    public override void updatePopulationUI(int used, int most) => screen?.updatePopulationUI(used, most);

    public override void showCmd(List<string>? tags)
    {
        screen?.showCmd(tags);
        screen?.flushUnitCard();
    }

    public override void tileSelected(BoardTileLogic? tile)
    {
        if (tile != null && tile != mTapped)
        {
            screen?.selectedTile(tile.mTile);
            BoardEffect? mark = mEffects.Find(effect => effect.mAdvice != "" && effect.Node.WorldPosition == tile.Node.WorldPosition);
            if (mark != null) showMessage(Msg.getMsgByKey(mark.mAdvice));
        }
        mTapped = tile;
        screen?.showUnitCard(tile);
        if (tile == null) screen?.flushTerrainBuffInfo(null);
    }

    public override void flushMapIcon(pieces_type type, BoardTileLogic? tile)
    {
        screen?.flushMapIcon(type);
        screen?.flushTerrainBuffInfo(tile);
    }

    public override void closeMissionPanel() => screen?.foldNotes();

    public override void disSkillDetailPanel() => screen?.disSkillDetailPanel();
    public override void disSkillPanel() => screen?.disSkillPanel();
    public override void flushSkillPanel() => screen?.flushSkillPanel();
    public override void judgeChangeWeather() => screen?.judgeChangeWeather();
    public override void setBackBtnVisiable(bool visible) => screen?.setBackBtnVisiable(visible);
    public override void computerTurn()
    {
        screen?.computerTurn();
        mMarked.Clear();
        mHiding.Clear();
        camera?.keepPlace();
    }

    public override void flushUnControlNum(int left) => screen?.flushUnControlNum();
    public override void updateTasks()
    {
        screen?.UpdateTaskPanel();
        screen?.FlushTask();
    }

    public override void showTurnPanel(BoardLogic board, int[] income, int allLost, int killed, IReadOnlyDictionary<int, int> lost)
    {
        lookAgain(board);
        if (screen is { } shown) shown.showTurnPanel(income, allLost, killed, lost);
        else base.showTurnPanel(board, income, allLost, killed, lost);
        SaveNotices.show();
    }

    public override void openBlackEdge(Action? opened)
    {
        if (screen is { } shown) shown.openBlackEdge(opened);
        else base.openBlackEdge(opened);
    }

    public override void closeBlackEdge(Action? closed)
    {
        if (screen is { } shown) shown.closeBlackEdge(closed);
        else base.closeBlackEdge(closed);
    }

    public override void openHitText(string titleKey, string textKey, Action? closed)
    {
        if (screen is { } shown) shown.OpenHitTextPanel(titleKey, textKey, closed);
        else base.openHitText(titleKey, textKey, closed);
    }

    public override void teachTip(Node target, string contentKey, string buttonKey, bool raised)
    {
        if (screen == null) return;
        closeTeachTips(target);
        if (Templates.Make("Prefabs/ui_teach_tip", screen.mTipsRoot)?.Get<ui_TeachingTip>() is not { } tip) return;
        tip.target = target;
        tip.ShowTips(contentKey, buttonKey, raised);
    }

    public override void closeTeachTips(Node target)
    {
        foreach (Node tip in screen?.mTipsRoot.Children.ToArray() ?? [])
            if (tip.Get<ui_TeachingTip>()?.target == target) tip.Destroy();
    }

    public override void deploy(BoardLogic board)
    {
        if (screen == null || ui_deployTroop.showDialog(board, (int)View_Id.ui_deployTroop) == null) base.deploy(board);
    }

    public override void cinema(int id, Action ended)
    {
        if (screen == null || CinemaView.showDialog(id, (int)View_Id.CinemaView) is not { } story)
        {
            ended();
            return;
        }
        screen.makeRoomForStory(true);
        story.mSideOf = makeRoomFor;
        story.mEndCallBack += _ =>
        {
            screen?.makeRoomForStory(false);
            ended();
        };
    }

    public override void gameOver(bool win) => screen?.showDecision(win);
}
