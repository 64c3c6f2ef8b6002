namespace Sandtable.Game;

/// <summary>A dialog in which one general is chosen, and may be hired for it: a list by rank, and each in detail.</summary>
public abstract class GeneralChoice : BaseUI
{
    private const int All = -1;

    /// <summary>Hears who was chosen, when the dialog is gone.</summary>
    public event Action<int>? generalUpEvent;

    protected Node m_root = null!, m_listPanel = null!;
    protected GeneralDetail m_detail = null!;
    protected List<int> mGenaralIdxs = [];
    private readonly List<(Node sign, string text)> m_signs = [];
    private PointerHint m_hint = null!;
    /// <summary>The rank that is shown; −1 all.</summary>
    protected int curqua = All;
    /// <summary>The list is open, not one general.</summary>
    protected bool closePanel = true;
    private int m_curSelectGeneralId = ConstantData.invalid;

    protected Node content => m_listPanel.Find("ScrollView/Content")!;

    /// <summary>What he is doing, as shown in the list.</summary>
    protected abstract (string key, uint color)? markOf(int id);

    /// <summary>Why he can't be chosen; none if he can.</summary>
    protected abstract string? refusal(int id);

    /// <summary>The kind of unit that he is to lead; none if any will do.</summary>
    protected virtual pieces_type arm => pieces_type.pieces_type_none;

    /// <summary>What he would bring the unit that he is to lead; nothing while he can't lead it.</summary>
    protected virtual string gainFrom(int id) => "";

    /// <summary>Whoever is busy is not looked at in detail: a tap says what he does.</summary>
    protected virtual string? busyWith(int id) => null;

    protected override void Start()
    {
        base.Start();
        m_root = Node.Find("Canvas/root")!;
        m_hint = Templates.Make("Prefabs/uiPrefab/parts/hint", m_root)!.Get<PointerHint>()!;
        m_listPanel = m_root.Find("panel_generalList")!;
        m_detail = m_root.Find<GeneralDetail>("panel_generalDetail");
        m_detail.m_onFill = showChoice;
        m_detail.Node.Active = false;
        ui_topComp bar = m_root.Find<ui_topComp>("Box_base/ui_topComp");
        bar.begin("key_SelectTheGeneral", keyReturn);
        generalUpEvent += m_paramSession?.GetObjectValue<Action<int>>("generalUpCallback");
        foreach (Node cell in m_root.Find("panel_filter/rank_content")!.Children)
            cell.onTap(() => keyGeneralRankCheck(int.Parse(cell.Name["filter_item_".Length..])));
        keyGeneralRankCheck(All);
        onRewards(() =>
        {
            if (closePanel) updateListPanel(); // there may be a new general
        });
    }

    /// <summary>A skill in the list tells what it does without being looked up.</summary>
    protected override void Update() => m_hint.show(PointerHint.isAsked && IsFocusView && m_listPanel.Active
        && PointerHint.isAbove(m_listPanel.Find("ScrollView")!) ? m_signs.Find(one => PointerHint.isAbove(one.sign)).text : null);

    public void keyGeneralRankCheck(int quality)
    {
        curqua = quality;
        foreach (Node cell in m_root.Find("panel_filter/rank_content")!.Children)
            cell.Get<Panel>()!.State = cell.Name == "filter_item_" + quality ? "selected" : "";
        updateListPanel();
    }

    /// <summary>The camp's own generals, then those whom it can hire.</summary>
    protected virtual IEnumerable<int> candidates()
    {
        CampType camp = Global.m_curSelectCamp;
        return PlayerData.getCampGeneralLsit(camp, ConstantData.invalid).Concat(GameConfigData.mGeneralDatas.Values
            .Where(one => one.m_canBuy && one.m_campCfgId == (int)camp && !PlayerData.hasGeneral(one.m_idx)).Select(one => one.m_idx));
    }

    public virtual void updateListPanel()
    {
        pieces_type led = arm;
        int[] all = [.. candidates()];
        HashSet<int> busy = [.. all.Where(id => markOf(id) != null)];
        mGenaralIdxs = GeneralRules.sorted(all, (a, b) => GeneralRules.compareForChoice(a, b, led, busy.Contains));
        m_root.Find<Text>("panel_filter/txt_order").Content = orderNote(Global.armLed(led));
        content.DestroyChildren();
        m_signs.Clear();
        int place = 0;
        foreach (int id in mGenaralIdxs)
        {
            if (curqua != All && (int)GameConfigData.mGeneralDatas[id].getQuality() != curqua) continue;
            Node cell = Templates.Make("Prefabs/Item/generalRow", content)!;
            cell.Name = "generalSelectItem" + place++;
            GeneralShow.cell(cell, id, markOf(id));
            m_signs.AddRange(GeneralShow.row(cell, id, led));
            cell.onTap(() =>
            {
                if (busyWith(id) is { } deed) ShowToast(deed);
                else openDetail(id);
            });
        }
    }

    /// <summary>How the list is ordered for an arm; nothing if any will do.</summary>
    private static string orderNote(int ability)
    {
        if (ability < 0) return "";
        string armName = Msg.getMsgByKey(ConstantData.GENERAL_ABILITY_MSG[ability]);
        return Msg.getMsgByKey("key_bestFirst", armName) + "\n" + Msg.getMsgByKey("key_fadedSkills");
    }

    private void openDetail(int id)
    {
        closePanel = m_listPanel.Active = m_root.Find("panel_filter")!.Active = false;
        m_detail.Node.Active = true;
        m_detail.mGenaralIdxs = mGenaralIdxs;
        m_detail.m_wantedArm = Global.armLed(arm);
        int head = AwakeningManager.Instance.GetBeSupportGeneralId(id);
        if (head != ConstantData.invalid) excuteDelayTime(0.3f, () => tell("key_deputydeployedtip"));
        m_detail.updateDeatailPanel(head != ConstantData.invalid ? head : id);
    }

    protected virtual void showChoice(int id)
    {
        Button choose = m_detail.Node.Find<Button>("body/left_part/btn_generalUp");
        Text reason = m_detail.Node.Find<Text>("body/left_part/txt_taken");
        string? no = PlayerData.hasGeneral(id) ? refusal(id) : null;
        reason.Node.Active = no != null;
        reason.Content = no ?? "";
        m_detail.Node.Find<Text>("body/left_part/txt_gain").Content = no == null ? gainFrom(id) : "";
        Text warning = m_detail.Node.Find<Text>("body/left_part/ui_generalSkill/txt_asleep");
        string asleep = GeneralShow.asleep(id, arm);
        warning.Node.Active = asleep != "";
        warning.Content = Msg.getMsgByKey("key_skillsAsleep", asleep);
        choose.Node.Active = PlayerData.hasGeneral(id) && no == null;
        choose.RemoveListeners();
        choose.OnClick(() => this.choose(id));
    }

    protected void choose(int id)
    {
        m_curSelectGeneralId = id;
        AudioManager.playAudio("general_att");
        close();
    }

    public override void keyBack()
    {
        if (!m_detail.Node.Active || !m_detail.closePopup()) keyReturn();
    }

    private void keyReturn()
    {
        AudioManager.playAudio("click_off");
        if (closePanel)
        {
            close();
            return;
        }
        closePanel = m_listPanel.Active = m_root.Find("panel_filter")!.Active = true;
        m_detail.Node.Active = false;
        updateListPanel();
    }

    protected void close() => UIManager.DestoryView(this);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (m_curSelectGeneralId >= 0) generalUpEvent?.Invoke(m_curSelectGeneralId);
    }
}
