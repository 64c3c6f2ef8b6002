namespace Sandtable.Game;

/// <summary>After a low rating: what was missing? It leads to where the maker listens.</summary>
public sealed class UI_EvaluationMsg : BaseUI
{
    public static UI_EvaluationMsg? showDialog(uiParam? param, int viewId) => UIManager.LoadDialg(viewId, param) as UI_EvaluationMsg;

    public override void initView(uiParam? param)
    {
        Node root = Node.Find("Canvas/Panel/bg")!;
        root.onTap("btnok", () =>
        {
            PlayerData.hasToRate = true;
            PlayerData.saveToFile();
            foreach (string part in new[] { "txt_content", "btnok", "btncancle" }) root.Find(part)!.Active = false;
            root.Find("txt_contentCommunity")!.Active = true;
        });
        link(root, "btn_qq", "group", Global.isChina());
        link(root, "btn_tb", "forum", Global.isChina());
        link(root, "btn_fb", "page", !Global.isChina());
        link(root, "btn_discord", "chat", !Global.isChina());
        wireClose(root, "txt_contentCommunity/btn_close");
        wireClose(root, "btncancle", () => PlayerData.hasToRate = false);
        fadeIn(0.2f);
    }

    private void link(Node root, string name, string service, bool isShown)
    {
        Node button = root.Find("txt_contentCommunity/" + name)!;
        button.Active = isShown && mobileMethd.hasPage(service);
        button.onTap(() =>
        {
            UIManager.DestoryView(this);
            SocialPages.open(service);
        });
    }
}
