/*
 * Builds the skills and their frames, the steps that say who acts, on whom, when and with what
 * effect. ParserSkillConfigData fills a skill first and then hands it to readFrame for each Data
 * element, because a frame points back to its skill and is checked against it. Most frame
 * attributes are optional, and a missing one leaves the field as the record was created.
 * readValues turns key=value pairs into numbers or lists, and a frame that lacks something it
 * needs stops the whole reading.
 */
namespace Sandtable.Game;

public static partial class GameXmlLoader
{
    public static void ParserSkillConfigData(OrderedDictionary<int, SkillConfig> table)
    {
        table.Clear();
        foreach (TableRow row in translatedRows("skill", "Skills", "Info"))
        {
            // An empty UpgradePrice or selfType gives null, not an empty list, whereas
            // CustomSkillUnlockValue gives an empty list when it is empty or missing. For the
            // optional single numbers, -1 stands for no value.
            SkillConfig skill = new()
            {
                m_id = row.integer("ID"),
                m_name = row.text("name"),
                m_des = row.text("describe"),
                m_desVal = readDescribeValues(row),
                m_icon = row.text("icon"),
                m_maxLv = row.integer("maxLv"),
                m_upgradePrice = row.integersOrNone("UpgradePrice"),
                m_customSkillSlot = row.optionalIntegers("CustomSkillSlot"),
                m_customSkillType = row.optionalIntegers("CustomSkillType"),
                m_customSkillUnlockType = (CustomSkillUnlockType)row.optionalInteger("CustomSkillUnlockType", otherwise: -1),
                m_customSkillUnlockValue = row.optionalIntegers("CustomSkillUnlockValue") ?? [],
                mActionType = row.optionalInteger("actionType", otherwise: -1),
                m_useCondition = row.integer("UseCondition"),
                m_coolDown = row.integer("Cooldown"),
                m_selfType = row.integersOrNone("selfType"),
            };
            // Frames are added one at a time and in file order, as readFrame takes the present
            // length of the list as the number of the frame it is reading.
            foreach (TableRow frame in row.children("Data")) skill.m_frameList.Add(readFrame(frame, skill));
            row.add(table, skill.m_id, skill);
        }
    }

    /// <summary>For each placeholder a note, a colon and its values by level.</summary>
    private static List<List<string>> readDescribeValues(TableRow row)
    {
        List<List<string>> values = [];
        // This also covers a missing attribute, on which texts below would throw.
        if (string.IsNullOrEmpty(row.optional("describeValue"))) return values;
        // The value "a:10/20,b:3/4" gives the lists 10, 20 and 3, 4; the notes a and b are
        // dropped. A piece without a colon fails.
        foreach (string piece in row.texts("describeValue"))
            values.Add([.. row.parts("describeValue", piece, ':', 2)[1].Split('/')]);
        return values;
    }

    private static SkillFramConfig readFrame(TableRow row, SkillConfig skill)
    {
        SkillFramConfig frame = new()
        {
            m_parent = skill,
            m_performerType = row.optionalIntegers("PerformerType"),
            m_turn = row.optionalIntegers("Turn"),
            m_targetType = row.optionalIntegers("targetType"),
        };
        // The list is null when PerformerType is empty or missing. Once it is given, the three
        // attributes that narrow the performer become compulsory.
        if (frame.m_performerType != null)
        {
            frame.m_performerCamp = row.integer("PerformerCamp");
            frame.m_performerCondition = row.integer("PerformerCondition");
            frame.m_performerConditionValue = row.integer("PerformerConditionValue");
        }
        // An attribute that is present but empty counts as given and then fails as no number; to
        // leave a value out, the attribute must be left out.
        if (has("targetCamp")) frame.m_targetCamp = row.integer("targetCamp");
        if (has("targetCondition")) frame.m_targetCondition = row.integer("targetCondition");
        if (has("targetConditionValue")) frame.m_targetConditionValue = row.number("targetConditionValue");
        // The values of a condition are looked at only when the condition is there. Unlike
        // effectCondition itself, they may be empty.
        if (has("effectCondition"))
        {
            frame.m_effectCondition = (SkillTrigger)row.integer("effectCondition");
            // With whole set, "a=5|b=[1,2]" is accepted, but "a=0.5" fails.
            if (row.optional("ConditionValue") is { Length: > 0 } values) frame.m_conditionValue = readValues(row, "ConditionValue", values, whole: true);
            if (row.optional("ConditionValueUp") is { Length: > 0 } up)
                frame.m_conditionValueUp = row.pairs("ConditionValueUp", up, value => row.toInteger("ConditionValueUp", value));
        }
        if (has("effectTrigger"))
        {
            frame.m_effectTrigger = (effectTrigger)row.integer("effectTrigger");
            if (row.optional("TriggerValue") is { Length: > 0 } values) frame.m_effectTriggerParam = readValues(row, "TriggerValue", values, whole: true);
        }
        if (has("effectType")) frame.m_effectType = (EffectType)row.integer("effectType");
        if (has("effectID")) frame.m_effectId = row.integer("effectID");
        // Fractions are allowed here, so "a=0.5" is read. An empty param fails, because it holds
        // no key=value piece.
        if (row.optional("param") is { } param) frame.m_effectParam = readValues(row, "param", param, whole: false);
        if (row.optional("paramUp") is { } paramUp)
            frame.m_effectParamUp = row.pairs("paramUp", paramUp, value => row.toNumber("paramUp", value));
        // The pattern matches only when missing returns a pair, that is, when something is
        // lacking. The frame is not in the list yet, so the first one is reported as frame 0.
        if (SkillFrameNeeds.missing(frame) is var (place, key)) throw row.fail(place, $"skill {skill.m_id}, frame {skill.m_frameList.Count}: needs {key}");
        // With any use condition other than -1, a null or empty list of turns is refused.
        if (skill.m_useCondition != -1 && frame.m_turn is not { Count: > 0 })
            throw row.fail("Turn", $"skill {skill.m_id} is used for a time: needs its rounds");
        return frame;

        bool has(string attribute) => row.optional(attribute) != null;
    }

    /// <summary>Numbers, or lists of whole numbers in square brackets.</summary>
    private static Dictionary<string, SkillValue> readValues(TableRow row, string attribute, string value, bool whole) =>
        row.pairs(attribute, value, text =>
            text.Contains('[') ? new SkillValue(row.toIntegers(attribute, text[1..^1]))
            : whole ? new SkillValue(row.toInteger(attribute, text))
            : new SkillValue(row.toNumber(attribute, text)));
}
