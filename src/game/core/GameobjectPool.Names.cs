namespace Sandtable.Game;

/// <summary>
/// Keeps idle copies of templates that are shown for a moment, by their path below Prefabs/. The board's own effects need
/// none: they are plain values, drawn with all else in one go.
/// </summary>
public class GameobjectPool
{
    private static GameobjectPool? m_instance;
    private static Node? m_poolParent;

    private readonly Dictionary<string, Queue<Node>> mPrefabPools = [];

    public static GameobjectPool getIntance()
    {
        if (m_instance != null) return m_instance;
        m_poolParent = Stage.Current.Add(new Node("objectpools"));
        m_poolParent.Keep();
        return m_instance = new GameobjectPool();
    }

    public static void reset() => (m_instance, m_poolParent) = (null, null);

    /// <summary>Keeps at least so many in stock.</summary>
    public void addPools(string prefabName, int count)
    {
        if (prefabName == "") return;
        Queue<Node> pool = poolOf(prefabName);
        while (pool.Count < count && make(prefabName) is { } made) pool.Enqueue(made);
    }

    /// <summary>A switched-off copy, which the caller puts in its place and switches on. None for a name without a pool.</summary>
    public Node? getObject(string prefabName)
    {
        if (!mPrefabPools.TryGetValue(prefabName, out Queue<Node>? pool)) return null;
        while (pool.TryDequeue(out Node? idle))
            if (idle.IsAlive()) return idle;
        return make(prefabName);
    }

    public void recleObject(string prefabName, Node? go)
    {
        if (!m_poolParent.IsAlive() || !go.IsAlive()) return;
        go.Active = false;
        go.SetParent(m_poolParent);
        Queue<Node> pool = poolOf(prefabName);
        if (!pool.Contains(go)) pool.Enqueue(go);
    }

    /// <summary>Destroys what is idle. What is handed out belongs to whoever has it.</summary>
    public void clearCall()
    {
        foreach (Node idle in mPrefabPools.Values.SelectMany(pool => pool)) idle.Destroy();
        mPrefabPools.Clear();
    }

    private Queue<Node> poolOf(string prefabName)
    {
        if (!mPrefabPools.TryGetValue(prefabName, out Queue<Node>? pool)) mPrefabPools[prefabName] = pool = [];
        return pool;
    }

    private static Node? make(string prefabName)
    {
        Node? made = Templates.Make("Prefabs/" + prefabName, m_poolParent);
        if (made != null) made.Active = false;
        return made;
    }
}
