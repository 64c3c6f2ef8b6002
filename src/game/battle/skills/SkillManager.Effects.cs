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
        if (targets.Count > 0) mTrace?.Invoke(frame, 0);
        int times = frame.param("ConditionCount") > 0 ? count + 1 : 1;
        for (int i = 0; i < targets.Count; i++)
        {
            if (targets[i].isDead() && frame.m_effectType != EffectType.EffectType_triggerAction) continue; // an earlier target took it along
            Firing fire = new(frame, level, times, performer, targets[i], isFirst: i == 0);
            effectOf(frame)?.Invoke(this, fire);
            if (fire.isOver) return;
        }
    }

    /// <summary>What the frame does when it fires; nothing for those that are looked up while they hold.</summary>
    internal static Action<SkillManager, Firing>? effectOf(SkillFramConfig frame) => frame.m_effectType switch
    {
        EffectType.EffectType_triggerAction => Actions.GetValueOrDefault((Effect_AtionTrigger)frame.m_effectId),
        EffectType.EffectType_function => Functions.GetValueOrDefault((Effect_Function)frame.m_effectId),
        EffectType.EffectType_attribute => Attributes.GetValueOrDefault((Effect_Attribut)frame.m_effectId),
        _ => null,
    };

    public static float getEffectParamValue(SkillFramConfig frame, int level, string key, float defaultValue) =>
        frame.hasParam(key) ? frame.param(key) + frame.paramUp(key) * level : defaultValue;

    /// <summary>A draw from 1 to 99 against a chance in percent; without one it always succeeds.</summary>
    private static bool succeeds(SkillFramConfig frame) => Dice.Rules.Between(1, 99) < (int)frame.param("rate", 1000);

    private bool isSilent => mBoardLogic.IsFast || mBoardLogic.isAiContral() && AILogic.Instance is { m_skipAIEft: true };

    private static readonly Dictionary<Effect_Attribut, Action<SkillManager, Firing>> Attributes = new()
    {
        [Effect_Attribut.Attribut_addGameRes] = (engine, fire) =>
        {
            if (fire.target.PieceCampId == engine.mBoardLogic.getUserCamp()) engine.addGameRes(fire.frame, fire.level, fire.times);
        },
        [Effect_Attribut.Attribut_addHP] = (engine, fire) =>
        {
            int times = fire.frame.hasParam("ConditionCount") ? Math.Min(fire.times, (int)fire.frame.param("ConditionCount")) : fire.times;
            fire.target.addHp(hpOf(fire) * times);
            if (!engine.isSilent) engine.mBoardLogic.mShow.healed(fire.target);
        },
        [Effect_Attribut.Attribut_reduceHP] = (engine, fire) =>
        {
            if (engine.isSpared(fire.frame)) return;
            PiecesLogic struck = fire.target.wholeUnit;
            struck.addHp(-hpOf(fire) * fire.times);
            if (struck.getCurHp() > 0 || struck.staysAsRuin()) return;
            struck.mHarm = LossCause.by(fire.performer);
            struck.PieceDieBySkill();
        },
        [Effect_Attribut.Attribut_addMorle] = (engine, fire) => engine.changeMorale(fire, 1, "morale_up"),
        [Effect_Attribut.Attribut_reduceMorle] = (engine, fire) => engine.changeMorale(fire, -1, "morale_down"),
        [Effect_Attribut.Attribut_addBullet] = (_, fire) => fire.target.addBullet(fire.times * fire.frame.wholeParam("valueNum", fire.level)),
        [Effect_Attribut.Attribut_addOil] = (engine, fire) =>
        {
            int oil = fire.times * fire.frame.wholeParam("valueNum", fire.level);
            fire.target.setCurOil(fire.target.getCurOil() + oil);
            if (oil <= MostShown && !engine.isSilent) fire.target.showToastText(oil.ToString(), 0, 1, 0, 1, 0, 1, "UI/common/battle/battle_supply_oil");
        },
        [Effect_Attribut.Attribut_setLevel] = (_, fire) =>
        {
            if (fire.target.TroopId < 0) fire.target.setRank(fire.frame.wholeParam("valueNum", fire.level));
        },
    };

    private void changeMorale(Firing fire, int sign, string sound)
    {
        fire.target.addShiqi(sign * fire.times * fire.frame.wholeParam("valueNum", fire.level));
        if (!isSilent) mBoardLogic.mShow.sound(sound);
    }

    private const int MostShown = 998; // more means "full"

    /// <summary>Hit points that a frame gives or takes: a number, or a share of all or of those left.</summary>
    private static float hpOf(Firing fire)
    {
        (SkillFramConfig frame, int level, PiecesLogic target) = (fire.frame, fire.level, fire.target.wholeUnit);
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
