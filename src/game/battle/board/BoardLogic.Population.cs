namespace Sandtable.Game;

/// <summary>How many units the user may keep and how many he has.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Counts the population anew: troops use it, special ones none, and buildings give room.</summary>
    public void setPlayerPopulationVal()
    {
        mPlayerPopulaceNum = 0;
        mPlayerPopulaceNumMax = levelData()?.m_population[(int)Global.m_diffMode] ?? 0;
        foreach (PiecesLogic unit in PieceManager.mInstance!.getPiecesByPlayerId(getUserPlayerId()))
        {
            if (unit.isBuildPiece()) mPlayerPopulaceNumMax += Math.Max(unit.ConfigData.mGivePopulation, 0);
            else mPlayerPopulaceNum += populationOf(unit);
        }
        updatePopulationUI();
    }

    public void updatePopulationUI() => mShow.updatePopulationUI(mPlayerPopulaceNum, mPlayerPopulaceNumMax);

    public bool canBuildPieces(int piecesIdx)
    {
        int needed = GameConfigData.mPiecesConfig[piecesIdx].getPopulaceNum(getUserPlayerId());
        return needed == 0 || mPlayerPopulaceNumMax - mPlayerPopulaceNum >= needed;
    }

    /// <summary>
    /// Counts the living units of both sides, buildings left out, as the level file counts them. Scripted events hear
    /// of every change.
    /// </summary>
    public void recountUnits()
    {
        int own = 0, enemies = 0, allies = 0;
        foreach (List<PiecesLogic> units in PieceManager.mInstance!.mPieces.Values)
            foreach (PiecesLogic unit in units)
            {
                if (unit.isDead() || unit.isBuildPiece() || unit.isDiLei() || unit.isCoverAreaSlave()) continue;
                if (unit.PieceCampId != getUserCamp()) enemies++;
                else if (unit.IsAi()) allies++;
                else own++;
            }
        m_curPlayerAiNum = allies;
        if (own != CurPlayerUnitNum) CurPlayerUnitNum = own;
        if (enemies != CurEnemyNum) CurEnemyNum = enemies;
    }

    /// <summary>What a living unit takes of the user's population.</summary>
    private int populationOf(PiecesLogic unit) =>
        unit.IsAi() || unit.TroopId >= 0 || unit.isBuildPiece() ? 0 : unit.ConfigData.getPopulaceNum(unit.PlayerId);
}
