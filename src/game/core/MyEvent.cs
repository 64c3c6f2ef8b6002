namespace Sandtable.Game;

public enum MyEventId
{
    Unknown = 0,
    NotifyRefreshNewPlayerTask = 1,
    /// <summary>With the trace of a fault, without its commas.</summary>
    NotifyInLevelExceptLog = 2,
    NotifyFlushCampSelectFromChangeLanguage = 3,
}

/// <summary>Small notifications whose listeners take arguments of their own. Those of another shape are passed over.</summary>
public static class MyEvent
{
    private static readonly Dictionary<MyEventId, List<Delegate>> Listeners = [];

    public static List<Delegate> GetHandlers(MyEventId GcEventId)
    {
        if (!Listeners.TryGetValue(GcEventId, out List<Delegate>? handlers)) Listeners[GcEventId] = handlers = [];
        return handlers;
    }

    public static void AddListener(MyEventId GcEventId, Action handler) => add(GcEventId, handler);
    public static void AddListener<A>(MyEventId GcEventId, Action<A> handler) => add(GcEventId, handler);
    public static void AddListener<A, B>(MyEventId GcEventId, Action<A, B> handler) => add(GcEventId, handler);
    public static void AddListener<A, B, C>(MyEventId GcEventId, Action<A, B, C> handler) => add(GcEventId, handler);
    public static void AddListener<A, B, C, D>(MyEventId GcEventId, Action<A, B, C, D> handler) => add(GcEventId, handler);
    public static void AddListener<A, B, C, D, E>(MyEventId GcEventId, Action<A, B, C, D, E> handler) => add(GcEventId, handler);

    public static void RemoveListener(MyEventId GcEventId, Action handler) => GetHandlers(GcEventId).Remove(handler);
    public static void RemoveListener<A>(MyEventId GcEventId, Action<A> handler) => GetHandlers(GcEventId).Remove(handler);
    public static void RemoveListener<A, B>(MyEventId GcEventId, Action<A, B> handler) => GetHandlers(GcEventId).Remove(handler);
    public static void RemoveListener<A, B, C>(MyEventId GcEventId, Action<A, B, C> handler) => GetHandlers(GcEventId).Remove(handler);
    public static void RemoveListener<A, B, C, D>(MyEventId GcEventId, Action<A, B, C, D> handler) => GetHandlers(GcEventId).Remove(handler);
    public static void RemoveListener<A, B, C, D, E>(MyEventId GcEventId, Action<A, B, C, D, E> handler) => GetHandlers(GcEventId).Remove(handler);

    public static void Broadcast(MyEventId GcEventId) => tell<Action>(GcEventId, handler => handler());
    public static void Broadcast<A>(MyEventId GcEventId, A a) => tell<Action<A>>(GcEventId, handler => handler(a));
    public static void Broadcast<A, B>(MyEventId GcEventId, A a, B b) => tell<Action<A, B>>(GcEventId, handler => handler(a, b));
    public static void Broadcast<A, B, C>(MyEventId GcEventId, A a, B b, C c) => tell<Action<A, B, C>>(GcEventId, handler => handler(a, b, c));
    public static void Broadcast<A, B, C, D>(MyEventId GcEventId, A a, B b, C c, D d) =>
        tell<Action<A, B, C, D>>(GcEventId, handler => handler(a, b, c, d));
    public static void Broadcast<A, B, C, D, E>(MyEventId GcEventId, A a, B b, C c, D d, E e) =>
        tell<Action<A, B, C, D, E>>(GcEventId, handler => handler(a, b, c, d, e));

    public static void reset() => Listeners.Clear();

    private static void add(MyEventId id, Delegate handler)
    {
        if (!GetHandlers(id).Contains(handler)) GetHandlers(id).Add(handler);
    }

    private static void tell<T>(MyEventId id, Action<T> call) where T : Delegate
    {
        foreach (Delegate handler in GetHandlers(id).ToArray())
            if (handler is T fitting) call(fitting);
    }
}
