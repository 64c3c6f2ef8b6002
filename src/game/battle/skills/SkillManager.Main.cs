namespace Sandtable.Game;

/// <summary>Active skills, which the player releases: what is offered, and what speaks against a release.</summary>
public sealed partial class SkillManager
{
    /// <summary>The active skills that the unit's general has to offer now; those that only recover stay listed.</summary>
    public static List<SkillConfig> getMainSkillList(PiecesLogic unit)
    {
        List<SkillConfig> skills = [];
        foreach (int id in unit.getGeneralSkillIds())
            if (GameConfigData.mSkillConfig.TryGetValue(id, out SkillConfig? skill) && !isPassive(skill) && skill.canPiecesUseAble((int)unit.getPieceType())
                && (skill.m_useCondition == Cooldown || !unit.mPiecesData.isMianSkillUsed(id))) skills.Add(skill);
        return skills;
    }

    /// <summary>Tests whether the skill can be released now. If so it is prepared, or, for a strategy skill, claimed for the battle.</summary>
    public static MianSkillCheckResult readyUseMainSkill(PiecesLogic unit, SkillConfig skill)
    {
        if (mInstance is not { } engine || skill.m_frameList is not [var first, ..]) return MianSkillCheckResult.MianSkillCheckResult_failedAsNonePerformer;
        if (unit.isStriking) return MianSkillCheckResult.MianSkillCheckResult_Attacked; // no order before his shot has hit
        int used = unit.mPiecesData.getMianSkillUsedTurn(skill.m_id);
        switch (skill.m_useCondition)
        {
            case Cooldown when used >= 0 && engine.mBoardLogic.RoundCount - used < skill.m_coolDown:
                return MianSkillCheckResult.MianSkillCheckResult_failedAsInCd;
            case Once when used >= 0:
                return MianSkillCheckResult.MianSkillCheckResult_failedAsUesd;
            case Strategy when IsStrategySkillUsed:
                return MianSkillCheckResult.MianSkillCheckResult_failedAsStrategyUesd;
            case Strategy:
                IsStrategySkillUsed = true;
                (engine.mCurUsedStrategySkill, engine.mCurStrategyPieces) = (skill, unit);
                return MianSkillCheckResult.MianSkillCheckResult_success;
        }
        MianSkillCheckResult problem = (MainSkillActionType)skill.mActionType switch
        {
            MainSkillActionType.MainSkillActionType_product when placesFor(unit, first).Count == 0 =>
                MianSkillCheckResult.MianSkillCheckResult_failedAsNoneTile,
            MainSkillActionType.MainSkillActionType_extraMove when unit.IsMoved || unit.getMoveDistance() <= 0 =>
                MianSkillCheckResult.MianSkillCheckResult_Moved,
            MainSkillActionType.MainSkillActionType_extraMove when !unit.cheackMoveByOil() => MianSkillCheckResult.MianSkillCheckResult_failedAsOilLimit,
            MainSkillActionType.MainSkillActionType_attack when unit.IsAttack || !unit.canBattleAble() => MianSkillCheckResult.MianSkillCheckResult_Attacked,
            MainSkillActionType.MainSkillActionType_attack when !unit.cheackAttackByBullet() => MianSkillCheckResult.MianSkillCheckResult_failedAsBulletLimit,
            MainSkillActionType.MainSkillActionType_attack when !aims(unit, first) => MianSkillCheckResult.MianSkillCheckResult_failedAsNoneEnemy,
            _ => MianSkillCheckResult.MianSkillCheckResult_success,
        };
        if (problem == MianSkillCheckResult.MianSkillCheckResult_success) (mCurReadyMainSkill, mCurReadyMianSkillPiece) = (skill, unit);
        return problem;
    }

    /// <summary>The skill that the unit has prepared and not used yet.</summary>
    public static SkillConfig? preparedBy(PiecesLogic unit) => unit == mCurReadyMianSkillPiece ? mCurReadyMainSkill : null;

    /// <summary>Drops a skill that is prepared but not yet used; it has cost nothing and can be prepared again.</summary>
    public static void MainSkillUnSelect()
    {
        if (mCurReadyMianSkillPiece.IsAlive()) (mCurReadyMianSkillPiece.mSkillMoveDistance, mCurReadyMianSkillPiece.mMainSkillCostBullet) = (0, 0);
        (mCurReadyMainSkill, mCurReadyMianSkillPiece) = (null, null);
    }

    /// <summary>Drops what the unit has prepared, if anything.</summary>
    public static void MainSkillUnSelect(PiecesLogic unit)
    {
        if (preparedBy(unit) != null) MainSkillUnSelect();
    }

    public static string getMianSkillErrorMessage(MianSkillCheckResult result) =>
        (int)result is var place && place > 0 && place < m_errors.Length ? Msg.getMsgByKey("key_mianskill_err_" + m_errors[place]) : "";

    /// <summary>From now on the frames of the skill work as long as their turns last.</summary>
    public static void addUsedMainSkill(PiecesLogic unit, SkillConfig skill)
    {
        if (!mCurUsedMianSkill.TryGetValue(unit, out List<SkillConfig>? used)) mCurUsedMianSkill.Add(unit, used = []);
        used.Add(skill);
        countForTasks(unit);
    }

