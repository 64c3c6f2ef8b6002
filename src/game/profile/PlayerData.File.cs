namespace Sandtable.Game;

/// <summary>What the player is to be told about the save. Each is a text key without its "key_".</summary>
public enum SaveNotice
{
    none,
    /// <summary>The save was damaged; the copy before it is in use.</summary>
    saveRestored,
    /// <summary>The save was damaged and there was no good copy: a new profile.</summary>
    saveLost,
    /// <summary>The save comes from a newer version; a copy of it was put aside.</summary>
    saveNewer,
    /// <summary>The last save did not reach the disk.</summary>
    saveFailed,
}

/// <summary>The player save on the disk.</summary>
public static partial class PlayerData
{
    private const string FileName = "gamedata.assets";

    private static int m_fileSize = 4096;
    /// <summary>While a save that exists has not been read, nothing may be written over it.</summary>
    private static bool m_mustNotSave;
    private static volatile SaveNotice m_saveNotice;
    /// <summary>What was read holds something that this version does not know and would not write again.</summary>
    private static bool m_hasLeftOut;
    /// <summary>Such a save while its copy has not reached the disk: until then nothing may be written over it.</summary>
    private static byte[]? m_unkept;

    public static string savePath => Global.mWritePath + FileName;

    /// <summary>Gives what the player should be told, once.</summary>
    public static SaveNotice takeSaveNotice()
    {
        SaveNotice notice = m_saveNotice;
        m_saveNotice = SaveNotice.none;
        return notice;
    }

    /// <summary>Writes the whole profile. The bytes are taken now; the disk has them a moment later.</summary>
    public static void saveToFile()
    {
        if (m_mustNotSave || !keepUnknown()) return;
        Files.SaveSoon(savePath, SaveSeal.close(toBytes()));
        Preferences.Save();
    }

    /// <summary>As <see cref="saveToFile"/>, but waits; false when the disk refuses it.</summary>
    public static bool trySave()
    {
        if (m_mustNotSave || !keepUnknown()) return false;
        Preferences.Save();
        return Files.TrySave(savePath, SaveSeal.close(toBytes()));
    }

    /// <summary>The profile as its save holds it.</summary>
    public static byte[] toBytes()
    {
        var writer = new ByteWriter(m_fileSize);
        wholeProfile(new ProfileStream(writer));
        m_fileSize = writer.Length + 1024;
        return writer.ToArray();
    }

    /// <summary>Brings the player's profile in, or a new one. Runs once, after the tables are read.</summary>
    /// <exception cref="IOException">There is a save that cannot be read now. It may be whole: nothing is touched.</exception>
    public static void loadFromFile()
    {
        if (Global.m_levelCount.Sum() == 0) throw refuseWithoutLevels();
        SpecialTroopRecover.InitReCoverConfig(); // freed troops need it
        readPreferences();
        Files.Finish();
        Files.Complete(savePath, isWholeSave);
        bool hadSave = false;
        foreach (string path in new[] { savePath, savePath + ".bak" })
        {
            if (!File.Exists(path)) continue;
            if (tryLoad(path))
            {
                if (path != savePath) m_saveNotice = SaveNotice.saveRestored;
                saveToFile();
                return;
            }
            hadSave = true;
            putAside(path, "damaged");
        }
        initData();
        if (!hadSave) return;
        m_saveNotice = SaveNotice.saveLost;
        hadDeleteLevelData = hadTransformLevelData = true; // the battles beside it are of today, and all that is left
    }

    /// <summary>Whether these bytes are a whole save. Changes nothing.</summary>
    internal static bool isWholeSave(byte[] bytes)
    {
        if (SaveSeal.open(bytes) is not { } content)
        {
            Log.Warn("Not a player save: its sum is wrong");
            return false;
        }
        try
        {
            wholeProfile(new ProfileStream(new ByteReader(content), walksPast: true));
            return true;
        }
        catch (InvalidDataException problem)
        {
            Log.Warn($"Not a player save: {problem.Message}");
            return false;
        }
    }

    /// <summary>
    /// Reads a whole profile over the current one and brings it up to date; the caller saves. Collections are expected to be
    /// empty.
    /// </summary>
    public static void setPlayerdataWithReader(ByteReader reader, bool fromwww = false)
    {
        wholeProfile(new ProfileStream(reader, walksPast: false));
        SevenDayActivityManager.flushTime();
        NewPlalyerTaskManager.retraceTask();
        reStartSevenDaySpin();
        ResetAnnStarNum();
        ResetMedalGiftData();
        if (getOpenLevel(CampType.campType_Ussr) > 0) isPlayedCampAnim[0] = true; // older versions forgot it every day
        LevelSavingManager.Instance.RemoveUsingLegion(false);
    }

    private static bool tryLoad(string path)
    {
        byte[] bytes = readOrStop(path);
        if (!isWholeSave(bytes)) return false;
        emptyForReading();
        readWhole(bytes);
        return true;
    }

    private static void readWhole(byte[] bytes)
    {
        var reader = new ByteReader(SaveSeal.open(bytes)!);
        m_hasLeftOut = false;
        setPlayerdataWithReader(reader);
        bool isOfOlderVersion = !SaveSeal.isClosed(bytes); // those kept a kind's name as the player's
        if (isOfOlderVersion) SpecialTroop.forgetKindNames([.. mTroopDatas, .. mRecycledTroopList]);
        m_unkept = m_hasLeftOut || !reader.AtEnd ? bytes : null;
        keepUnknown();
    }

    private static byte[] readOrStop(string path)
    {
        try { return Files.Read(path); }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            m_mustNotSave = true;
            Log.Warn($"{Path.GetFileName(path)} cannot be read: {problem.Message}");
            throw new IOException(Msg.getMsgByKey("key_saveHeld"), problem);
        }
    }

    /// <summary>False while a save that this version does not wholly understand has no copy.</summary>
    private static bool keepUnknown()
    {
        if (m_unkept == null) return true;
        try
        {
            Files.Save(asideName("newer"), m_unkept, keepLast: false);
            m_unkept = null;
            m_saveNotice = SaveNotice.saveNewer;
            return true;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"The newer save cannot be put aside: {problem.Message}");
            m_saveNotice = SaveNotice.saveFailed;
            return false;
        }
    }

    // Damaged saves are kept: somebody may be able to mend them.
    private static void putAside(string path, string why)
    {
        try
        {
            File.Move(path, asideName(why));
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"{Path.GetFileName(path)} cannot be put aside: {problem.Message}");
            Files.Spoil(path);
        }
    }

    private static string asideName(string why)
    {
        for (int i = 1; ; i++)
        {
            string path = $"{Global.mWritePath}gamedata.{why}-{i}.assets";
            if (!File.Exists(path)) return path;
        }
    }

    private static InvalidOperationException refuseWithoutLevels()
    {
        m_mustNotSave = true;
        return new InvalidOperationException("The profile cannot be read without levels: every star would be lost");
    }

    /// <summary>What the reader fills by adding.</summary>
    private static void emptyForReading()
    {
        m_starNum.Clear();
        mTroopDatas.Clear();
        mRecycledTroopList.Clear();
        mUseTroopDatas.Clear();
        mGeneralDatas.Clear();
        mUseGeneralDatas.Clear();
        m_playerScienceDic.Clear();
        mTroopSlotCount.Clear();
        mReceivedInviteReward.Clear();
        m_learnSkillIds.Clear();
        curShowAxisGiftIds.Clear();
        curShowUssrGiftIds.Clear();
        SevenDayActivityManager.clear();
        NewPlalyerTaskManager.clear();
    }
}
