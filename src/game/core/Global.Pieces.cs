namespace Sandtable.Game;

public static partial class Global
{
    /// <summary>The main unit class that a kind belongs to, or the topmost group below the roots.</summary>
    public static pieces_type getMainPieceType(pieces_type type)
    {
        if (isMain(type)) return type;
        pieces_type group = above(type);
        if ((int)group < 3) return group;
        while (true)
        {
            pieces_type next = above(group);
            if (isMain(next)) return next;
            if ((int)next < 3) return group;
            group = next;
        }

        static bool isMain(pieces_type kind) => Array.IndexOf(ConstantData.PIECES_TYPE, kind) >= 0;
        static pieces_type above(pieces_type kind) => GameConfigData.mTypechian.GetValueOrDefault(kind)?.previous ?? pieces_type.pieces_type_none;
    }
}
