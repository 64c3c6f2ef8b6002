namespace Sandtable.Game;

/// <summary>Makes units at a building of the computer, and knows what the player may make there.</summary>
public sealed class ProductAI : Component
{
    public ProductSet[]? mProudctSet;
    public TagSet[]? mTagSet;
    public int m_roundCount;

    public int roundCount { get => m_roundCount; set => m_roundCount = value; }

    private PiecesLogic m_pl => Node.Get<PiecesLogic>()!;
    private BoardLogic mBoardLogic => m_pl.mBoardLogic;

    /// <summary>The building's go in its player's turn.</summary>
    public void excuteProduct()
    {
        PiecesLogic building = m_pl;
        if (building.PlayerId < 0 || setting() is not { } config) return;
        m_roundCount++;
        if (mBoardLogic.RoundCount < config.mStartTurn || !isDue(m_roundCount, config.mProductCd)) return;
        if (getProductListByPlayerId(building.PlayerId) is not { Count: > 0 } list) return;
        int choice = getAiAction(AIManager.getPAiByName(config.mAiPrefab));
        if (choice == -1 || !makeRoom(building)) return;
        int id = pick((pai_action)choice, list);
        if (id >= 0) ProductPieces(id, config.productLevel.GetValueOrDefault(building.getPieceType()));
    }

    /// <summary>The action at the end of the graph's way; conditions are kept in the graphs but not asked.</summary>
    public int getAiAction(ProductAIData? graph)
    {
        if (graph == null) Log.Warn("getAiAction failed pad is null");
        PAIData? node = graph?.FirstData;
        for (int steps = 0; node is { NextDataId: not -1 } && steps < 1000; steps++) node = graph!.getAiDataById(node.NextDataId);
        return node?.CurAction ?? -1;
    }

    public bool handleAiCondition(PAIData node) => true;

    public PiecesLogic? ProductPieces(int piecesId, int rank)
    {
        PiecesLogic building = m_pl;
        PiecesLogic? unit = mBoardLogic.BuildPieces(piecesId, building.CountryIdx, building.PlayerId, building.mBoardTileLogic!, false);
        if (unit == null) return null;
        unit.setRank(rank);
        onPiecesProducted(unit);
        return unit;
    }

    public void onPiecesProducted(PiecesLogic unit)
    {
        if (mTagSet != null && Array.Find(mTagSet, set => set.mPlayerId == unit.PlayerId) is { } tag) unit.PiecesTag = tag.mProductTag;
    }

    /// <summary>What may be built here by the setting of the building's own player.</summary>
    public List<int>? getProductListByPlayerId(int playerId) =>
        playerId < 0 ? null : setting()?.productList.GetValueOrDefault(m_pl.getPieceType());

    public static bool isDue(int goes, int pause) => pause is 1 or -1 || pause != 0 && goes % pause == 0;

    private ProductConfig? setting()
    {
        int player = m_pl.PlayerId;
        int id = mProudctSet == null ? -1 : Array.Find(mProudctSet, set => set.mPlayerId == player)?.mProductId ?? -1;
        if (id == -1) id = mBoardLogic.mBoardData.getPlayerById(player)?.mProductId ?? -1;
        return GameConfigData.mProductConfig.GetValueOrDefault(id);
    }

    private static int pick(pai_action choice, List<int> list) => choice switch
    {
        pai_action.pai_product_random => list[Dice.Rules.Between(0, 100 * list.Count - 2) / 100],
        pai_action.pai_product_maxHp => strongest(list, config => config.mHp),
        pai_action.pai_product_maxAtk => strongest(list, config => config.mDamage),
        pai_action.pai_product_maxDef => strongest(list, config => config.mDefense),
        _ => -1,
    };

    private static int strongest(List<int> list, Func<PiecesConfig, float> value)
    {
        int best = -1;
        float most = -1;
        foreach (int id in list)
        {
            if (!GameConfigData.mPiecesConfig.TryGetValue(id, out PiecesConfig config) || value(config) <= most) continue;
            (best, most) = (id, value(config));
        }
        return best;
    }

    /// <summary>An own unit on the building that can still move steps aside.</summary>
    private static bool makeRoom(PiecesLogic building)
    {
        BoardTileLogic tile = building.mBoardTileLogic!;
        PiecesLogic guest = tile.getTopPieces()!;
        if (guest == building) return true;
        if (guest.PieceCampId != building.PieceCampId || guest.IsMoved || guest.IsAttack) return false;
        List<BoardTileLogic> reached = [];
        guest.mBoardLogic.getMoveAbleTile(null, reached, guest, tile.mTile, guest.getMoveDistance());
        BoardTileLogic? aside = guest.mBoardLogic.getSurroundTiles(tile.mTile).Find(reached.Contains);
        if (aside == null) return false;
        tile.removePieces(guest);
        aside.addTopPieces(guest);
        guest.CurBoardTileLogic = aside;
        aside.flushRender();
        building.mBoardLogic.updateMiWu(aside, tile);
        return true;
    }
}
