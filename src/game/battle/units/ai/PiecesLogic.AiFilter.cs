/*
 * Runs the filter nodes of a unit's decision graph. testFilter goes through a node's entries in
 * order: some gather enemies into mAiTmpList, others narrow what is already there.
 * handleAIExtraAction may then take one of them as the target for the action that follows, and the
 * node's test holds if anybody is left. The gathering helpers look beside the unit, in range, in
 * reach of a move or around its post, and mostly ask foeAt, which remembers its answers in mFoes.
 */
namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    /// <summary>Candidates of the running filter node, each once, in the order found.</summary>
    public List<PiecesLogic> mAiTmpList = [];

    private readonly Dictionary<BoardTileLogic, PiecesLogic?> mFoes = []; // who can be hit on a tile, for the length of a decision

    /// <summary>
    /// Order decides the result: a narrowing entry only sees what earlier entries gathered, and
    /// later ones add units that it never checked.
    /// </summary>
    private bool testFilter(AiFilterData node)
    {
        mAiTmpList.Clear();
        for (int i = 0; i < node.FilterCount; i++)
        {
            AiFilter filter = node.getAiFilter(i)!;
            // A null from narrowing marks an entry that gathers.
            if (narrowing((ai_filter)filter.mFilter, filter.mParam) is { } passes)
            {
                // FindAll makes a new list, so a reference to mAiTmpList taken earlier no longer
                // follows it.
                List<PiecesLogic> left = mAiTmpList.FindAll(passes);
                if (left.Count > 0) mAiTmpList = left; // a filter that nobody passes is no filter
            }
            else
            {
                // Several entries may find the same unit, and besideReach can yield one
                // repeatedly; the set keeps the first and drops the rest.
                HashSet<PiecesLogic> known = [.. mAiTmpList];
                foreach (PiecesLogic unit in gather((ai_filter)filter.mFilter, filter.mParam))
                    if (known.Add(unit)) mAiTmpList.Add(unit);
            }
        }
        handleAIExtraAction(node.mExtraAction);
        return mAiTmpList.Count > 0;
    }

    /// <summary>
    /// Takes the weakest or the nearest candidate as attack target and its tile as place to go. Any
    /// other choice leaves both fields as they were. With an empty list the place is cleared but an
    /// earlier attack target stays.
    /// </summary>
    public void handleAIExtraAction(int choice)
    {
        if (choice is not ((int)ExtraAction.extraAction_findLowestHp or (int)ExtraAction.extraAction_findNeareast)) return;
        m_aiTempObject = null;
        PiecesLogic? best = null;
        float lowest = float.MaxValue;
        foreach (PiecesLogic unit in mAiTmpList)
        {
            float value = choice == (int)ExtraAction.extraAction_findLowestHp ? unit.mPiecesData.m_curHp : farness(unit);
            // On a tie the first found wins: of 30, 12 and 12 hit points, the second unit is
            // taken.
            if (value >= lowest) continue;
            (best, lowest) = (unit, value);
        }
        if (best == null) return;
        m_aiAttackTarget = best;
        m_aiTempObject = best.mBoardTileLogic;
    }

    /// <summary>
    /// Gives the test for entries that narrow and null for the others. The test that is always
    /// false changes nothing, because testFilter keeps its list when nobody passes.
    /// </summary>
    private Predicate<PiecesLogic>? narrowing(ai_filter filter, int param) => filter switch
    {
        ai_filter.ai_filter_jiajiEnemyInInKillList => _ => false,
        ai_filter.ai_filter_supportAtkEnemyInKillList => isJoinedAttack,
        ai_filter.ai_filter_AliveOnFightbackInKillList => canBeKilledAtFigtbackImmediately,
        ai_filter.ai_filter_killedEnemyInKillList => unit => unit.canBeKilledImmediately(this),
        ai_filter.ai_filter_supressedInKillList => isSuppress,
        ai_filter.ai_filter_targetTypeInKillList => unit => unit.typeOf((pieces_type)param),
        ai_filter.ai_filter_targetTypeHasGeneral => unit => unit.GeneralIdx >= 0,
        ai_filter.ai_filter_unFightBackInKillList => unit => isHarmless(unit, param),
        _ => null,
    };

    /// <summary>
    /// Many of these sequences are lazy and do their work only while testFilter runs through them.
    /// The meaning of param depends on the filter: a unit type for some, for the harmless test a
    /// switch that is on above 0. An unknown filter finds nobody.
    /// </summary>
    private IEnumerable<PiecesLogic> gather(ai_filter filter, int param)
    {
        PieceManager units = PieceManager.mInstance!;
        return filter switch
        {
            ai_filter.ai_filter_suppressEnemyInMap => units.getPieceDatasWithSupress(this, PieceCampId).Where(isPrey),
            ai_filter.ai_filter_targetTypeEnemyInMap =>
                units.getPieceDatasWithTypeByMismatchCamp((pieces_type)param, PieceCampId).Where(unit => unit.mPiecesData.m_curHp > 0),
            ai_filter.ai_filter_allEnemy => units.getPieceDatasByMismatchCamp(PieceCampId).Where(isPrey),
            ai_filter.ai_filter_targetTypeEnemyAround => beside().Where(unit => unit.typeOf((pieces_type)param)),
            ai_filter.ai_filter_suppressEnemyAround => beside(),
            ai_filter.ai_filter_killedEnemyArround => beside().Where(unit => unit.canBeKilledImmediately(this)),
            ai_filter.ai_filter_attackAbleEnemyAround => beside().Where(unit => getAttackAbleList(true).Contains(unit.mBoardTileLogic!)),
            ai_filter.ai_filter_curAttackAbleEnemy => inRangeFrom(mBoardTileLogic!),
            ai_filter.ai_filter_unFightBackEnemy => inRangeFrom(mBoardTileLogic!).Where(unit => isHarmless(unit, param)),
            ai_filter.ai_filter_surroundedEnemyInAttackRange => inRangeFrom(mBoardTileLogic!).Where(unit => mBoardLogic.cheackBaowei(unit.mBoardTileLogic!)),
            ai_filter.ai_filter_enemyInMovePath => inReach(),
            ai_filter.ai_filter_killedEnemyInMovePath => inReach().Where(unit => unit.canBeKilledImmediately(this)),
            ai_filter.ai_filter_suppressEnemyInMovePath => inReach().Where(isSuppress),
            ai_filter.ai_filter_targetTypeEnemyInMovePath => besideReach().Where(unit => unit.PieceCampId != PieceCampId && unit.typeOf((pieces_type)param)),
            ai_filter.ai_filter_allEnemyInDefendRange => nearPost(),
            ai_filter.ai_filter_allEnemyInDefendTile => mBoardLogic.getTileDataByIdx(mPiecesData.mDefendTileId) is { } post ? inRangeFrom(post) : [],
            _ => [],
        };
    }

    /// <summary>
    /// The ability to hit land is needed in every case, and the one for air or navy comes on top: a
    /// plane is prey only to a unit with both atkLand and atkAir.
    /// </summary>
    private bool isPrey(PiecesLogic unit) => unit.mPiecesData.m_curHp > 0 && !unit.isDiLei() && hasFunction(Pfunction.Pfunction_atkLand)
        && (!unit.isPlane() || hasFunction(Pfunction.Pfunction_atkAir)) && (!unit.isNavy() || hasFunction(Pfunction.Pfunction_atkNavy));

    /// <summary>Cannot answer, not to any effect, or not any more.</summary>
    private bool isHarmless(PiecesLogic unit, int ignoreDistance) =>
        !unit.wholeUnit.fightBackAble(this, mBoardTileLogic, unit.wholeUnit.mBoardTileLogic, ignoreDistance > 0)
        || unit.foreseeDamage(this) <= 0 || unit.mPiecesData.m_curHp <= foreseeDamage(unit);

    /// <summary>
    /// Holds if the unit can reach a tile next to the enemy from which its attack would be a joint
    /// one. An enemy without a tile has no neighbours and fails.
    /// </summary>
    private bool isJoinedAttack(PiecesLogic unit)
    {
        List<BoardTileLogic> reached = reach();
        foreach (BoardTileLogic? tile in unit.mBoardTileLogic?.mAround ?? [])
            if (tile != null && reached.Contains(tile) && willMakeSuppoetAtkIfMoveTo(tile, unit)) return true;
        return false;
    }

    /// <summary>
    /// foeAt gives null for a missing or empty neighbour, and OfType drops those.
    /// </summary>
    private IEnumerable<PiecesLogic> beside() => mBoardTileLogic!.mAround.Select(foeAt).OfType<PiecesLogic>();

    private List<PiecesLogic> inRangeFrom(BoardTileLogic tile)
    {
        List<PiecesLogic> found = [];
        addInRange(found, [], tile, getAttackDistance());
        return found;
    }

    /// <summary>Everybody whom the unit could attack after some move.</summary>
    private List<PiecesLogic> inReach()
    {
        List<PiecesLogic> found = [];
        // Shared by all stands, since their ranges overlap and a tile need be judged just once.
        HashSet<BoardTileLogic> seen = [];
        int range = getAttackDistance();
        foreach (BoardTileLogic tile in reach()) addInRange(found, seen, tile, range);
        return found;
    }

    /// <summary>
    /// Yields top units of either side, and the same one more than once; the caller has to sort out
    /// its own side.
    /// </summary>
    private IEnumerable<PiecesLogic> besideReach()
    {
        foreach (BoardTileLogic tile in reach())
        {
            if (tile.getTopPieces() is { } top) yield return top;
            foreach (BoardTileLogic? next in tile.mAroundByRow)
                if (next?.getTopPieces() is { } neighbour) yield return neighbour;
        }
    }

    /// <summary>Whom it could attack on a short sally from its post and is not far from now.</summary>
    private List<PiecesLogic> nearPost()
    {
        if (mBoardLogic.getTileDataByIdx(mPiecesData.mDefendTileId) is not { } post) return [];
        List<BoardTileLogic> passable = [], tiles = [];
        // The sally starts at the post, not where the unit is now, and its length is capped at
        // four default move costs even for a faster unit.
        mBoardLogic.getMoveAbleTile(passable, tiles, this, post.mTile, Math.Min(4 * ConstantData.mDefaultMoveCost, getMoveDistance()));
        // The unit's own tile may be passable without counting as a place to stop. It is already
        // there, so it can attack from it.
        if (passable.Contains(mBoardTileLogic!) && !tiles.Contains(mBoardTileLogic!)) tiles.Add(mBoardTileLogic!);
        List<PiecesLogic> found = [];
        HashSet<BoardTileLogic> seen = [];
        int range = getAttackDistance();
        foreach (BoardTileLogic tile in tiles) addInRange(found, seen, tile, range);
        // Keeps the unit from chasing across its area: an enemy 3 tiles from where it stands now
        // remains, one at 4 is dropped.
        return found.FindAll(unit => HexRules.distance(unit.mBoardTileLogic!.mTile.mIdx, mBoardTileLogic!.mTile.mIdx) <= 3);
    }

    private void addInRange(List<PiecesLogic> found, HashSet<BoardTileLogic> seen, BoardTileLogic from, int range)
    {
        // A unit that has already attacked finds nobody, so the filters built on this come out
        // empty.
        if (range <= 0 || IsAttack) return;
        int least = ConfigData.m_minAtkDis;
        foreach (BoardTileLogic tile in mBoardLogic.attackRange(from, range))
        {
            // A tile that is too close is skipped before it is marked as seen, so another stand
            // may still find it. With a least distance of 2, a foe at 1 from the first stand and 2
            // from the second is found from the second.
            if (tile.PiecesCount == 0 || seen.Contains(tile) || HexRules.distance(from.mTile.mIdx, tile.mTile.mIdx) < least) continue;
            seen.Add(tile);
            if (foeAt(tile) is { } foe && isWorthAttacking(foe)) found.Add(foe);
        }
    }

    private PiecesLogic? foeAt(BoardTileLogic? tile)
    {
        if (tile == null || tile.PiecesCount == 0) return null;
        // A null answer is stored too, so a tile with nobody to hit is not asked about again.
        // Answers hold until excuteAi clears them, even if the pieces on the tile change.
        if (!mFoes.TryGetValue(tile, out PiecesLogic? foe)) mFoes.Add(tile, foe = tile.getAttackAblePieces(this));
        return foe;
    }

    /// <summary>
    /// Squared distance, good only for comparing. A unit without a tile gets the largest value,
    /// which the strict comparisons of the callers never accept.
    /// </summary>
    private float farness(PiecesLogic unit) => unit.mBoardTileLogic is { } tile
        ? System.Numerics.Vector3.DistanceSquared(tile.Node.Position, mBoardTileLogic!.Node.Position) : float.MaxValue;
}
