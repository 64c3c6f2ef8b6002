namespace Sandtable.Game;

public sealed partial class SkillManager
{
    public static void saveData(ByteWriter writer) => writer.Framed(body =>
    {
        body.Bool(IsStrategySkillUsed);
        body.Int(mCurUsedMianSkill.Count);
        foreach ((PiecesLogic unit, List<SkillConfig> skills) in mCurUsedMianSkill)
        {
            body.Int(unit.GUID);
            body.Int(skills.Count);
            foreach (SkillConfig skill in skills) body.Int(skill.m_id);
        }
        if (mInstance is not { mCurUsedStrategySkill: { } strategy } engine)
        {
            body.Int(-1);
            return;
        }
        body.Int(strategy.m_id);
        body.Int(engine.mCurStrategySkillLevel);
        body.Int(engine.mCurStrategyPieces?.GUID ?? -1);
    });

    public static void loadData(ByteReader file)
    {
        ByteReader reader = file.Slice(file.Int());
        IsStrategySkillUsed = reader.Bool();
        int units = reader.Count(8);
        mCurUsedMianSkillId = units > 0 ? [] : null;
        for (; units > 0; units--)
        {
            List<int> skills = [];
            mCurUsedMianSkillId![reader.Int()] = skills;
            for (int left = reader.Count(4); left > 0; left--) skills.Add(reader.Int());
        }
        int strategy = reader.Int();
        if (strategy < 0) return;
        int level = reader.Int(), guid = reader.Int();
        if (mInstance == null) return;
        mInstance.mCurUsedStrategySkill = GameConfigData.mSkillConfig.GetValueOrDefault(strategy);
        mInstance.mCurStrategySkillLevel = level;
        mInstance.mCurStrategyPiecesGuid = guid;
    }

    /// <summary>Ties what a save named by number to the living units; what is no longer there is left out.</summary>
    public static void onGameStart()
    {
        if (mInstance == null || PieceManager.mInstance is not { } units) return;
        foreach ((int guid, List<int> ids) in mCurUsedMianSkillId ?? [])
        {
            if (units.getPieceLogicByGuid(guid) is not { } unit)
            {
                Log.Info($"No unit {guid} holds the skills {string.Join(',', ids)} any more");
                continue;
            }
            List<SkillConfig> skills = [];
            foreach (int id in ids)
                if (GameConfigData.mSkillConfig.TryGetValue(id, out SkillConfig? skill)) skills.Add(skill);
                else Log.Info($"skillId:{id} is not exist");
            mCurUsedMianSkill[unit] = skills;
        }
        mCurUsedMianSkillId = null;
        if (mInstance.mCurStrategyPiecesGuid >= 0) mInstance.mCurStrategyPieces = units.getPieceLogicByGuid(mInstance.mCurStrategyPiecesGuid);
        mInstance.mCurStrategyPiecesGuid = -1;
    }
}
