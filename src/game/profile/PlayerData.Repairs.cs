namespace Sandtable.Game;

/// <summary>What is set right when a profile was read, and old battle saves that are cleaned up once.</summary>
public static partial class PlayerData
{
    /// <summary>The language belongs to this machine; a save from elsewhere names that of another.</summary>
    public static void readLanguage() => mUserSetingSystemLanguage = Preferences.Int("mUserSetingSystemLanguage", -1);

    private static void readPreferences()
    {
        m_musicVolume = Preferences.Float("musicVolume", 1);
        m_soundVolume = Preferences.Float("soundVolume", 1);
        m_hasRateToday = Preferences.Int("rateToday") != 0;
        m_winNum = Preferences.Int("winNum");
        m_rateLater = Preferences.Int("rateLater") != 0;
        m_hasClickCommentNow = Preferences.Int("m_hasClickCommentNow") != 0;
        m_hasClickNeverCom = Preferences.Int("m_hasClickNeverCom") != 0;
        if (GameDate.tryParse(Preferences.Text("preWatchAdTime"), out DateTime watched)) m_preWatchAdTime = watched;
    }

    /// <summary>The roulette has two cycles; the second begins when the first is played out and paid.</summary>
    public static void reStartSevenDaySpin()
    {
        if (getSevenDayTimes == 0) getSevenDayTimes = 1;
        if (getSevenDayTimes == 1 && IsGetRouletteReward && SpinRouletteCount == 6)
        {
            getSevenDayTimes = 2;
            SpinRouletteCount = CanSpinRoulettleCount = 0;
            IsGetRouletteReward = false;
            RouletteNumList = [];
        }
    }

    /// <summary>Old profiles counted the stars of the first event level; since then each star is a bit.</summary>
    public static void ResetAnnStarNum()
    {
        if (hasAnnReset) return;
        countToBits(de_levelStar, Global.de_annLevelID);
        countToBits(su_levelStar, Global.su_annLevelID);
        hasAnnReset = true;
    }

    public static void ResetMedalGiftData()
    {
        if (Global.mIsOpenMedalGiftDialog) return;
        mIsHadBuyFreeMedalGift = mOpenMedalGiftChestCount = 0;
        mMedalGifts.Clear();
    }

    /// <summary>Deletes the battle saves of old versions. Once in a profile's life.</summary>
    public static void DeleteLevelSave()
    {
        Log.Info(Preferences.Text(ConstantData.recentRecodeFileSaveKey));
        foreach (string path in LevelSaveManager.findSaves())
        {
            LevelSaveManager.deleteSave(path);
            Global.OnEventTDU("level_deldata", "param," + Preferences.Int(ConstantData.recentRecodeFileSaveKey, -1));
            removeAllUsedToopInLevel();
            removeAllUsedGeneral();
            Preferences.Set(ConstantData.recentRecodeFileSaveKey, "");
            Preferences.Save();
        }
        hadDeleteLevelData = true;
        saveToFile();
    }

    /// <summary>Makes a battle save of an old version the one to go on with. Once in a profile's life.</summary>
    public static void TransformLevelSave()
    {
        if (LevelSaveManager.findSaves() is [string first, ..]) LevelSaveManager.Instance.ReadLevelSave(first);
        hadTransformLevelData = true;
        saveToFile();
    }

    private static void countToBits(OrderedDictionary<int, int> stars, int levelId)
    {
        if (!stars.TryGetValue(levelId, out int count)) return;
        stars[levelId] = count switch { 2 => 3, 3 => 7, _ => count };
    }
}
