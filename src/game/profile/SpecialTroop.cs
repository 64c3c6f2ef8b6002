namespace Sandtable.Game;

/// <summary>How the troop panel sorts a troop.</summary>
public enum ETroopState
{
    Using = 0,
    Free = 1,
    HasDeployed = 2,
    InCombat = 3,
}

/// <summary>
/// A named unit that the player takes from battle to battle. It fights as one kind of unit at a time and remembers every
/// kind it has been.
/// </summary>
public partial class SpecialTroop
{
    /// <summary>Nobody gains experience at this level without being awakened.</summary>
    private const int AwakeningLevel = 20;
    public const string NotRecovering = "1";

    /// <summary>Not saved.</summary>
    public ETroopState troopState;
    public int m_idx;
    public CampType m_campType;
    /// <summary>The player's name for it, or nothing.</summary>
    private string m_ownName = "";
    public int m_piecesId;
    public int m_iconId;
    private int m_rankExp;
    private int m_sortIdx;
    public OrderedDictionary<int, TroopItem> m_useablePiecesData = [];
    public int m_battleNum;
    /// <summary>Only the kinds listed are counted.</summary>
    public OrderedDictionary<pieces_type, int> m_killedNum = [];

    /// <summary>How long recovering takes, in seconds.</summary>
    public int m_RecoverTime;
    /// <summary>When it began; <see cref="NotRecovering"/> while none is running.</summary>
    public string m_OnPressReCoverTime = "";
    public bool m_IsReCoverState;
    /// <summary>When the troop panel last looked.</summary>
    public string m_CurReCoverTime = "";

    // The general bound to the troop: one for the Axis campaign, one for the USSR's
    public bool m_IsBindingGeneral;
    public int m_BindingUssrId = ConstantData.invalid, m_BindingGerId = ConstantData.invalid;
    public bool m_IsBindingInGerUi, m_IsBindingInUssrUi;

    private SpecialTroop() { }

    /// <summary>Each campaign has its own general for a troop; the training has none.</summary>
    public (bool isBound, int general) boundGeneral => Global.m_curSelectCamp switch
    {
        CampType.campType_Ussr => (m_IsBindingInUssrUi, m_BindingUssrId),
        CampType.campType_Axis => (m_IsBindingInGerUi, m_BindingGerId),
        _ => (false, ConstantData.invalid),
    };

    public SpecialTroop(CampType camp, string name, int piecesId, int iconId, bool newGain)
    {
        m_idx = PlayerData.nextTroopId();
        m_campType = camp;
        m_piecesId = piecesId;
        m_name = name;
        m_iconId = iconId;
        m_killedNum = new()
        {
            { pieces_type.pieces_type_infantry, 0 },
            { pieces_type.pieces_type_armor, 0 },
            { pieces_type.pieces_type_Artillery, 0 },
            { pieces_type.pieces_type_air, 0 },
            { pieces_type.pieces_type_navy, 0 },
        };
        m_RecoverTime = Global.MaxReCoverTime;
        m_OnPressReCoverTime = m_CurReCoverTime = NotRecovering;
        addTroopItem(piecesId);
        if (!newGain) return;
        int level = config.troopMinLevel;
        setLevel(level);
        if (GameConfigData.mTroopExpData.TryGetValue(level, out TroopExpInfo? row)) setExp(row.m_totalExp);
    }

    public int PiecesId { get => m_piecesId; set => m_piecesId = value; }

    /// <summary>The name that the player gave, else that of its kind in the language of the moment.</summary>
    public string m_name
    {
        get => m_ownName != "" ? m_ownName : kindName;
        set => m_ownName = value == kindName ? "" : value;
    }

    /// <summary>The place in the troop list; behind all others until the player moves it.</summary>
    public int SortIdx { get => m_sortIdx != 0 ? m_sortIdx : m_sortIdx = m_idx + 1; set => m_sortIdx = value; }

    private TroopItem current => m_useablePiecesData[m_piecesId];
    private string kindName => GameConfigData.mPiecesConfig.TryGetValue(m_piecesId, out PiecesConfig piece) ? piece.mName : "";
    private PiecesConfig config => GameConfigData.mPiecesConfig[m_piecesId];

    public static SpecialTroop newInstance() => new();

    /// <summary>Lets the troop fight as another kind of unit, as good as it is now.</summary>
    public void addTroopItem(int piecesId)
    {
        if (m_useablePiecesData.ContainsKey(piecesId)) return;
        var item = new TroopItem(piecesId);
        if (m_useablePiecesData.TryGetValue(m_piecesId, out TroopItem? now)) item.copyData(now);
        m_useablePiecesData[piecesId] = item;
    }

    public void setTroopName(string name) => m_name = name;

    public void setTroopmIcon(int iconId) => m_iconId = iconId;

    public int getLevel() => current.m_lv;

    public void setLevel(int level)
    {
        foreach (TroopItem item in m_useablePiecesData.Values) item.m_lv = level;
    }

    public int getExp() => current.m_exp;

    public int getExp(int piecesId) => m_useablePiecesData.GetValueOrDefault(piecesId)?.m_exp ?? 0;

    public void setExp(int exp)
    {
        OrderedDictionary<int, TroopExpInfo> rows = GameConfigData.mTroopExpData;
        if (isAtBarrier && rows.TryGetValue(AwakeningLevel, out TroopExpInfo? barrier)) exp = barrier.m_totalExp;
        if (rows.TryGetValue(ConstantData.m_troopMaxLv, out TroopExpInfo? last)) exp = Math.Min(exp, last.m_nextExp);
        foreach (TroopItem item in m_useablePiecesData.Values) item.m_exp = exp;
    }

    public float getHpPercent() => current.m_hpPercent;

    public void setHpPercent(float percent)
    {
        foreach (TroopItem item in m_useablePiecesData.Values) item.m_hpPercent = Math.Max(0, percent);
    }

    public void addTroopKilledNum(pieces_type type)
    {
        if (m_killedNum.ContainsKey(type)) m_killedNum[type]++;
    }

    public void addTroopBattleNum() => m_battleNum++;

    /// <summary>
    /// Every kind of unit brings its least level with it. Reading a save sees to that, so whoever changes levels does, too: else a restart
    /// would raise them.
    /// </summary>
    public void dealHistroyFileTroopItemLevel()
    {
        foreach (TroopItem item in m_useablePiecesData.Values)
            if (GameConfigData.mPiecesConfig.TryGetValue(item.m_id, out PiecesConfig piece) && piece.troopMinLevel > item.m_lv)
                (item.m_lv, item.m_exp) = (piece.troopMinLevel, Math.Max(item.m_exp, experienceOf(piece.troopMinLevel)));
    }

    /// <summary>Only awakening leads on.</summary>
    public bool isAtBarrier => getLevel() == AwakeningLevel && !AwakeningManager.Instance.IsTroopAwakening(m_idx);
}
