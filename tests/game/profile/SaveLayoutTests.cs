using System.Reflection;
using System.Text;

namespace Sandtable.Game.Tests;

/// <summary>The order and form of the player save, written out by hand: old saves must stay readable for ever.</summary>
public sealed class SaveLayoutTests : ProfileTest
{
    // Not part of the save, or kept elsewhere.
    private static readonly string[] NotSaved =
    [
        "m_defaults", "m_appVersion", "m_fileSize", "m_mustNotSave", "m_hasLeftOut", "m_saveNotice", "tempqueue", "screenCondition", "sortCondition", "isAsc",
        "m_musicVolume", "m_soundVolume", "m_hasRateToday", "m_rateLater", "m_winNum", "m_hasClickCommentNow", "m_hasClickNeverCom", "m_preWatchAdTime",
        "m_BuyLevelVIPTime", "m_LastReceiveLevelVIPRewardTime", "curTeachWeatherType", "curTeachGameWeather", "curTeachGameWeatherTurn", "mhonorConfigDic",
    ];

    [Fact]
    public void Every_field_comes_back()
    {
        PlayerData.initData();
        PlayerData.hasAnnReset = false; // reading sets it
        int number = 1;
        var written = new Dictionary<string, object>();
        foreach (FieldInfo field in typeof(PlayerData).GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (field.IsLiteral || field.IsInitOnly || NotSaved.Contains(field.Name)) continue;
            object? value = other(field.GetValue(null), ++number);
            if (value != null) written[field.Name] = value;
            if (value != null) field.SetValue(null, value);
        }
        Assert.True(written.Count > 110);
        byte[] bytes = PlayerData.toBytes();
        PlayerData.reset();
        PlayerData.setPlayerdataWithReader(new ByteReader(bytes));
        Assert.Equal(bytes, PlayerData.toBytes());
        foreach ((string name, object value) in written)
        {
            object? now = typeof(PlayerData).GetField(name, BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)!.GetValue(null);
            Assert.True(value.Equals(now), $"{name}: {value} became {now}");
        }
    }

    [Fact]
    public void A_profile_is_written_as_laid_down()
    {
        PlayerData.initData();
        PlayerData.Money = 1200;
        PlayerData.dailytaskdata = [new DailyTaskData(11) { m_Curval = 3 }];
        PlayerData.addSpecialTroop(Axis, "Fox", Rifles, 7);
        using var bytes = new MemoryStream();
        using var expected = new BinaryWriter(bytes, Encoding.UTF8);
        SaveListing.NewPlayer(expected);
        Assert.Equal(Convert.ToHexString(bytes.ToArray()), Convert.ToHexString(PlayerData.toBytes()));
    }

    [Fact]
    public void Saves_of_the_first_version_get_the_start_values_of_everything_newer()
    {
        PlayerData.initData();
        PlayerData.m_payCount = 1;
        PlayerData.mSpeedUpNum = 21;
        using var bytes = new MemoryStream();
        using var expected = new BinaryWriter(bytes, Encoding.UTF8);
        SaveListing.FixedPart(expected);
        File.WriteAllBytes(PlayerData.savePath, bytes.ToArray());
        Preferences.Set("account_id", "me");
        Preferences.Save();
        newRun();
        PlayerData.loadFromFile();
        Assert.Equal(1200, PlayerData.Money);
        Assert.Equal(8, PlayerData.dailytaskdata.Count);
        Assert.Equal("me", PlayerData.accountId);
        Assert.Equal((10, -1, -1, true), (PlayerData.mSpeedUpNum, PlayerData.CurLevelVIPSignDay, PlayerData.gp_deLevel, PlayerData.allowAdUserData));
        Assert.Equal([101, 201, 301, 0], PlayerData.SelectChapterIdDic.Values);
        Assert.Empty(PlayerData.HasEnterChapterIdList);
        Assert.Equal(SaveNotice.none, PlayerData.takeSaveNotice());
    }

    /// <summary>A save of version 1.0.0 with troops, awakenings, tasks and a battle pass.</summary>
    [Fact]
    public void A_kept_save_is_read_and_written_again_without_a_change()
    {
        using Stream file = typeof(SaveLayoutTests).Assembly.GetManifestResourceStream("large.assets")!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        File.WriteAllText(LevelSaveManager.savePath(GameConfigData.mLevelDatas[Axis][0], Easy), ""); // the troop held for it stays held
        PlayerData.setPlayerdataWithReader(new ByteReader(bytes));
        Assert.Equal(12, PlayerData.getAllTroopCount(true));
        int version = new ByteReader(bytes).Text().Length + 1, now = new ByteReader(PlayerData.toBytes()).Text().Length + 1;
        Assert.Equal(Convert.ToHexString(bytes[version..]), Convert.ToHexString(PlayerData.toBytes()[now..]));
    }

    [Fact]
    public void Progress_follows_the_level_table()
    {
        PlayerData.initData();
        PlayerData.addOpenMode(Axis, 3);
        PlayerData.UpdateStarNum(Axis, 3, 2, Hard);
        PlayerData.UpdateStarNum(Axis, 0, 0, Easy);
        byte[] bytes = PlayerData.toBytes();
        Global.m_levelCount = [2, 1, 5];
        PlayerData.reset();
        PlayerData.setPlayerdataWithReader(new ByteReader(bytes));
        Assert.Equal((2, 5), (PlayerData.getOpenMode(Axis).Length, PlayerData.getStarNum(Ussr)!.Length));
        Assert.Equal(1, PlayerData.getAllStarNum(Axis));
        Assert.True(PlayerData.hasGeneral(1));
    }

    // A value that the field does not have now; none for what is not a single value.
    private static object? other(object? now, int number) => now switch
    {
        int => number,
        long => (long)number << 33 | 1,
        byte => (byte)number,
        float => number + 0.5f,
        bool flag => !flag,
        string => GameDate.toText(new DateTime(2025, 1, 1, 6, 0, 0).AddDays(number)),
        DateTime => new DateTime(2025, 1, 1, 6, 0, 0).AddDays(number),
        WeatherType => WeatherType.wt_snow,
        _ => null,
    };
}
