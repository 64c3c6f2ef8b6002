namespace Sandtable.Game;

/// <summary>
/// What a battle has to know to go on exactly as it would have: who comes after whom, what has been counted, and what units
/// carry over from one turn to the next. It stands at the very end of a battle's save; older saves have none.
/// </summary>
public sealed class BattleCourse
{
    private const int Nobody = -1; // keeps the place of a player who has no units just now

    private int m_nextGuid;
    private Unit[]? m_units = []; // in the order of the registry
    private int[]?[]? m_served = []; // a commander and the units that profit from him
    private int[]?[]? m_free = []; // a player and the kinds of unit of which he gets one more for nothing this turn
    private Exchange[]? m_exchanges = [];
    private int[] m_counts = new int[5];
    private Dictionary<string, int> m_killsByTag = [];
    private GameEventData[]? m_story = []; // what the story was about to do
    private readonly OrderedDictionary<int, int> m_lost = [], m_taught = [], m_risen = [];
    private readonly List<int> m_graves = [], m_lostPlaces = [];
    private readonly List<Loss> m_losses = [];

    /// <summary>As the battle stands now.</summary>
    public static BattleCourse of(BoardLogic board)
    {
        var course = new BattleCourse
        {
            m_nextGuid = PiecesLogic.m_maxpGuid,
            m_units = [.. PieceManager.mInstance!.mPieces.SelectMany(player => player.Value.Count == 0
                ? [new Unit { player = player.Key, guid = Nobody, main = Nobody }] : player.Value.ConvertAll(unit => Unit.of(unit, player.Key)))],
            m_served = [.. (GeneralManager.mInstance?.mRangeAbility ?? []).Select(one => (int[])[one.Key.m_guid, .. one.Value.Select(unit => unit.m_guid)])],
            m_free = [.. board.mPlayerFreeBuildType.Select(one => (int[])[one.Key, .. one.Value])],
            m_exchanges = [.. (SkillManager.Instance?.mAtkInfos ?? []).Select(Exchange.of)],
            m_counts = [board.mCurOccpuyTownNum, board.mCurKillBubingNum, board.mCurKillZhanCheNum, board.mCurKillHuoPaoNum, board.mCurKillAirNum],
            m_killsByTag = board.mBoardData.curKillTagPieces,
            m_story = GameEventManager.pending,
        };
        foreach ((int type, int number) in board.mLostPiecesNum) course.m_lost.Add(type, number);
        foreach ((int general, int exp) in board.mTaught) course.m_taught.Add(general, exp);
        foreach ((int general, int level) in board.mRisen) course.m_risen.Add(general, level);
        course.m_graves.AddRange(board.m_turnDieObjList.Select(tile => tile.mTile.mIdx));
        course.m_lostPlaces.AddRange(board.mLostPlaces);
        course.m_losses.AddRange(board.mLosses);
        return course;
    }

    /// <summary>Gives it all back to the battle, whose units stand again.</summary>
    public void resume(BoardLogic board)
    {
        PieceManager registry = PieceManager.mInstance!;
        foreach (IGrouping<int, Unit> parts in m_units!.Where(one => one.record != null).GroupBy(one => one.main))
        {
            List<PiecesLogic> standing = registry.getPieceLogicByGuid(parts.Key)?.mCoverAreaSlavePl ?? [];
            foreach ((PiecesLogic part, Unit one) in standing.Zip(parts)) part.takeRecord(one.record!);
        }
        Dictionary<int, PiecesLogic> living = [];
        foreach (PiecesLogic unit in registry.mPieces.Values.SelectMany(units => units)) living.TryAdd(unit.m_guid, unit);
        registry.inOrder(m_units!.Select(one => (one.player, living.GetValueOrDefault(one.guid))));
        KeyValuePair<int, PiecesLogic>[] troops = [.. board.mTroopInBoard.OrderBy(troop => troop.Value.m_guid)]; // as they came, not as they stand
        board.mTroopInBoard.Clear();
        foreach ((int troop, PiecesLogic unit) in troops) board.mTroopInBoard.Add(troop, unit);
        foreach (Unit one in m_units!)
            if (living.TryGetValue(one.guid, out PiecesLogic? unit)) one.resume(unit);
        foreach (int[]? units in m_served!)
            if (units is [var commander, .. var served] && living.TryGetValue(commander, out PiecesLogic? leader))
                GeneralManager.mInstance!.mRangeAbility[leader] = [.. served.Select(guid => living.GetValueOrDefault(guid)).OfType<PiecesLogic>()];
        foreach (int[]? granted in m_free!)
            if (granted is [var player, .. var types]) board.mPlayerFreeBuildType[player] = [.. types];
        PiecesLogic.m_maxpGuid = Math.Max(living.Keys.DefaultIfEmpty().Max() + 1, m_nextGuid);
        SkillManager.Instance?.mAtkInfos.AddRange(m_exchanges!.Select(one => one.between(living)));
        if (m_counts is [var towns, var infantry, var armour, var guns, var planes])
            (board.mCurOccpuyTownNum, board.mCurKillBubingNum, board.mCurKillZhanCheNum, board.mCurKillHuoPaoNum, board.mCurKillAirNum)
                = (towns, infantry, armour, guns, planes);
        board.mBoardData.curKillTagPieces = m_killsByTag;
        foreach ((int type, int number) in m_lost) board.mLostPiecesNum[type] = number;
        foreach ((int general, int exp) in m_taught) board.mTaught[general] = exp;
        foreach ((int general, int level) in m_risen) board.mRisen[general] = level;
        board.m_turnDieObjList.AddRange(m_graves.Select(board.getTileDataByIdx).OfType<BoardTileLogic>());
        board.mLostPlaces.AddRange(m_lostPlaces);
        board.mLosses.AddRange(m_losses);
    }

