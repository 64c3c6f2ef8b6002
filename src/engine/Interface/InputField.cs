namespace Sandtable.Engine;

/// <summary>Typed text, shown by the <see cref="Text"/> below it; composes Chinese and others.</summary>
public sealed class InputField : Component
{
    private string _content = "";

    public event Action<string>? Changed;
    public event Action<string>? Ended;
    public int Limit { get; set; } = 64;
    public bool Interactable { get; set; } = true;

    public string Content
    {
        get => _content;
        set
        {
            value = value.Length > Limit ? value[..Limit] : value;
            if (_content == value) return;
            _content = value;
            Stage.Touch();
            Changed?.Invoke(value);
        }
    }

    internal void End() => Ended?.Invoke(_content);
}
