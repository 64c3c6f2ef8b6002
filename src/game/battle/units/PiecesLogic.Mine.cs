namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    public EncounterMineState CheckStateWhenEncounterMine()
    {
        if (!canGetScenceBuf()) return EncounterMineState.Default;
        if (knows(Effect_Function.E_Function_ignore_mine)) return EncounterMineState.IgnoreMine;
        if (knows(Effect_Function.E_Function_clearMineAfterMove)) return EncounterMineState.RemovalMine;
        return knows(Effect_Function.E_Function_moveOverMine) ? EncounterMineState.PassMine : EncounterMineState.Default;
    }

    /// <summary>The first mine on the planned way that the user knows of and that would go off under the unit.</summary>
    public BoardTileLogic? mineAhead => isPlane() || CheckStateWhenEncounterMine() is EncounterMineState.IgnoreMine or EncounterMineState.RemovalMine
        ? null : m_aloneMovePath.FindLast(tile => tile != mBoardTileLogic && tile.hasKnownMine);

    private bool knows(Effect_Function function) =>
        ScienceManager.hasSkillFunctionForScience(this, pieces_type.pieces_type_none, function) != null;
}
