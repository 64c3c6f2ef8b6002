using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Sandtable.Desktop;

/// <summary>Music is read from its file while it plays, a second ahead, beside the frame loop.</summary>
internal sealed unsafe partial class SdlSound
{
    private const int TickLength = 40;
    private const float PauseLength = 400, FadeLength = 1600;

    private sealed class Piece(VorbisReader reader, SDL_AudioStream* stream, bool loops)
    {
        public readonly bool Loops = loops;
        public readonly VorbisReader Reader = reader;
        public readonly SDL_AudioStream* Stream = stream;
        public float Fade;
        public bool Leaving, Bound = true;

        /// <summary>A piece fades out slowly under the next one; a pause is quick.</summary>
        public float Step(bool paused) => Leaving ? -TickLength / FadeLength : (paused ? -TickLength : TickLength) / PauseLength;
    }

    private readonly List<Piece> _pieces = [];
    private readonly float[] _buffer = new float[16384];
    private float _musicVolume = 1;

    /// <summary>10.5 dB: the pieces are recorded softly, and a player would have to turn up his speakers for this game alone.</summary>
    private const float MusicGain = 3.35f;

    public override float MusicVolume { get => _musicVolume; set => _musicVolume = Math.Clamp(value, 0, 1); }

    public override void PlayMusic(string name, bool loops = true)
    {
        if (name == Music && !MusicPaused) return;
        string path = PathOf(name);
        if (!File.Exists(path)) return;
        bool goesOn = name == Music;
        base.PlayMusic(name, loops);
        if (_device == 0 || goesOn) return;
        lock (_gate)
        {
            Leave();
            try
            {
                var reader = new VorbisReader(path);
                SDL_AudioStream* stream = NewStream(reader.Channels, reader.SampleRate, 0);
                if (stream == null)
                {
                    reader.Dispose();
                    return;
                }
                SDL_BindAudioStream(_device, stream);
                _pieces.Add(new Piece(reader, stream, loops));
            }
            catch (Exception problem)
            {
                Log.Warn($"{Path.GetFileName(path)} can't be played: {problem.Message}");
            }
        }
    }

    public override void StopMusic()
    {
        base.StopMusic();
        lock (_gate) Leave();
    }

    private void Leave()
    {
        foreach (Piece piece in _pieces) piece.Leaving = true;
    }

    private void EndMusic()
    {
        foreach (Piece piece in _pieces) End(piece);
        _pieces.Clear();
    }

    private static void End(Piece piece)
    {
        SDL_DestroyAudioStream(piece.Stream);
        piece.Reader.Dispose();
    }

    private void PlayOn()
    {
        while (Tick()) Thread.Sleep(TickLength);
    }

    /// <summary>False once the device is closed.</summary>
    private bool Tick()
    {
        lock (_gate)
        {
            if (_closed) return false;
            for (int i = _pieces.Count - 1; i >= 0; i--)
            {
                Piece piece = _pieces[i];
                piece.Fade = Math.Clamp(piece.Fade + piece.Step(MusicPaused), 0, 1);
                SDL_SetAudioStreamGain(piece.Stream, piece.Fade * _musicVolume * MusicGain * Limiter.Headroom);
                if (piece.Leaving && piece.Fade == 0)
                {
                    End(piece);
                    _pieces.RemoveAt(i);
                    continue;
                }
                bool heard = piece.Fade > 0;
                if (heard != piece.Bound)
                {
                    // A paused piece waits where it is.
                    if (heard) SDL_BindAudioStream(_device, piece.Stream);
                    else SDL_UnbindAudioStream(piece.Stream);
                    piece.Bound = heard;
                }
                if (heard) Feed(piece);
            }
            return true;
        }
    }

    private void Feed(Piece piece)
    {
        try
        {
            int second = piece.Reader.SampleRate * piece.Reader.Channels * sizeof(float);
            bool rewound = false;
            while (SDL_GetAudioStreamQueued(piece.Stream) < second)
            {
                int read = piece.Reader.ReadSamples(_buffer, 0, _buffer.Length);
                if (read > 0) Put(piece.Stream, _buffer.AsSpan(0, read));
                else if (rewound || !piece.Loops) break;
                else piece.Reader.SeekTo(0);
                rewound = read <= 0;
            }
        }
        catch (Exception problem)
        {
            Log.Warn($"The music stops: {problem.Message}");
            piece.Leaving = true;
        }
    }
}
