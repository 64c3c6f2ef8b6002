namespace Sandtable.Engine;

/// <summary>A value from 0 to 1, dragged along its box.</summary>
public sealed class Slider : Component
{
    private float _value;

    public event Action<float>? Changed;
    public event Action? Released;
    public bool Interactable { get; set; } = true;

    public float Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_value == value) return;
            _value = value;
            Stage.Touch();
            Changed?.Invoke(value);
        }
    }

    internal void Release() => Released?.Invoke();
}
