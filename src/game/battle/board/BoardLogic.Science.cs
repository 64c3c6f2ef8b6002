namespace Sandtable.Game;

/// <summary>Computer players have the technologies of a set; the first player asked about settles them for the battle.</summary>
public sealed partial class BoardLogic
{
    public int[]? getAiPlayerReformSkillIdForScience(int playerId) => aiPlayerReformSckillId ??= technologies(playerId, ScienceType.type_reform,
        science => science.m_relatedID is [var skill, ..] ? skill : -1);

    public int[]? getAiPlayerBaseScienceId(int playerId) => aiPlayerBaseScienceId ??= technologies(playerId, ScienceType.type_base, science => science.m_id);

    private int[]? technologies(int playerId, ScienceType type, Func<ScienceData, int> value)
    {
        if (mBoardData.getPlayerById(playerId) is not { } player) return null;
        List<int> ids = GameConfigData.mAiScienceConfig.GetValueOrDefault(player.mAiScienceDadaId)?.mScienceIdList ?? [];
        return [.. ids.Select(id => GameConfigData.mScienceData.GetValueOrDefault(id)).OfType<ScienceData>().Where(one => one.m_type == type).Select(value)];
    }
}
