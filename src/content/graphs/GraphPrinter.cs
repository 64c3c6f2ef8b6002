/*
 * Turns a compiled file of decision graphs back into XML, with one element for each unit graph and
 * each production graph. Print loads the bytes into AIManager and reads the graphs from its static
 * collections; Node writes the unit nodes with their tests. The names and attributes mirror those
 * that Graphs reads, so a change to either class needs its counterpart in the other.
 */
using System.Xml.Linq;
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Shows the file of decision graphs as its sources write them.</summary>
public static class GraphPrinter
{
    public static XElement Print(byte[] file)
    {
        // The collections are shared by the whole process, so graphs of an earlier load must go
        // before these are read, and whatever was loaded there is replaced.
        AIManager.clear();
        AIManager.load(file);
        return new XElement("graphs",
            AIManager.mAI.Values.Select(graph => new XElement("graph", new XAttribute("name", graph.mName), graph.mAiDatas.Values.Select(Node))),
            AIManager.mPAI.Values.Select(graph => new XElement("production", new XAttribute("name", graph.mName), graph.mAiDatas.Values.Select(node =>
                new XElement("node", LevelPrinter.Attributes(("id", node.mId), ("first", node.mIsFirst ? "true" : null), ("next", Edge(node.mNextDataId)),
                    ("other", Edge(node.mOtherId)), ("action", TaskPrinter.Short((pai_action)node.mCurAction))))))));
    }

    private static XElement Node(AiData node)
    {
        // An action that is not in the table yields an empty pair with a null key, and Attributes
        // then leaves the attribute out.
        XElement element = new("node", LevelPrinter.Attributes(
            ("id", node.mId), ("first", node.isFirst ? "true" : null), ("kind", TaskPrinter.Short((dataType)node.mDataType)), ("next", Edge(node.mNextDataId)),
            ("other", Edge(node.mOtherDataId)), ("action", Graphs.Actions.FirstOrDefault(action => (int)action.Value == node.m_curaction).Key)));
        switch (node)
        {
            case AiStateData state:
                element.Add(new XAttribute("combine", TaskPrinter.Short((ai_stateType)state.mStateType)), state.m_curState.Select(test =>
                    new XElement("test", LevelPrinter.Attributes(("state", TaskPrinter.Short((ai_state)test.mCondition)), ("param", test.mParam)))));
                break;
            case AiFilterData filter:
                // Other values, such as the 255 that Graphs stores for no choice, print no "pick",
                // which Graphs reads back as no choice.
                if (filter.mExtraAction is 0 or 1) element.Add(new XAttribute("pick", filter.mExtraAction == 0 ? "lowestHp" : "nearest"));
                element.Add(filter.m_curFilter.Select(test =>
                    new XElement("test", LevelPrinter.Attributes(("filter", TaskPrinter.Short((ai_filter)test.mFilter)), ("param", test.mParam)))));
                break;
        }
        return element;
    }

    /// <summary>
    /// An edge of -1 leads nowhere and is left out; Graphs puts -1 back when the attribute is
    /// missing.
    /// </summary>
    private static object? Edge(int node) => node == -1 ? null : node;
}
