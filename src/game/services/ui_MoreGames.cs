namespace Sandtable.Game;

/// <summary>The maker's other games. A look at the store's page of each brings medals, once.</summary>
public sealed class ui_MoreGames : BaseUI
{
    public static ui_MoreGames? showDialog(int viewId) => UIManager.LoadDialg(viewId) as ui_MoreGames;

    public override void initView(uiParam? param)
    {
        Node root = Node.Find("Canvas/Panel/bg")!;
        Promotion.wireShelf(root.Find("shelf")!, PromotedGame.shelf);
        wireClose(root, "btn_close", () => BroadcastCenter.BoradCast(ConstantData.MOREGAMES_REFRESHREDPOINT));
        fadeIn(0.2f);
    }
}
