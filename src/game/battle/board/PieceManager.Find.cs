namespace Sandtable.Game;

public sealed partial class PieceManager
{
    /// <summary>The player's own list, not a copy: it changes under whoever walks it.</summary>
    public List<PiecesLogic> getPiecesByPlayerId(int playerId) => mPieces.GetValueOrDefault(playerId) ?? [];

    public PiecesLogic? getPieceLogicByGuid(int guid)
    {
        foreach (List<PiecesLogic> units in mPieces.Values)
            foreach (PiecesLogic unit in units)
                if (unit.m_guid == guid) return unit;
        return null;
    }

    public bool isPiecesExist(PiecesLogic unit) => mPieces.Values.Any(units => units.Contains(unit));

    public PiecesLogic? getPlayerGeneralPieces(int generalId) =>
        getPiecesByPlayerId(mBoardLogic.getUserPlayerId()).Find(unit => unit.mPiecesData.m_GeneralId == generalId);

    public List<PiecesLogic> GetPlayerAiPieces() => find(_ => true, unit => unit.IsPlayerAi());

    public List<PiecesLogic> getPieceDatasByCamp(int camp) => find(player => campOf(player) == camp, onTile);

    public List<PiecesLogic> getPieceDatasByMismatchCamp(int camp) => find(player => campOf(player) != camp, onTile);

    public List<PiecesLogic> getPiecesDataByTag(string tag) =>
        find(_ => true, unit => unit.mPiecesData.mTag == tag && unit.mPiecesData.m_curHp > 0);

    public PiecesLogic[] getPieceDatasWithType(pieces_type type, int camp) =>
        [.. find(player => campOf(player) == camp, unit => onTile(unit) && unit.typeOf(type))];

    public PiecesLogic[] getPieceDatasWithTypeByMismatchCamp(pieces_type type, int camp) =>
        [.. find(player => campOf(player) != camp, unit => onTile(unit) && unit.typeOf(type))];

    public PiecesLogic[] getPieceDatasWithSupress(PiecesLogic attacker, int camp) =>
        [.. find(player => campOf(player) != camp, unit => onTile(unit) && unit.attackedAble() && attacker.isSuppress(unit.getPieceType()))];

    public List<PiecesLogic> getEnemy(int playerId)
    {
        int camp = campOf(playerId);
        return find(player => player != playerId && campOf(player) != camp, _ => true);
    }

    public int getPiecesCount() => mPieces.Values.Sum(units => units.Count);

    private int campOf(int playerId) => mBoardLogic.getCampIdByPlayerId(playerId);

    private static bool onTile(PiecesLogic unit) => unit.mBoardTileLogic != null;

    private List<PiecesLogic> find(Predicate<int> player, Predicate<PiecesLogic> wanted)
    {
        List<PiecesLogic> found = [];
        foreach ((int id, List<PiecesLogic> units) in mPieces)
        {
            if (!player(id)) continue;
            foreach (PiecesLogic unit in units)
                if (wanted(unit)) found.Add(unit);
        }
        return found;
    }
}
