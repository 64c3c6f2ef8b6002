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
    public void A_save_that_fails_is_told_and_later_saves_go_on_also_where_the_terminal_takes_no_words()
    {
        string blocked = Path.Combine(_folder, "file", "inside"), good = Path.Combine(_folder, "good");
        File.WriteAllText(Path.Combine(_folder, "file"), "");
        var failed = new List<string>();
        void hear(string path, Exception problem) => failed.Add(path);
        Files.SaveFailed += hear;
        TextWriter terminal = Console.Error;
        Console.SetError(new FullDisk());
        Files.SaveSoon(blocked, [1]);
        Files.SaveSoon(good, [1]);
        Files.Finish();
        Files.TrySave(blocked, [2]);
        Files.TrySave(blocked + "2", [1]); // one lost file must not silence the next
        Files.SaveFailed -= hear;
        Console.SetError(terminal);
        Assert.Equal([blocked, blocked + "2"], failed);
        Assert.True(File.Exists(good));
    }

    [Fact]
    public void A_copy_that_cannot_be_kept_does_not_stop_the_save()
    {
        string path = Path.Combine(_folder, "one");
        Files.Save(path, [1]);
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(path + ".bak").FullName, "in the way"), "");
        Files.Save(path, [2]);
        Assert.Equal([2], File.ReadAllBytes(path));
    }

    [Theory]
    [InlineData(1, 3, 3, 1)] // the newer file takes the place of the old one
    [InlineData(0, 3, 3, 2)] // the old one is damaged: the last good copy stays
    [InlineData(1, 0, 1, 2)] // cut short
    public void A_save_that_was_cut_off_before_its_end_is_completed_if_it_is_whole(byte old, byte next, byte now, byte copy)
    {
        string path = Path.Combine(_folder, "one");
        File.WriteAllBytes(path + ".bak", [2]);
        File.WriteAllBytes(path, [old]);
        File.WriteAllBytes(path + ".new", [next]);
        Files.Complete(path, bytes => bytes[0] != 0);
        Assert.Equal((now, copy), (File.ReadAllBytes(path)[0], File.ReadAllBytes(path + ".bak")[0]));
    }

    [Fact]
    public void A_damaged_file_never_becomes_the_last_good_copy()
    {
        string path = Path.Combine(_folder, "one");
        for (byte i = 1; i <= 2; i++) Files.Save(path, [i]);
        Files.Spoil(path);
        Files.Save(path, [3]);
        Assert.Equal([1], File.ReadAllBytes(path + ".bak"));
        Files.Save(path, [4]);
        Assert.Equal([3], File.ReadAllBytes(path + ".bak"));
    }

    private sealed class FullDisk : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }

    /// <summary>The pool may be busy painting the ground.</summary>
    [Fact]
    public void ASaveDoesNotWaitForOtherWorkInTheBackground()
    {
        string folder = Directory.CreateTempSubdirectory("busy").FullName, path = Path.Combine(folder, "save");
        var go = new ManualResetEventSlim(); // not disposed: the last ones wake after the test
        int busy = 0, most = 100 + Environment.ProcessorCount; // the pool begins with as many at once
        for (int i = 0; i < most; i++)
            ThreadPool.UnsafeQueueUserWorkItem(_ => { Interlocked.Increment(ref busy); go.Wait(); }, null);
        Files.SaveSoon(path, [1]);
        while (!File.Exists(path) && Volatile.Read(ref busy) < most) Thread.Sleep(5);
        bool hasWaited = Volatile.Read(ref busy) == most;
        go.Set();
        Assert.False(hasWaited);
        Files.Finish();
        Directory.Delete(folder, recursive: true);
    }
}
