namespace Sandtable.Game;

/// <summary>What the level's story asks of the board.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Actions whose traces a resumed battle shows again.</summary>
    public List<GameEventEx.GameEventType> needSaveEventType =
    [
        GameEventType_ChangeTilemap,
        GameEventType_Animation,
        GameEventType_remove_effect,
        GameEventType_PiecesAnimation,
        GameEventType_RemovePiecesAnimation,
        GameEventType_TagAnimation,
    ];

    private Node? m_tmpEffect;

    /// <summary>Holds effects that stay for a while; made when it is first needed.</summary>
    public Node TmpTurnEffect => m_tmpEffect ??= new Node("TmpEffect", Node);

    /// <summary>Runs a routine that ends with the battle.</summary>
    public Routine ProcessWork(IEnumerator<Wait> work) => StartRoutine(work);

    public void openBlackEdge(Action? opened) => mShow.openBlackEdge(opened);

    public void closeBlackEdge(Action? closed) => mShow.closeBlackEdge(closed);

    public void OpenHitText(string titleKey, string textKey, Action? closed) => mShow.openHitText(titleKey, textKey, closed);

    /// <summary>Puts one layer of the painted ground in another's place.</summary>
    public void changeTilemap(string openLayer, string closeLayer, float seconds, Action? done, bool record)
    {
        mShow.changeTilemap(openLayer, closeLayer, record ? seconds : 0, done);
        if (!record) return;
        var action = new GameEventData { m_eventType = (int)GameEventType_ChangeTilemap };
        action.addValue("openLayerName", openLayer);
        action.addValue("closeLayerName", closeLayer);
        AddCompGameEvent(action);
    }

    public void changeTilemap(GameEventData action, Action? done, bool record) => changeTilemap(
        action.getValue("openLayerName", ""), action.getValue("closeLayerName", ""), action.getValue("tileChangeTime", 0f), done, record);

    public void AddCompGameEvent(GameEventData action)
    {
        if (needSaveEventType.Contains((GameEventEx.GameEventType)action.m_eventType))
            mBoardData.compGameEventDic.TryAdd(mBoardData.compGameEventDic.Count, action);
    }

    /// <summary>Gives tiles another ground. Whom it doesn't hold, such as on a bridge that is blown up, gets to the bank or is lost.</summary>
    public void changeMapData(List<BoardTileLogic>? tiles, int groundIdx, Action? done)
    {
        if (tiles != null && groundIdx != -1 && GameConfigData.mPiecesConfig.ContainsKey(groundIdx))
        {
            foreach (BoardTileLogic tile in tiles)
                if (tile.mTile.mPieces is [.., var ground] && ground.isTerrain()) ground.mPiecesIdx = groundIdx;
                else tile.mTile.addPieceDataToLast(new PiecesData { mPiecesIdx = groundIdx, mTileId = tile.mTile.mIdx });
            mShow.groundChanged(tiles);
            foreach (BoardTileLogic tile in tiles)
                if (tile.getTopPieces() is { } unit && unit.getMoveDistance() > 0 && !tile.holds(unit.ConfigData)) getOut(unit, tile);
        }
        done?.Invoke();
    }

    /// <summary>Whether an action of the story, past or still to come, puts this ground on the tile.</summary>
    public bool storyBuildsOn(int tile, int groundIdx) => (mBoardData.mGameEvents ?? []).SelectMany(one => one.m_eventData).Any(action =>
        action.m_eventType == (int)GameEventType_ChangeTileData
        && action.getValue("target_configId", -1) == groundIdx && action.getNumbers("target_tiles").Contains(tile));

    private void getOut(PiecesLogic unit, BoardTileLogic water)
    {
        BoardTileLogic? from = getTileDataByIdx(unit.PreTileId);
        // A ship has left before the ice closes
        IEnumerable<BoardTileLogic> reached = unit.isNavy() ? mDicBoard.Values : water.mAround.OfType<BoardTileLogic>();
        BoardTileLogic? bank = reached.Where(next => next.canBulidByEvent(unit.ConfigData))
            .MinBy(next => (getDistanceByTile(water.mTile, next.mTile), from == null ? 0 : getDistanceByTile(from.mTile, next.mTile)));
        if (bank == null)
        {
            unit.mHarm = LossCause.Water;
            unit.piecesDie(null);
            return;
        }
        water.removePieces(unit);
        bank.addTopPieces(unit);
        unit.CurBoardTileLogic = bank;
        unit.slideIn(water, bank);
        updateMiWu(bank, water);
        GeneralManager.mInstance?.onPiecesMoved(unit);
        calcuSurroundCrossMorale(water);
        calcuCrossMorale(bank);
    }

    /// <summary>The ground as the story had left it when the battle was saved.</summary>
    private void resumeTilemaps()
    {
        foreach (GameEventEx one in mBoardData.mGameEvents ?? [])
        {
            if (!one.m_isTrigger || one.m_TriggerType != (int)gameEventTrigger_type.gameEventTrigger_type_roundNum) continue;
            foreach (GameEventData action in one.m_eventData)
                if (action.m_eventType == (int)GameEventType_ChangeTilemap)
                    changeTilemap(action, null, false);
        }
    }

    /// <summary>Shows again, at once and without noting it anew, what the story had left on the board.</summary>
    public void ReDisposeCompleteGameEventWhenReStartGame()
    {
        if (GameEventManager.Instance is not { } story) return;
        foreach (GameEventData action in mBoardData.compGameEventDic.Values.ToArray())
            if (action.m_eventType == (int)GameEventType_ChangeTilemap) changeTilemap(action, null, false);
            else story.present(action, isNew: false);
    }
}
