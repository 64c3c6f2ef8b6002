using System.Diagnostics;
using System.Text;
using System.Text.RegularExpressions;

namespace Sandtable.Game.Tests;

public sealed class DamagedSaveTests : ProfileTest
{
    private string Aside(string why) => Path.Combine(Folder, $"gamedata.{why}-1.assets");

    [Fact]
    public void A_damaged_save_gives_way_to_the_last_good_one()
    {
        savedProfile(money: 100);
        PlayerData.Money = 200;
        PlayerData.saveToFile();
        Files.Finish();
        byte[] damaged = File.ReadAllBytes(PlayerData.savePath)[..700];
        File.WriteAllBytes(PlayerData.savePath, damaged);
        start();
        Assert.Equal(100, PlayerData.Money);
        Assert.Equal(SaveNotice.saveRestored, PlayerData.takeSaveNotice());
        Assert.Equal(SaveNotice.none, PlayerData.takeSaveNotice());
        Assert.Equal(damaged, File.ReadAllBytes(Aside("damaged")));
        start();
        Assert.Equal((100, SaveNotice.none), (PlayerData.Money, PlayerData.takeSaveNotice()));
    }

    [Fact]
    public void Without_a_good_copy_a_new_profile_starts_and_the_damaged_one_is_kept()
    {
        File.WriteAllBytes(PlayerData.savePath, []);
        start();
        Assert.True(PlayerData.mIsNewPlayer);
        Assert.Equal(SaveNotice.saveLost, PlayerData.takeSaveNotice());
        Assert.True(File.Exists(Aside("damaged")));
        Assert.True(PlayerData.hadDeleteLevelData); // else the title would delete the saved battles
    }

    [Fact]
    public void A_save_of_a_newer_version_is_read_and_a_copy_is_kept()
    {
        savedProfile(money: 5);
        byte[] newer = [.. File.ReadAllBytes(PlayerData.savePath), 1, 2, 3];
        File.WriteAllBytes(PlayerData.savePath, newer);
        start();
        Assert.Equal((5, SaveNotice.saveNewer), (PlayerData.Money, PlayerData.takeSaveNotice()));
        Assert.Equal(newer, File.ReadAllBytes(Aside("newer")));
    }

    /// <summary>An older version, started once, must not cost what only the newer one knows.</summary>
    [Theory]
    [InlineData("troop")]
    [InlineData("general")]
    [InlineData("level")]
    public void A_save_with_something_unknown_is_kept_before_anything_is_written(string unknown)
    {
        PlayerData.loadFromFile();
        PlayerData.addSpecialTroop(Axis, "Fox", Tank, 0);
        PlayerData.addGeneral(4);
        PlayerData.UpdateStarNum(Ussr, 2, 0, Easy);
        PlayerData.saveToFile();
        Files.Finish();
        byte[] whole = File.ReadAllBytes(PlayerData.savePath);
        if (unknown == "troop") GameConfigData.mPiecesConfig.Remove(Tank);
        if (unknown == "general") GameConfigData.mGeneralDatas.Remove(4);
        if (unknown == "level") Global.m_levelCount[2] = 2;
        start();
        PlayerData.saveToFile();
        Files.Finish();
        Assert.Equal(SaveNotice.saveNewer, PlayerData.takeSaveNotice());
        Assert.Equal(whole, File.ReadAllBytes(Aside("newer")));
        start();
        Assert.Equal(SaveNotice.none, PlayerData.takeSaveNotice());
    }

    /// <summary>What is written at the start holds every repair, and the save of before is the copy.</summary>
    [Fact]
    public void A_start_writes_once()
    {
        savedProfile(money: 5);
        byte[] before = File.ReadAllBytes(PlayerData.savePath);
        Now = Now.AddDays(1);
        start();
        Files.Finish();
        Assert.Equal(PlayerData.toBytes(), SaveSeal.open(File.ReadAllBytes(PlayerData.savePath)));
        Assert.Equal(before, File.ReadAllBytes(PlayerData.savePath + ".bak"));
    }

    [Fact]
    public void A_save_that_cannot_be_written_is_told_and_the_game_goes_on()
    {
        PlayerData.loadFromFile();
        Files.Own = Path.Combine(Folder, "file");
        File.WriteAllText(Files.Own, "");
        PlayerData.saveToFile();
        Files.Finish();
        Assert.Equal(SaveNotice.saveFailed, PlayerData.takeSaveNotice());
        Files.Own = Folder;
    }

    [Fact]
    public void Without_levels_the_save_is_not_touched()
    {
        savedProfile(money: 5);
        byte[] before = File.ReadAllBytes(PlayerData.savePath);
        Global.m_levelCount = new int[3];
        newRun();
        Assert.Throws<InvalidOperationException>(PlayerData.loadFromFile);
        PlayerData.saveToFile();
        Files.Finish();
        Assert.Equal(before, File.ReadAllBytes(PlayerData.savePath));
    }

    /// <summary>Cut anywhere, with bits turned, with wild counts, and plain rubbish.</summary>
    [Fact]
    public void Whatever_the_file_holds_there_is_a_profile_to_play()
    {
        savedProfile(money: 5);
        byte[] good = File.ReadAllBytes(PlayerData.savePath);
        var random = new Random(33);
        for (int i = 0; i < 2000; i++)
        {
            byte[] bytes = i % 3 == 0 ? good[..random.Next(good.Length)] : [.. good];
            if (i % 3 == 1) bytes[random.Next(bytes.Length)] ^= (byte)(1 << random.Next(8));
            if (i % 3 == 2) BitConverter.TryWriteBytes(bytes.AsSpan(random.Next(bytes.Length - 4)), random.Next(2) == 0 ? -1 : int.MaxValue);
            if (i % 100 == 99) random.NextBytes(bytes);
            if (i % 5 == 0)
            {
                File.WriteAllBytes(PlayerData.savePath, bytes);
                File.Delete(PlayerData.savePath + ".bak");
                start();
            }
            else PlayerData.loadFromBackup(bytes);
            play(i);
        }
    }

