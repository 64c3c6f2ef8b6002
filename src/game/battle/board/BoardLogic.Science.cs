namespace Sandtable.Game;

/// <summary>
/// Computer players have the technologies of a set. Where the level names none, the camp and the difficulty choose it; the
/// user's allies have the usual one.
/// </summary>
public sealed partial class BoardLogic
{
    private const int SetsPerCamp = 10, UsualSet = 2; // sets are numbered camp x 10 + 1 weak, 2 usual, 3 strong

    public int[]? getAiPlayerReformSkillIdForScience(int playerId) => technologies(aiPlayerReformSckillId, playerId, ScienceType.type_reform,
        science => science.m_relatedID is [var skill, ..] ? skill : -1);

    public int[]? getAiPlayerBaseScienceId(int playerId) =>
        technologies(aiPlayerBaseScienceId, playerId, ScienceType.type_base, science => science.m_id);

    private int[]? technologies(Dictionary<int, int[]> known, int playerId, ScienceType type, Func<ScienceData, int> value)
    {
        if (known.TryGetValue(playerId, out int[]? found)) return found;
        if (mBoardData.getPlayerById(playerId) is not { } player) return null;
        int set = player.mAiScienceDadaId != 0 ? player.mAiScienceDadaId
            : player.mCampId * SetsPerCamp + (player.mCampId == getUserCamp() ? UsualSet : (int)Global.m_diffMode + 1);
        List<int> ids = GameConfigData.mAiScienceConfig.GetValueOrDefault(set)?.mScienceIdList ?? [];
        return known[playerId] = [.. ids.Select(id => GameConfigData.mScienceData.GetValueOrDefault(id)).OfType<ScienceData>()
            .Where(one => one.m_type == type).Select(value)];
    }
}
