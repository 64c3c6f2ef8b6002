using System.Numerics;

namespace Sandtable.Game;

/// <summary>The help pages: a tab for each group, and the pages of the chosen one below each other.</summary>
public sealed class ui_help : BaseUI
{
    /// <summary>One line of a page.</summary>
    public sealed class ContentItem
    {
        /// <summary>0 is a text, 1 a picture, 2 a moving figure.</summary>
        public int m_type;
        public string m_content = "";
        public int m_width = -1, m_height = -1; // -1 is as large as it comes
    }

    private const float FontSize = 16, LineWidth = 560, FrameHeight = 92;

    public readonly OrderedDictionary<int, List<int>> helpItemDic = [];
    public int curSelectIdx = -1;

    private Node m_root = null!, m_topPanel = null!, m_leftPanel = null!, m_rightPanel = null!, m_cellParent = null!;

    public static ui_help? showView(int viewId = (int)View_Id.ui_help) => UIManager.loadView(viewId) as ui_help;
    public static ui_help? showDialog(int viewId = (int)View_Id.ui_help) => UIManager.LoadDialg(viewId) as ui_help;

    protected override void Start()
    {
        base.Start();
        m_root = Node.Children[0].Children[0].Children[0];
        (m_topPanel, m_leftPanel, m_rightPanel) = (m_root.Find("ui_title")!, m_root.Find("leftPanel")!, m_root.Find("rightPanel")!);
        m_cellParent = m_rightPanel.Find("Content")!;
        m_topPanel.Find<Button>("btn_close").OnClick(keyBack);
        initDataList();
        initLeftPanel();
        keyPage(0);
    }

    public override void keyBack()
    {
        AudioManager.playAudio("Click_normal");
        UIManager.DestoryView(this);
    }

    public void keyPage(int tab)
    {
        if (tab != curSelectIdx)
        {
            if (curSelectIdx >= 0) markTab(curSelectIdx, false);
            markTab(tab, true);
            curSelectIdx = tab;
        }
        updateRightPanel();
    }

    public void setItemData(Node page, string title, string body)
    {
        page.Find<Text>("img_title/txt_title").Content = title;
        float height = 0;
        Node beside = page.Find("img_title/picture")!;
        foreach (ContentItem item in HelpMarkup.lines(body))
        {
            bool isBeside = item.m_type != 0 && beside.Children.Count == 0;
            Node line = isBeside ? beside : Templates.Make("Prefabs/Item/helpContentItem", page)!;
            Vector2 size = item.m_type switch { 0 => addText(line, item), 1 => addPicture(line, item), _ => addFigure(line, item) };
            if (isBeside) continue;
            line.UseBox().Size = size;
            height += size.Y;
        }
        page.UseBox().Size = page.UseBox().Size with { Y = height + FrameHeight };
    }

    /// <summary>How many lines a text takes, and how high they are together.</summary>
    public static float textHeight(float preferredWidth)
    {
        int lines = (int)preferredWidth / (int)LineWidth + 1;
        return lines * (FontSize + (lines == 1 ? 10 : 15));
    }

    private void initDataList()
    {
        foreach (HelpData page in GameConfigData.mHelpData.Values)
        {
            if (!helpItemDic.TryGetValue(page.m_groupId, out List<int>? pages)) helpItemDic.Add(page.m_groupId, pages = []);
            pages.Add(page.m_id);
        }
    }

    private void initLeftPanel()
    {
        foreach (List<int> pages in helpItemDic.Values)
        {
            Node tab = Templates.Make("Prefabs/Item/helpBtnItem", m_leftPanel.Find("Content")!)!;
            tab.Find<Text>("txt_tabName").Content = GameConfigData.mHelpData[pages[0]].m_tabName;
            int place = tab.Index;
            tab.onTap(() => keyPage(place), "Click_normal");
            markTab(place, false);
        }
    }

    private void markTab(int place, bool isChosen)
    {
        Node tab = m_leftPanel.Find("Content")!.Children[place];
        tab.Get<Panel>()!.State = isChosen ? "selected" : "";
    }

    private void updateRightPanel()
    {
        m_cellParent.DestroyChildren();
        m_rightPanel.Get<ScrollView>()!.Velocity = Vector2.Zero;
        m_cellParent.UseBox().Position = Vector2.Zero;
        if (curSelectIdx >= helpItemDic.Count) return;
        foreach (int id in helpItemDic.GetAt(curSelectIdx).Value)
        {
            HelpData page = GameConfigData.mHelpData[id];
            setItemData(Templates.Make("Prefabs/Item/helpItem", m_cellParent)!, page.m_title, page.m_des);
        }
    }

    private static Vector2 addText(Node line, ContentItem item)
    {
        Text text = add("Text0", line, new Text { Font = "body", FontSize = FontSize, LineHeight = 24, Align = Align.Left, Content = item.m_content,
            Wrap = false });
        float width = line.UseBox().Size.X, preferred = text.Preferred.X;
        text.Wrap = true;
        text.Node.UseBox().Fill();
        return new Vector2(width, textHeight(preferred));
    }

    private static Vector2 addPicture(Node line, ContentItem item)
    {
        Image image = add("Image0", line, new Image { Picture = "UI/common/help/" + item.m_content, TakesTouches = false });
        image.UseNativeSize();
        return sized(image.Node, item) with { X = line.UseBox().Size.X };
    }

    private static Vector2 addFigure(Node line, ContentItem item)
    {
        string[] names = item.m_content.Split('|');
        return sized(add("skel0", line, new MovingFigure { Figure = names[0], First = names.ElementAtOrDefault(1) ?? "" }).Node, item);
    }

    private static T add<T>(string name, Node line, T look) where T : Visual
    {
        var node = new Node(name, line);
        node.UseBox();
        return node.Add(look);
    }

    private static Vector2 sized(Node node, ContentItem item)
    {
        Vector2 own = node.UseBox().Size;
        return node.UseBox().Size = new Vector2(item.m_width > 0 ? item.m_width : own.X, item.m_height > 0 ? item.m_height : own.Y);
    }
}
