namespace Sandtable.Game;

/// <summary>Actions that change the battle itself: reinforcements, changes of side, morale, orders.</summary>
public sealed partial class GameEventManager
{
    /// <summary>False when the action is none of these.</summary>
    private bool changeUnits(GameEventData action)
    {
        switch ((GameEventEx.GameEventType)action.m_eventType)
        {
            case GameEventType_AddTroop: addTroop(action); return true;
            case GameEventType_ChangePlayer: changePlayer(action); return true;
            case GameEventType_ChangeShiqi: changeMorale(action); return true;
            case GameEventType_ChangeAi: changeAi(action); return true;
            case GameEventType_openFog: openFog(action); return true;
            case GameEventType_removePieces: removePieces(action); return true;
            case GameEventType_AiToPlayerContral: giveToUser(action); return true;
            case GameEventType_swapAi:
                foreach (PiecesLogic unit in selected(action)) setMode(unit, action);
                return true;
            case GameEventType_ChangeRank: changeRank(action); return true;
            case GameEventType_ChangeProductId: changeProduction(action); return true;
            case GameEventType_ChangeGlobalVariableValue:
                string name = action.getValue("GlobalVariableString", "");
                int value = action.getValue("GlobalVariableValue", 0);
                if (action.getValue("GlobalVariableIsSet", false)) BoardData.SetGlobalVariable(name, value);
                else BoardData.AddGlobalVariable(name, value);
                return true;
            default: return false;
        }
    }

    /// <summary>The units that an action means, as they are before it changes anything.</summary>
    private List<PiecesLogic> selected(GameEventData action)
    {
        PieceManager units = PieceManager.mInstance!;
        switch ((GameEventPieceSelect)action.getValue("pselect", Nobody))
        {
            case GameEventPieceSelect.user: return [.. units.getPiecesByPlayerId(mBoardLogic.getUserPlayerId())];
            case GameEventPieceSelect.friendAi: return units.GetPlayerAiPieces();
            case GameEventPieceSelect.user_friend: return units.getPieceDatasByCamp(mBoardLogic.getUserCamp());
            case GameEventPieceSelect.enemy: return units.getPieceDatasByMismatchCamp(mBoardLogic.getUserCamp());
            case GameEventPieceSelect.target_tag:
                string tag = action.getValue("ptag", "");
                return tag == "" ? [] : units.getPiecesDataByTag(tag);
            case GameEventPieceSelect.target_pieces:
                return [.. action.getNumbers("target_pieces").Select(units.getPieceLogicByGuid).OfType<PiecesLogic>()];
            default: return [];
        }
    }

    private void addTroop(GameEventData action)
    {
        int type = action.getValue("PiecesId", -1), playerId = action.getValue("playerId", -1);
        if (mBoardLogic.getTileDataByIdx(action.getValue("targetTileId", -1)) is not { } target) return;
        if (!GameConfigData.mPiecesConfig.TryGetValue(type, out PiecesConfig config) || mBoardLogic.mBoardData.getPlayerById(playerId) is not { } player)
        {
            Log.Warn($"No unit {type} can arrive for player {playerId}");
            return;
        }
        BoardTileLogic? tile = target.canBulidByEvent(config) ? target : firstFreeBeside(target, config);
        if (tile == null || mBoardLogic.BuildPieces(type, player.mCountryId, playerId, tile, false) is not { } unit) return;

        unit.setRank(action.getValue("piecesLv", 0));
        if (!tile.isInFog() || unit.PieceCampId == mBoardLogic.getUserCamp()) unit.Node.Add<FadeTroop>();
        else unit.hide();
        setGeneral(unit, action);
        if (action.getValue("aiName", "") is { Length: > 0 } graph) unit.AIName = graph;
        if (mBoardLogic.getTileDataByIdx(action.getValue("startShowTileId", -1)) is { } from && from.holds(config)) unit.slideIn(from, tile);
        if (action.getValue("tag", "") is { Length: > 0 } tag) unit.PiecesTag = tag;
        if (action.getValue("actionAble", false))
        {
            unit.IsMoved = unit.IsAttack = false;
            unit.setMoveFlagVisible(true);
            if (!unit.IsAi() && !mBoardLogic.isAiContral()) mBoardLogic.addUnUsedPieces(unit);
        }
        if (action.getValue("aiName", "") == "") setMode(unit, action);
        mBoardLogic.mShow.arrived(unit);
    }

    /// <summary>Clockwise from the upper right.</summary>
    private static BoardTileLogic? firstFreeBeside(BoardTileLogic place, PiecesConfig type) =>
        Array.Find(place.mAround, next => next != null && next.canBulidByEvent(type));

    private static void setGeneral(PiecesLogic unit, GameEventData action)
    {
        int general = action.getValue("generalIdx", -1);
        if (general == -1) return;
        if (!GameConfigData.mGeneralDatas.ContainsKey(general))
        {
            Log.Warn($"There is no general {general} to arrive with a unit");
            return;
        }
        unit.GeneralIdx = general;
        unit.GeneralLevel = action.getValue("generalLevel", 0);
        unit.fillLife(); // his skills may raise it
    }

    private static void setMode(PiecesLogic unit, GameEventData action)
    {
        var mode = (ai_mode)action.getValue("aimode", (byte)1);
        unit.changeAiMode(mode);
        int post = action.getValue("defendTile", -1);
        if (mode == ai_mode.ai_mode_def && post >= 0) unit.setDefendTileId(post);
    }

    private void changePlayer(GameEventData action)
    {
        int playerId = action.getValue("playerId", -1);
        if (mBoardLogic.mBoardData.getPlayerById(playerId) is not { } player)
        {
            Log.Warn($"Units can't go over to player {playerId}: there is none");
            return;
        }
        foreach (PiecesLogic unit in selected(action)) handOver(unit, player);
        mBoardLogic.setPlayerPopulationVal();
    }

