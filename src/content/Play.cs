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

    public static void Run(string built, string level, int difficulty, int games, TextWriter to)
    {
        ReadTables(built);
        List<Outcome> all = [];
        for (int seed = 1; seed <= games; seed++) all.Add(Battle(level, difficulty, seed));
        to.WriteLine($"{level,-14} {(game_DiffcultMode)difficulty switch { game_DiffcultMode.game_DiffcultMode_easy => "easy", game_DiffcultMode.game_DiffcultMode_normal => "normal", _ => "hard" },-6} "
            + $"won {all.Count(one => one.Won == true) * 100 / games,3}%  unfinished {all.Count(one => one.Won == null) * 100 / games,3}%  "
            + $"rounds {all.Average(one => one.Round),4:0.0}  lost {all.Average(one => one.Lost),4:0.0}  killed {all.Average(one => one.Killed),4:0.0}");
    }

    public static void ReadTables(string built)
    {
        Files.Content = built;
        GameXmlLoader.initPTypechian(GameConfigData.mTypechian);
        GameLoader.readTables("en", readTexts: () => { });
    }

    public static Outcome Battle(string levelObject, int difficulty, int seed)
    {
        BoardLogic board = Begin(levelObject, difficulty, seed);
        var buyer = new Buyer(board);
        try
        {
            for (int frames = 0; frames < 200_000 && board.RoundCount <= LongestBattle && board.CurrentGameState != gameState.gameState_over; frames++)
            {
                buyer.Shop();
                Stage.Current.Step(0.05f);
            }
            return new Outcome(board.mResult, board.RoundCount, board.AllLost, board.CurKillNum);
        }
        finally { board.Node.DestroyNow(); }
    }

    /// <summary>A shipped level with both sides in the computer's hands.</summary>
    public static BoardLogic Begin(string levelObject, int difficulty, int seed)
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
        BoardLogic board = node.Add(new BoardLogic { IsFast = true });
        Stage.Current.Add(node);
        board.IsSelfPlaying = true;
        return board;
    }
}

/// <summary>Spends the user's money: at the start of each of his turns every free building makes the dearest unit that can be paid.</summary>
internal sealed class Buyer(BoardLogic board)
{
    private int _round;

    public void Shop()
    {
        if (board.RoundCount == _round || board.isAiContral() || board.CurrentGameState != gameState.gameState_runing) return;
        _round = board.RoundCount;
        foreach (PiecesLogic building in PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).ToArray())
            if (building.mBoardTileLogic is { } tile && tile.getTopPieces() == building && building.getCurHp() > 0) Buy(building, tile);
    }

    private void Buy(PiecesLogic building, BoardTileLogic tile)
    {
        List<int> offered = building.Node.Get<ProductAI>()?.getProductListByPlayerId(building.PlayerId) ?? [];
        PiecesConfig[] fitting = [.. offered.Distinct().Select(id => GameConfigData.mPiecesConfig[id]).Where(CanPay)];
        if (fitting.Length == 0) return;
        PiecesConfig choice = fitting.Where(unit => unit.mDamage > 0).DefaultIfEmpty(fitting[0]).OrderByDescending(unit => unit.mCoastMoney).Take(3).ToArray() is var best
            ? best[Dice.Rules.Index(best.Length)] : fitting[0];
        if (board.BuildPieces(choice.mIdx, building.CountryIdx, building.PlayerId, tile, false) == null) return;
        board.addMaterial(materials.materials_qian, -choice.mCoastMoney);
        board.addMaterial(materials.materials_oil, -choice.mBuilCoatOil);
        board.addMaterial(materials.materials_steel, -choice.mCostGongSteel);
    }

    private bool CanPay(PiecesConfig unit) => board.getMaterialNum(materials.materials_qian) >= unit.mCoastMoney
        && board.getMaterialNum(materials.materials_oil) >= unit.mBuilCoatOil && board.getMaterialNum(materials.materials_steel) >= unit.mCostGongSteel
        && board.mPlayerPopulaceNum + unit.m_populace <= board.mPlayerPopulaceNumMax;
}
