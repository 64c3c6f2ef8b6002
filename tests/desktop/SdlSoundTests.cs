using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Sandtable.Desktop.Tests;

/// <summary>Plays into a file in place of a sound card and listens to what arrives there.</summary>
public sealed class SdlSoundTests : IDisposable
{
    /// <summary>Samples of both channels, about; milliseconds.</summary>
    private const int Second = 88200, LongestWait = 60_000;

    private readonly string _file = Path.GetTempFileName();

    public void Dispose() => File.Delete(_file);

    [Theory]
    [InlineData("cannon_heavy")]
    [InlineData("click_button")]
    public void An_effect_is_heard(string name) => Assert.InRange(Loudest(sound => sound.Play(name), .02f), .02f, .999f);

    [Fact]
    public void Music_is_heard() => Assert.InRange(Loudest(sound => sound.PlayMusic("title_bgm"), .02f), .02f, .999f);

    /// <summary>A level that loads keeps every worker of the process busy for longer than the music has been read ahead.</summary>
    [Fact]
    public void Music_does_not_stop_while_a_level_loads()
    {
        bool loaded = false;
        try
        {
            Loudest(sound =>
            {
                sound.PlayMusic("battle_bgm");
                while (Heard().Loudest < .02f) Thread.Sleep(20);
                for (int i = 0; i < 4 * Environment.ProcessorCount; i++)
                    ThreadPool.QueueUserWorkItem(_ => { while (!Volatile.Read(ref loaded)) Thread.SpinWait(100); });
                Thread.Sleep(3000);
            }, .02f);
        }
        finally { Volatile.Write(ref loaded, true); }
        ReadOnlySpan<short> heard = Samples();
        int first = heard.IndexOfAnyExcept((short)0), silence = 0, longest = 0;
        foreach (short sample in heard[first..]) longest = Math.Max(longest, silence = sample == 0 ? silence + 1 : 0);
        Assert.InRange(longest, 0, Second / 10);
    }

    [Fact]
    public void A_barrage_over_music_does_not_clip() => Assert.InRange(Loudest(sound =>
    {
        sound.PlayMusic("battle_bgm");
        foreach (string name in (string[])["cannon_heavy", "howitzer", "explosion_big", "gun_mg", "rocket", "normal_attackBuild", "bomb_drop"])
            sound.Play(name);
    }, .1f), .1f, Limiter.Ceiling + .001f);

    [Fact]
    public void A_bang_is_turned_down_before_it_is_heard_and_silence_brings_the_loudness_back()
    {
        var limiter = new Limiter();
        float[] heard = new float[200_000];
        for (int i = 0; i < heard.Length; i++) heard[i] = Limiter.Headroom * (i is > 50_000 and < 60_000 ? 4 : .5f) * MathF.Sin(i * .05f);
        for (int begin = 0; begin < heard.Length; begin += 1000) limiter.Process(heard.AsSpan(begin, 1000), 2);
        Assert.InRange(heard.Max(), .8f, Limiter.Ceiling + .001f);
        Assert.InRange(heard[^10_000..].Max(), .49f, .51f);
    }

    [Fact]
    public void What_is_heard_often_changes()
    {
        var takes = new Takes(Path.Combine(Files.Content, "sounds", "gun_mg.ogg"));
        Assert.Equal(15, Enumerable.Range(0, 15).Select(_ => takes.Next()).Distinct().Count());
    }

    [Fact]
    public void Nothing_is_heard_unasked() => Assert.Equal(0, Loudest(_ => { }, 0));

    /// <summary>Listens on for a second after the first sound of this loudness, however long the machine takes to bring it.</summary>
    private float Loudest(Action<SdlSound> play, float expected)
    {
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk");
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, _file);
        using (var sound = new SdlSound())
        {
            play(sound);
            long deadline = Environment.TickCount64 + LongestWait;
            while ((Heard() is var (loudest, length) && (loudest < expected || length == 0)) && Environment.TickCount64 < deadline) Thread.Sleep(50);
            for (int end = Heard().Length + Second; Heard().Length < end && Environment.TickCount64 < deadline;) Thread.Sleep(50);
        }
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        (float all, int samples) = Heard();
        Assert.True(samples > 0, "the device has written nothing");
        return all;
    }

    private (float Loudest, int Length) Heard()
    {
        ReadOnlySpan<short> heard = Samples();
        float loudest = 0;
        foreach (short sample in heard) loudest = Math.Max(loudest, Math.Abs(sample / 32768f));
        return (loudest, heard.Length);
    }

    private ReadOnlySpan<short> Samples()
    {
        using var file = new FileStream(_file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        byte[] bytes = new byte[file.Length / sizeof(short) * sizeof(short)];
        file.ReadExactly(bytes);
        return MemoryMarshal.Cast<byte, short>(bytes);
    }
}
