namespace Sandtable.Engine;

/// <summary>Hears taps on the visuals of its object and below. The look follows its state if it has a <see cref="Panel"/>.</summary>
public class Button : Component
{
    private readonly List<Action> _clicked = [];
    private bool _interactable = true;

    public bool Interactable { get => _interactable; set { _interactable = value; Stage.Touch(); } }

    /// <summary>A finger lies on it now.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>Shown as the chosen one of several.</summary>
    public virtual bool IsChosen => false;

    public event Action? Pressed;
    public event Action? Released;

    public void OnClick(Action action) => _clicked.Add(action);
    public void RemoveListeners() => _clicked.Clear();

    /// <summary>Calls the listeners in the order added, as a tap does.</summary>
    public void Click()
    {
        if (!Interactable || !IsActive) return;
        foreach (Action action in _clicked.ToArray())
            if (this.IsAlive()) action();
    }

    internal void Press()
    {
        if (!Interactable || !IsActive) return;
        IsHeld = true;
        Stage.Touch();
        Pressed?.Invoke();
    }

    internal void Release()
    {
        if (!IsHeld) return;
        IsHeld = false;
        Stage.Touch();
        Released?.Invoke();
    }
}
