namespace Sandtable.Game;

/// <summary>A poster for another game of the maker. It flies to the map's task button, where it can be found again.</summary>
public sealed class ui_PushLevel : BaseUI
{
    private const string TaskButton = "bottomPanel/btn6";

    private Node m_root = null!;

    public static ui_PushLevel? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_PushLevel;

    public override void initView(uiParam? param)
    {
        m_root = Node.Find("Canvas/Panel/bg")!;
        Promotion.wirePoster(m_root.Find("poster")!);
        m_root.onTap("btn_exit", exit, "click_off");
        fadeIn(0.2f);
    }

    private void exit()
    {
        swallowTouches();
        if (UIManager.GetCurrView()?.m_Canvas?.Node.Tree().FirstOrDefault(one => one.Path.EndsWith(TaskButton)) is { } button)
            m_root.MoveInWorldTo(button.WorldPosition, 0.3f);
        m_root.ScaleTo(0, 0.4f).OnComplete(() => UIManager.DestoryView(this));
    }
}
