namespace Sandtable.Engine.Tests;

public sealed class FilesSoonTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("files").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void The_newest_of_many_quick_saves_wins()
    {
        string path = Path.Combine(_folder, "one");
        for (int i = 0; i < 200; i++) Files.SaveSoon(path, BitConverter.GetBytes(i));
        Files.Finish();
        Assert.Equal(199, BitConverter.ToInt32(File.ReadAllBytes(path)));
    }

    [Fact]
    public void A_save_or_a_deletion_in_between_is_not_undone_by_an_older_save()
    {
        string path = Path.Combine(_folder, "one");
        Files.SaveSoon(path, [1]);
        Files.Save(path, [2]);
        Files.Finish();
        Assert.Equal([2], File.ReadAllBytes(path));
        Files.SaveSoon(path, [3]);
        Files.Delete(path);
        Files.Finish();
        Assert.False(File.Exists(path));
    }

    [Fact]
    public void A_save_that_fails_is_told_and_later_saves_go_on()
    {
        string blocked = Path.Combine(_folder, "file", "inside"), good = Path.Combine(_folder, "good");
        File.WriteAllText(Path.Combine(_folder, "file"), "");
        var failed = new List<string>();
        void hear(string path, Exception problem) => failed.Add(path);
        Files.SaveFailed += hear;
        Files.SaveSoon(blocked, [1]);
        Files.SaveSoon(good, [1]);
        Files.Finish();
        Files.SaveFailed -= hear;
        Assert.Equal([blocked], failed);
        Assert.True(File.Exists(good));
    }

    /// <summary>The pool may be busy painting the ground.</summary>
    [Fact]
    public void ASaveDoesNotWaitForOtherWorkInTheBackground()
    {
        string folder = Directory.CreateTempSubdirectory("busy").FullName, path = Path.Combine(folder, "save");
        var go = new ManualResetEventSlim(); // not disposed: the last ones wake after the test
        int busy = 0;
        for (int i = 0; i < 100; i++)
            ThreadPool.UnsafeQueueUserWorkItem(_ => { Interlocked.Increment(ref busy); go.Wait(); }, null);
        Files.SaveSoon(path, [1]);
        while (!File.Exists(path) && Volatile.Read(ref busy) < 100) Thread.Sleep(5);
        bool hasWaited = Volatile.Read(ref busy) == 100;
        go.Set();
        Assert.False(hasWaited);
        Files.Finish();
        Directory.Delete(folder, recursive: true);
    }
}
