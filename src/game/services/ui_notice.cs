namespace Sandtable.Game;

/// <summary>The notice board.</summary>
public sealed class ui_notice : BaseUI
{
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
        Node contacts = Node.Find("Canvas/Panel/bg/mContactustxt")!;
        contacts.Active = !Global.isChina();
        contacts.onTap("btn_Facebook", () => SocialPages.open("page"));
        contacts.onTap("btn_Instagram", () => SocialPages.open("pictures"));
        contacts.onTap("btn_group", () => UIManager.LoadDialg(View_Id.GiftCodeView));
        fadeIn(0.2f);
    }
}