    private void giveToUser(GameEventData action)
    {
        Player user = mBoardLogic.mBoardData.getPlayerById(mBoardLogic.getUserPlayerId())!;
        bool honoured = action.getValue("pselect", Nobody) is (byte)GameEventPieceSelect.friendAi
            or (byte)GameEventPieceSelect.target_tag or (byte)GameEventPieceSelect.target_pieces;
        if (honoured)
            foreach (PiecesLogic unit in selected(action))
                if (unit.PieceCampId == mBoardLogic.getUserCamp()) handOver(unit, user);
        mBoardLogic.setPlayerPopulationVal();
    }

    private void handOver(PiecesLogic unit, Player player)
    {
        if (unit.isDead()) return;
        int before = unit.PlayerId, userCamp = mBoardLogic.getUserCamp();
        bool leaves = unit.PieceCampId == userCamp && player.mCampId != userCamp, joins = unit.PieceCampId != userCamp && player.mCampId == userCamp;
        if (leaves) mBoardLogic.UpdateDieMiWu(unit.mBoardTileLogic, unit);
        belongTo(unit, player);
        if (joins && unit.mBoardTileLogic != null)
        {
            unit.show();
            mBoardLogic.updateXieXiaMiwu(unit.mBoardTileLogic, unit);
        }
        mBoardLogic.onPiecesPlayerChanged(unit, before, player.mId);
    }

    /// <summary>Whoever is on board goes over with the carrier.</summary>
    private static void belongTo(PiecesLogic unit, Player player)
    {
        PieceManager.mInstance!.onPiecesPlayerChanged(unit, unit.PlayerId, player.mId);
        (unit.PlayerId, unit.CountryIdx, unit.PieceCampId) = (player.mId, player.mCountryId, player.mCampId);
        foreach (PiecesLogic cargo in unit.mLoaded) belongTo(cargo, player);
    }

    private void changeMorale(GameEventData action)
    {
        int num = action.getValue("num", 0);
        foreach (PiecesLogic unit in selected(action))
            if (!unit.isBuildPiece()) unit.addShiqi(num);
        mBoardLogic.mShow.sound(num < 1 ? "morale_down" : "morale_up");
    }

    private void changeAi(GameEventData action)
    {
        if (action.getValue("aiName", "") is not { Length: > 0 } name) return;
        bool marches = AIManager.getAiByName(name)?.FirstData?.Curaction is (int)ai_action.ai_action_moveToTaregt
            or (int)ai_action.ai_action_atkThenMoveToTaregt;
        bool user = action.getValue("pselect", Nobody) == (byte)GameEventPieceSelect.user;
        foreach (PiecesLogic unit in selected(action))
        {
            unit.AIName = name;
            if (user) unit.mPiecesData.mCurAiMode = (int)ai_mode.ai_mode_none;
            if (marches) unit.setMoveToTargetAIDestination(action.getValue("targetTileId", -1));
        }
    }

    private void changeRank(GameEventData action)
    {
        bool withTroops = action.getValue("pselect", Nobody) is (byte)GameEventPieceSelect.friendAi or (byte)GameEventPieceSelect.enemy;
        foreach (PiecesLogic unit in selected(action))
            if (!unit.isBuildPiece() && (withTroops || unit.TroopId < 0)) unit.setRank(action.getValue("num", 0));
    }

    private void removePieces(GameEventData action)
    {
        foreach (PiecesLogic unit in selected(action))
        {
            if (unit.PieceCampId == mBoardLogic.getUserCamp()) mBoardLogic.UpdateDieMiWu(unit.mBoardTileLogic, unit);
            unit.removeWithoutDie("");
        }
        mBoardLogic.setPlayerPopulationVal();
    }

    private void changeProduction(GameEventData action)
    {
        int[] players = action.getNumbers("players"), products = action.getNumbers("productId");
        int count = Math.Min(players.Length, products.Length);
        if (action.getValue("isGlobal", false))
        {
            for (int i = 0; i < count; i++)
                if (mBoardLogic.mBoardData.getPlayerById(players[i]) is { } player) player.mProductId = products[i];
            return;
        }
        foreach (PiecesLogic unit in selected(action))
        {
            if (unit.Node.Get<ProductAI>() is not { } production) continue;
            List<ProductSet> sets = [.. production.mProudctSet ?? []];
            for (int i = 0; i < count; i++)
                if (sets.Find(set => set.mPlayerId == players[i]) is { } known) known.mProductId = products[i];
                else sets.Add(new ProductSet { mPlayerId = players[i], mProductId = products[i] });
            production.mProudctSet = unit.mPiecesData.mProducts = [.. sets];
        }
    }

    /// <summary>Lets the user see some tiles until the next action begins; who observes them does not change.</summary>
    private void openFog(GameEventData action)
    {
        if (mBoardLogic.getTileDataByIdx(action.getValue("targetTileId", -1)) is not { } centre) return;
        List<BoardTileLogic> tiles = [];
        mBoardLogic.getSurroundTileIdxs(tiles, centre.mTile, action.getValue("range", -1));
        if (!tiles.Contains(centre)) tiles.Add(centre);
        foreach (BoardTileLogic tile in tiles) tile.closeMiWu(true);
        handleRecoveryMiwuDelay(action.m_waitTime, tiles);
    }

    public void handleRecoveryMiwuDelay(float seconds, List<BoardTileLogic> tiles) =>
        mBoardLogic.after(seconds, () => tiles.ForEach(tile => tile.reflushMiWu()));
}
