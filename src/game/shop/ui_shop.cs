namespace Sandtable.Game;

#pragma warning disable CS8981 // Lower-case type names that templates know.
/// <summary>The shop.</summary>
public partial class ui_shop : BaseUI
{
    /// <summary>The page it opens with.</summary>
    public int mDefaultPage;

    public static ui_shop? showDialog(uiParam? param, int page, int viewId)
    {
        if (UIManager.LoadDialg(viewId, param) is not ui_shop shop) return null;
        shop.mDefaultPage = page;
        return shop;
    }

    protected override void OnDestroy()
    {
        Global.isShowCoin = false;
        base.OnDestroy();
    }
}
