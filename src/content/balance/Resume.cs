/*
 * Run checks each chosen level and difficulty through Differences, which calls Fight twice, one
 * after the other because both use the same static game state, and compares the recorded states
 * round by round. Fight steps the battle in fixed time slices, while its Turns object plays the
 * user's side whenever a turn panel is shown. In the interrupted run Turns only raises IsLeft at a
 * new round, and Fight then restarts the game and resumes the battle with the same Turns, so the
 * recorded states carry on across restarts.
 */
using Sandtable.Engine;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>
/// Fights a battle twice with the same dice, once in one go and once with the whole game ended and started again at every
/// turn, and names what is not the same.
/// </summary>
public static class Resume
{
    private const int Generals = 6, Troops = 3;

    /// <summary>
    /// Returns the number of level and difficulty pairs that differ, so 0 means that none did. The
    /// option --difficulty counts from 1 and 0 takes all three, while the battles themselves count
    /// from 0.
    /// </summary>
    public static int Run(string built, string level, string[] options, TextWriter to)
    {
        int rounds = Play.Option(options, "--rounds", 12), seed = Play.Option(options, "--seed", 1), only = Play.Option(options, "--difficulty", 0);
        int most = Play.Option(options, "--lines", 5), bad = 0;
        Play.ReadTables(built);
        foreach (string one in level == "all" ? Play.Levels(built) : [level])
            for (int difficulty = 1; difficulty <= 3; difficulty++)
            {
                if (only != 0 && only != difficulty) continue;
                List<string> differences = Differences(one, difficulty - 1, seed, rounds, out int compared);
                to.WriteLine($"{one,-14} {difficulty}  {compared,2} rounds  {(differences.Count == 0 ? "the same" : "differs")}");
                foreach (string line in differences.Take(most)) to.WriteLine("    " + line);
                bad += differences.Count == 0 ? 0 : 1;
            }
        return bad;
    }

    /// <summary>What differs when the first round begins in which something does.</summary>
    public static List<string> Differences(string level, int difficulty, int seed, int rounds, out int compared)
    {
        List<List<string>> unbroken, broken;
        try { (unbroken, broken) = (Fight(level, difficulty, seed, rounds, leaves: false), Fight(level, difficulty, seed, rounds, leaves: true)); }
        finally
        {
            // Runs even when a fight throws, so that the fixed clock and the game's static state
            // do not outlast the comparison.
            GameStart.reset();
            Clock.Reset();
        }
        // Only rounds that both runs reached can be compared; a difference in length is reported
        // after these have proved equal.
        compared = Math.Min(unbroken.Count, broken.Count);
        for (int i = 0; i < compared; i++)
            if (!unbroken[i].SequenceEqual(broken[i]))
            {
                // Except compares as sets and ignores order: A, B against B, A leaves both arrays
                // empty, and the comparison by position below then lists A and B.
                string[] lost = [.. unbroken[i].Except(broken[i])], come = [.. broken[i].Except(unbroken[i])];
                if (lost.Length + come.Length == 0) // the same lines in another order
                    (lost, come) = ([.. unbroken[i].Where((line, at) => line != broken[i].ElementAtOrDefault(at))], []);
                return [.. lost.Select(line => $"round {i + 1}, unbroken: {line}"), .. come.Select(line => $"round {i + 1}, resumed:  {line}")];
            }
        return unbroken.Count == broken.Count ? [] : [$"{unbroken.Count} rounds unbroken, {broken.Count} resumed"];
    }

    private static List<List<string>> Fight(string level, int difficulty, int seed, int rounds, bool leaves)
    {
        using var own = new OwnFolder();
        StartGame();
        // Writes the profile so that the second start has a file to load.
        PlayerData.trySave();
        StartGame(); // a first start and a second are not the same
        var turns = new Turns(seed, leaves);
        // Recruit is evaluated before Begin runs, so the generals and troops are in the profile
        // when the battle starts.
        BoardLogic board = Play.Begin(level, difficulty, seed, turns, troops: Recruit(level, seed));
        try
        {
            // The frame limit ends a battle that no longer advances: 200,000 steps of 0.05 make
            // 10,000 seconds of game time. What was recorded until then is still returned.
            for (int frames = 0; frames < 200_000 && !board.isOver && board.RoundCount < rounds; frames++)
            {
                Stage.Current.Step(0.05f);
                if (!turns.IsLeft) continue;
                turns.IsLeft = false;
                StartGame();
                // The different seed must not matter, since Turns resets the dice before it
                // records a round.
                board = Play.Begin(level, difficulty, seed + 1000, turns, isResumed: true);
            }
            return turns.States;
        }
        finally { board.Node.DestroyNow(); }
    }

