/*
 * Holds the nodes of two kinds of decision graph and moves them between memory and a binary
 * stream. For a unit's node, loadData reads a common head, picks the class by the kind byte and
 * lets the virtual load read the edges and any tests or filters behind them; save writes the same
 * fields in the same order. Production nodes follow that pattern without subclasses. The stream
 * carries no field names, so a change to reading needs its mirror in writing.
 */
namespace Sandtable.Game;

/// <summary>A node of a unit's decision graph. A plain one ends the walk: its test always holds.</summary>
public class AiData
{
    public int mId;
    public int m_curaction = -1; // an ai_action
    public int mOtherDataId = -1; // where a failed test leads
    /// <summary>
    /// Where a test that holds leads. Here as in mOtherDataId, -1 means that there is no edge.
    /// </summary>
    public int mNextDataId = -1;
    public bool isFirst;
    public int mDataType;

    public int Id => mId;
    public int Curaction => m_curaction;
    public int NextDataId => mNextDataId;
    public int OtherDataId => mOtherDataId;
    public bool IsFirst => isFirst;

    /// <summary>
    /// Reads one node whole. The kind has to be known before an object can be made, so the head
    /// stays in locals until then. An unknown kind throws, since nobody could tell how many bytes
    /// belong to the node.
    /// </summary>
    public static AiData loadData(ByteReader reader)
    {
        int id = reader.Int();
        bool first = reader.Bool();
        int action = reader.Short(), kind = reader.Byte();
        AiData data = (dataType)kind switch
        {
            dataType.dataType_end => new AiData(),
            dataType.dataType_state => new AiStateData(),
            dataType.dataType_filter => new AiFilterData(),
            _ => throw reader.Damaged($"a decision node of kind {kind}"),
        };
        (data.mId, data.isFirst, data.m_curaction, data.mDataType) = (id, first, action, kind);
        // A state or filter node lets the base class read both edges here and then reads its own
        // list.
        data.load(reader);
        return data;
    }

    public virtual void load(ByteReader reader)
    {
        if (reader.Bool()) mNextDataId = reader.Int();
        if (reader.Bool()) mOtherDataId = reader.Int();
    }

    /// <summary>
    /// Mirrors the head read in loadData and the edges read in load. An override has to call this
    /// before writing its own fields, or the reader would take them for the id.
    /// </summary>
    public virtual void save(ByteWriter writer)
    {
        writer.Int(mId);
        writer.Bool(isFirst);
        writer.Short((short)m_curaction);
        writer.Byte((byte)mDataType);
        AiEdge.save(writer, mNextDataId);
        AiEdge.save(writer, mOtherDataId);
    }
}

/// <summary>A node that tests the acting unit itself.</summary>
public sealed class AiStateData : AiData
{
    public AiCondition[] m_curState = [];
    public int mStateType = -1;

    public int StateCount => m_curState.Length;
    public int StateType => mStateType;

    public AiCondition? getAiCondition(int index)
    {
        // The cast folds both bounds into one test: -1 becomes 4294967295 and fails just like an
        // index that is too large.
        if ((uint)index < (uint)m_curState.Length) return m_curState[index];
        Log.Error("getAiCondition failed index < 0 || index >= m_curState.Length");
        return null;
    }

    public override void load(ByteReader reader)
    {
        base.load(reader);
        // Each entry is a byte and an int, which makes the 5 bytes named here.
        m_curState = new AiCondition[reader.Count(5)];
        for (int i = 0; i < m_curState.Length; i++) m_curState[i] = new AiCondition { mCondition = reader.Byte(), mParam = reader.Int() };
        mStateType = reader.Byte();
    }

    public override void save(ByteWriter writer)
    {
        base.save(writer);
        writer.Int(m_curState.Length);
        foreach (AiCondition test in m_curState)
        {
            writer.Byte((byte)test.mCondition);
            writer.Int(test.mParam);
        }
        writer.Byte((byte)mStateType);
    }
}

/// <summary>A node that gathers targets, narrows them and takes one.</summary>
public sealed class AiFilterData : AiData
{
    public AiFilter[] m_curFilter = [];
    public int mExtraAction = -1;

    public int FilterCount => m_curFilter.Length;

    public AiFilter? getAiFilter(int index)
    {
        if ((uint)index < (uint)m_curFilter.Length) return m_curFilter[index];
        Log.Error("getAiFilter failed index < 0 || index >= m_curFilter.Length");
        return null;
    }

    public override void load(ByteReader reader)
    {
        base.load(reader);
        // Same layout as the tests of a state node: a count, the entries, one closing byte. The
        // order of the entries matters, because testFilter applies them one after another.
        m_curFilter = new AiFilter[reader.Count(5)];
        for (int i = 0; i < m_curFilter.Length; i++) m_curFilter[i] = new AiFilter { mFilter = reader.Byte(), mParam = reader.Int() };
        mExtraAction = reader.Byte();
    }

    public override void save(ByteWriter writer)
    {
        base.save(writer);
        writer.Int(m_curFilter.Length);
        foreach (AiFilter filter in m_curFilter)
        {
            writer.Byte((byte)filter.mFilter);
            writer.Int(filter.mParam);
        }
        writer.Byte((byte)mExtraAction);
    }
}

public sealed class AiCondition
{
    public int mCondition = -1; // an ai_state
    public int mParam;
}

public sealed class AiFilter
{
    public int mFilter = -1; // an ai_filter
    public int mParam;
}

/// <summary>A node of a building's production graph.</summary>
public sealed partial class PAIData
{
    public int mId;
    public int mCondition = -1;
    public int mIntvalue;
    public int mCurAction = -1; // a pai_action
    public int mNextDataId = -1;
    public int mOtherId = -1;
    public bool mIsFirst;

    public int CurAction => mCurAction;
    public int NextDataId => mNextDataId;

    public static PAIData loadData(ByteReader reader)
    {
        // Initialisers run in the order written, so this order is that of the stream and has to
        // match save.
        var data = new PAIData
        {
            mId = reader.Int(),
            mIsFirst = reader.Bool(),
            mCondition = reader.Int(),
            mCurAction = reader.Int(),
            mIntvalue = reader.Int(),
        };
        if (reader.Bool()) data.mNextDataId = reader.Int();
        if (reader.Bool()) data.mOtherId = reader.Int();
        return data;
    }

    public void save(ByteWriter writer)
    {
        writer.Int(mId);
        writer.Bool(mIsFirst);
        writer.Int(mCondition);
        writer.Int(mCurAction);
        writer.Int(mIntvalue);
        AiEdge.save(writer, mNextDataId);
        AiEdge.save(writer, mOtherId);
    }
}

internal static class AiEdge
{
    public static void save(ByteWriter writer, int nodeId)
    {
        // The flag tells the reader whether an id follows: node 7 gives true and then 7, -1 gives
        // false alone.
        writer.Bool(nodeId != -1);
        if (nodeId != -1) writer.Int(nodeId);
    }
}
