namespace Sandtable.Game;

/// <summary>
/// Leads a new player to the first group, its first technology and the button. While the lesson lasts, research is a present. Whoever leaves the page
/// before he has it finds the lesson again.
/// </summary>
public sealed partial class ui_technology
{
    private const float UntilTreeStands = 0.2f;

    private GuidView? m_guidView;

    private bool isGuided => m_guidView.IsAlive();

    private (ScienceGroup group, Node cell) firstGroup => m_groupCells[0];
    private ScienceData firstScience => firstGroup.group.m_sicienceDatas[0];

    private void beginGuide()
    {
        if (PlayerData.mIsteachScienceView || !TechnologyRules.isOpen(firstGroup.group)) return;
        PlayerData.mIsteachScienceView = PlayerData.IsPlayerHasScience(firstScience.m_id, camp); // there would be no button to point at
        if (PlayerData.mIsteachScienceView) return;
        excuteDelayTime(0.01f, () =>
        {
            m_guidView = GuidView.create(m_Canvas!.Node);
            m_guidView.insist();
            point(firstGroup.cell, "key_teach_technology_1", -150);
        });
    }

    private void guideHides()
    {
        if (!isGuided) return;
        m_guidView!.setTargetObject(firstGroup.cell, hastweener: true);
        m_guidView.setMaskColor(0, 0, 0, 0);
        m_guidView.mArrow.Active = m_guidView.mTxtPanel.Active = false;
    }

    private void guideToScience() => excuteDelayTime(UntilTreeStands, () =>
    {
        if (!isGuided) return;
        m_guidView!.mArrow.Active = true;
        m_guidView.setMaskColor(0, 0, 0, 0.5f);
        point(itemOf(firstScience.m_id)!, "key_teach_technology_2", -150);
    });

    private void guideToUnlock()
    {
        if (isGuided) point(m_techContent.Find("btn_unlock")!, "key_teach_technology_4", 0);
    }

    /// <summary>The last thing to see; a tap anywhere ends the lesson.</summary>
    private void guideToPoints()
    {
        if (!isGuided) return;
        point(m_tree.Find("txt_curCmpt")!, "key_teach_technology_3", 0);
        m_guidView!.mArrow.Active = false;
        m_guidView.endWithAnyTap();
        BackKey.closes(m_guidView.Node, m_guidView.Node.Destroy);
    }

    private void point(Node target, string text, float textHeight)
    {
        m_guidView!.setTargetObject(target);
        m_guidView.setDescrib(Msg.getMsgByKey(text), 0);
        m_guidView.setTextPanelPos(0, textHeight);
    }
}