    /// <summary>What a new process would find, with the profile as its file has it.</summary>
    private static void StartGame()
    {
        // Dice and clock get the same values at every start, so neither can cause a difference
        // between the runs.
        Dice.Reset(1);
        Clock.Use(static () => new DateTime(2030, 6, 1, 12, 0, 0));
        GameStart.reset();
        Msg.init("xmlData/msg_en");
        PlayerData.loadFromFile();
    }

    /// <summary>A player with some generals, and special troops that the level admits; other seeds bring others.</summary>
    private static int[] Recruit(string levelObject, int seed)
    {
        LevelData? level = GameConfigData.mLevelDatas.Values.SelectMany(list => list).FirstOrDefault(one => one.mPrefab.EndsWith("/" + levelObject));
        if (level == null) return [];
        // Separate dice with the fight's seed give both runs the same generals, troops and skills.
        // Draws may repeat, so there can be fewer than six different generals.
        var dice = new Dice(seed);
        int[] generals = [.. GameConfigData.mGeneralDatas.Keys.Where(id => PlayerData.isOfCamp(id, level.mCampType))];
        for (int i = 0; i < Generals; i++) PlayerData.addGeneral(generals[dice.Index(generals.Length)]);
        foreach (General general in PlayerData.mGeneralDatas.Values) general.Level = 20;

        PiecesConfig[] types = [.. GameConfigData.mPiecesConfig.Values
            .Where(type => type.ConscriptionPrice > 0 && (int)level.mCampType == type.m_campCfgId && ui_missionDetail.isCanAddTroop(level, type))];
        // Both bounds are exclusive: ids 3001 to 3099 qualify.
        int[] skills = [.. GameConfigData.mSkillConfig.Keys.Where(id => id is > 3000 and < 3100)];
        var troops = new List<int>();
        for (int i = 0; i < Troops && types.Length > 0; i++)
        {
            SpecialTroop troop = PlayerData.addSpecialTroop(level.mCampType, "", types[dice.Index(types.Length)].mIdx, 0);
            for (int slot = 0; slot < 5; slot++) troop.addExtraSkillId(slot, skills[dice.Index(skills.Length)]);
            troops.Add(troop.m_idx);
        }
        return [.. troops];
    }

    /// <summary>Every general who is free takes the command of a unit, and does what he can do at once.</summary>
    private static void Command(BoardLogic board)
    {
        PiecesLogic[] own = [.. PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId())
            .Where(unit => unit.CurBoardTileLogic != null && unit.ConfigData.mCanAddGeneral && !unit.isBuildPiece())];
        // The search for a unit is repeated for each general, so a unit that has just received one
        // is passed over for the next.
        foreach (int general in PlayerData.getGeneralLsit().Where(one => !board.BoardData.isGeneralIsUsing(one)))
            if (Array.Find(own, unit => unit.GeneralIdx < 0) is { } unit) BattleOrders.appoint.carryOut(unit, general);
        foreach (PiecesLogic unit in own)
            foreach (SkillConfig skill in unit.GeneralIdx < 0 ? [] : SkillManager.getMainSkillList(unit))
                if (skill.mActionType is not ((int)MainSkillActionType.MainSkillActionType_attack or (int)MainSkillActionType.MainSkillActionType_extraMove))
                    Use(unit, skill);
    }

    /// <summary>A skill that asks for a tile gets the first that it offers.</summary>
    private static void Use(PiecesLogic unit, SkillConfig skill)
    {
        // Selecting the skill may put the unit into the state flag_choose; only then, and with at
        // least one tile on offer, is a tile passed on.
        SkillManager.handlerMainSkillSelected(unit, skill, 0);
        if (unit.mState == (int)pieces_state.flag_choose && unit.mFlagList is [var tile, ..]) unit.flagTileSelected(tile);
    }

    private sealed class Turns(int seed, bool leaves) : BattleShow
    {
        public List<List<string>> States { get; } = [];
        public bool IsLeft { get; set; }
        private int m_left = 1; // the round whose beginning the battle was left at last

        public override void showTurnPanel(BoardLogic board, int[] income, int allLost, int killed, IReadOnlyDictionary<int, int> lost)
        {
            // With m_left at 1, round 2 is left without closing the panel. When the resumed battle
            // shows round 2 again, 2 > 2 fails and the turn is played.
            if (leaves && board.RoundCount > m_left)
            {
                m_left = board.RoundCount;
                IsLeft = true;
                return;
            }
            board.after(0, () =>
            {
                // Ties the dice to the round, not to earlier draws: seed 1 in round 3 gives 4 in
                // both runs.
                Dice.Reset(seed + board.RoundCount);
                // Recorded before any order is given, so the state shows what the round began
                // with.
                States.Add(BattleState.Of(board));
                Quartermaster.Provide(board, attentive: true);
                Command(board);
                board.onTurnPanelClosed();
            });
        }
    }
}
