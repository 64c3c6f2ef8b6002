namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    public bool chechAIState(AiData? node) => node switch
    {
        AiStateData state => testState(state),
        AiFilterData filter => testFilter(filter),
        _ => true,
    };

    /// <summary>An "and" node holds when every condition does; an "or" node always, unless a condition can never hold.</summary>
    private bool testState(AiStateData node)
    {
        bool all = node.StateType == (int)ai_stateType.ai_stateType_and, any = node.StateType == (int)ai_stateType.ai_stateType_or;
        for (int i = 0; i < node.StateCount; i++)
        {
            AiCondition condition = node.getAiCondition(i)!;
            var kind = (ai_state)condition.mCondition;
            if (kind == ai_state.ai_state_canMoveAfterAtk) return false;
            bool holds = holdsNow(kind, condition.mParam, any);
            if (!holds && all) return false;
            if (holds && any && kind is ai_state.ai_state_onCity or ai_state.ai_state_AtProductBuildArea) return true;
        }
        return true;
    }

    private bool holdsNow(ai_state kind, int param, bool first) => kind switch
    {
        ai_state.ai_state_hph => mPiecesData.m_curHp / mPiecesData.m_allHp * 100 >= param,
        ai_state.ai_state_hpl => mPiecesData.m_curHp / mPiecesData.m_allHp * 100 <= param,
        ai_state.ai_state_attackAbleAfterMove => canAttackAfterMove(),
        ai_state.ai_state_shiqih => mPiecesData.m_shiqi >= param,
        ai_state.ai_state_shiqil => mPiecesData.m_shiqi <= param,
        ai_state.ai_state_onCity => mBoardTileLogic is { PiecesCount: > 1 } tile && tile.mPiecesLogic[1] is var below
            && below.canOccupied() && below.PieceCampId != mBoardLogic.getUserCamp(),
        ai_state.ai_state_AtProductBuildArea => isNearFactory(first),
        ai_state.ai_state_inDefendMode => guardsTile(),
        _ => true,
    };

    private bool isNearFactory(bool first)
    {
        List<BoardTileLogic> tiles = [];
        mBoardLogic.getSurroundTileIdxs(tiles, mBoardTileLogic!.mTile, 2);
        bool found = false;
        foreach (BoardTileLogic tile in tiles)
        {
            PiecesLogic? unit = tile.PiecesCount > 1 ? tile.mPiecesLogic[1] : tile.getTopPieces();
            if (unit == null || unit.PieceCampId != PieceCampId || !unit.canProductAble()) continue;
            m_aiTempObject = tile;
            found = true;
            if (first) break;
        }
        return found;
    }

    /// <summary>Stands on its post, can get there, or could if a comrade were not standing on it.</summary>
    private bool guardsTile()
    {
        if (mPiecesData.mDefendTileId == mBoardTileLogic!.mTile.mIdx) return true;
        if (mBoardLogic.getTileDataByIdx(mPiecesData.mDefendTileId) is not { } post) return false;
        reach();
        if (moveAblePath.Contains(post)) return true;
        if (post.getTopPieces() is not { } comrade || comrade.PieceCampId != PieceCampId || comrade.isBuildPiece()) return false;
        int distance = HexRules.distance(mBoardTileLogic.mTile.mIdx, post.mTile.mIdx);
        return moveAblePath.Exists(tile => HexRules.distance(mBoardTileLogic.mTile.mIdx, tile.mTile.mIdx) >= distance);
    }

    /// <summary>The tiles to stop on, worked out once in a go.</summary>
    private List<BoardTileLogic> reach()
    {
        if (moveAblePath.Count == 0) findReach(mBoardTileLogic!, getMoveDistance());
        return moveAblePath;
    }
}
