namespace Sandtable.Game;

public enum teachDialogType
{
    None = 0,
    Building = 1,
    Pieces = 2,
    Terrain = 3,
}

/// <summary>One of several lessons, page by page. The tutorial goes on when the player has finished it.</summary>
public sealed class ui_teachInstruction : BaseUI
{
    private const float BesidePrevious = 111;

    public string m_itemName = "";
    public int m_curIndex;

    private Node m_root = null!;
    private Button m_preBtn = null!, m_nextBtn = null!;

    public static ui_teachInstruction? showDialog(string panel, int viewId)
    {
        var dialog = UIManager.LoadDialg(viewId) as ui_teachInstruction;
        if (dialog != null) dialog.m_itemName = panel;
        return dialog;
    }

    protected override void Start()
    {
        base.Start();
        m_root = Node.Children[0].Children[0].Children[0];
        Node detail = m_root.Find("panel_detail")!;
        if (detail.Children.FirstOrDefault(one => one.Name == m_itemName) is not { } lesson) // a path may be empty, a name may not
        {
            if (m_itemName != nameof(teachDialogType.None)) Log.Warn($"There is no lesson \"{m_itemName}\"");
            finish();
            return;
        }
        foreach (Node other in detail.Children) other.Active = other == lesson;
        (m_preBtn, m_nextBtn) = (m_root.Find<Button>("btn_pre"), m_root.Find<Button>("btn_next"));
        m_preBtn.OnClick(() => turn(lesson, -1));
        layOut(lesson);
    }

    public override void keyBack()
    {
        if (m_preBtn.Node.Active) m_preBtn.Click();
    }

    private void turn(Node lesson, int pages)
    {
        AudioManager.playAudio("click_button");
        m_curIndex = Math.Clamp(m_curIndex + pages, 0, lesson.Children.Count - 1);
        layOut(lesson);
    }

    private void layOut(Node lesson)
    {
        bool isLast = m_curIndex >= lesson.Children.Count - 1;
        m_preBtn.Node.Active = m_curIndex > 0;
        m_nextBtn.Node.Position = m_nextBtn.Node.Position with { X = m_curIndex > 0 ? BesidePrevious : 0 };
        m_nextBtn.Node.Find<Text>("Text_next").Key = isLast ? "key_finishTip" : "key_next";
        m_nextBtn.RemoveListeners();
        m_nextBtn.OnClick(() =>
        {
            if (!isLast)
            {
                turn(lesson, 1);
                return;
            }
            AudioManager.playAudio("click_button");
            finish();
        });
        for (int i = 0; i < lesson.Children.Count; i++) lesson.Children[i].Active = i == m_curIndex;
    }

    private void finish()
    {
        swallowTouches();
        UIManager.DestoryView(this);
        if (TeachManager.getCurrentStep() == (int)teach_step.teach_show_dialog) TeachManager.toNextTeach();
    }
}
