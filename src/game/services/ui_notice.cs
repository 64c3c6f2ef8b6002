namespace Sandtable.Game;

/// <summary>The notice board.</summary>
public sealed class ui_notice : BaseUI
{
    private event Action? closeEvent;

    public static ui_notice? showDialog(uiParam? param, int viewId) => UIManager.LoadDialg(viewId, param) as ui_notice;

    public override void initView(uiParam? param)
    {
        if (param?.haskey("closeAction") == true) closeEvent += param.GetObjectValue<Action>("closeAction");
        Node.Find<Button>("Canvas/Panel/bg/btn_close").OnClick(() =>
        {
            AudioManager.playAudio("click_off");
            UIManager.DestoryView(this);
            closeEvent?.Invoke();
        });
        Node contacts = Node.Find("Canvas/Panel/bg/mContactustxt")!;
        contacts.Active = !Global.isChina();
        link(contacts, "btn_Facebook", () => SocialPages.open("page"));
        link(contacts, "btn_Instagram", () => SocialPages.open("pictures"));
        link(contacts, "btn_group", () => UIManager.LoadDialg(View_Id.GiftCodeView));
        fadeIn(0.2f);
    }

    private static void link(Node contacts, string button, Action open) => contacts.Find<Button>(button).OnClick(() =>
    {
        AudioManager.playAudio("click_button");
        open();
    });
}
