namespace Sandtable.Game;

/// <summary>What a frame does when it fires. Effects that last are not here: formulas ask for them.</summary>
public sealed partial class SkillManager
{
    /// <summary>Applies a frame that acts now to whom it reaches.</summary>
    /// <param name="count">How often its condition holds, less one.</param>
    /// <param name="other">The other unit of the event.</param>
    public void handleSkillDataByEvent(int count, SkillFramConfig frame, int level, PiecesLogic performer, PiecesLogic? other)
    {
        mCurActiveSkill = frame;
        handleSkillData(count, frame, level, performer, getSkillTarget(performer, frame, other));
    }

    /// <summary>Applies a frame to the targets in their order; some effects end it before the last.</summary>
    public void handleSkillData(int count, SkillFramConfig frame, int level, PiecesLogic performer, List<PiecesLogic> targets)
    {
        if (targets.Count > 0) mTrace?.Invoke(frame);
        int times = frame.param("ConditionCount") > 0 ? count + 1 : 1;
        for (int i = 0; i < targets.Count; i++)
        {
            PiecesLogic target = targets[i];
            bool goesOn = frame.m_effectType switch
            {
                EffectType.EffectType_triggerAction => triggerAction(frame, level, performer, target),
                _ when target.isDead() => true, // an earlier target took it along
                EffectType.EffectType_function => applyFunction(frame, level, times, performer, target, isFirst: i == 0),
                EffectType.EffectType_attribute => changeAttribute(frame, level, times, target),
                _ => true,
            };
            if (!goesOn) return;
        }
    }

    public static float getEffectParamValue(SkillFramConfig frame, int level, string key, float defaultValue) =>
        frame.hasParam(key) ? frame.param(key) + frame.paramUp(key) * level : defaultValue;

    /// <summary>A draw from 1 to 99 against a chance in percent; without one it always succeeds.</summary>
    private static bool succeeds(SkillFramConfig frame) => Dice.Rules.Between(1, 99) < (int)frame.param("rate", 1000);

    private bool isSilent => mBoardLogic.IsFast || mBoardLogic.isAiContral() && AILogic.Instance is { m_skipAIEft: true };

    private bool changeAttribute(SkillFramConfig frame, int level, int times, PiecesLogic target)
    {
        switch ((Effect_Attribut)frame.m_effectId)
        {
            case Effect_Attribut.Attribut_addGameRes when target.PieceCampId == mBoardLogic.getUserCamp():
                addGameRes(frame, level, times);
                break;
            case Effect_Attribut.Attribut_addHP:
                if (frame.hasParam("ConditionCount")) times = Math.Min(times, (int)frame.param("ConditionCount"));
                target.addHp(hpOf(frame, level, target) * times);
                if (!isSilent) mBoardLogic.mShow.healed(target);
                break;
            case Effect_Attribut.Attribut_reduceHP when !isSpared(frame):
                target.addHp(-hpOf(frame, level, target) * times);
                if (target.getCurHp() <= 0 && !target.staysAsRuin()) target.PieceDieBySkill();
                break;
            case Effect_Attribut.Attribut_addMorle or Effect_Attribut.Attribut_reduceMorle:
                bool rises = frame.m_effectId == (int)Effect_Attribut.Attribut_addMorle;
                target.addShiqi((rises ? 1 : -1) * times * frame.wholeParam("valueNum", level));
                if (!isSilent) mBoardLogic.mShow.sound(rises ? "morale_up" : "morale_down");
                break;
            case Effect_Attribut.Attribut_addBullet:
                target.addBullet(times * frame.wholeParam("valueNum", level));
                break;
            case Effect_Attribut.Attribut_addOil:
                int oil = times * frame.wholeParam("valueNum", level);
                target.setCurOil(target.getCurOil() + oil);
                if (oil <= MostShown && !isSilent) target.showToastText(oil.ToString(), 0, 1, 0, 1, 0, 1, "UI/common/battle/battle_supply_oil");
                break;
            case Effect_Attribut.Attribut_setLevel when target.TroopId < 0:
                target.setRank(frame.wholeParam("valueNum", level));
                break;
        }
        return true;
    }

    private const int MostShown = 998; // more means "full"

    /// <summary>Hit points that a frame gives or takes: a number, or a share of all or of those left.</summary>
    private static float hpOf(SkillFramConfig frame, int level, PiecesLogic target)
    {
        if ((int)frame.param("valueType") == 0) return frame.steppedParam("valueNum", level);
        float share = frame.param("valueNum") / 100 + (int)frame.paramUp("valueNum") * level / 100f;
        return share * (frame.hasParam("hpType") && frame.param("hpType") == 0 ? target.getCurHp() : target.getMaxHp());
    }

    /// <summary>One skill takes its share of hit points only once a round.</summary>
    private bool isSpared(SkillFramConfig frame)
    {
        int id = frame.m_parent.m_id;
        if (id != StrikesFirst || (int)frame.param("valueType") == 0) return false;
        if (skillTargetDic.TryGetValue(id, out int round) && round >= mBoardLogic.RoundCount) return true;
        skillTargetDic[id] = mBoardLogic.RoundCount;
        return false;
    }

    private void addGameRes(SkillFramConfig frame, int level, int times)
    {
        int kind = (int)frame.param("valueType");
        if (kind is not (0 or 1)) return;
        int amount(materials material, string key)
        {
            if (!frame.hasParam(key)) return 0;
            float up = frame.paramUp(key) * level, basis = frame.param(key);
            return kind == 1 ? (int)((up + basis) * times / 100 * mBoardLogic.getMaterialNum(material)) : times * ((int)basis + (int)up);
        }
        mBoardLogic.addMaterial(amount(materials.materials_qian, "goldNum"), amount(materials.materials_oil, "oilNum"),
            amount(materials.materials_steel, "steelNum"));
    }
}
