namespace Sandtable.Game;

/// <summary>Hides the way to a battle that lies behind another map. Nobody turns back on it: only its end takes the cover away.</summary>
public sealed class JumpCanvas : Component
{
    private const float FadeTime = 0.2f;

    public static void show()
    {
        if (Templates.Make("Prefabs/JumpCanvas") is { } cover) Stage.Current.Add(cover);
    }

    /// <summary>Without a cover, nothing.</summary>
    public static void remove()
    {
        if (Stage.Current.Find<JumpCanvas>()?.Node is { } cover) cover.Find<Visual>("Panel").FadeTo(0, FadeTime).OnComplete(cover.Destroy);
    }

    protected override void Awake() => BackKey.closes(Node, () => { });
}
