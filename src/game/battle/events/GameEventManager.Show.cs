using System.Numerics;

namespace Sandtable.Game;

/// <summary>Actions that only tell the story. What is to stay is noted, so that a resumed battle shows it again.</summary>
public sealed partial class GameEventManager
{
    /// <param name="isNew">False when a resumed battle shows again what was there: that is noted already.</param>
    public void present(GameEventData action, bool isNew = true)
    {
        int tile = action.getValue("targetTileId", -1);
        int[]? units = action.getValue<int[]?>("target_pieces", null);
        bool keep = action.getValue("notDestroy", false);
        string template = action.getValue("animaPrefab", ""), sound = action.getValue("audioName", "");
        bool note = isNew && (keep || template.Contains(ConstantData.m_missiontarget));
        switch ((GameEventEx.GameEventType)action.m_eventType)
        {
            case GameEventType_Animation: HandleAnimationEvent(tile, keep, template, sound, note); break;
            case GameEventType_remove_effect: HandleRemoveEffectEvent(tile, isNew); break;
            case GameEventType_PiecesAnimation: HandlePiecesAnimationEvent(units, keep, template, sound, note); break;
            case GameEventType_RemovePiecesAnimation: HandleRemovePiecesEffectEvent(units, isNew); break;
            case GameEventType_TagAnimation: HandleTagAnimationEvent(action.getValue("ptag", ""), keep, template, sound, isNew); break;
            case GameEventType_playAudio:
                if (sound == "") Log.Info("ge.audioName=null");
                else mBoardLogic.mShow.sound(sound);
                break;
            case GameEventType_showTileTips:
                foreach (BoardTileLogic tipped in tilesOf(action, "tileIdxs")) showTileTips(tipped, action.getValue("tip_prefab", ""));
                break;
            case GameEventType_ShowTeachTipsInBoard:
                HandleShowTeachTipsInBoard(tile, action.getValue("contentText", ""), action.getValue("btnText", ""));
                break;
            case GameEventType_CloseTeachTipsInBoard: HandleCloseTeachTipsInBoard(tile); break;
            case GameEventType_ShowTeachTipsInPiece:
                HandleShowTeachTipsInPiece(units, action.getValue("contentText", ""), action.getValue("btnText", ""));
                break;
            case GameEventType_CloseTeachTipsInPiece: HandleCloseTeachTipsInPiece(units); break;
        }
    }

    private void moveCamera(GameEventData action)
    {
        if (mBoardLogic.getTileDataByIdx(action.getValue("targetTileId", -1)) is { } tile)
            mBoardLogic.mShow.cameraMove(tile.Node.Position, true, () => handleNextEvent(action));
        else handleNextEvent(action);
    }

    private void showCinema(GameEventData action)
    {
        if (action.getValue("unlessWon", false) && (mEnding != null || mBoardLogic.checkGameEnd() == BoardLogic.Done))
        {
            handleNextEvent(action); // it speaks of what comes next, and nothing does
            return;
        }
        int id = action.getValue("cinemaIdx", -1);
        if (id == -1)
        {
            Log.Info("ge.m_cinemaIdx=-1");
            handleNextEvent(action);
            return;
        }
        mBlackEdgeOpened = true;
        mBoardLogic.openBlackEdge(null);
        mBoardLogic.mShow.cinema(id, () => handleNextEvent(action));
    }

    /// <summary>Plays an animation on a tile; one that is kept stays until it is removed by the tile's number.</summary>
    public void HandleAnimationEvent(int tileId, bool keep, string template, string sound, bool record)
    {
        if (mBoardLogic.getTileDataByIdx(tileId) is not { } tile) return;
        if (template == "") Log.Info("ge.m_AnimationObject=null");
        else
        {
            Node parent = keep ? holderOf(tileId, make: true)! : mBoardLogic.TmpTurnEffect;
            if (play(template, parent, keep) is { } effect) effect.Position = tile.Node.Position;
            if (record)
                note(GameEventType_Animation,
                    ("targetTileId", tileId), ("notDestroy", keep), ("animaPrefab", template), ("audioName", sound));
        }
        if (sound != "") mBoardLogic.mShow.sound(sound);
    }

    public void HandleRemoveEffectEvent(int tileId, bool record)
    {
        if (tileId < 0) return;
        holderOf(tileId, make: false)?.Destroy();
        if (record) note(GameEventType_remove_effect, ("targetTileId", tileId));
    }

