namespace Sandtable.Game;

/// <summary>Where rewards can be left lying.</summary>
[Flags]
public enum LateSource { dailyTasks = 1, firstWeek = 2, season = 4, supporters = 8 }

/// <summary>
/// What was reached but not collected when its day, week or season went by. It is paid at once, and the player is told on
/// the campaign map, when nothing else happens there.
/// </summary>
public static class LateRewards
{
    private static readonly List<RewardItemData> m_paid = [];
    private static readonly (LateSource source, string name)[] m_names =
    [
        (LateSource.dailyTasks, "key_DailyTask"), (LateSource.firstWeek, "key_firstWeek"), (LateSource.season, "key_signSeason"),
        (LateSource.supporters, "key_supporters"),
    ];
    private static int m_points;
    private static LateSource m_sources;

    /// <summary>The player has not been told yet.</summary>
    public static bool isWaiting => m_paid.Count > 0 || m_points > 0;

    public static void reset()
    {
        m_paid.Clear();
        (m_points, m_sources) = (0, 0);
    }

    /// <summary>The caller saves.</summary>
    public static void pay(LateSource source, params IEnumerable<(RewardType type, string id, int count)> rewards)
    {
        List<RewardItemData> paid = Global.addItems(rewards.Where(one => one.count > 0));
        m_paid.AddRange(paid);
        if (paid.Count > 0) m_sources |= source;
    }

    /// <summary>Points that a task has brought its season.</summary>
    public static void countPoints(int points)
    {
        m_points += points;
        m_sources |= LateSource.season;
    }

    internal static void write(ByteWriter writer)
    {
        writer.Int(m_points);
        writer.Int(m_paid.Count);
        foreach (RewardItemData one in m_paid)
        {
            writer.Int((int)one.m_rewardType);
            writer.Int(one.m_rewardId);
            writer.Int(one.m_rewardNum);
        }
    }

    internal static void read(ByteReader reader, bool keep)
    {
        int points = reader.Int();
        List<RewardItemData> paid = [];
        for (int n = reader.Count(12); n > 0; n--) paid.Add(new RewardItemData((RewardType)reader.Int(), $"{reader.Int()}", reader.Int()));
        if (!keep) return;
        reset();
        m_points = points;
        m_paid.AddRange(paid);
    }

    /// <summary>Older saves do not say it.</summary>
    internal static void passSources(ProfileStream s)
    {
        const int Mark = 0x4d4f5246; // "FROM"
        if (!s.isWriting && !s.reader.NextIs(Mark)) return;
        int mark = Mark, sources = (int)m_sources;
        s.item(ref mark);
        s.item(ref sources);
        if (s.isReading) m_sources = (LateSource)sources;
    }

    public static void listen()
    {
        UIManager.addViewStartCallback(showOn);
        BroadcastCenter.addListener(ConstantData.NEW_DAY, (_, _) =>
        {
            if (UIManager.GetCurrView() is { } view) showOn(view);
        });
    }

    private static void showOn(BaseUI view)
    {
        if (view.m_uiId == (int)View_Id.bigMap) view.whenStill(show);
    }

    private static void show()
    {
        List<string> lines = [.. m_paid.GroupBy(one => (one.m_rewardType, id: one.isCurrency ? -1 : one.m_rewardId))
            .Select(same => RewardShow.words(same.Key.m_rewardType, $"{same.Key.id}", same.Sum(one => one.m_rewardNum)))];
        if (m_points > 0) lines.Add(Msg.getMsgByKey("key_amountPoints", Figures.number(m_points)));
        if (lines.Count == 0) return;
        string from = Figures.list(m_names.Where(one => m_sources.HasFlag(one.source)).Select(one => Msg.getMsgByKey(one.name)));
        reset();
        PlayerData.saveToFile();
        MsgDialog.inform(Msg.getMsgByKey("key_lateRewards", from == "" ? Msg.getMsgByKey("key_mission") : from, Figures.list(lines)));
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
    }
}
