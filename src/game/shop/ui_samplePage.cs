namespace Sandtable.Game;

/// <summary>Stands where a web page would open if the settings named its address, and says so.</summary>
public sealed class ui_samplePage : BaseUI
{
    public static void open(string title) => UIManager.LoadDialg(View_Id.ui_samplePage, new uiParam().PutStringValue("title", title));

    public override void initView(uiParam? param)
    {
        Node root = Node.Find("Canvas/Panel/bg")!;
        root.Get<Panel>()!.Caption = param?.GetStringValue("title", "") ?? "";
        wireClose(root);
        fadeIn(0.2f);
    }
}
