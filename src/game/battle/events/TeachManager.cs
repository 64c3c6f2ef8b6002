namespace Sandtable.Game;

/// <summary>Leads through the steps of a level's tutorial.</summary>
public sealed partial class TeachManager
{
    private static TeachManager? mInstance;

    private readonly int mIndex = -1;

    public static void init(BoardLogic board) => mInstance = new TeachManager();

    public static int getTeachIndex() => mInstance?.mIndex ?? -1;

    /// <summary>The kind of the step that runs; -1 without one.</summary>
    public static int getCurrentStep() => -1;

    public static void toNextTeach() { }

    /// <summary>The user has closed the banner of his turn.</summary>
    public static void onTurnPanelClosed() { }

    public static bool isActive() => getTeachIndex() != -1;

    public static bool canSelectedTile(BoardTileLogic tile) => true;

    public static void onTileSelected(BoardTileLogic tile) { }

    public static void exitGame() => mInstance = null;
}
