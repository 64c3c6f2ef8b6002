using System.Numerics;
using SkiaSharp;

namespace Sandtable.Engine;

/// <summary>
/// Holds all objects and runs their frames. One frame: input, updates, routines, tweens, clips, late updates,
/// destroys, scene change, starts until none is left, layout; drawing follows when something changed.
/// </summary>
public sealed partial class Stage
{
    /// <summary>A longer frame counts as this long: a stall must not jump over what happens in between.</summary>
    public const float LongestFrame = 1f / 3;

    private readonly List<Node> _roots = [];
    private readonly List<Component> _awaiting = [];
    private readonly List<Component> _updated = [];
    private readonly List<Component> _lateUpdated = [];
    private readonly List<ClipPlayer> _figures = [];
    private readonly List<object> _buried = [];

    public Stage()
    {
        Routines = new Routines(this);
        Screen = new Screen(this);
    }

    public static Stage Current { get; private set; } = new();

    public IReadOnlyList<Node> Roots => _roots;

    /// <summary>Seconds of the running frame, scaled and real.</summary>
    public float Delta { get; private set; }
    public float RealDelta { get; private set; }

    /// <summary>Scaled seconds since the start.</summary>
    public double Time { get; private set; }
    public long Frame { get; private set; }
    public float TimeScale { get; set; } = 1;

    /// <summary>The canvas is 720 units high and as wide as the window's shape asks.</summary>
    public Vector2 CanvasSize { get; set; } = new(1280, 720);

    /// <summary>Whether anything that shows has changed since the last <see cref="Seen"/>.</summary>
    public bool Changed { get; private set; } = true;

    internal Routines Routines { get; }
    internal Screen Screen { get; }
    internal List<Tween> Tweens { get; } = [];

    /// <summary>
    /// Where endless movements, such as those of a pointing arrow, have changed something since the last
    /// <see cref="Seen"/>, in canvas units, y down. They do not count as <see cref="Changed"/>.
    /// </summary>
    public SKRect Stirred { get; private set; }

    /// <summary>Further work before the updates, ahead of the interface's input, and after the starts, behind its layout.</summary>
    public Action? BeforeUpdates { get; set; }
    public Action? AfterStarts { get; set; }

    /// <summary>An empty stage; nothing of the old one runs any more, not even its destroy hooks.</summary>
    public static Stage Reset() => Current = new Stage();

    public Node Add(Node node)
    {
        if (node.Stage == this) return node;
        Insert(node);
        node.Enter(this);
        return node;
    }

    /// <summary>An active object by its name, or by a path that begins with a root's name.</summary>
    public Node? Find(string path)
    {
        int slash = path.IndexOf('/');
        if (slash > 0) return _roots.Find(root => root.Name == path[..slash])?.Find(path[(slash + 1)..]);
        return _roots.SelectMany(root => root.Tree()).FirstOrDefault(node => node.ActiveInTree && node.Name == path);
    }

    public T? Find<T>() where T : class => _roots.Select(root => root.GetBelow<T>(alsoInactive: false)).FirstOrDefault(found => found != null);

    public void Step(float seconds)
    {
        Frame++;
        RealDelta = Math.Clamp(seconds, 0, LongestFrame);
        Delta = RealDelta * TimeScale;
        Time += Delta;

        MainThread.Run();
        Guard(BeforeUpdates);
        Guard(Screen.Listen);
        RunAll(_updated, component => component.Update());
        Routines.Update(Delta);
        StepTweens();
        StepClips();
        RunAll(_lateUpdated, component => component.LateUpdate());
        Routines.EndFrame();
        EndBuried();
        ChangeScene();
        RunStarts();
        Guard(Screen.EndFrame);
        Guard(AfterStarts);
    }

    /// <summary>Asks for a new picture.</summary>
    public void Touch() => Changed = true;
    public void Seen() => (Changed, Stirred) = (false, SKRect.Empty);

    internal void Insert(Node root) => _roots.Add(root);
    internal void Remove(Node root) => _roots.Remove(root);
    internal void Bury(object gone) => _buried.Add(gone);
    internal void Await(Component component) => _awaiting.Add(component);

    private static void RunAll(List<Component> components, Action<Component> hook)
    {
        for (int i = 0, count = components.Count; i < count; i++)
            if (components[i].IsActive) Hooks.Try(components[i], hook);
        components.RemoveAll(component => !component.IsAlive());
    }

    private void StepTweens()
    {
        for (int i = 0, count = Tweens.Count; i < count; i++)
        {
            Tween tween = Tweens[i];
            float seconds = tween.RealTime ? RealDelta : Delta;
            // What lies behind a blur reaches beyond its place.
            if (tween.IsEndless && !Changed && Screen.Veils.Count == 0) Stir(tween, seconds);
            else tween.Step(seconds);
        }
        Tweens.RemoveAll(tween => !tween.Running);
    }

    private void Stir(Tween tween, float seconds)
    {
        SKRect before = Painter.ReachOf(tween.Owner, this);
        tween.Step(seconds);
        if (!Changed) return;
        Changed = false;
        if (before.IsEmpty) return; // hidden: nothing to draw, and a union would reach to the corner
        before.Union(Painter.ReachOf(tween.Owner, this));
        if (Stirred.IsEmpty) Stirred = before;
        else Stirred = SKRect.Union(Stirred, before);
    }

    private void StepClips()
    {
        for (int i = 0, count = _figures.Count; i < count; i++)
            if (_figures[i].IsActive) Hooks.Try(_figures[i], figure => ((ClipPlayer)figure).Advance(figure.Stage.Delta));
        _figures.RemoveAll(figure => !figure.IsAlive());
    }

    private void EndBuried()
    {
        for (int i = 0; i < _buried.Count; i++)
        {
            if (_buried[i] is Node node) node.RunEnd();
            else Hooks.End((Component)_buried[i]);
        }
        _buried.Clear();
    }

    private void RunStarts()
    {
        for (int pass = 0; _awaiting.Count > 0; pass++)
        {
            if (pass == 100)
            {
                Log.Error("Objects that start each create another one: the rest waits for the next frame");
                return;
            }
            Component[] starting = [.. _awaiting.OrderBy(component => component.Serial)];
            _awaiting.Clear();
            foreach (Component component in starting)
            {
                if (!component.IsActive || component.Started) continue; // asked again when activated
                component.Started = true;
                if (Hooks.WantsUpdate(component)) _updated.Add(component);
                if (Hooks.WantsLateUpdate(component)) _lateUpdated.Add(component);
                if (component is ClipPlayer figure) _figures.Add(figure);
                Hooks.Try(component, c => c.Start());
            }
            EndBuried();
        }
    }

    private static void Guard(Action? action)
    {
        try { action?.Invoke(); }
        catch (Exception problem) { Log.Error(problem); }
    }
}
