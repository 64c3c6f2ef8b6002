namespace Sandtable.Game;

/// <summary>The player's generals, and the troops they are bound to: one for each side's campaign.</summary>
public static partial class PlayerData
{
    public static OrderedDictionary<int, General> mGeneralDatas = [];
    /// <summary>Skills learned for the player's own general.</summary>
    public static List<int> m_learnSkillIds = [];

    public static void addGeneral(int generalId)
    {
        if (hasGeneral(generalId)) return;
        var general = new General(generalId);
        if (generalId == CustomGeneral.TableId) general = new CustomGeneral(general);
        int first = GameConfigData.mGeneralDatas[generalId].getInitSkillId();
        if (first >= 0) general.learnSkill(0, first);
        mGeneralDatas[generalId] = general;
        Global.OnEventTDU("obtain_" + general.getGeneralName(), "param,1");
        Global.OnEventTDU("gen_buy", "genralId," + generalId);
    }

    public static bool hasGeneral(int generalId) => mGeneralDatas.ContainsKey(generalId);

    public static General? getGeneralById(int generalId) => mGeneralDatas.GetValueOrDefault(generalId);

    public static List<int> getGeneralLsit() => [.. mGeneralDatas.Keys];

    public static List<int> getCampGeneralLsit(CampType camp, int exceptGeneralId) =>
        [.. mGeneralDatas.Keys.Where(id => id != exceptGeneralId && isOfCamp(id, camp))];

    /// <summary>The player's own general serves on every side.</summary>
    public static bool isOfCamp(int generalId, CampType camp) =>
        generalId == CustomGeneral.TableId || GameConfigData.mGeneralDatas[generalId].m_campCfgId == (int)camp;

    public static bool hasCustomSkill(int skillId) => m_learnSkillIds.Contains(skillId);

    public static void addCustomSkill(int skillId)
    {
        if (!hasCustomSkill(skillId)) m_learnSkillIds.Add(skillId);
    }

    /// <summary>Whether a troop binds the general in the campaign that is selected.</summary>
    public static bool isGeneralBoundTroop(int generalId) => Global.m_curSelectCamp switch
    {
        CampType.campType_Ussr => mTroopDatas.Exists(one => isBoundUssr(one, generalId)),
        CampType.campType_Axis => mTroopDatas.Exists(one => isBoundGer(one, generalId)),
        _ => false,
    };

    public static int getGeneralBoundTroopId(int generalId) => mTroopDatas.Find(one =>
        Global.m_curSelectCamp == CampType.campType_Ussr ? isBoundUssr(one, generalId) : isBoundGer(one, generalId))?.m_idx ?? Global.invalid;

    /// <summary>Unbinds the general; the troops are free for another one. The own officer keeps the troop that he leads on the other side.</summary>
    public static void removeGeneralBoundTroop(int generalId)
    {
        foreach (SpecialTroop troop in mTroopDatas)
        {
            if (Global.m_curSelectCamp == CampType.campType_Ussr && isBoundUssr(troop, generalId))
            {
                unbindUssr(troop);
                troop.m_IsBindingGeneral = false;
            }
            if (!isBoundGer(troop, generalId) || generalId == CustomGeneral.TableId && Global.m_curSelectCamp == CampType.campType_Ussr) continue;
            unbindGer(troop);
            troop.m_IsBindingGeneral = false;
        }
    }

    /// <summary>Unbinds the general; the troops stay marked as having one.</summary>
    public static void RemoveGeneralInTroop(int generalId)
    {
        foreach (SpecialTroop troop in mTroopDatas)
        {
            if (Global.m_curSelectCamp == CampType.campType_Axis && isBoundGer(troop, generalId)) unbindGer(troop);
            if (isBoundUssr(troop, generalId)) unbindUssr(troop);
        }
    }

    private static bool isBoundUssr(SpecialTroop troop, int generalId) => troop.m_IsBindingInUssrUi && troop.m_BindingUssrId == generalId;

    private static bool isBoundGer(SpecialTroop troop, int generalId) => troop.m_IsBindingInGerUi && troop.m_BindingGerId == generalId;

    private static void unbindUssr(SpecialTroop troop) => (troop.m_IsBindingInUssrUi, troop.m_BindingUssrId) = (false, ConstantData.invalid);

    private static void unbindGer(SpecialTroop troop) => (troop.m_IsBindingInGerUi, troop.m_BindingGerId) = (false, ConstantData.invalid);
}
