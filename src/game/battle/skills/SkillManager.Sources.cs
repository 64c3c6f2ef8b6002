namespace Sandtable.Game;

/// <summary>Which skills a unit has, and which of their frames may act now.</summary>
public sealed partial class SkillManager
{
    /// <summary>Units of one type and side without a general have the same skills.</summary>
    private readonly Dictionary<(int piecesIdx, int playerId), UnitSkills> mPlainSkills = [];

    /// <summary>The unit's skills, sorted out anew when its general, rank of general or owner has changed.</summary>
    public UnitSkills skillsOf(PiecesLogic unit)
    {
        (int, int, int, int) key = (unit.PiecesIdx, unit.PlayerId, unit.GeneralIdx, unit.GeneralLevel);
        if (unit.mSkills is { } known && unit.mSkillsKey == key) return known;
        unit.mSkillsKey = key;
        if (unit.GeneralIdx >= 0 || unit.TroopId >= 0) return unit.mSkills = sortSkills(unit);
        if (!mPlainSkills.TryGetValue((unit.PiecesIdx, unit.PlayerId), out UnitSkills? plain))
            mPlainSkills.Add((unit.PiecesIdx, unit.PlayerId), plain = sortSkills(unit));
        return unit.mSkills = plain;
    }

    private UnitSkills sortSkills(PiecesLogic unit)
    {
        List<(SkillConfig, int)> resolved = [], held = [];
        List<int> missing = [];
        void add(List<(SkillConfig, int)> list, int id, int level)
        {
            if (id < 0) return;
            if (!GameConfigData.mSkillConfig.TryGetValue(id, out SkillConfig? skill))
            {
                if (missing.Contains(id)) return;
                missing.Add(id);
                Log.Error($"skillId:{id} is not exist");
            }
            else if (skill.canPiecesUseAble((int)unit.getPieceType())) list.Add((skill, level));
        }
        addGeneralSkills(unit, (id, level) => add(resolved, id, level));
        int[] ids = unit.getGeneralSkillIds(), levels = unit.getGeneralSkillLevels();
        for (int i = 0; i < ids.Length; i++) add(held, ids[i], levels[i]);
        foreach (int id in unit.getPiecesSkillIds())
        {
            add(resolved, id, 0);
            add(held, id, 0);
        }
        foreach (int id in reformSkills(unit.PlayerId)) add(resolved, id, 0);
        return new UnitSkills(resolved, held);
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
        ? PlayerData.getReformSkillIdByCamp(Global.m_curSelectCamp)
        : mBoardLogic.getAiPlayerReformSkillIdForScience(playerId) ?? [];

    private static bool isPassive(SkillConfig skill) => skill.m_useCondition == -1;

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

    /// <summary>Passive frames always hold, those of an active skill once it is used, as long as their turns last.</summary>
    private bool isInForce(SkillFramConfig frame, PiecesLogic holder) => isPassive(frame.m_parent) || !isOthersStrategy(frame.m_parent, holder.real)
        && existUsedMianSkill(holder.real, frame.m_parent) && canSkillFramUseAbleInTurn(frame.m_parent, frame, holder.real);

    /// <summary>Somebody else has used the battle's strategy: that this unit knows it too gives it nothing.</summary>
    private bool isOthersStrategy(SkillConfig skill, PiecesLogic holder) => skill == mCurUsedStrategySkill && holder != mCurStrategyPieces;

    private static bool isWithinTurns(SkillConfig skill, SkillFramConfig frame, PiecesLogic user, int round)
    {
        if (frame.m_turn is not { Count: > 0 } turns) return false;
        int level = turns.Count == 1 ? 0 : PlayerData.getGeneralById(user.GeneralIdx)?.getSkillLevelBySkillId(skill.m_id) ?? 0;
        return round - user.mPiecesData.getMianSkillUsedTurn(skill.m_id) <= turns[Math.Clamp(level, 0, turns.Count - 1)];
    }
}