    /// <summary>The turn has begun, and the story goes on with what it had still to tell.</summary>
    public void resumeStory()
    {
        GameEventManager.tell(m_story!);
        m_story = [];
    }

    public void pass(ProfileStream s)
    {
        s.item(ref m_nextGuid);
        s.array(ref m_units, leastSize: 31, (ref unit) => unit.pass(s));
        s.array(ref m_served, leastSize: 8, (ref units) => s.array(ref units, leastSize: 4, s.item));
        s.array(ref m_free, leastSize: 8, (ref types) => s.array(ref types, leastSize: 4, s.item));
        s.array(ref m_exchanges, leastSize: 27, (ref exchange) => exchange.pass(s));
        s.fixedList(m_counts);
        s.records(m_killsByTag, leastSize: 5, (kills, writer) =>
        {
            writer.Text(kills.Key);
            writer.Int(kills.Value);
        }, reader => KeyValuePair.Create(reader.Text(), reader.Int()), kills => m_killsByTag[kills.Key] = kills.Value);
        s.array(ref m_story, leastSize: 9, (ref action) => (action ??= new GameEventData()).pass(s));
        s.map(m_lost);
        s.list(m_graves);
        if (s.hasMore) s.list(m_lostPlaces);
        if (s.hasMore) s.list([]); // unused; older saves have units here
        if (s.hasMore) losses(s);
        if (s.hasMore) s.map(m_taught);
        if (s.hasMore) s.map(m_risen);
    }

    /// <summary>Three numbers for each, behind the count of all numbers.</summary>
    private void losses(ProfileStream s)
    {
        List<int> numbers = [.. m_losses.SelectMany(static loss => (int[])[loss.Unit, loss.Cause.Type, loss.Cause.Country])];
        s.list(numbers);
        if (!s.isReading) return;
        foreach (int[] one in numbers.Chunk(3))
            if (one is [var unit, var type, var country]) m_losses.Add(new(unit, new(type, country)));
    }

    private struct Unit
    {
        public int player, guid;
        public int main; // for the further parts of a unit on several tiles, which the tiles' own records leave out
        public PiecesData? record;
        private int m_goes; // of a factory
        private int m_answers; // to attacks, since its last turn began
        private int m_nextStrikeCosts;
        private bool m_nextStrikeIsFree, m_canTake, m_cannotAnswer, m_hitHard, m_lowOil, m_lowBullets;

        public static Unit of(PiecesLogic unit, int player) => new()
        {
            player = player,
            guid = unit.m_guid,
            main = unit.mCoverAreaMainPl?.m_guid ?? Nobody,
            record = unit.isCoverAreaSlave() ? unit.mPiecesData : null,
            m_goes = unit.Node.Get<ProductAI>()?.m_roundCount ?? 0,
            m_answers = unit.mPiecesData.fightBackCount,
            m_nextStrikeCosts = unit.mMainSkillCostBullet,
            m_nextStrikeIsFree = unit.mUnCostBullet,
            m_canTake = unit.mGainOccupy,
            m_cannotAnswer = unit.mFightBackLimit,
            m_hitHard = unit.damgeContinesCritical,
            m_lowOil = unit.mLowOilFlag,
            m_lowBullets = unit.mLowBulletFlag,
        };

        public readonly void resume(PiecesLogic unit)
        {
            if (unit.Node.Get<ProductAI>() is { } factory) factory.m_roundCount = m_goes;
            unit.mPiecesData.fightBackCount = m_answers;
            unit.mMainSkillCostBullet = m_nextStrikeCosts;
            unit.mUnCostBullet = m_nextStrikeIsFree;
            (unit.mGainOccupy, unit.mFightBackLimit) = (m_canTake, m_cannotAnswer);
            unit.damgeContinesCritical = m_hitHard;
            (unit.mLowOilFlag, unit.mLowBulletFlag) = (m_lowOil, m_lowBullets);
        }

        public void pass(ProfileStream s)
        {
            s.item(ref player);
            s.item(ref guid);
            s.item(ref main);
            s.item(ref m_goes);
            s.item(ref m_answers);
            s.item(ref m_nextStrikeCosts);
            s.item(ref m_nextStrikeIsFree);
            s.item(ref m_canTake);
            s.item(ref m_cannotAnswer);
            s.item(ref m_hitHard);
            s.item(ref m_lowOil);
            s.item(ref m_lowBullets);
            if (!s.has(record)) return;
            if (s.isWriting) record!.saveToFile(s.writer);
            else record = PiecesData.loadFromFile(s.reader);
        }
    }

    /// <summary>An <see cref="atkInfo"/>; who has died since is nobody.</summary>
    private struct Exchange
    {
        private int m_attacker, m_defender;
        private atkInfo m_info;

        public static Exchange of(atkInfo info) =>
            new() { m_attacker = numberOf(info.attacker), m_defender = numberOf(info.defender), m_info = info };

        private static int numberOf(PiecesLogic? unit) => unit?.isDead() == false ? unit.m_guid : Nobody;

        public readonly atkInfo between(Dictionary<int, PiecesLogic> living) =>
            m_info with { attacker = living.GetValueOrDefault(m_attacker), defender = living.GetValueOrDefault(m_defender) };

        public void pass(ProfileStream s)
        {
            s.item(ref m_attacker);
            s.item(ref m_defender);
            s.item(ref m_info.atksuccess);
            s.item(ref m_info.fightbackSuccess);
            s.item(ref m_info.atkDamage);
            s.item(ref m_info.fightbackDamage);
            s.item(ref m_info.isSkill);
            s.item(ref m_info.turnNum);
            s.item(ref m_info.mDieState);
        }
    }
}
