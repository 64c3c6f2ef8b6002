namespace Sandtable.Game;

/// <summary>Invites to where the players meet: a group for those who read Chinese, the maker's page for all others.</summary>
public sealed class ui_fansPage : BaseUI
{
    public static ui_fansPage? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_fansPage;

    public override void initView(uiParam? param)
    {
        Node root = Node.Find("Canvas/Panel/bg")!;
        wireClose(root, "btn_close", () => Global.OnEventTDU("shequn_close", "param,1"));
        link(root, "qq", "group", Global.isChina(), "shequn_qq_tap");
        link(root, "facebok", "page", !Global.isChina(), "shequn_fb_tap");
        fadeIn(0.2f);
    }

    private void link(Node root, string button, string service, bool isShown, string report)
    {
        root.Find(button)!.Active = isShown;
        root.Find<Panel>(button).Marked = SocialReward.isWaiting;
        root.onTap(button, () =>
        {
            if (service == "page") Global.OnEventTDU("tap_jump_fb", "param,1");
            Global.OnEventTDU(report, "param,1");
            UIManager.DestoryView(this);
            SocialPages.follow(service, counts: true); // the only one that readers of Chinese are shown
        });
    }
}
