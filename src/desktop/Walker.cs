using System.Numerics;
using Sandtable.Game;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Sandtable.Desktop;

/// <summary>Walks the <see cref="Walkthrough"/> in the real window, with events as a mouse sends them, and keeps pictures.</summary>
internal sealed unsafe class Walker(GameWindow window, string folder) : Component
{
    private readonly List<string> _problems = [];

    /// <summary>The end of the walk: 0 if it reached its goal without a warning or error in the log.</summary>
    public int Result { get; private set; } = 1;

    protected override void Start()
    {
        Directory.CreateDirectory(folder);
        Log.Written += (level, text, _) => { if (level != LogLevel.Info) _problems.Add(text); };
        StartRoutine(Walk());
    }

    private IEnumerator<Wait> Walk()
    {
        IEnumerator<Wait> road = new Walkthrough(Tap, Keep).Walk();
        while (true)
        {
            try
            {
                if (!road.MoveNext()) break;
            }
            catch (Exception problem)
            {
                Keep("problem");
                _problems.Add(problem.Message);
                break;
            }
            yield return road.Current;
        }
        Result = _problems.Count == 0 ? 0 : 1;
        Console.WriteLine(Result == 0 ? "The whole road was walked" : string.Join("\n", _problems));
        Host.Current.Quit();
    }

    private void Tap(Vector2 place)
    {
        SDL_Rect point = window.FromCanvas(SKRect.Create(place.X, Stage.CanvasSize.Y - place.Y, 0, 0));
        foreach (SDL_EventType type in new[] { SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP })
        {
            SDL_Event happened = default;
            happened.button.type = type;
            happened.button.button = (byte)SDLButton.SDL_BUTTON_LEFT;
            (happened.button.x, happened.button.y) = (point.x, point.y);
            SDL_PushEvent(&happened);
        }
    }

    private void Keep(string name)
    {
        Interface.Draw(window.Surface.Canvas, window.Size.X, window.Size.Y);
        using SKImage picture = window.Surface.Snapshot();
        using SKData data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using FileStream file = File.Create(Path.Combine(folder, name + ".png"));
        data.SaveTo(file);
    }
}
