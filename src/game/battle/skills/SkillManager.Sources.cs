namespace Sandtable.Game;

/// <summary>Which skills a unit has, and which of their frames may act now.</summary>
public sealed partial class SkillManager
{
    /// <summary>Skills of the unit's general, its own, its side's reforms and the strategy skill in force, in this order.</summary>
    private List<(SkillConfig skill, int level)> skillsOf(PiecesLogic unit)
    {
        List<(SkillConfig, int)> skills = [];
        void add(int id, int level)
        {
            if (id < 0) return;
            if (GameConfigData.mSkillConfig.TryGetValue(id, out SkillConfig? skill)) skills.Add((skill, level));
            else Log.Error($"skillId:{id} is not exist");
        }
        addGeneralSkills(unit, add);
        foreach (int id in unit.getPiecesSkillIds()) add(id, 0);
        foreach (int id in reformSkills(unit.PlayerId)) add(id, 0);
        if (mCurUsedStrategySkill != null && mCurStrategyPieces != unit) skills.Add((mCurUsedStrategySkill, mCurStrategySkillLevel));
        return skills;
    }

    private static void addGeneralSkills(PiecesLogic unit, Action<int, int> add)
    {
        if (unit.GeneralIdx < 0) return;
        if (PlayerData.getGeneralById(unit.GeneralIdx) is not { } owned)
        {
            if (!GameConfigData.mGeneralDatas.TryGetValue(unit.GeneralIdx, out GeneralData? general)) return;
            foreach (int id in general.getSkillIdList(unit.GeneralLevel)) add(id, 0);
            return;
        }
        List<int> listed = [];
        for (int slot = 0; slot < ConstantData.m_maxSkillNum; slot++)
        {
            int id = owned.getSkillIdxBySortIdx(slot);
            listed.Add(id);
            if (id >= 0) add(id, owned.getSkillLevelBySkillId(id));
        }
        int awakened = AwakeningManager.Instance.GetAwakeningSkillId(unit.GeneralIdx);
        if (!listed.Contains(awakened)) add(awakened, AwakeningManager.Instance.GetAwakeningSkillLevel(unit.GeneralIdx));
    }

    private int[] reformSkills(int playerId) => playerId == mBoardLogic.getUserPlayerId()
        ? mUserReforms ??= PlayerData.getReformSkillIdByCamp(Global.m_curSelectCamp)
        : mBoardLogic.getAiPlayerReformSkillIdForScience(playerId) ?? [];

    private int[]? mUserReforms; // nothing is reformed during a battle

    /// <summary>Skills of the unit's general and of the unit itself.</summary>
    private static IEnumerable<SkillConfig> ownSkills(PiecesLogic unit) => unit.getGeneralSkillIds().Concat(unit.getPiecesSkillIds())
        .Select(id => GameConfigData.mSkillConfig.GetValueOrDefault(id)).OfType<SkillConfig>();

    private static bool isPassive(SkillConfig skill) => skill.m_useCondition == -1;

    /// <summary>Passive skills always take part, active ones once they are used.</summary>
    private bool takesPart(SkillConfig skill, PiecesLogic unit) =>
        (isPassive(skill) || existUsedMianSkill(unit, skill)) && skill.canPiecesUseAble((int)unit.getPieceType());

    /// <summary>Whether an active skill counts as used by a unit; the strategy skill does for all while its user holds it.</summary>
    public bool existUsedMianSkill(PiecesLogic unit, SkillConfig skill)
    {
        if (isPassive(skill)) return false;
        if (skill.m_useCondition == 0 && skill == mCurUsedStrategySkill)
            return mCurStrategyPieces?.IsAlive() != true || mCurUsedMianSkill.ContainsKey(mCurStrategyPieces);
        return mCurUsedMianSkill.TryGetValue(unit, out List<SkillConfig>? used) && used.Contains(skill);
    }

    /// <summary>Whether a frame of an active skill still works, by the rounds since its use.</summary>
    public bool canSkillFramUseAbleInTurn(SkillConfig skill, SkillFramConfig frame, PiecesLogic? user) =>
        user.IsAlive() && isWithinTurns(skill, frame, user, mBoardLogic.RoundCount);

    private static bool isWithinTurns(SkillConfig skill, SkillFramConfig frame, PiecesLogic user, int round)
    {
        if (frame.m_turn is not { Count: > 0 } turns) return false;
        int level = PlayerData.getGeneralById(user.GeneralIdx)?.getSkillLevelBySkillId(skill.m_id) ?? 0;
        return round - user.mPiecesData.getMianSkillUsedTurn(skill.m_id) <= turns[Math.Clamp(level, 0, turns.Count - 1)];
    }
}
