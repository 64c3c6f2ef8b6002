namespace Sandtable.Game;

/// <summary>
/// The order of everything in the player save. Nothing in it has a length of its own: what is new goes to the end, and
/// nothing may ever be moved or left out.
/// </summary>
public static partial class PlayerData
{
    private static string m_appVersion = typeof(PlayerData).Assembly.GetName().Version!.ToString(3);

    private static void wholeProfile(ProfileStream s)
    {
        fixedPart(s);
        firstGroups(s);
        if (s.hasMore) s.item(ref accountId);
        if (s.isReading && accountId is "default" or "") accountId = Preferences.Text("account_id", "default");
        laterGroups(s);
    }

    /// <summary>What every version wrote.</summary>
    private static void fixedPart(ProfileStream s)
    {
        string version = m_appVersion;
        s.item(ref version);
        openLevels(s);
        openModes(s);
        stars(s);
        army(s);
        s.item(ref m_money);
        s.item(ref m_medal);
        s.item(ref mAdsCount);
        s.fixedList(m_curOpenedCountry);
        s.item(ref mIsTeachTroopView);
        s.item(ref mIsTeachGeneralView);
        s.item(ref mIsteachScienceView);
        s.records(m_playerScienceDic, 5, writeSciences, readSciences, one => m_playerScienceDic[one.Key] = one.Value);
        s.item(ref m_payCount);
        s.item(ref m_boughtShopItem);
        s.item(ref m_dailySignNum);
        s.item(ref m_curDailySignDay);
        s.item(ref m_isGetDailySignRew);
        s.item(ref m_lastGetDailySignTime);
        s.item(ref m_VipDayCount);
        s.item(ref m_isVip);
        s.map(mTroopSlotCount, camp => (CampType)camp, count => count);
        s.item(ref m_hasOpenQQ);
        s.item(ref m_hasOpenFB);
        s.item(ref m_hasOpenFBToday);
        s.item(ref m_showGrid);
        s.item(ref mIsteachCustomGeneral);
        s.item(ref m_playTime);
        s.list(m_learnSkillIds);
        s.item(ref m_preWeekVipGetTime);
    }

    private static void army(ProfileStream s)
    {
        troops(s, mTroopDatas);
        s.records(mUseTroopDatas, 10, (held, writer) => held.saveData(writer), readHeldTroop, mUseTroopDatas.Add);
        s.records(mGeneralDatas.Values, 24, (general, writer) => general.saveRecord(writer), General.loadFromBinary, keepGeneral);
        s.records(mUseGeneralDatas.Values, 10, (held, writer) => held.saveData(writer), readHeldGeneral, held => mUseGeneralDatas[held.m_id] = held);
    }

    private static void openLevels(ProfileStream s)
    {
        int camp = 0;
        if (s.isReading) m_curOpenLevelIdx = new int[3];
        s.records(m_curOpenLevelIdx, 4, (level, writer) => writer.Int(level), reader =>
        {
            int level = reader.Int();
            return level >= 0 && camp++ < 3 ? level : throw reader.Damaged("opened levels cannot be right");
        }, level =>
        {
            m_curOpenLevelIdx[camp - 1] = Math.Min(level, Global.m_levelCount[camp - 1]);
            m_hasLeftOut |= level > Global.m_levelCount[camp - 1];
        });
    }

    // These two follow the level table of today: new levels start at 0, and what is stored beyond the table is dropped.
    private static void openModes(ProfileStream s)
    {
        int camp = 0;
        if (s.isReading) m_curOpenedMode = [.. Global.m_levelCount.Select(levels => new int[levels])];
        s.records<IList<int>>(m_curOpenedMode, 4, (modes, writer) => writer.ints(modes),
            reader => camp++ < 3 ? reader.ints() : throw reader.Damaged("too many camps"),
            modes =>
            {
                int[] today = m_curOpenedMode[camp - 1];
                for (int i = 0; i < today.Length && i < modes.Count; i++) today[i] = Math.Clamp(modes[i], 0, 3);
                m_hasLeftOut |= modes.Skip(today.Length).Any(mode => mode > 0);
            });
    }

    private static void stars(ProfileStream s)
    {
        if (s.isReading)
            for (int i = 0; i < 3; i++) m_starNum[(CampType)(i + 1)] = emptyStars(Global.m_levelCount[i]);
        s.records(m_starNum, 5, (one, writer) =>
        {
            writer.Byte((byte)one.Key);
            writer.Int(one.Value.Length);
            foreach (int[] tasks in one.Value)
                foreach (int mask in tasks) writer.Int(mask);
        }, readStars, one => m_starNum[one.Key] = one.Value);
    }

    private static KeyValuePair<CampType, int[][]> readStars(ByteReader reader)
    {
        byte camp = reader.Byte();
        if (camp is < 1 or > 3) throw reader.Damaged($"stars of camp {camp}");
        int[][] levels = emptyStars(Global.m_levelCount[camp - 1]);
        for (int i = 0, n = reader.Count(12); i < n; i++)
        {
            int[] tasks = [reader.Int() & 7, reader.Int() & 7, reader.Int() & 7];
            if (i < levels.Length) levels[i] = tasks;
            else m_hasLeftOut |= tasks.Any(stars => stars > 0);
        }
        return KeyValuePair.Create((CampType)camp, levels);
    }

    private static void troops(ProfileStream s, List<SpecialTroop> list) =>
        s.records(list, 40, (troop, writer) => troop.writeToBinnary(writer), readTroop, troop =>
        {
            if (GameConfigData.mPiecesConfig.ContainsKey(troop.m_piecesId)) list.Add(troop);
            else leaveOut($"Troop {troop.m_idx}, of the kind {troop.m_piecesId},");
        });

    private static SpecialTroop readTroop(ByteReader reader)
    {
        SpecialTroop troop = SpecialTroop.newInstance();
        troop.readFromBinnary(reader);
        troop.dealHistroyFileTroopItemLevel();
        return troop;
    }

    private static UseTroop readHeldTroop(ByteReader reader)
    {
        UseTroop held = UseTroop.newInstance();
        held.loadData(reader);
        return held;
    }

    private static UseGeneral readHeldGeneral(ByteReader reader)
    {
        var held = new UseGeneral(0, CampType.campType_teach, 0, game_DiffcultMode.game_DiffcultMode_easy);
        held.loadData(reader);
        return held;
    }

    private static void keepGeneral(General general)
    {
        bool isOwn = general.m_idx == CustomGeneral.TableId;
        if (GameConfigData.mGeneralDatas.ContainsKey(general.m_idx)) mGeneralDatas[general.m_idx] = isOwn ? new CustomGeneral(general) : general;
        else leaveOut($"General {general.m_idx}");
    }

    private static void leaveOut(string what)
    {
        Log.Warn(what + " is not in the tables and is left out");
        m_hasLeftOut = true;
    }

    private static void writeSciences(KeyValuePair<CampType, List<int>> one, ByteWriter writer)
    {
        writer.Byte((byte)one.Key);
        writer.ints(one.Value);
    }

    private static KeyValuePair<CampType, List<int>> readSciences(ByteReader reader)
    {
        var camp = (CampType)reader.Byte();
        return KeyValuePair.Create(camp, reader.ints());
    }
}
