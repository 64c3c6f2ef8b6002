namespace Sandtable.Game;

/// <summary>The decision graph of a unit; it is walked each time the unit is to act.</summary>
public sealed class AI
{
    public string mName = "";
    public OrderedDictionary<int, AiData> mAiDatas = [];
    public AiData? mFirstData;

    public AiData? FirstData => mFirstData;

    public AiData? getAiDataById(int id) => mAiDatas.GetValueOrDefault(id);

    public void addData(AiData data)
    {
        if (!mAiDatas.TryAdd(data.mId, data)) throw new InvalidDataException($"{mName} has node {data.mId} twice");
        if (data.isFirst) mFirstData = data;
    }

    public void loadData(ByteReader reader)
    {
        for (int left = reader.Count(10); left > 0; left--) addData(AiData.loadData(reader));
    }
}

/// <summary>The decision graph of a producing building.</summary>
public sealed class ProductAIData
{
    public string mName = "";
    public OrderedDictionary<int, PAIData> mAiDatas = [];
    public PAIData? mFirstData;

    public PAIData? FirstData => mFirstData;

    public PAIData? getAiDataById(int id) => mAiDatas.GetValueOrDefault(id);

    public void addData(PAIData data)
    {
        if (!mAiDatas.TryAdd(data.mId, data)) throw new InvalidDataException($"{mName} has node {data.mId} twice");
        if (data.mIsFirst) mFirstData = data;
    }

    public void loadData(ByteReader reader)
    {
        for (int left = reader.Count(19); left > 0; left--) addData(PAIData.loadData(reader));
    }
}

/// <summary>All decision graphs by name, read for each battle. Units and buildings hold only names.</summary>
public static class AIManager
{
    public const string FileName = "ai_data.assets";

    public static readonly OrderedDictionary<string, AI> mAI = [];
    public static readonly OrderedDictionary<string, ProductAIData> mPAI = [];

    public static void init()
    {
        clear();
        string path = Path.Combine(Files.Content, FileName);
        try { load(File.ReadAllBytes(path)); }
        catch (Exception problem) when (problem is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            clear();
            Log.Error($"The computer's decision graphs cannot be read: {problem.Message}");
        }
    }

    public static void clear()
    {
        mAI.Clear();
        mPAI.Clear();
    }

    public static AI? getAiByName(string name) => mAI.GetValueOrDefault(name);

    public static ProductAIData? getPAiByName(string name) => mPAI.GetValueOrDefault(name);

    public static void load(byte[] bytes)
    {
        var reader = new ByteReader(bytes);
        for (int left = reader.Count(5); left > 0; left--)
        {
            var graph = new AI { mName = reader.Text() };
            graph.loadData(reader);
            if (!mAI.TryAdd(graph.mName, graph)) throw new InvalidDataException($"two graphs are called {graph.mName}");
        }
        for (int left = reader.Count(5); left > 0; left--)
        {
            var graph = new ProductAIData { mName = reader.Text() };
            graph.loadData(reader);
            if (!mPAI.TryAdd(graph.mName, graph)) throw new InvalidDataException($"two production graphs are called {graph.mName}");
        }
    }

    public static byte[] save(IReadOnlyCollection<AI> graphs, IReadOnlyCollection<ProductAIData> productions)
    {
        var writer = new ByteWriter();
        writer.Int(graphs.Count);
        foreach (AI graph in graphs)
        {
            writer.Text(graph.mName);
            writer.Int(graph.mAiDatas.Count);
            foreach (AiData node in graph.mAiDatas.Values) node.save(writer);
        }
        writer.Int(productions.Count);
        foreach (ProductAIData graph in productions)
        {
            writer.Text(graph.mName);
            writer.Int(graph.mAiDatas.Count);
            foreach (PAIData node in graph.mAiDatas.Values) node.save(writer);
        }
        return writer.ToArray();
    }
}
