namespace Sandtable.Game.Tests;

public sealed class BackupTests : ProfileTest
{
    [Fact]
    public void A_backup_replaces_the_profile_and_frees_everybody()
    {
        byte[] backup = backupOf(money: 777);
        PlayerData.loadFromFile();
        PlayerData.addGeneral(4);
        PlayerData.curShowAxisGiftIds = [9];
        string[] battles = [.. GameConfigData.mLevelDatas[Axis].Select(level => LevelSaveManager.savePath(level, Hard))]; // the last is an event
        foreach (string battle in battles) File.WriteAllText(battle, "");
        Assert.True(PlayerData.loadFromBackup(backup));
        Assert.Equal((777, false, 1), (PlayerData.Money, PlayerData.hasGeneral(4), PlayerData.mTroopDatas.Count));
        Assert.Equal([3, 5], PlayerData.curShowAxisGiftIds);
        Assert.Empty(PlayerData.mUseTroopDatas);
        Assert.False(Array.Exists(battles, File.Exists) || LevelSaveManager.Instance.hasSave);
    }

    [Fact]
    public void Late_rewards_that_do_not_say_where_they_came_from_are_no_damage()
    {
        PlayerData.initData();
        LateRewards.pay(LateSource.season, (RewardType.TYPE_MEDAL, "-1", 30));
        byte[] bytes = PlayerData.toBytes();
        int sources = bytes.AsSpan().LastIndexOf("FROM"u8);
        newRun();
        Assert.True(PlayerData.loadFromBackup([.. bytes[..sources], .. bytes[(sources + 8)..]]));
        Assert.Equal((30, true), (PlayerData.Medal, LateRewards.isWaiting));
    }

    [Fact]
    public void A_broken_backup_changes_nothing()
    {
        byte[] backup = backupOf(money: 777);
        PlayerData.loadFromFile();
        byte[] before = PlayerData.toBytes();
        Assert.False(PlayerData.loadFromBackup(backup[..^3]));
        Assert.False(PlayerData.loadFromBackup("<html>not found</html>"u8.ToArray()));
        Assert.Equal(before, PlayerData.toBytes());
    }

    [Fact]
    public void The_account_of_a_backup_can_be_asked_for()
    {
        PlayerData.accountId = "somebody";
        Assert.Equal("somebody", PlayerData.GetAccountInfoWithReader(new ByteReader(backupOf(money: 1))));
    }

    [Theory]
    [InlineData("Level_Ger_4game_DiffcultMode_normal", 1, 4, 1)]
    [InlineData("Level_Ger_5_hard", 1, 3, 2)]
    [InlineData("Level_SU_2easy", 3, 1, 0)]
    [InlineData("Level_Moscow_1", 1, 3, 0)]
    [InlineData("Level_SU_2", 0, 0, 0)] // no difficulty: cannot be placed
    public void Old_battle_saves_are_found_again(string name, int camp, int level, int mode)
    {
        LevelSaveManager record = LevelSaveManager.Instance;
        record.ReadLevelSave(Path.Combine(Folder, "hard_SU_7", name + ".assets"));
        Assert.Equal(camp != 0, record.hasSave);
        if (camp != 0) Assert.Equal((camp, level, mode), ((int)record.campType, record.saveLevel, (int)record.saveDiffcult));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_battle_to_go_on_with_keeps_its_difficulty(bool hasPreferences)
    {
        PlayerData.loadFromFile();
        LevelData level = GameConfigData.mLevelDatas[Axis][1];
        LevelSaveManager.Instance.SaveLevel(Axis, level.mId, Hard);
        File.WriteAllText(LevelSaveManager.savePath(level, Hard), "");
        if (hasPreferences) Preferences.Set(ConstantData.recentRecodeFileSaveKey, LevelSaveManager.savePath(level, Hard)); // all that older versions kept
        else LevelSaveManager.Instance.handedOver = 2;
        PlayerData.saveToFile();
        newRun();
        PlayerData.loadFromFile();
        Assert.Equal((true, 1, Hard), (LevelSaveManager.Instance.hasSave, LevelSaveManager.Instance.saveLevel, LevelSaveManager.Instance.saveDiffcult));
        Assert.Equal(LevelSaveManager.savePath(level, Hard), SavedBattle.recent());
    }

    private static byte[] backupOf(int money)
    {
        PlayerData.initData();
        PlayerData.Money = money;
        PlayerData.addSpecialTroop(Axis, "Fox", Rifles, 0);
        PlayerData.addUsedTroop(0);
        PlayerData.curShowAxisGiftIds = [3, 5];
        LevelSaveManager.Instance.SaveLevel(Axis, 101, Easy);
        byte[] bytes = PlayerData.toBytes();
        newRun();
        return bytes;
    }
}
