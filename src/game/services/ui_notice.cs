using System.Numerics;

namespace Sandtable.Game;

/// <summary>The notice board.</summary>
public sealed class ui_notice : BaseUI
{
    private const float LinksHeight = 52;

    private event Action? closeEvent;

    public static ui_notice? showDialog(uiParam? param, int viewId) => UIManager.LoadDialg(viewId, param) as ui_notice;

    public override void initView(uiParam? param)
    {
        closeEvent += param?.GetObjectValue<Action>("closeAction");
        Node.onTap("Canvas/Panel/bg/btn_close", () =>
        {
            UIManager.DestoryView(this);
            closeEvent?.Invoke();
        }, "click_off");
        Node root = Node.Find("Canvas/Panel/bg")!, contacts = root.Find("mContactustxt")!;
        link("btn_Facebook", "page", () => SocialPages.open("page"));
        link("btn_Instagram", "pictures", () => SocialPages.open("pictures"));
        link("btn_group", "group", () => UIManager.LoadDialg(View_Id.GiftCodeView));
        contacts.Active = !Global.isChina() && contacts.Children.Any(one => one.Active);
        if (!contacts.Active) lengthen(root.Find("paper")!, root.Find("mMiddleView")!);
        fadeIn(0.2f);

        void link(string button, string service, Action open)
        {
            contacts.Find(button)!.Active = mobileMethd.hasPage(service);
            contacts.onTap(button, open);
        }
    }

    /// <summary>The notice takes the place of the links below it.</summary>
    private static void lengthen(params Node[] parts)
    {
        foreach (Node part in parts)
        {
            part.UseBox().Size += new Vector2(0, LinksHeight);
            part.UseBox().Position -= new Vector2(0, LinksHeight / 2);
        }
    }
}
