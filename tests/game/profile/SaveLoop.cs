namespace Sandtable.Game.Tests;

/// <summary>
/// A process that does nothing but save, until somebody kills it: run the test assembly itself with a folder as argument.
/// </summary>
internal static class SaveLoop
{
    public static void Main(string[] args)
    {
        if (args.Length != 1) return;
        Files.Own = args[0];
        ProfileTest.Tables();
        PlayerData.loadFromFile();
        LargeProfile.Fill(20);
        for (int i = PlayerData.Money + 1; ; i++)
        {
            // One number in three places, far apart: a torn file would show.
            PlayerData.Money = i;
            PlayerData.mTroopDatas[0].m_name = PlayerData.FirstInGameTime = PlayerData.accountId = $"#{i}#";
            PlayerData.saveToFile();
            if (i % 3 == 0) Files.Finish();
        }
    }
}

internal static class LargeProfile
{
    /// <summary>A profile with this many troops and everything else that grows.</summary>
    public static void Fill(int troops)
    {
        for (int i = PlayerData.getAllTroopCount(true); i < troops; i++)
        {
            SpecialTroop troop = PlayerData.addSpecialTroop(i % 2 == 0 ? CampType.campType_Axis : CampType.campType_Ussr, "Troop " + i, 10, i);
            troop.addTroopItem(11);
            troop.m_killedNum[pieces_type.pieces_type_infantry] = i;
            if (i % 10 == 9) PlayerData.RecycleTroop(troop);
        }
        foreach (int id in GameConfigData.mGeneralDatas.Keys) PlayerData.addGeneral(id);
        AwakeningManager.Instance.AddAwakeningGeneral(1);
        AwakeningManager.Instance.AddSupportingGeneral(1, 2);
        AwakeningManager.Instance.AddAwakengingTroop(1);
        AwakeningManager.Instance.AddFollowToAwakening(1, 2);
        for (int id = 0; id < 40; id++)
        {
            PlayerData.m_playerScienceDic[CampType.campType_Axis] = [.. Enumerable.Range(0, id)];
            PlayerData.giftEggDic[id] = id;
            SevenDayActivityManager.setTaskValue(id, id);
        }
        BattlePassGiftManager.Instance.mBPDataDic[1] = new BPData { mCurLevel = 7 };
        BattlePassGiftManager.Instance.mBPDataDic[1].mDailyTaskValues[3] = 4;
    }
}
