namespace Sandtable.Game;

/// <summary>Puts an effect back into the pool when its clip has run out.</summary>
public class AutoRecyleWithSpine : Component
{
    /// <summary>The effect's path below Prefabs/.</summary>
    public string prefabName = "";

    protected override void OnEnable()
    {
        if (Get<ClipPlayer>() is not { } player) return;
        player.RemoveListeners();
        player.Completed += _ => GameobjectPool.getIntance().recleObject(prefabName, Node);
    }
}
