namespace Sandtable.Engine;

/// <summary>Fades its object with all below, and can shut the whole tree to touches.</summary>
public sealed class Group : Component
{
    private float _alpha = 1;

    public float Alpha
    {
        get => _alpha;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_alpha == value) return;
            _alpha = value;
            Stage.Touch();
        }
    }

    /// <summary>Off: touches are swallowed, nothing inside hears them and nothing below is hit.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Off: touches go through as if nothing were here.</summary>
    public bool TakesTouches { get; set; } = true;
}
