namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public sealed partial class TeachManager
{
    public static void onPiecesProduct() => onCommand(GameCmd.CMD_TAG_PRODUCT);
    public static void onPieceBuild() => onCommand(GameCmd.CMD_TAG_BUILD);
    public static void onPiecesLoad() => onCommand(GameCmd.CMD_TAG_ZHUANGZAI);
    public static void onPiecesSupply() => onCommand(GameCmd.CMD_TAG_BUJI);
    public static void onPieceHelpBuild() => onCommand(GameCmd.CMD_TAG_HELP_BUILD);
    public static TeachManager? Instance => mInstance;
    public int TeachIndex { get => mTeachIndex; set => mTeachIndex = value; }
}
