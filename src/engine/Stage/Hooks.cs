using System.Reflection;

namespace Sandtable.Engine;

/// <summary>Calls the hooks of components. A hook that throws is logged and costs only the rest of itself.</summary>
internal static class Hooks
{
    private static readonly Dictionary<Type, (bool Update, bool Late)> Kinds = [];

    public static bool WantsUpdate(Component component) => Kind(component.GetType()).Update;
    public static bool WantsLateUpdate(Component component) => Kind(component.GetType()).Late;

    /// <summary>Brings a component into the state that its object's activity and its own switch ask for.</summary>
    public static void Run(Component component)
    {
        bool active = component.Node.ActiveInTree && !component.Gone;
        if (active && !component.Woken)
        {
            component.Woken = true;
            Try(component, c => c.Awake());
        }
        bool run = component.IsActive;
        if (run == component.Running) return;
        component.Running = run;
        if (run)
        {
            Try(component, c => c.OnEnable());
            if (component.IsActive && !component.Started) component.Stage.Await(component);
        }
        else
        {
            component.Stage.Routines.StopAll(component);
            Try(component, c => c.OnDisable());
        }
    }

    public static void End(Component component)
    {
        if (component.Running)
        {
            component.Running = false;
            Try(component, c => c.OnDisable());
        }
        if (component.Woken) Try(component, c => c.OnDestroy());
    }

    public static void Try(Component component, Action<Component> hook)
    {
        try { hook(component); }
        catch (Exception problem) { Log.Error(problem); }
    }

    private static (bool Update, bool Late) Kind(Type type)
    {
        if (Kinds.TryGetValue(type, out var kind)) return kind;
        return Kinds[type] = (Overrides(type, nameof(Component.Update)), Overrides(type, nameof(Component.LateUpdate)));
    }

    private static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])?.DeclaringType != typeof(Component);
}
