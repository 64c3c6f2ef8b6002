using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Sandtable.Desktop;

/// <summary>Plays the content's sounds. Without a sound card everything goes the same way, into nothing.</summary>
internal sealed unsafe partial class SdlSound : SoundDevice, IDisposable
{
    /// <summary>More at once is noise: the one that is nearest to its end makes room.</summary>
    private const int MostEffects = 6;
    private const long SameAgainAfter = 60;

    /// <summary>What begins together within this time, in milliseconds, shares the loudness there is.</summary>
    private const long Together = 250;

    /// <summary>6 dB: the recordings leave room for each other, the limiter needs none.</summary>
    private const float EffectGain = 2;

    private sealed record Effect(float[] Samples, int Channels, int Rate);

    private readonly ConcurrentDictionary<string, Lazy<Effect?>> _effects = new();
    private readonly Dictionary<string, Takes> _takes = [];
    private readonly Dictionary<string, long> _lastPlayed = [];
    private readonly List<(nint Stream, long Begun)> _voices = [];
    private readonly Lock _gate = new();
    private readonly SDL_AudioDeviceID _device;
    private readonly Limiter _limiter = new();
    private readonly GCHandle _self;
    private bool _closed;

    public SdlSound()
    {
        _device = Open();
        if (_device == 0)
        {
            Log.Info($"No sound: {SDL_GetError()}");
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy");
            _device = Open();
        }
        if (_device == 0) return;
        _self = GCHandle.Alloc(this);
        SDL_SetAudioPostmixCallback(_device, &Limit, GCHandle.ToIntPtr(_self));
        // A thread of its own: while a level loads, all of the pool's are busy for longer than the music is read ahead.
        new Thread(PlayOn) { IsBackground = true, Name = "music", Priority = ThreadPriority.AboveNormal }.Start();
    }

    public override bool Play(string name, float volume = 1)
    {
        if (!_takes.TryGetValue(name, out Takes? takes))
        {
            if (!File.Exists(PathOf(name))) return false;
            _takes[name] = takes = new Takes(PathOf(name));
        }
        base.Play(name, volume);

        long now = Environment.TickCount64;
        if (_device == 0 || now - _lastPlayed.GetValueOrDefault(name, -SameAgainAfter) < SameAgainAfter) return true;
        _lastPlayed[name] = now;
        float gain = Math.Clamp(volume * EffectVolume, 0, 1);
        if (gain <= 0) return true;
        var (path, pitch) = takes.Next();
        Lazy<Effect?> effect = _effects.GetOrAdd(path, _ => new Lazy<Effect?>(() => Read(path)));
        if (effect.IsValueCreated) Begin(effect.Value, gain, pitch);
        else Task.Run(() => Begin(effect.Value, gain, pitch));
        return true;
    }

    public void Dispose()
    {
        lock (_gate)
        {
            if (_closed) return;
            _closed = true;
            foreach (var (stream, _) in _voices) SDL_DestroyAudioStream((SDL_AudioStream*)stream);
            EndMusic();
            if (_device == 0) return;
            SDL_CloseAudioDevice(_device);
            _self.Free(); // the closed device asks for nothing any more
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Limit(nint self, SDL_AudioSpec* form, float* samples, int bytes) =>
        ((SdlSound)GCHandle.FromIntPtr(self).Target!)._limiter.Process(new Span<float>(samples, bytes / sizeof(float)), form->channels);

    private static string PathOf(string name) => Path.Combine(Files.Content, "sounds", name + ".ogg");

    private static SDL_AudioDeviceID Open()
    {
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return 0;
        SDL_AudioDeviceID device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (device == 0) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return device;
    }

    private static Effect? Read(string path)
    {
        try
        {
            using var reader = new VorbisReader(path);
            var samples = new float[reader.TotalSamples * reader.Channels];
            int filled = 0, read;
            while ((read = reader.ReadSamples(samples, filled, samples.Length - filled)) > 0) filled += read;
            return new Effect(samples, reader.Channels, reader.SampleRate);
        }
        catch (Exception problem)
        {
            Log.Warn($"{Path.GetFileName(path)} can't be played: {problem.Message}");
            return null;
        }
    }

    private void Begin(Effect? effect, float gain, float pitch)
    {
        if (effect == null) return;
        lock (_gate)
        {
            if (_closed) return;
            _voices.RemoveAll(voice => HasEnded(voice.Stream));
            if (_voices.Count >= MostEffects)
            {
                var nearest = _voices.MinBy(one => SDL_GetAudioStreamAvailable((SDL_AudioStream*)one.Stream));
                SDL_DestroyAudioStream((SDL_AudioStream*)nearest.Stream);
                _voices.Remove(nearest);
            }
            long now = Environment.TickCount64;
            int others = _voices.Count(one => now - one.Begun < Together);
            SDL_AudioStream* voice = NewStream(effect.Channels, effect.Rate, gain * EffectGain / (1 + .5f * others));
            if (voice == null) return;
            SDL_SetAudioStreamFrequencyRatio(voice, pitch);
            // Bound first: only then does a stream know the device's format, and it takes no samples before.
            if (SDL_BindAudioStream(_device, voice) && Put(voice, effect.Samples))
            {
                SDL_FlushAudioStream(voice);
                _voices.Add(((nint)voice, now));
                return;
            }
            Log.Warn($"An effect can't be played: {SDL_GetError()}");
            SDL_DestroyAudioStream(voice);
        }
    }

    private static bool HasEnded(nint voice)
    {
        if (SDL_GetAudioStreamAvailable((SDL_AudioStream*)voice) > 0) return false;
        SDL_DestroyAudioStream((SDL_AudioStream*)voice);
        return true;
    }

    private static SDL_AudioStream* NewStream(int channels, int rate, float gain)
    {
        var form = new SDL_AudioSpec { channels = channels, freq = rate, format = SDL_AudioFormat.SDL_AUDIO_F32LE };
        SDL_AudioStream* stream = SDL_CreateAudioStream(&form, null);
        if (stream != null) SDL_SetAudioStreamGain(stream, gain * Limiter.Headroom);
        return stream;
    }

    private static bool Put(SDL_AudioStream* stream, ReadOnlySpan<float> samples)
    {
        fixed (float* first = samples) return SDL_PutAudioStreamData(stream, (nint)first, samples.Length * sizeof(float));
    }
}
