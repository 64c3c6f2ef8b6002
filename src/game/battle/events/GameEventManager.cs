namespace Sandtable.Game;

/// <summary>Runs the scripted events of the battle.</summary>
public sealed partial class GameEventManager
{
    private static GameEventManager? mInstance;

    public BoardLogic mBoardLogic;
    public List<GameEventEx> mEventList;

    private GameEventManager(BoardLogic board)
    {
        mBoardLogic = board;
        mEventList = [.. board.mBoardData.mGameEvents ?? []];
    }

    public static GameEventManager? Instance => mInstance;

    public static void init(BoardLogic board) => mInstance = new GameEventManager(board);

    public static void OnDestroy() => mInstance = null;

    public static void triggerEvent(gameEventTrigger_type type, int value, PiecesLogic? unit, BoardTileLogic? tile) { }

    public static void addStartHandleListener(Action listener) { }

    public static void addHandleCompleteListener(Action listener) { }
}
