/*
 * Reads the XML files of the "ai" folder and compiles their graphs into a single output file.
 * Build gathers unit graphs and production graphs in two lists, which AIManager.save turns into
 * the file's content. Unit and Production each make one graph from its nodes, and Node chooses the
 * data class by the kind of the node. A wrong name or a graph without a first node stops the build
 * with an error at its row.
 */
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>Makes the one file with all decision graphs of the computer.</summary>
public static class Graphs
{
    /// <summary>
    /// Stands for a filter without "pick"; it must differ from the values of ExtraAction, or the
    /// filter would be taken for one that picks.
    /// </summary>
    private const int NoPick = 255;

    /// <summary>
    /// Serves both directions: Node looks up the value of a name, and GraphPrinter searches for the
    /// name of a value. Each value should therefore stand here once, since the printer takes the
    /// first match.
    /// </summary>
    public static readonly Dictionary<string, ai_action> Actions = new()
    {
        ["attack"] = ai_action.ai_action_attack,
        ["goattack"] = ai_action.ai_action_goattack,
        ["supply"] = ai_action.ai_action_attack_buji,
        ["capture"] = ai_action.ai_action_attack_zhanling,
        ["wait"] = ai_action.ai_action_attack_daiji,
        ["move"] = ai_action.ai_action_move,
        ["avoid"] = ai_action.ai_action_avoid,
        ["moveToTarget"] = ai_action.ai_action_moveToTaregt,
        ["toProductBuild"] = ai_action.ai_action_toProductBuildAround,
        ["fightThenMoveToTarget"] = ai_action.ai_action_atkThenMoveToTaregt,
        ["moveToDefendTile"] = ai_action.ai_action_moveToDefendTile,
    };

    public static void Build(Sources sources, Output output)
    {
        List<AI> units = [];
        List<ProductAIData> productions = [];
        foreach (string file in sources.Files("ai", "*.xml"))
        {
            // The row that readFile returns wraps the root element, so the graphs are children of
            // its first child.
            TableRow graphs = TableRow.readFile(file, file).m_children[0];
            foreach (TableRow row in graphs.children("graph")) units.Add(Unit(row));
            foreach (TableRow row in graphs.children("production")) productions.Add(Production(row));
        }
        // Written once after all files are read, because graphs from every source file share this
        // output.
        output.Write(AIManager.FileName, AIManager.save(units, productions));
    }

    /// <summary>
    /// Each node is complete before addData receives it. If mFirstData is still null after the last
    /// one, the graph has no entry point and is refused.
    /// </summary>
    private static AI Unit(TableRow row)
    {
        AI graph = new() { mName = row.text("name") };
        foreach (TableRow node in row.children("node")) graph.addData(Node(node));
        return graph.mFirstData == null ? throw row.fail("name", "no node is the first") : graph;
    }

    /// <summary>
    /// The kind decides both the class and the stored type number, which must agree, because
    /// GraphPrinter tells the nodes apart by class but prints the kind from the number. The fields
    /// that all kinds share are filled in afterwards.
    /// </summary>
    private static AiData Node(TableRow row)
    {
        TableRow[] tests = [.. row.children("test")];
        // Only state and filter nodes carry tests; those below an "end" node are not stored.
        AiData node = row.text("kind") switch
        {
            "end" => new AiData { mDataType = (int)dataType.dataType_end },
            "state" => new AiStateData
            {
                mDataType = (int)dataType.dataType_state,
                mStateType = (int)LevelText.Name<ai_stateType>(row, "combine", "ai_stateType_"),
                m_curState = Array.ConvertAll(tests, test => new AiCondition
                    { mCondition = (int)LevelText.Name<ai_state>(test, "state", "ai_state_"), mParam = test.integer("param") }),
            },
            "filter" => new AiFilterData
            {
                mDataType = (int)dataType.dataType_filter,
                mExtraAction = row.optional("pick") switch
                {
                    null => NoPick,
                    "lowestHp" => (int)ExtraAction.extraAction_findLowestHp,
                    "nearest" => (int)ExtraAction.extraAction_findNeareast,
                    _ => throw row.fail("pick", "is neither lowestHp nor nearest"),
                },
                m_curFilter = Array.ConvertAll(tests, test => new AiFilter
                    { mFilter = (int)LevelText.Name<ai_filter>(test, "filter", "ai_filter_"), mParam = test.integer("param") }),
            },
            _ => throw row.fail("kind", "is neither end, state nor filter"),
        };
        node.mId = row.integer("id");
        // Nothing but the exact word "true" marks the first node; "True" or "1" does not.
        node.isFirst = row.optional("first") == "true";
        // A missing edge becomes -1, which GraphPrinter.Edge takes for no edge.
        node.mNextDataId = row.optionalInteger("next", -1);
        node.mOtherDataId = row.optionalInteger("other", -1);
        // A node without an action keeps the default of its class, while an unknown name is an
        // error.
        if (row.optional("action") is { } action)
            node.m_curaction = Actions.TryGetValue(action, out ai_action known) ? (int)known : throw row.fail("action", $"\"{action}\" is unknown");
        return node;
    }

    /// <summary>
    /// Works like Unit, but production nodes have one shape without kind or tests, and their
    /// actions are named after the members of pai_action instead of the Actions table.
    /// </summary>
    private static ProductAIData Production(TableRow row)
    {
        ProductAIData graph = new() { mName = row.text("name") };
        foreach (TableRow node in row.children("node"))
            graph.addData(new PAIData
            {
                mId = node.integer("id"),
                mIsFirst = node.optional("first") == "true",
                mCurAction = (int)LevelText.Name<pai_action>(node, "action", "pai_product_"),
                mNextDataId = node.optionalInteger("next", -1),
                mOtherId = node.optionalInteger("other", -1),
            });
        return graph.mFirstData == null ? throw row.fail("name", "no node is the first") : graph;
    }
}
