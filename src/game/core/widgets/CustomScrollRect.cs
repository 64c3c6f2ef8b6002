using System.Numerics;

namespace Sandtable.Game;

/// <summary>Tells where on the canvas a drag of its scroll view begins and ends.</summary>
public class CustomScrollRect : Component
{
    public event Action<Vector2>? OnStartDragHandler;
    public event Action<Vector2>? OnEndDragHandler;

    protected override void Awake()
    {
        ScrollView view = Get<ScrollView>()!;
        view.DragBegan += () => OnStartDragHandler?.Invoke(Touches.Pointer);
        view.DragEnded += () => OnEndDragHandler?.Invoke(Touches.Pointer);
    }
}
