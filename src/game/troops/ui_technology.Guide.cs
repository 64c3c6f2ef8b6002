namespace Sandtable.Game;

/// <summary>Leads a new player through the first technology, which is a present.</summary>
public sealed partial class ui_technology
{
    private GuidView? m_guidView;

    private bool m_isGiftTaken;

    private bool isGuided => m_guidView.IsAlive();
    private bool isGiftWaiting => isGuided && !m_isGiftTaken;

    private void beginGuide()
    {
        if (PlayerData.mIsteachScienceView) return;
        PlayerData.mIsteachScienceView = true;
        excuteDelayTime(0.01f, () =>
        {
            m_guidView = GuidView.create(m_Canvas!.Node);
            point(groupContent.Find("groupItem0/cells/groupItem2-0")!, "key_teach_technology_1", -150);
        });
    }

    private void point(Node target, string text, float textHeight)
    {
        m_guidView!.setTargetObject(target);
        m_guidView.setDescrib(Msg.getMsgByKey(text), 0);
        m_guidView.setTextPanelPos(0, textHeight);
    }

    private void guideHides()
    {
        if (!isGuided) return;
        m_guidView!.setMaskColor(0, 0, 0, 0);
        m_guidView.mArrow.Active = m_guidView.mTxtPanel.Active = false;
    }

    private void guideToTechnology()
    {
        if (!isGuided) return;
        m_guidView!.mArrow.Active = m_guidView.mTxtPanel.Active = true;
        m_guidView.setMaskColor(0, 0, 0, 0.5f);
        Node first = itemOf((int)camp * 10000 + 1101) ?? itemOf(m_curSelectGroup!.m_sicienceDatas[0].m_id)!;
        excuteDelayTime(0.2f, () => point(first, "key_teach_technology_2", -150));
    }

    private void guideToUnlock()
    {
        if (isGuided && !m_groupList.Active) point(m_techContent.Find("btn_unlock")!, "key_teach_technology_4", 0);
    }

    /// <summary>The last thing to see; a tap anywhere ends the lesson.</summary>
    private void guideToPoints()
    {
        if (!isGuided) return;
        m_isGiftTaken = true;
        point(m_tree.Find("txt_curCmpt")!, "key_teach_technology_3", 0);
        m_guidView!.mArrow.Active = false;
        m_guidView.endWithAnyTap();
    }
}
