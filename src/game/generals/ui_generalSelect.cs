namespace Sandtable.Game;

/// <summary>Who is to lead a unit in the battle that is being fought. Each general comes once.</summary>
public sealed class ui_generalSelect : GeneralChoice
{
    private const float LayoutTime = 0.1f;

    private BoardLogic mBoardlogic = null!;
    private GuidView? mTeachPanel;

    protected override pieces_type arm => (pieces_type)m_paramSession!.GetIntValue("arm", (int)pieces_type.pieces_type_none);
    private PiecesLogic? unit => m_paramSession!.GetObjectValue<PiecesLogic>("unit");
    private BoardData board => mBoardlogic.mBoardData;

    public static ui_generalSelect? showDialog(uiParam param, BoardLogic board, int viewId = (int)View_Id.ui_generalSelect) =>
        UIManager.LoadDialg(viewId, param.PutObjectValue("board", board)) as ui_generalSelect;

    protected override void Start()
    {
        mBoardlogic = m_paramSession!.GetObjectValue<BoardLogic>("board")!;
        base.Start();
        if (m_paramSession.GetIntValue("showTeach", 0) == 1) excuteDelayTime(LayoutTime, pointAtFirst);
    }

    /// <summary>The lesson ends with a choice.</summary>
    public override void keyBack()
    {
        if (!mTeachPanel.IsAlive()) base.keyBack();
    }

    private void pointAtFirst()
    {
        m_listPanel.Find<ScrollView>("ScrollView").Enabled = false;
        mTeachPanel = GuidView.create(m_Canvas!.Node);
        mTeachPanel.setTargetObject(content.Children[0]);
        mTeachPanel.insist();
        mTeachPanel.mTxtPanel.Active = false;
    }

    /// <summary>The training has the generals of the USSR and the one it begins with.</summary>
    protected override IEnumerable<int> candidates()
    {
        if (Global.m_curSelectCamp != CampType.campType_teach) return base.candidates();
        int first = (int)Global.GetScatterParamValue(ScatterParamType.start_general_soviet);
        return PlayerData.getCampGeneralLsit(CampType.campType_Ussr, ConstantData.invalid).Append(first).Distinct();
    }

    protected override (string key, uint color)? markOf(int id)
    {
        if (board.isGeneralIsUsing(id))
            return PieceManager.mInstance!.getPlayerGeneralPieces(id) != null ? GeneralShow.inBattle : GeneralShow.retreated;
        if (!AwakeningManager.Instance.HasDeploy(id)) return null;
        return board.isGeneralIsUsing(AwakeningManager.Instance.GetBeSupportGeneralId(id)) ? GeneralShow.inBattle : GeneralShow.deputy;
    }

    /// <summary>Of several generals near a unit only the best counts.</summary>
    protected override string gainFrom(int id)
    {
        if (unit is not { GeneralIdx: < 0 } led) return "";
        (int, int) now = led.shownStrength, then = led.shownStrengthUnder(id);
        return now == then && GeneralManager.mInstance?.bestFor(led).commander is { } beside
            ? $"<color=#FFB859>{Msg.getMsgByKey("key_ledAlready", GeneralShow.nameOf(beside.GeneralIdx), GeneralShow.nameOf(id))}</color>"
            : GeneralShow.gain(led.getTroopData()?.m_name ?? UnitNames.of(led), now, then);
    }

    /// <summary>A deputy is where his general is.</summary>
    protected override string? busyWith(int id) => refusal(id) ?? refusal(AwakeningManager.Instance.GetBeSupportGeneralId(id));

    protected override string? refusal(int id) => !board.isGeneralIsUsing(id) ? null
        : PieceManager.mInstance!.getPlayerGeneralPieces(id) is { } unit
            ? Msg.getMsgByKey("key_generalInBattle", unit.getTroopData()?.m_name ?? UnitNames.of(unit)) : Msg.getMsgByKey("key_generalRetreated");

    protected override void showChoice(int id)
    {
        base.showChoice(id);
        if (!mTeachPanel.IsAlive()) return;
        mTeachPanel.setTargetObject(m_detail.Node.Find("body/left_part/btn_generalUp")!);
        Global.OnEventTDU("Teach_Turn2_general_deploy", "param,1");
    }
}
