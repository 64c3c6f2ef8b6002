namespace Sandtable.Game;

/// <summary>Spends an ability point of the player's own general. Whoever opens it knows that one is left.</summary>
public sealed class ui_generalAddPoint : BaseUI
{
    public static readonly string[] abilityTips = ["key_infantryForce", "key_armorForce", "key_ArtileryForce", "key_NavyForce", "key_AirForce"];
    public static readonly string[] abilityIcons =
        ["general_buff_infantry", "general_buff_tank", "general_buff_gun", "general_buff_navy", "general_buff_airforce"];

    public CustomGeneral? cg;
    public int abilityIdx = ConstantData.invalid;

    public static ui_generalAddPoint? showDialog(CustomGeneral general, int ability, int viewId = (int)View_Id.ui_generalAddPoint)
    {
        if (UIManager.LoadDialg(viewId) is not ui_generalAddPoint dialog) return null;
        (dialog.cg, dialog.abilityIdx) = (general, ability);
        return dialog;
    }

    protected override void Start()
    {
        base.Start();
        if (abilityIdx < 0 || cg == null)
        {
            UIManager.DestoryView(this);
            return;
        }
        Node root = Node.Find("Canvas/Panel/bg")!;
        root.Find<Panel>("img_icon").Icon = "UI/common/general/" + abilityIcons[abilityIdx];
        root.Find<Text>("txt_right").Content = Msg.getMsgByKey(abilityTips[abilityIdx]);
        double now = cg.getCoeByType(ConstantData.PIECES_TYPE[abilityIdx]);
        root.Find<Text>("txt_leftdes").Content = Figures.percent(now);
        root.Find<Text>("txt_rightdes").Content = Figures.percent(now + 1);
        wireClose(root, "btn_cancel");
        root.onTap("btnok", () =>
        {
            cg.addPointByAbilityIdx(abilityIdx);
            PlayerData.saveToFile();
            UIManager.DestoryView(this);
        }, "skill_get");
    }
}
