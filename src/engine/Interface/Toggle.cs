namespace Sandtable.Engine;

/// <summary>On or off. The change event also fires when code sets another value.</summary>
public sealed class Toggle : Button
{
    private bool _on;

    public event Action<bool>? Changed;

    /// <summary>Of one group only one is on; the old one's event comes before the new one's.</summary>
    public ToggleGroup? Group { get; set; }

    public bool On
    {
        get => _on;
        set
        {
            if (_on == value) return;
            if (value) Group?.Choose(this);
            _on = value;
            Stage.Touch();
            Changed?.Invoke(value);
        }
    }

    public override bool IsChosen => _on;

    protected internal override void Awake()
    {
        Group ??= Node.Parent?.GetAbove<ToggleGroup>();
        Group?.Join(this);
        OnClick(() => On = Group != null || !On);
    }
}

public sealed class ToggleGroup : Component
{
    private readonly List<Toggle> _members = [];

    internal void Join(Toggle toggle) => _members.Add(toggle);

    internal void Choose(Toggle chosen)
    {
        foreach (Toggle toggle in _members.ToArray())
            if (toggle != chosen && toggle.IsAlive()) toggle.On = false;
    }
}
