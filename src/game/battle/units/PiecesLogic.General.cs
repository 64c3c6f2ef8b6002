namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    /// <summary>Kills of the unit's general by unit class, for the command medals.</summary>
    public Dictionary<pieces_type, int> m_commandKillDic = ConstantData.PIECES_TYPE.ToDictionary(type => type, _ => 0);

    /// <summary>Gives the unit a general during the battle.</summary>
    public void addGeneral(int generalId)
    {
        GeneralIdx = generalId;
        if (!IsAi() && PlayerData.getGeneralById(generalId) is { } general)
        {
            GeneralLevel = general.Level;
            getPlayerGeneralKilNum();
        }
        GeneralManager.onGeneralAdd(this);
        PiecesEventManager.onPiecesEvent(PEvent_AddGeneral, DataBundle.getDefaultBundle().setValue("pieces", this));
    }

    /// <summary>Takes over the kills that the owned general has made so far.</summary>
    public void getPlayerGeneralKilNum()
    {
        if (PlayerData.getGeneralById(GeneralIdx) is not { } general) return;
        foreach (pieces_type type in ConstantData.PIECES_TYPE) m_commandKillDic[type] = general.getCommandKillNum(type);
    }

    public void addCommandKillNum(pieces_type type, int num)
    {
        if (m_commandKillDic.ContainsKey(type)) m_commandKillDic[type] += PlayerData.CanDoubleExpTakeEffect() ? 2 * num : num;
    }

    /// <summary>Skills of the general at his level in this battle, and the one that an awakened general adds.</summary>
    public int[] getGeneralSkillIds()
    {
        if (!GameConfigData.mGeneralDatas.TryGetValue(GeneralIdx, out GeneralData? general)) return [];
        List<int> ids = [.. general.getSkillIdList(GeneralLevel)];
        if (awakeningSkill(ids) is >= 0 and var extra) ids.Add(extra);
        return [.. ids];
    }

    /// <summary>Levels of <see cref="getGeneralSkillIds"/>; a general whom the player does not own has them at 0.</summary>
    public int[] getGeneralSkillLevels()
    {
        if (!GameConfigData.mGeneralDatas.TryGetValue(GeneralIdx, out GeneralData? general)) return [];
        General? owned = IsAi() ? null : PlayerData.getGeneralById(GeneralIdx);
        int[] ids = [.. general.getSkillIdList(GeneralLevel)];
        List<int> levels = [.. ids.Select(id => owned?.getSkillLevelBySkillId(id) ?? 0)];
        if (awakeningSkill(ids) >= 0) levels.Add(AwakeningManager.Instance.GetAwakeningSkillLevel(GeneralIdx));
        return [.. levels];
    }

    /// <summary>Skills of the unit itself, without its general's.</summary>
    public int[] getPiecesSkillIds()
    {
        if (getTroopData() is not { } troop) return ConfigData.extraSpecialSkill >= 0 ? [ConfigData.extraSpecialSkill] : [];
        List<int> ids = [.. troop.getSkillIdList()];
        if (followTroop() is { } follow && GameConfigData.mPiecesConfig.TryGetValue(follow.m_piecesId, out PiecesConfig config)
            && int.TryParse(config.assistanceSkill, out int assistance)) ids.Add(assistance);
        return [.. ids];
    }

    private int awakeningSkill(ICollection<int> known)
    {
        int id = AwakeningManager.Instance.GetAwakeningSkillId(GeneralIdx);
        return known.Contains(id) ? -1 : id;
    }

    public int getCommandKillNum(pieces_type type)
    {
        if (m_commandKillDic.TryGetValue(type, out int num)) return num;
        Log.Info("pt=" + type);
        return 0;
    }

    /// <summary>The command medal that the general has earned against a class, 0 to 4.</summary>
    public int getCommandAddLevel(pieces_type type)
    {
        int kills = m_commandKillDic.GetValueOrDefault(type);
        return Array.FindLastIndex(ConstantData.GENERAL_MEDAL_KILL, needed => needed <= kills);
    }
}
