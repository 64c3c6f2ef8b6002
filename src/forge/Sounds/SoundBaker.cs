using System.Diagnostics;
using System.Security.Cryptography;

namespace Sandtable.Forge;

/// <summary>
/// Writes every sound as Ogg Vorbis. Needs the programs oggenc and, for music, fluidsynth with a soundfont.
/// A sound whose samples or notes have not changed is left alone.
/// </summary>
public sealed class SoundBaker(string folder, string cacheFolder, string soundFont, Func<string, bool> isWanted)
{
    private const int Takes = 3;

    /// <summary>Reverberation, and no chorus.</summary>
    private static readonly string[] Hall =
        ["-R", "1", "-C", "0", "-o", "synth.reverb.room-size=0.65", "-o", "synth.reverb.damp=0.35", "-o", "synth.reverb.level=0.5"];

    public void Bake()
    {
        Directory.CreateDirectory(folder);
        Directory.CreateDirectory(cacheFolder);
        var work = new List<(string Name, Func<bool> Bake)>();
        foreach (var (loudness, sounds) in SoundCatalog.Kinds)
            foreach (var (name, mix) in sounds)
                for (int take = 1; take <= (SoundCatalog.Often.Contains(name) ? Takes : 1); take++)
                {
                    string file = take == 1 ? name : $"{name}-{take}";
                    work.Add((file, () => BakeIfChanged(file, WaveFile.Effect(mix(new Synth(file)).Samples, 1, loudness).ToBytes(),
                        wave => Encode(file, wave, 1))));
                }
        foreach (var (name, song) in MusicCatalog.Fanfares)
            work.Add((name, () => BakeIfChanged(name, NotesOf(song, MusicCatalog.FanfareLoudness),
                _ => Encode(name, WaveFile.Effect(Play(name, song).Trim(), 2, MusicCatalog.FanfareLoudness).ToBytes(), 2))));
        foreach (var (name, song) in MusicCatalog.Loops)
            work.Add((name, () => BakeIfChanged(name, NotesOf(song, MusicCatalog.Loudness),
                _ => Encode(name, WaveFile.Piece(Play(name, song).Loop(song.Seconds), 2, MusicCatalog.Loudness).ToBytes(), 0))));
        foreach (var (name, song) in MusicCatalog.Endings)
            work.Add((name, () => BakeIfChanged(name, NotesOf(song, MusicCatalog.Loudness),
                _ => Encode(name, WaveFile.Piece(Play(name, song).Trim(), 2, MusicCatalog.Loudness).ToBytes(), 0))));

        work.RemoveAll(item => !isWanted(item.Name));
        var progress = new Progress("sounds", work.Count);
        Parallel.ForEach(work, item => progress.Step(item.Name, isSkipped: !item.Bake()));
        progress.Finish();
    }

    private bool BakeIfChanged(string name, byte[] source, Action<byte[]> bake)
    {
        string marker = Path.Combine(cacheFolder, name + ".hash"), hash = Convert.ToHexString(SHA256.HashData(source));
        bool isCurrent = File.Exists(OggOf(name)) && File.Exists(marker) && File.ReadAllText(marker) == hash;
        if (isCurrent) return false;
        bake(source);
        File.WriteAllText(marker, hash);
        return true;
    }

    /// <summary>All that the sound depends on.</summary>
    private static byte[] NotesOf(Song song, float loudness) => [.. song.ToMidi(), .. BitConverter.GetBytes(loudness)];

    private WaveFile Play(string name, Song song)
    {
        string notes = Path.Combine(cacheFolder, name + ".mid"), wave = Path.Combine(cacheFolder, name + ".wav");
        File.WriteAllBytes(notes, song.ToMidi());
        Run("fluidsynth", ["-ni", "-q", "-g", "0.7", .. Hall, "-r", $"{Waveform.SampleRate}", "-F", wave, soundFont, notes]);
        WaveFile played = WaveFile.Read(wave);
        File.Delete(notes);
        File.Delete(wave);
        return played;
    }

    private void Encode(string name, byte[] wave, int quality)
    {
        string path = Path.Combine(cacheFolder, name + ".pcm.wav");
        File.WriteAllBytes(path, wave);
        // A fixed serial number keeps the file the same from run to run
        Run("oggenc", "-Q", "--serial", "1", "-q", $"{quality}", "-o", OggOf(name), path);
        File.Delete(path);
    }

    private string OggOf(string name) => Path.Combine(folder, name + ".ogg");

    private static void Run(string program, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardError = true, RedirectStandardOutput = true };
        using Process process = Process.Start(start)!;
        process.OutputDataReceived += (_, _) => { };
        process.BeginOutputReadLine();
        string errors = process.StandardError.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode != 0) throw new InvalidOperationException($"{program} failed: {errors}");
    }
}
