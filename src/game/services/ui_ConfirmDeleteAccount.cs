namespace Sandtable.Game;

/// <summary>Lets this machine forget the account of its backups, after a tick.</summary>
public sealed class ui_ConfirmDeleteAccount : BaseUI
{
    public static ui_ConfirmDeleteAccount? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_ConfirmDeleteAccount;

    public override void initView(uiParam? param)
    {
        Node root = Node.Find("Canvas/Panel/bg")!;
        root.Find<Text>("text").Content = Msg.getMsgByKey("key_forgetAccountText") + "\n\n" + Account.id;
        Button confirm = root.Find<Button>("btn_confirm");
        confirm.Interactable = false;
        root.Find<Toggle>("checkPar/btn_check").Changed += isOn => confirm.Interactable = isOn;
        root.onTap("btn_cancel", () => back(""));
        confirm.onTap(() =>
        {
            Account.forget();
            back("key_ConfirmDeleteTip");
        });
        fadeIn(0.2f);
    }

    private void back(string toast)
    {
        UIManager.DestoryView(this);
        ui_backupView? view = ui_backupView.showDialog();
        if (toast != "") view?.tell(toast);
    }
}
