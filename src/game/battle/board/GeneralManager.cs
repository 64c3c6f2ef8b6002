namespace Sandtable.Game;

/// <summary>
/// A general also serves the friends beside him: they attack and defend better by his gift for their class. He lends it at
/// the level of the served unit's own general, never above his own: a unit without one gets the base value. Who stands
/// beside whom is kept up with the moves; of several generals the best one counts.
/// </summary>
public sealed class GeneralManager
{
    private static readonly PEvent[] Heard =
        [PEvent_moveEnd, PEvent_piecesDie, PEvent_PiecesRemove, PEvent_PiecesLoad, PEvent_PiecesUnload, PEvent_PiecesStart];

    public static GeneralManager? mInstance;

    /// <summary>The classes in the order of a general's abilities.</summary>
    public static readonly pieces_type[] generalAbilityIdx = ConstantData.PIECES_TYPE;

    /// <summary>Each commander with the units he serves, himself among them.</summary>
    public OrderedDictionary<PiecesLogic, List<PiecesLogic>> mRangeAbility = [];

    private readonly BoardLogic mBoardLogic;

    private GeneralManager(BoardLogic board) => mBoardLogic = board;

    public static void init(BoardLogic board)
    {
        mInstance = new GeneralManager(board);
        foreach (PEvent heard in Heard) PiecesEventManager.addListener(heard, mInstance.onPiecesEvent);
        PiecesLogic.addFormulaInterface(FormulaType.Formula_atkPecent, mInstance.getAbilityRangeValue);
        PiecesLogic.addFormulaInterface(FormulaType.Formula_defPecent, mInstance.getAbilityRangeValue);
    }

    public static void OnDestroy()
    {
        if (mInstance == null) return;
        foreach (PEvent heard in Heard) PiecesEventManager.removeListener(heard, mInstance.onPiecesEvent);
        mInstance = null;
    }

    public static void onGeneralAdd(PiecesLogic unit)
    {
        if (mInstance is not { } manager) Log.Error("GeneralManager is not initialised");
        else if (unit.GeneralIdx < 0) Log.Error("A general's id must not be negative");
        else if (!GameConfigData.mGeneralDatas.ContainsKey(unit.GeneralIdx)) Log.Error($"There is no general {unit.GeneralIdx}");
        else if (unit.mBoardTileLogic != null && !manager.mRangeAbility.ContainsKey(unit)) manager.mRangeAbility.Add(unit, manager.served(unit));
    }

    /// <summary>The same share for attack and defence.</summary>
    public float getAbilityRangeValue(FormulaType kind, PiecesLogic unit, PiecesLogic? other, float sum)
    {
        float best = bestFor(unit).ability;
        if (unit.GeneralIdx >= 0 && !unit.IsAi() && PlayerData.getGeneralById(unit.GeneralIdx) is { } own)
            best += own.getCommandAddPer(Global.getMainPieceType(unit.getPieceType()));
        return best / 100;
    }

    /// <summary>Who serves the unit most, himself or a friend beside him, and by how many percent.</summary>
    public (PiecesLogic? commander, float ability) bestFor(PiecesLogic unit)
    {
        (PiecesLogic? commander, float ability) best = default;
        int ability = Global.armLed(Global.getMainPieceType(unit.getPieceType()));
        if (ability < 0) return best;
        foreach ((PiecesLogic commander, List<PiecesLogic> units) in mRangeAbility)
            if (units.Contains(unit.real)) weigh(commander);
        if (isSupposedCommander(unit)) weigh(unit);
        return best;

        void weigh(PiecesLogic commander)
        {
            int level = Math.Min(levelOf(unit), levelOf(commander));
            float given = GameConfigData.mGeneralDatas[commander.GeneralIdx].getAbilityVal(ability, level);
            if (given > best.ability) best = (commander, given);
        }
    }

    /// <summary>The likeness of a unit is in no list: whoever serves the unit serves it, and so does its own general.</summary>
    private static bool isSupposedCommander(PiecesLogic unit) => unit.real != unit && GameConfigData.mGeneralDatas.ContainsKey(unit.GeneralIdx);

    /// <summary>The level of a unit's general, 0 without one. Where the battle names none, it is taken from the profile.</summary>
    private static int levelOf(PiecesLogic unit)
    {
        if (unit.GeneralIdx < 0) return 0;
        if (unit.GeneralLevel == 0 && PlayerData.getGeneralById(unit.GeneralIdx) is { } known) unit.GeneralLevel = known.Level;
        return unit.GeneralLevel;
    }

    private void onPiecesEvent(PEvent what, DataBundle? bundle)
    {
        if (bundle?.getValue<PiecesLogic?>(what == PEvent_piecesDie ? "die" : "pieces", null) is not { } unit) return;
        switch (what)
        {
            case PEvent_moveEnd:
                onPiecesMoved(unit);
                break;
            case PEvent_piecesDie or PEvent_PiecesRemove or PEvent_PiecesLoad:
                mRangeAbility.Remove(unit);
                foreach (List<PiecesLogic> units in mRangeAbility.Values) units.Remove(unit);
                break;
            case PEvent_PiecesStart or PEvent_PiecesUnload when unit.GeneralIdx >= 0:
                onGeneralAdd(unit);
                if (!unit.IsAi()) mBoardLogic.mBoardData.addUsedGeneral(unit.GeneralIdx);
                break;
        }
    }

    public void onPiecesMoved(PiecesLogic unit)
    {
        // Parts of a unit on several tiles die unheard
        foreach (List<PiecesLogic> units in mRangeAbility.Values) units.RemoveAll(one => one == unit || one.isDead());
        if (mRangeAbility.ContainsKey(unit)) mRangeAbility[unit] = served(unit);
        foreach ((PiecesLogic commander, List<PiecesLogic> units) in mRangeAbility)
        {
            if (commander == unit || commander.mBoardTileLogic == null || unit.mBoardTileLogic == null || unit.PieceCampId != commander.PieceCampId) continue;
            int distance = mBoardLogic.getDistanceByTile(commander.mBoardTileLogic.mTile, unit.mBoardTileLogic.mTile);
            if (distance is >= 1 and <= ConstantData.m_generalAbilityRange) units.Add(unit);
        }
    }

    private List<PiecesLogic> served(PiecesLogic commander)
    {
        List<BoardTileLogic> tiles = [];
        if (commander.mBoardTileLogic != null) mBoardLogic.getSurroundTileIdxs(tiles, commander.mBoardTileLogic.mTile, ConstantData.m_generalAbilityRange);
        List<PiecesLogic> units = [];
        foreach (BoardTileLogic tile in tiles)
            if (tile.getTopPieces() is { } unit && !unit.isDiLei() && unit.PieceCampId == commander.PieceCampId) units.Add(unit);
        units.Add(commander);
        return units;
    }
}
