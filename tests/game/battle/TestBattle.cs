using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>A battle that nobody watches: no picture, no waiting, seeded dice. A problem in the log fails the test at the end.</summary>
public sealed class TestBattle : IDisposable
{
    private static bool s_tablesRead;

    private readonly string m_folder = Directory.CreateTempSubdirectory("sandtable-battle").FullName;
    private readonly List<string> m_problems = [];
    private readonly List<string> m_expected = [];

    private BattleShow m_show = null!;
    private bool m_watched;

    private TestBattle()
    {
        Files.Own = m_folder;
        GameStart.reset();
        readTables();
        Dice.Reset(1);
        Log.Written += hear;
    }

    public BoardLogic board { get; private set; } = null!;

    /// <summary>Tests take turns in any order: whoever reads other tables or changes them says so when it is done.</summary>
    public static void forgetTables() => s_tablesRead = false;

    /// <summary>The shipped tables in English, whatever ran before.</summary>
    public static void readTables()
    {
        if (s_tablesRead && GameConfigData.mPiecesConfig.Count > 0)
        {
            if (!Msg.IsInit) Msg.init("xmlData/msg_en");
            return;
        }
        GameXmlLoader.initPTypechian(GameConfigData.mTypechian);
        GameLoader.readTables("en", () => Msg.init("xmlData/msg_en"));
        s_tablesRead = true;
    }

    /// <summary>A shipped level, woken and started up to its first turn.</summary>
    /// <param name="show">Given one, the battle takes its time as if somebody watched, unless told otherwise.</param>
    public static TestBattle level(string levelObject, game_DiffcultMode difficulty = game_DiffcultMode.game_DiffcultMode_easy, BattleShow? show = null,
        bool watched = true, Action? prepare = null)
    {
        var battle = new TestBattle { m_show = show ?? new BattleShow(), m_watched = watched && show != null };
        bool tutorial = levelObject == "Level_Tutorial";
        LevelData? level = GameConfigData.mLevelDatas.Values.SelectMany(list => list).FirstOrDefault(one => one.mPrefab.EndsWith("/" + levelObject));
        Global.m_curSelectCamp = tutorial ? CampType.campType_teach : level!.mCampType;
        Global.curFightLevelId = level?.mId ?? 0;
        Global.m_diffMode = difficulty;
        prepare?.Invoke();
        battle.begin(levelObject);
        return battle;
    }

    public PiecesLogic unitOf(int guid) => PieceManager.mInstance!.getPieceLogicByGuid(guid)!;

    /// <summary>Writes the battle, leaves it and goes on from the file, which may be harmed in between.</summary>
    public void saveAndResume(Func<byte[], byte[]>? harm = null)
    {
        string level = board.Node.Name.Replace("(Clone)", ""), path = Path.Combine(m_folder, BoardLogic.GetSaveFileName());
        byte[] save = board.BoardData.toBytes();
        board.Node.DestroyNow();
        File.WriteAllBytes(path, harm == null ? save : harm(save));
        Global.mIsLoadLevelRecord = Global.mIsRemuseGame = true;
        begin(level);
    }

    /// <summary>Leaves the battle and goes on from what it saved last.</summary>
    public void resume()
    {
        string level = board.Node.Name.Replace("(Clone)", "");
        board.Node.DestroyNow();
        Global.mIsLoadLevelRecord = Global.mIsRemuseGame = true;
        begin(level);
    }

    /// <summary>Ends the process at this moment, and goes on in a new one from what is on the disk.</summary>
    public void killAndResume()
    {
        string level = board.Node.Name.Replace("(Clone)", "");
        (CampType camp, int id, game_DiffcultMode mode) = (Global.m_curSelectCamp, Global.curFightLevelId, Global.m_diffMode);
        GameStart.reset();
        readTables();
        PlayerData.loadFromFile();
        (Global.m_curSelectCamp, Global.curFightLevelId, Global.m_diffMode) = (camp, id, mode);
        Global.mIsLoadLevelRecord = Global.mIsRemuseGame = true;
        begin(level);
    }

    public void step(int frames = 1, float seconds = 1 / 60f)
    {
        for (; frames > 0; frames--) Stage.Current.Step(seconds);
    }

    /// <summary>Lets the computer play both sides until the battle is over or a round begins.</summary>
    public void playUntil(int round, Action? everyFrame = null)
    {
        board.IsSelfPlaying = true;
        if (AILogic.Instance!.m_curPl == null) AILogic.Instance.startControl(board.CurRoundPlayerId, 0);
        for (int frames = 0; !board.isOver && board.RoundCount < round; frames++)
        {
            step(1, board.IsFast ? 1 / 60f : 1 / 3f);
            everyFrame?.Invoke();
            Assert.True(frames < 200_000, $"stuck in round {board.RoundCount} with player {board.CurRoundPlayerId}");
        }
    }

    /// <summary>Lets a problem pass whose text contains this.</summary>
    public void expect(string problem) => m_expected.Add(problem);

    public void Dispose()
    {
        board.Node.DestroyNow();
        Files.Finish();
        Log.Written -= hear;
        Stage.Reset();
        Files.Reset();
        (Global.mIsLoadLevelRecord, Global.mIsRemuseGame, Global.m_troopIdxInGame) = (false, false, null);
        Global.m_curSelectCamp = CampType.campType_Axis;
        Global.m_diffMode = game_DiffcultMode.game_DiffcultMode_easy;
        Directory.Delete(m_folder, recursive: true);
        Assert.Empty(m_problems);
    }

    private void begin(string levelObject)
    {
        var node = new Node(levelObject + "(Clone)");
        board = node.Add(new BoardLogic { IsFast = !m_watched, mShow = m_show });
        Stage.Current.Add(node);
        step(3);
    }

    private void hear(LogLevel level, string text, string trace)
    {
        if (level != LogLevel.Info && !m_expected.Exists(text.Contains)) m_problems.Add($"{level}: {text}\n{trace}");
    }
}