    /// <summary>Kills a process in the middle of its saves, again and again: the file is always whole.</summary>
    [Fact]
    public void A_kill_at_any_moment_leaves_a_whole_save()
    {
        int seen = 0;
        Preferences.Int("read"); // before the threads do
        Parallel.For(0, 5, new ParallelOptions { MaxDegreeOfParallelism = 5 }, lane =>
        {
            string folder = Directory.CreateDirectory(Path.Combine(Folder, "lane" + lane)).FullName;
            string save = Path.Combine(folder, "gamedata.assets");
            var random = new Random(lane);
            for (int i = 0, last = 0; i < 20; i++)
            {
                using Process process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [typeof(SaveLoop).Assembly.Location, folder]))!;
                while (numberIn(save) == last)
                {
                    Assert.False(process.HasExited);
                    Thread.Sleep(1);
                }
                Thread.Sleep(random.Next(20));
                process.Kill();
                process.WaitForExit();
                int now = numberIn(save);
                Assert.True(now > last, $"{now} after {last}");
                last = now;
                Interlocked.Increment(ref seen);
            }
        });
        Assert.Equal(100, seen);
    }

    private static int numberIn(string path)
    {
        if (!File.Exists(path)) return 0;
        byte[] bytes = File.ReadAllBytes(path);
        Assert.True(PlayerData.isWholeSave(bytes));
        MatchCollection numbers = Regex.Matches(Encoding.Latin1.GetString(bytes), "#([0-9]+)#");
        Assert.Equal(3, numbers.Count);
        return int.Parse(Assert.Single(numbers.Select(one => one.Groups[1].Value).Distinct()));
    }

    private static void savedProfile(int money)
    {
        PlayerData.loadFromFile();
        PlayerData.mIsNewPlayer = false;
        PlayerData.Money = money;
        LargeProfile.Fill(3);
        PlayerData.saveToFile();
        Files.Finish();
    }

    private static void start()
    {
        newRun();
        PlayerData.loadFromFile();
    }

    // What the first screens ask of a profile.
    private static void play(int round)
    {
        foreach (CampType camp in new[] { Axis, CampType.campType_Allies, Ussr })
        {
            PlayerData.getAllStarNum(camp);
            PlayerData.GetOpenLevelWithoutEventLevel(camp);
            Assert.InRange(PlayerData.getOpenLevel(camp), 0, Global.m_levelCount[(int)camp - 1]);
            Assert.Equal(Global.m_levelCount[(int)camp - 1], PlayerData.getOpenMode(camp).Length);
            Assert.True(PlayerData.SelectChapterIdDic.ContainsKey(camp) && PlayerData.SelectDiffModeDic.ContainsKey(camp), $"round {round}");
        }
        foreach (SpecialTroop troop in PlayerData.getAllTroopList(false)) Assert.True(troop.getBaseAtk() + troop.GetLevelPrice() + troop.nextLevelPrice() >= 0);
        foreach (int id in PlayerData.getGeneralLsit()) AwakeningManager.Instance.GetGeneralState(id);
        PlayerData.UpdateTaskProgress([0, 1, 4]);
        PlayerData.ResetDailyTask();
        Assert.True(PlayerData.isWholeSave(PlayerData.toBytes()));
    }

    /// <summary>As a virus scanner does.</summary>
    [Fact]
    public void A_save_that_another_program_holds_is_waited_for_and_never_given_up()
    {
        savedProfile(money: 5);
        Files.Patience = TimeSpan.FromMinutes(5); // the other thread may come late
        using (FileStream held = new(PlayerData.savePath, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Thread release = new(() => { Thread.Sleep(300); held.Dispose(); });
            release.Start();
            start();
            release.Join();
        }
        Assert.Equal((5, SaveNotice.none), (PlayerData.Money, PlayerData.takeSaveNotice()));

        Files.Finish();
        string[] before = Directory.GetFiles(Folder);
        byte[] save = File.ReadAllBytes(PlayerData.savePath);
        Files.Patience = TimeSpan.FromMilliseconds(50);
        try
        {
            using FileStream held = new(PlayerData.savePath, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
            Assert.Throws<IOException>(start);
            PlayerData.saveToFile();
            Files.Finish();
        }
        finally { Files.Patience = TimeSpan.FromSeconds(5); }
        Assert.Equal(before, Directory.GetFiles(Folder));
        Assert.Equal(save, File.ReadAllBytes(PlayerData.savePath));
    }

    [Fact]
    public void A_turned_bit_never_becomes_another_number()
    {
        savedProfile(money: 5);
        byte[] good = File.ReadAllBytes(PlayerData.savePath);
        var random = new Random(3);
        for (int i = 0; i < 500; i++)
        {
            byte[] bytes = [.. good];
            bytes[random.Next(bytes.Length - 12)] ^= (byte)(1 << random.Next(8));
            Assert.False(PlayerData.isWholeSave(bytes));
        }
        File.WriteAllBytes(PlayerData.savePath, good[..^12]); // of an older version, without a sum
        start();
        Assert.Equal((5, SaveNotice.none), (PlayerData.Money, PlayerData.takeSaveNotice()));
    }
}
