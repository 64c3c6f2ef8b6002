namespace Sandtable.Game;

/// <summary>Leads a new player through the first technology, which is a present.</summary>
public sealed partial class ui_technology
{
    private GuidView? m_guidView;

    private const string m_gift = "freeTechnology";

    /// <summary>The next technology costs nothing, also for whoever left the lesson.</summary>
    private static bool hasGift
    {
        get => Preferences.Int(m_gift) == 1;
        set
        {
            if (value == hasGift) return;
            Preferences.Set(m_gift, value ? 1 : 0);
            Preferences.Save();
        }
    }

    private bool isGuided => m_guidView.IsAlive();

    private static bool isFree(ScienceData science) => hasGift && TechnologyRules.isReachable(science, camp);

    private void beginGuide()
    {
        if (PlayerData.mIsteachScienceView) return;
        PlayerData.mIsteachScienceView = hasGift = true;
        excuteDelayTime(0.01f, () =>
        {
            m_guidView = GuidView.create(m_Canvas!.Node);
            m_guidView.insist();
            BackKey.closes(m_guidView.Node, m_guidView.Node.Destroy); // the present stays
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

    /// <summary>The first of the group is chosen already.</summary>
    private void guideToUnlock()
    {
        if (!isGuided) return;
        m_guidView!.mArrow.Active = m_guidView.mTxtPanel.Active = true;
        m_guidView.setMaskColor(0, 0, 0, 0.5f);
        point(m_techContent.Find("btn_unlock")!, "key_teach_technology_4", 0);
    }

    /// <summary>The last thing to see; a tap anywhere ends the lesson.</summary>
    private void guideToPoints()
    {
        if (!isGuided) return;
        point(m_tree.Find("txt_curCmpt")!, "key_teach_technology_3", 0);
        m_guidView!.mArrow.Active = false;
        m_guidView.endWithAnyTap();
    }
}
