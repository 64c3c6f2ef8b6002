using System.Globalization;
using Sandtable.Engine;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>What came of one trial battle.</summary>
/// <param name="Felled">Enemies that fell to a single strike while they were unhurt.</param>
/// <param name="Fired">Turns in which an enemy opened fire.</param>
/// <param name="Silent">Turns that he ended with somebody in his range without having fired.</param>
/// <param name="Opening">What both had lost after three rounds.</param>
public readonly record struct Outcome(bool? Won, int Round, int Lost, int Killed, int Felled, int Fired, int Silent, (int Killed, int Lost) Opening);

/// <summary>The share of their full values that a difficulty leaves to enemies.</summary>
public readonly record struct EnemyStrength(float Life, float Attack);

/// <summary>
/// Lets the computer fight battles against itself with the game's own rules, nobody watching. The user's side is played by
/// the same decision graphs and buys what it can afford: carelessly, or with an eye on what the mission asks for.
/// </summary>
public static class Play
{
    private const int LongestBattle = 40; // rounds

    public static void Run(string built, string level, string[] options, TextWriter to)
    {
        int games = Option(options, "--games", 20), first = Option(options, "--seed", 1), only = Option(options, "--difficulty", 0);
        ReadTables(built);
        using var own = new OwnFolder();
        if (Array.IndexOf(options, "--player") is >= 0 and var place) Invite(options[place + 1]);
        foreach (string one in level == "all" ? Levels(built) : [level])
            for (int difficulty = 1; difficulty <= 3; difficulty++)
                if (only == 0 || only == difficulty) to.WriteLine(Report(one, difficulty, first, games));
    }

    /// <summary>The battles are fought with the research of the player whose data lies there, with his generals and his best troops.</summary>
    private static void Invite(string data)
    {
        File.Copy(Path.Combine(data, "gamedata.assets"), PlayerData.savePath);
        PlayerData.loadFromFile();
    }

    private static int[]? BestTroops(LevelData? level)
    {
        int[] best = [.. PlayerData.mTroopDatas.Where(troop => level != null && GameConfigData.mPiecesConfig[troop.m_piecesId] is var kind
                && kind.m_campCfgId == (int)level.mCampType && TroopRules.isAdmitted(level, kind))
            .OrderByDescending(troop => troop.getBaseHp() * troop.getBaseAtk()).Take(level?.mTroopNum ?? 0).Select(troop => troop.m_idx)];
        return best.Length > 0 ? best : null;
    }

    /// <summary>The level objects of a built folder.</summary>
    public static IEnumerable<string> Levels(string built) =>
        Directory.EnumerateFiles(built, "Level_*_1.assets").Select(file => Path.GetFileNameWithoutExtension(file)[..^2]).Order(StringComparer.Ordinal);

    private static string Report(string level, int difficulty, int first, int games)
    {
        string line = $"{level,-14} {difficulty}";
        foreach (bool attentive in (bool[])[false, true])
        {
            List<Outcome> all = [];
            for (int seed = first; seed < first + games; seed++) all.Add(Battle(level, difficulty - 1, seed, attentive));
            line += string.Create(CultureInfo.InvariantCulture,
                $"   {(attentive ? "attentive" : "careless")} {all.Count(one => one.Won == true) * 100 / games,3}%"
                + $" round {all.Average(one => one.Round),4:0.0} lost {all.Average(one => one.Lost),4:0.0} killed {all.Average(one => one.Killed),4:0.0}"
                + $" (after three rounds {all.Average(one => one.Opening.Lost):0.0}, {all.Average(one => one.Opening.Killed):0.0})"
                + $" at one blow {all.Sum(one => one.Felled) * 100 / Math.Max(all.Sum(one => one.Killed), 1),2}%"
                + $" silent {all.Sum(one => one.Silent) * 100 / Math.Max(all.Sum(one => one.Silent + one.Fired), 1),2}%");
            int[] won = [.. all.Where(one => one.Won == true).Select(one => one.Round).Order()];
            if (won.Length > 0) line += $" quick {won[won.Length / 4]}";
            if (all.Exists(one => one.Won == null)) line += $" open {all.Count(one => one.Won == null)}";
        }
        return line;
    }

    internal static int Option(string[] options, string name, int otherwise)
    {
        int place = Array.IndexOf(options, name);
        return place >= 0 && place + 1 < options.Length && int.TryParse(options[place + 1], out int value) ? value : otherwise;
    }

    public static void ReadTables(string built)
    {
        Files.Content = built;
        GameXmlLoader.initPTypechian(GameConfigData.mTypechian);
        GameLoader.readTables("en", readTexts: () => Msg.init("xmlData/msg_en"));
        GameConfigData.mLockPiecesList.Clear(); // the trials' player has done his research
    }

    public static Outcome Battle(string levelObject, int difficulty, int seed, bool attentive, EnemyStrength? strength = null)
    {
        var referee = new Referee(attentive);
        BoardLogic board = Begin(levelObject, difficulty, seed, referee);
        if (strength is { } given) SetStrength(board, given);
        PiecesEventManager.addListener(PEvent.PEvent_hurt, referee.Hurt);
        PiecesEventManager.addListener(PEvent.PEvent_readyAttack, referee.Attack);
        try
        {
            for (int frames = 0; frames < 200_000 && board.RoundCount <= LongestBattle && board.CurrentGameState != gameState.gameState_over; frames++)
                Stage.Current.Step(0.05f);
            return new Outcome(referee.Won, board.RoundCount, board.AllLost, board.CurKillNum, referee.Felled, referee.Fired, referee.Silent, referee.Opening);
        }
        finally
        {
            PiecesEventManager.removeListener(PEvent.PEvent_hurt, referee.Hurt);
            PiecesEventManager.removeListener(PEvent.PEvent_readyAttack, referee.Attack);
            board.Node.DestroyNow();
        }
    }

