namespace Sandtable.Game;

/// <summary>A component that exists once. The first that wakes is the one; a later copy removes itself with its object.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    public static T? s_instance;

    public static T? s_Instance { get => s_instance; set => s_instance = value; }
    public static bool s_InstanceExists => s_instance != null;

    public static event Action? InstanceSet;

    protected override void Awake()
    {
        if (s_instance.IsAlive())
        {
            Node.Destroy();
            return;
        }
        s_instance = (T)this;
        InstanceSet?.Invoke();
    }

    protected override void OnDestroy()
    {
        if (s_instance == this) s_instance = null;
    }
}