    /// <summary>A skill that acts once and is over; it can't be used again until it has recovered.</summary>
    private static void spend(PiecesLogic unit, SkillConfig skill)
    {
        unit.mPiecesData.addUsedMainSkill(skill.m_id, unit.mBoardLogic.RoundCount);
        countForTasks(unit);
    }

    private static void countForTasks(PiecesLogic unit)
    {
        int general = unit.GeneralIdx;
        unit.mBoardLogic.bring(() =>
        {
            SevenDayActivityManager.onGeneralUseSkill(general);
            NewPlalyerTaskManager.onUseGeneralSkill();
        });
    }

    public static void removeUsedMainSkill(PiecesLogic unit, SkillConfig skill)
    {
        if (!mCurUsedMianSkill.TryGetValue(unit, out List<SkillConfig>? used)) return;
        used.Remove(skill);
        if (used.Count == 0) mCurUsedMianSkill.Remove(unit);
    }

    private const int Strategy = 0, Once = 1, Cooldown = 2; // how often a skill can be used

    private static readonly string[] m_errors =
        ["", "used", "hplimit", "bulletLimit", "oilLimit", "noneUser", "noEnemy", "usedStrategy", "noneTile", "resfull", "incd", "attacked", "moved"];

    /// <summary>Tiles beside the unit where the skill can set its new unit down.</summary>
    private static List<BoardTileLogic> placesFor(PiecesLogic unit, SkillFramConfig frame)
    {
        List<BoardTileLogic> around = [.. (unit.mBoardTileLogic?.mAround ?? []).OfType<BoardTileLogic>()];
        if (frame.m_effectId != (int)Effect_AtionTrigger.Effect_AtionTrigger_product) return around;
        return GameConfigData.mPiecesConfig.TryGetValue((int)frame.param("unitID"), out PiecesConfig config)
            ? around.FindAll(tile => tile.canBulidByEvent(config)) : [];
    }

    /// <summary>Leaves the unit only the targets that the skill is good for; false when there are none.</summary>
    private static bool aims(PiecesLogic unit, SkillFramConfig frame)
    {
        List<BoardTileLogic> tiles = unit.getAttackAbleList(true);
        PiecesLogic? enemyOn(BoardTileLogic tile) => tile.getAttackAblePieces(unit);
        tiles.RemoveAll(tile => enemyOn(tile) == null);
        if (frame.m_targetCamp is 0 or 1) tiles.RemoveAll(tile => !suits(unit, enemyOn(tile)!, frame));
        else aimAt(unit, frame, tiles);
        unit.showAttackAblePath();
        return tiles.Count > 0;
    }

    private static void aimAt(PiecesLogic unit, SkillFramConfig frame, List<BoardTileLogic> tiles)
    {
        var condition = (TargetCondition)frame.m_targetCondition;
        if (condition == TargetCondition.TargetCondition_hurt)
            tiles.RemoveAll(tile => tile.getAttackAblePieces(unit) is { } enemy && enemy.getCurHp() >= enemy.getMaxHp());
        else if (condition is not (TargetCondition.TargetCondition_none or TargetCondition.TargetCondition_playerChoose)
            && condition is > 0 and < TargetCondition.TargetCondition_max)
        {
            List<BoardTileLogic> near = [.. enemiesOf(unit, condition, (int)frame.m_targetConditionValue, null).Select(enemy => enemy.mBoardTileLogic!)
                .Reverse().Distinct()];
            near.RemoveAll(tile => !tiles.Contains(tile));
            tiles.Clear();
            tiles.AddRange(near);
        }
        tiles.RemoveAll(tile => !SkillFrameRules.passes(tile.getAttackAblePieces(unit)!.getPieceType(), frame.m_targetType));
    }

    /// <summary>Whether a skill that strengthens the unit's own attack works against an enemy.</summary>
    private static bool suits(PiecesLogic unit, PiecesLogic enemy, SkillFramConfig frame)
    {
        if (frame.m_effectTrigger == effectTrigger.effectTrigger_attackTargetType && listOf(frame.m_effectTriggerParam, "unitType") is var types
            && !SkillFrameRules.isAny(types) && !matches(enemy, types)) return false;
        return frame.m_effectCondition is not (SkillTrigger.skillTrigger_moraleThanMe or SkillTrigger.skillTrigger_enemyHpPecentMoreThenVal
            or SkillTrigger.skillTrigger_enemyHpPecentLessThenVal) || mInstance!.isSkillTriggerCmpt(frame, unit, enemy, 0) >= 0;
    }
}

/// <summary>Whether an active skill can be released, or why not.</summary>
public enum MianSkillCheckResult
{
    MianSkillCheckResult_none = -1,
    MianSkillCheckResult_success = 0,
    MianSkillCheckResult_failedAsUesd = 1,
    MianSkillCheckResult_failedAsHPLimit = 2,
    MianSkillCheckResult_failedAsBulletLimit = 3,
    MianSkillCheckResult_failedAsOilLimit = 4,
    MianSkillCheckResult_failedAsNonePerformer = 5,
    MianSkillCheckResult_failedAsNoneEnemy = 6,
    MianSkillCheckResult_failedAsStrategyUesd = 7,
    MianSkillCheckResult_failedAsNoneTile = 8,
    MianSkillCheckResult_failedAsFullRes = 9,
    MianSkillCheckResult_failedAsInCd = 10,
    MianSkillCheckResult_Attacked = 11,
    MianSkillCheckResult_Moved = 12,
    MianSkillCheckResult_max = 13,
}
