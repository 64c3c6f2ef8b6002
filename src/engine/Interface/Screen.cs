using System.Numerics;

namespace Sandtable.Engine;

/// <summary>What the interface of one stage knows: its canvases, what is to be arranged, and the finger on it.</summary>
internal sealed class Screen(Stage stage)
{
    private readonly List<Canvas> _canvases = [];
    private readonly List<IArranged> _arranged = [];
    private Vector2 _arrangedFor;

    public Finger Finger { get; } = new(stage);
    public List<WorldView> Worlds { get; } = [];
    public List<Veil> Veils { get; } = [];

    /// <summary>Those with an order of their own, lowest first.</summary>
    public List<Canvas> Canvases
    {
        get
        {
            // Few and nearly always in order already: sorted in place, without garbage.
            for (int i = 1; i < _canvases.Count; i++)
                for (int k = i; k > 0 && _canvases[k].LiesBelow(_canvases[k - 1]); k--)
                    (_canvases[k], _canvases[k - 1]) = (_canvases[k - 1], _canvases[k]);
            return _canvases;
        }
    }

    public void Join(Canvas canvas) => _canvases.Add(canvas);
    public void Leave(Canvas canvas) => _canvases.Remove(canvas);
    public void Join(IArranged part) => _arranged.Add(part);
    public void Leave(IArranged part) => _arranged.Remove(part);

    public void Listen()
    {
        Touches.BeginFrame();
        Finger.Step();
    }

    public void EndFrame()
    {
        Touches.EndFrame();
        Arrange();
    }

    /// <summary>
    /// Lays out what may have changed, the innermost first, so that outer ones know its size; then once more, as the
    /// outer ones may have stretched it.
    /// </summary>
    public void Arrange()
    {
        if (!stage.Changed && _arrangedFor == stage.CanvasSize) return;
        _arrangedFor = stage.CanvasSize;
        for (int i = 1; i < _arranged.Count; i++)
            for (int k = i; k > 0 && _arranged[k].Depth > _arranged[k - 1].Depth; k--)
                (_arranged[k], _arranged[k - 1]) = (_arranged[k - 1], _arranged[k]);
        for (int pass = 0; pass < 2; pass++)
            for (int i = 0; i < _arranged.Count; i++) _arranged[i].Arrange();
    }
}

/// <summary>Something that gives itself or its children another place or size at the end of a frame.</summary>
internal interface IArranged
{
    int Depth { get; }
    void Arrange();
}
