namespace Sandtable.Game;

/// <summary>Who is to lead a special troop in this campaign. Whoever opens it binds him; letting him go is done here.</summary>
public sealed class ui_troopBindgeneral : GeneralChoice
{
    private readonly List<Action?> m_closed = [];
    private int m_bound, m_troop;

    protected override pieces_type arm => PlayerData.getTroopData(m_troop) is { } troop ? TroopValues.unitOf(troop).mType : pieces_type.pieces_type_none;

    public static ui_troopBindgeneral? showDialog(uiParam param, int viewId = (int)View_Id.ui_troopBindgeneral) =>
        UIManager.LoadDialg(viewId, param) as ui_troopBindgeneral;

    protected override void Start()
    {
        m_bound = m_paramSession?.GetIntValue("CurSelectTroopGeneralId", ConstantData.invalid) ?? ConstantData.invalid;
        m_troop = m_paramSession?.GetIntValue("troopindex", ConstantData.invalid) ?? ConstantData.invalid;
        base.Start();
        Button remove = m_root.Find<Button>("panel_filter/btn_remove");
        remove.Node.Active = m_bound != ConstantData.invalid && m_troop != ConstantData.invalid;
        remove.onTap(removeBinding);
        BroadcastCenter.addListener(ConstantData.TroopBack_Guide, endGuide);
    }

    /// <summary>In the training there is only the player himself, until a rank is chosen.</summary>
    protected override IEnumerable<int> candidates() =>
        Global.m_curSelectCamp == CampType.campType_teach ? PlayerData.getGeneralLsit().Where(id => id == 0) : base.candidates();

    protected override (string key, uint color)? markOf(int id) => PlayerData.isGeneralInFighting(id) ? GeneralShow.inBattle
        : PlayerData.isGeneralBoundTroop(id) ? GeneralShow.withTroop : AwakeningManager.Instance.HasDeploy(id) ? GeneralShow.deputy : null;

    protected override string? refusal(int id) => PlayerData.isGeneralInFighting(id) ? Msg.getMsgByKey("key_awakenincombat")
        : PlayerData.isGeneralBoundTroop(id) ? Msg.getMsgByKey("key_generalBound", GeneralShow.troopOf(id)) : null;

    protected override string gainFrom(int id)
    {
        if (PlayerData.getTroopData(m_troop) is not { } troop) return "";
        PiecesConfig unit = TroopValues.unitOf(troop);
        return GeneralShow.gain(troop.m_name, TroopValues.of(troop).shownStrength, TroopValues.of(troop, unit, troop.getLevel(), id).shownStrength);
    }

    private void removeBinding()
    {
        if (PlayerData.getTroopData(m_troop) is { } troop) TroopShow.bindGeneral(troop, ConstantData.invalid);
        PlayerData.saveToFile();
        foreach (string key in new[] { "generalCloseCallback", "generalCloseCallback2" })
            if (m_paramSession!.haskey(key)) m_closed.Add(m_paramSession.GetObjectValue<Action>(key));
        close();
    }

    /// <summary>The end of the first visit's lesson: the general with whom the campaign begins is the choice.</summary>
    private void endGuide(string name, DataBundle? bundle)
    {
        bool isAxis = Global.m_curSelectCamp == CampType.campType_Axis;
        int first = (int)Global.GetScatterParamValue(isAxis ? ScatterParamType.start_general_axis : ScatterParamType.start_general_soviet);
        PlayerData.addGeneral(first);
        choose(first);
    }

    protected override void OnDestroy()
    {
        BroadcastCenter.removeListener(ConstantData.TroopBack_Guide, endGuide);
        base.OnDestroy();
        foreach (Action? action in m_closed) action?.Invoke();
    }
}
