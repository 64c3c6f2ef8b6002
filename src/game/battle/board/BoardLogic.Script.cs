namespace Sandtable.Game;

/// <summary>What the level's story asks of the board.</summary>
public sealed partial class BoardLogic
{
    private const float ResumedFade = 0.5f;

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

    public void AddCompGameEvent(GameEventData action)
    {
        if (needSaveEventType.Contains((GameEventEx.GameEventType)action.m_eventType))
            mBoardData.compGameEventDic.TryAdd(mBoardData.compGameEventDic.Count, action);
    }

    /// <summary>Gives tiles another ground.</summary>
    public void changeMapData(List<BoardTileLogic>? tiles, int groundIdx, Action? done)
    {
        if (tiles != null && groundIdx != -1 && GameConfigData.mPiecesConfig.ContainsKey(groundIdx))
        {
            foreach (BoardTileLogic tile in tiles)
                if (tile.mTile.mPieces is [.., var ground] && ground.isTerrain()) ground.mPiecesIdx = groundIdx;
                else tile.mTile.addPieceDataToLast(new PiecesData { mPiecesIdx = groundIdx, mTileId = tile.mTile.mIdx });
            mShow.groundChanged(tiles);
        }
        done?.Invoke();
    }

    /// <summary>The ground as the story had left it when the battle was saved.</summary>
    private void resumeTilemaps()
    {
        foreach (GameEventEx one in mBoardData.mGameEvents ?? [])
        {
            if (!one.m_isTrigger || one.m_TriggerType != (int)gameEventTrigger_type.gameEventTrigger_type_roundNum) continue;
            foreach (GameEventData action in one.m_eventData)
                if (action.m_eventType == (int)GameEventType_ChangeTilemap)
                    changeTilemap(action.getValue("openLayerName", ""), action.getValue("closeLayerName", ""), 0, null, false);
        }
    }

    /// <summary>Shows again, at once and without noting it anew, what the story had left on the board.</summary>
    public void ReDisposeCompleteGameEventWhenReStartGame()
    {
        if (GameEventManager.Instance is not { } story) return;
        foreach (GameEventData action in mBoardData.compGameEventDic.Values.ToArray())
        {
            int tile = action.getValue("targetTileId", -1);
            int[]? units = action.getValue<int[]?>("target_pieces", null);
            bool keep = action.getValue("notDestroy", false);
            string template = action.getValue("animaPrefab", ""), sound = action.getValue("audioName", "");
            switch ((GameEventEx.GameEventType)action.m_eventType)
            {
                case GameEventType_Animation: story.HandleAnimationEvent(tile, keep, template, sound, false); break;
                case GameEventType_remove_effect: story.HandleRemoveEffectEvent(tile, false); break;
                case GameEventType_PiecesAnimation: story.HandlePiecesAnimationEvent(units, keep, template, sound, false); break;
                case GameEventType_RemovePiecesAnimation: story.HandleRemovePiecesEffectEvent(units, false); break;
                case GameEventType_TagAnimation:
                    story.HandleTagAnimationEvent(action.getValue("ptag", ""), keep, template, sound, false);
                    break;
                case GameEventType_ChangeTilemap:
                    changeTilemap(action.getValue("openLayerName", ""), action.getValue("closeLayerName", ""), ResumedFade, null, false);
                    break;
            }
        }
    }
}
