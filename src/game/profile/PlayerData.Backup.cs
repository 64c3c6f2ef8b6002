namespace Sandtable.Game;

/// <summary>Replacing the profile by a copy from elsewhere.</summary>
public static partial class PlayerData
{
    /// <summary>Whether the bytes are a save that <see cref="loadFromBackup"/> can take.</summary>
    public static bool CheckAccountID(byte[] buf) => isWholeSave(buf);

    /// <summary>The account that a save belongs to; "default" when it names none. Changes nothing.</summary>
    public static string GetAccountInfoWithReader(ByteReader reader, bool fromwww = false)
    {
        var s = new ProfileStream(reader, walksPast: true);
        fixedPart(s);
        firstGroups(s);
        Log.Info($"The copy was read up to {reader.Position} of {reader.Length}");
        return s.hasMore ? reader.Text() : "default";
    }

    /// <summary>Notes what a whole save holds, for the player to see before he loads it. Leaves the profile itself alone.</summary>
    public static void noteCopy(byte[] save)
    {
        var reader = new ByteReader(SaveSeal.open(save)!);
        var s = new ProfileStream(reader, walksPast: true);
        reader.Text(); // the version
        IList<int> opened = reader.ints();
        openModes(s);
        Dictionary<CampType, int> stars = [];
        for (int n = reader.Count(5); n > 0; n--)
        {
            (CampType camp, int[][] levels) = readStars(reader);
            stars[camp] = countStars(levels);
        }
        army(s);
        (gp_deLevel, gp_meLevel) = (openLevelWithoutEvents(opened, CampType.campType_Axis), openLevelWithoutEvents(opened, CampType.campType_Ussr));
        (gp_deStar, gp_meStar) = (stars.GetValueOrDefault(CampType.campType_Axis), stars.GetValueOrDefault(CampType.campType_Ussr));
        (gp_money, gp_medal) = (reader.Int(), reader.Int());
    }

    /// <summary>
    /// Replaces the profile; the caller saves. Everything is checked first: when the bytes are no whole save the answer is
    /// false and the profile is as it was.
    /// </summary>
    public static bool loadFromBackup(byte[] buf)
    {
        if (!isWholeSave(buf)) return false;
        emptyForReading();
        LateRewards.reset();
        BattlePassGiftManager.Instance.ClearAllRedPointData();
        hasGetTroopCompensation = false;
        ClearWeather();
        readWhole(buf);
        readLanguage();
        mUseGeneralDatas.Clear();
        mUseTroopDatas.Clear();
        clearLeveSavedData();
        LevelSaveManager.Instance.ClearSave();
        BattlePassGiftManager.Instance.InitCurOpenBattlePass();
        RechargeActivityManager.Instance.InitRechargeActivityData();
        ResetHonorGift();
        return true;
    }

    /// <summary>Deletes the battle saves of every level.</summary>
    public static void clearLeveSavedData()
    {
        foreach (LevelData level in GameConfigData.mLevelDatas.Values.SelectMany(levels => levels))
            for (var mode = game_DiffcultMode.game_DiffcultMode_easy; mode <= game_DiffcultMode.game_DiffcultMode_hard; mode++)
                LevelSaveManager.deleteSave(LevelSaveManager.savePath(level, mode));
    }
}
