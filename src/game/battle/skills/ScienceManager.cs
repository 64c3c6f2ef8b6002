namespace Sandtable.Game;

/// <summary>What the technologies of a player give to his units.</summary>
public sealed partial class ScienceManager
{
    public static void init(BoardLogic board) { }

    /// <summary>The value of the first technology of the unit's player that grants the function for that kind of piece.</summary>
    public static object? hasSkillFunctionForScience(PiecesLogic unit, pieces_type type, Effect_Function function) => null;
}
