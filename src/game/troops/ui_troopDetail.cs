namespace Sandtable.Game;

/// <summary>All about one kind of unit.</summary>
public sealed class ui_troopDetail : BaseUI
{
    /// <summary>Set if units of that kind are meant that battles produce, not troops.</summary>
    public const string Produced = "produced";

    public static ui_troopDetail? showDialog(uiParam? param, int viewId = (int)View_Id.ui_troopDetail) => UIManager.LoadDialg(viewId, param) as ui_troopDetail;

    public override void initView(uiParam? param)
    {
        Node bg = Node.Find("Canvas/Panel/bg")!;
        wireClose(bg);
        if (GameConfigData.mPiecesConfig.TryGetValue(param?.GetIntValue("rewardId", -1) ?? -1, out PiecesConfig piece))
            TroopCard.fill(bg.Find("troopPanel")!, piece, param!.GetBoolValue(Produced, false));
    }
}
