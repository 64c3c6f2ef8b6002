using System.Globalization;
using Sandtable.Engine;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>What came of one trial battle.</summary>
public readonly record struct Outcome(bool? Won, int Round, int Lost, int Killed);

/// <summary>
/// Lets the computer fight battles against itself with the game's own rules, nobody watching. The user's side is played by
/// the same decision graphs and buys what it can afford: a steady but unimaginative player.
/// </summary>
public static class Play
{
    private const int LongestBattle = 40; // rounds

    public static void Run(string built, string level, string[] options, TextWriter to)
    {
        int games = Option(options, "--games", 20), first = Option(options, "--seed", 1), only = Option(options, "--difficulty", 0);
        ReadTables(built);
        string own = Files.Own;
        Files.Own = Directory.CreateTempSubdirectory("trial-battles-").FullName; // battles save themselves
        try
        {
            string[] levels = level != "all" ? [level] : [.. Directory.EnumerateFiles(built, "Level_*_1.assets").Select(file => Path.GetFileNameWithoutExtension(file)[..^2]).Order()];
            foreach (string one in levels)
                for (int difficulty = 1; difficulty <= 3; difficulty++)
                    if (only == 0 || only == difficulty) to.WriteLine(Report(one, difficulty, first, games));
        }
        finally
        {
            Directory.Delete(Files.Own, recursive: true);
            Files.Own = own;
        }
    }

    private static string Report(string level, int difficulty, int first, int games)
    {
        List<Outcome> all = [];
        for (int seed = first; seed < first + games; seed++) all.Add(Battle(level, difficulty - 1, seed));
        return string.Create(CultureInfo.InvariantCulture, $"{level,-14} {difficulty}  won {all.Count(one => one.Won == true) * 100 / games,3}%  open {all.Count(one => one.Won == null) * 100 / games,3}%  "
            + $"rounds {all.Average(one => one.Round),4:0.0}  lost {all.Average(one => one.Lost),4:0.0}  killed {all.Average(one => one.Killed),4:0.0}");
    }

    private static int Option(string[] options, string name, int otherwise)
    {
        int place = Array.IndexOf(options, name);
        return place >= 0 && place + 1 < options.Length && int.TryParse(options[place + 1], out int value) ? value : otherwise;
    }

    public static void ReadTables(string built)
    {
        Files.Content = built;
        GameXmlLoader.initPTypechian(GameConfigData.mTypechian);
        GameLoader.readTables("en", readTexts: () => Msg.init("xmlData/msg_en"));
    }

    public static Outcome Battle(string levelObject, int difficulty, int seed)
    {
        var referee = new Referee();
        BoardLogic board = Begin(levelObject, difficulty, seed, referee);
        try
        {
            for (int frames = 0; frames < 200_000 && board.RoundCount <= LongestBattle && board.CurrentGameState != gameState.gameState_over; frames++)
                Stage.Current.Step(0.05f);
            return new Outcome(referee.Won, board.RoundCount, board.AllLost, board.CurKillNum);
        }
        finally { board.Node.DestroyNow(); }
    }

    /// <summary>A shipped level with both sides in the computer's hands.</summary>
    public static BoardLogic Begin(string levelObject, int difficulty, int seed, BattleShow? show = null, bool fast = true)
    {
        LevelData? level = GameConfigData.mLevelDatas.Values.SelectMany(list => list).FirstOrDefault(one => one.mPrefab.EndsWith("/" + levelObject));
        Global.m_curSelectCamp = level?.mCampType ?? CampType.campType_teach;
        Global.curFightLevelId = level?.mId ?? 0;
        Global.m_diffMode = (game_DiffcultMode)difficulty;
        Global.mIsLoadLevelRecord = Global.mIsRemuseGame = false;
        Global.m_troopIdxInGame = null;
        Stage.Reset();
        Dice.Reset(seed);
        var node = new Node(levelObject + "(Clone)");
        BoardLogic board = node.Add(new BoardLogic { IsFast = fast, mShow = show ?? new BattleShow() });
        Stage.Current.Add(node);
        board.IsSelfPlaying = true;
        return board;
    }
}

/// <summary>Sees that the user's money is spent at the start of his turns, and hears of the end.</summary>
public class Referee : BattleShow
{
    public bool? Won { get; private set; }

    public override void showTurnPanel(BoardLogic board, int[] income, int allLost, int killed, IReadOnlyDictionary<int, int> lost)
    {
        Buyer.Shop(board);
        base.showTurnPanel(board, income, allLost, killed, lost);
    }

    public override void gameOver(bool win) => Won = win;
}

/// <summary>Spends the user's money: every free building makes the dearest unit that can be paid.</summary>
internal static class Buyer
{
    public static void Shop(BoardLogic board)
    {
        foreach (PiecesLogic building in PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).ToArray())
            if (building.mBoardTileLogic is { } tile && tile.getTopPieces() == building && building.getCurHp() > 0) Buy(board, building, tile);
    }

    private static void Buy(BoardLogic board, PiecesLogic building, BoardTileLogic tile)
    {
        List<int> offered = building.Node.Get<ProductAI>()?.getProductListByPlayerId(building.PlayerId) ?? [];
        PiecesConfig[] fitting = [.. offered.Distinct().Select(id => GameConfigData.mPiecesConfig[id]).Where(unit => CanPay(board, unit))];
        if (fitting.Length == 0) return;
        PiecesConfig choice = fitting.Where(unit => unit.mDamage > 0).DefaultIfEmpty(fitting[0]).OrderByDescending(unit => unit.mCoastMoney).Take(3).ToArray() is var best
            ? best[Dice.Rules.Index(best.Length)] : fitting[0];
        if (board.BuildPieces(choice.mIdx, building.CountryIdx, building.PlayerId, tile, false) == null) return;
        board.addMaterial(materials.materials_qian, -choice.mCoastMoney);
        board.addMaterial(materials.materials_oil, -choice.mBuilCoatOil);
        board.addMaterial(materials.materials_steel, -choice.mCostGongSteel);
    }

    private static bool CanPay(BoardLogic board, PiecesConfig unit) => board.getMaterialNum(materials.materials_qian) >= unit.mCoastMoney
        && board.getMaterialNum(materials.materials_oil) >= unit.mBuilCoatOil && board.getMaterialNum(materials.materials_steel) >= unit.mCostGongSteel
        && board.mPlayerPopulaceNum + unit.m_populace <= board.mPlayerPopulaceNumMax;
}
