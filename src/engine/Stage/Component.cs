namespace Sandtable.Engine;

/// <summary>
/// Behaviour of a scene object. Awake runs inside the call that creates or first activates the object, OnEnable at
/// every activation, Start once before the first update and never inside the creating call, OnDestroy at the end of
/// the frame in which it was destroyed.
/// </summary>
public abstract class Component
{
    private static long _made;
    private bool _enabled = true;

    internal readonly long Serial = Interlocked.Increment(ref _made);
    internal bool Woken, Started, Running, Gone;

    /// <summary>The object this belongs to.</summary>
    public Node Node { get; internal set; } = null!;

    public Stage Stage => Node?.Stage ?? Stage.Current;

    /// <summary>Switched off, it hears no update and is not drawn; the object itself stays active.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (Woken && Node.ActiveInTree) Hooks.Run(this);
            Stage.Touch();
        }
    }

    /// <summary>Alive, switched on and visible in the tree.</summary>
    public bool IsActive => _enabled && !Gone && Node.ActiveInTree;

    protected internal virtual void Awake() { }
    protected internal virtual void OnEnable() { }
    protected internal virtual void Start() { }
    protected internal virtual void Update() { }
    protected internal virtual void LateUpdate() { }
    protected internal virtual void OnDisable() { }
    protected internal virtual void OnDestroy() { }

    /// <summary>Runs steps over several frames, the first at once. Ends silently with this component, or when its object is deactivated.</summary>
    public Routine StartRoutine(IEnumerator<Wait> steps) => Stage.Routines.Start(this, steps);

    public void StopRoutines() => Stage.Routines.StopAll(this);

    /// <summary>Calls back after scaled seconds, also while the object is inactive; never after it is destroyed.</summary>
    public Tween Delay(float seconds, Action action) => Node.Delay(seconds, action);

    public T? Get<T>() where T : class => Node.Get<T>();

    /// <summary>Removes this component alone; its object stays.</summary>
    public void Destroy()
    {
        if (Gone) return;
        Gone = true;
        Node.Forget(this);
        if (Node.Stage is { } stage) stage.Bury(this);
    }
}

public static class Life
{
    /// <summary>False for nothing and for everything that was destroyed, even if a reference to it remains.</summary>
    public static bool IsAlive([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this Node? node) => node is { Gone: false };

    /// <inheritdoc cref="IsAlive(Node?)"/>
    public static bool IsAlive([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this Component? component) =>
        component is { Gone: false, Node.Gone: false };
}