    /// <summary>Makes every enemy as strong as if the level said so.</summary>
    private static void SetStrength(BoardLogic board, EnemyStrength strength)
    {
        foreach (PiecesLogic unit in PieceManager.mInstance!.getEnemy(board.getUserPlayerId()))
        {
            unit.PiecesData.m_allHp *= strength.Life / board.BoardData.mEnemyHpPecent;
            unit.PiecesData.m_curHp *= strength.Life / board.BoardData.mEnemyHpPecent;
        }
        (board.BoardData.mEnemyHpPecent, board.BoardData.mEnemyAtkPecent) = (strength.Life, strength.Attack);
    }

    /// <summary>A shipped level, or what was saved of it, with both sides in the computer's hands.</summary>
    public static BoardLogic Begin(string levelObject, int difficulty, int seed, BattleShow? show = null, bool fast = true, bool isResumed = false,
        int[]? troops = null)
    {
        LevelData? level = GameConfigData.mLevelDatas.Values.SelectMany(list => list).FirstOrDefault(one => one.mPrefab.EndsWith("/" + levelObject));
        Global.m_curSelectCamp = level?.mCampType ?? CampType.campType_teach;
        Global.curFightLevelId = level?.mId ?? 0;
        Global.m_diffMode = (game_DiffcultMode)difficulty;
        Global.mIsLoadLevelRecord = Global.mIsRemuseGame = isResumed;
        Global.m_troopIdxInGame = troops ?? BestTroops(level);
        Stage.Reset();
        Dice.Reset(seed);
        var node = new Node(levelObject + "(Clone)");
        BoardLogic board = node.Add(new BoardLogic { IsFast = fast, mShow = show ?? new BattleShow() });
        Stage.Current.Add(node);
        board.IsSelfPlaying = true;
        return board;
    }
}

/// <summary>Trial battles save themselves, but not among the player's.</summary>
internal sealed class OwnFolder : IDisposable
{
    private readonly string? _before = Files.HasOwn ? Files.Own : null;

    public OwnFolder() => Files.Own = Directory.CreateTempSubdirectory("trial-battles-").FullName;

    public void Dispose()
    {
        Files.Finish();
        Directory.Delete(Files.Own, recursive: true);
        Files.Own = _before;
    }
}

/// <summary>Sees that the user's money is spent at the start of his turns, and hears of the end.</summary>
public class Referee(bool attentive) : BattleShow
{
    public bool? Won { get; private set; }
    public int Felled { get; private set; }
    public int Fired { get; private set; }
    public int Silent { get; private set; }
    public (int Killed, int Lost) Opening { get; private set; }

    private const int Beginning = 4; // the round before which the opening ends

    private readonly HashSet<PiecesLogic> _fired = []; // since the user's last turn began

    public void Attack(PEvent what, DataBundle? attack)
    {
        if (attack?.getValue<PiecesLogic?>("attacker", null) is { } unit && unit.PieceCampId != unit.mBoardLogic.getUserCamp()) _fired.Add(unit);
    }

    private void CountSilent(BoardLogic board)
    {
        Fired += _fired.Count;
        int user = board.getUserPlayerId();
        BoardTileLogic[] own = [.. PieceManager.mInstance!.getPiecesByPlayerId(user).Select(unit => unit.mBoardTileLogic).OfType<BoardTileLogic>()];
        IEnumerable<PiecesLogic> idle = PieceManager.mInstance.getEnemy(user).Where(unit => CouldFire(unit) && !_fired.Contains(unit));
        Silent += idle.Count(unit => Array.Exists(own, tile => Reaches(unit, tile)));
        _fired.Clear();

        static bool CouldFire(PiecesLogic unit) => !unit.isBuildPiece() && unit.canBattleAble() && unit.canAttackAfterMove();

        bool Reaches(PiecesLogic unit, BoardTileLogic target)
        {
            if (unit.mBoardTileLogic is not { } stand || target.getAttackAblePieces(unit) == null) return false;
            int away = board.getDistanceByTile(stand.Tile, target.Tile);
            return away >= unit.ConfigData.m_minAtkDis && away <= unit.getAttackDistance();
        }
    }

    public void Hurt(PEvent what, DataBundle? hurt)
    {
        if (hurt?.getValue<PiecesLogic?>("pieces", null) is { } unit && !unit.isBuildPiece() && unit.PieceCampId != unit.mBoardLogic.getUserCamp()
            && hurt.getValue("reason", "") == "attack" && hurt.getValue("realDamage", 0f) >= unit.PiecesData.m_allHp) Felled++;
    }

    public override void showTurnPanel(BoardLogic board, int[] income, int allLost, int killed, IReadOnlyDictionary<int, int> lost)
    {
        if (board.RoundCount > 1) CountSilent(board); // nobody has had his turn before
        if (board.RoundCount <= Beginning) Opening = (board.CurKillNum, board.AllLost);
        if (board.RoundCount == 1) Quartermaster.Appoint(board);
        Quartermaster.Provide(board, attentive);
        base.showTurnPanel(board, income, allLost, killed, lost);
    }

    public override void gameOver(bool win) => Won = win;
}