    public void HandlePiecesAnimationEvent(int[]? guids, bool keep, string template, string sound, bool record)
    {
        if (guids == null) return;
        foreach (PiecesLogic unit in unitsOf(guids)) markUnit(unit, keep, template, sound);
        if (record)
            note(GameEventType_PiecesAnimation,
                ("target_pieces", guids), ("notDestroy", keep), ("animaPrefab", template), ("audioName", sound));
    }

    public void HandleRemovePiecesEffectEvent(int[]? guids, bool record)
    {
        if (guids == null) return;
        foreach (PiecesLogic unit in unitsOf(guids)) unit.Node.Find(ConstantData.m_missiontarget)?.Destroy();
        if (record) note(GameEventType_RemovePiecesAnimation, ("target_pieces", guids));
    }

    public void HandleTagAnimationEvent(string tag, bool keep, string template, string sound, bool record)
    {
        if (tag == "") return;
        foreach (PiecesLogic unit in PieceManager.mInstance!.getPiecesDataByTag(tag)) markUnit(unit, keep, template, sound);
        if (record)
            note(GameEventType_TagAnimation,
                ("ptag", tag), ("notDestroy", keep), ("animaPrefab", template), ("audioName", sound));
    }

    public void showTileTips(BoardTileLogic tile, string template)
    {
        if (make(template, tile.Node) is { } tip) mTileTipObject.Add(tip);
    }

    public void HandleShowTeachTipsInBoard(int tileId, string contentKey, string buttonKey)
    {
        if (mBoardLogic.getTileDataByIdx(tileId) is { } tile) mBoardLogic.mShow.teachTip(tile.Node, contentKey, buttonKey, false);
    }

    public void HandleCloseTeachTipsInBoard(int tileId)
    {
        if (mBoardLogic.getTileDataByIdx(tileId) is { } tile) mBoardLogic.mShow.closeTeachTips(tile.Node);
    }

    /// <summary>Over everybody but planes the bubble is raised above the figure.</summary>
    public void HandleShowTeachTipsInPiece(int[]? guids, string contentKey, string buttonKey)
    {
        foreach (PiecesLogic unit in unitsOf(guids)) mBoardLogic.mShow.teachTip(unit.Node, contentKey, buttonKey, !unit.isPlane());
    }

    public void HandleCloseTeachTipsInPiece(int[]? guids)
    {
        foreach (PiecesLogic unit in unitsOf(guids)) mBoardLogic.mShow.closeTeachTips(unit.Node);
    }

    private static IEnumerable<PiecesLogic> unitsOf(int[]? guids) =>
        (guids ?? []).Select(PieceManager.mInstance!.getPieceLogicByGuid).OfType<PiecesLogic>().ToArray();

    private void markUnit(PiecesLogic unit, bool keep, string template, string sound)
    {
        if (template == "") Log.Info("ge.m_AnimationObject=null");
        else if (play(template, unit.Node, keep) is { } marker) marker.Name = ConstantData.m_missiontarget;
        if (sound != "") mBoardLogic.mShow.sound(sound);
    }

    private Node? holderOf(int tileId, bool make)
    {
        Node parent = mBoardLogic.TmpTurnEffect;
        string name = "TmpEffect" + tileId;
        return parent.Find(name) ?? (make ? new Node(name, parent) : null);
    }

    /// <summary>An effect that is kept begins anew whenever its animation has ended; another one goes then.</summary>
    private Node? play(string template, Node parent, bool keep)
    {
        if (make(template, parent) is not { } effect) return null;
        if (effect.GetBelow<ClipPlayer>(true) is not { } player) return effect;
        if (keep)
        {
            if (effect.Get<AutoRecyleWithSpine>() is { } pooled) pooled.Enabled = false;
            player.Completed += clip => player.Play(clip, true);
        }
        else player.Completed += _ => effect.Destroy();
        return effect;
    }

    /// <summary>The name comes from a level file: it may only lead to templates.</summary>
    private Node? make(string template, Node parent)
    {
        if (mBoardLogic.IsFast || template == "" || Path.IsPathRooted(template) || template.Split('/', '\\').Contains("..")) return null;
        Node? made = Templates.Make(template, parent);
        if (made == null) Log.Warn($"There is no effect {template}");
        else made.Position = Vector3.Zero;
        return made;
    }

    private void note(GameEventEx.GameEventType kind, params (string key, object value)[] values)
    {
        var action = new GameEventData { m_eventType = (int)kind };
        foreach ((string key, object value) in values) action.addValue(key, value);
        mBoardLogic.AddCompGameEvent(action);
    }
}
