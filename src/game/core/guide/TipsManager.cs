using System.Numerics;

namespace Sandtable.Game;

/// <summary>Knows what there is to say about each screen.</summary>
public sealed class TipsManager
{
    /// <summary>The technologies, seen from inside a group.</summary>
    public const int TechnologyTree = 10033;
    /// <summary>What the first visit to a general is about; the question mark tells the rest.</summary>
    public const int FirstGeneral = 10035;

    private const string Troops = "root/panel_", General = "root/panel_generalDetail/body/", Technology = "Panel/bg/";

    public static TipsManager Instance => field ??= new TipsManager();

    private static readonly Dictionary<int, List<TipItem>> mTipsData = new()
    {
        [(int)View_Id.bigMap] =
        [
            tip("Panel/bg/bottomPanel/btn1", PanelPos.pos_TRCorner, "bigmap_0", 60),
            tip("Panel/bg/bottomPanel/btn2", PanelPos.pos_TRCorner, "bigmap_1", 60),
            tip("Panel/bg/bottomPanel/btn3", PanelPos.pos_TRCorner, "bigmap_2", 60),
            tip("Panel/bg/leftPanel/dif_Field/mode", PanelPos.pos_BRCorner, "bigmap_3"),
            tip("Panel/bg/ui_topComp/txt_title/btn_help", PanelPos.pos_RightBottom, "bigmap_4", 40),
        ],
        [(int)View_Id.ui_troop] =
        [
            tip(Troops + "leftPart/ScrollView/Content/ui_troopCell(Clone)", PanelPos.pos_Right, "ui_troop_0", 20),
            tip(Troops + "rightPart", PanelPos.pos_Left, "ui_troop_1", -20),
            tip(Troops + "midPart/hp_bar", PanelPos.pos_Top, "ui_troop_2", 0, 64),
            tip(Troops + "midPart/ground", PanelPos.pos_Bottom, "ui_troop_3", 0, -20),
            tip(Troops + "midPart/btn_edit", PanelPos.pos_BLCorner, "ui_troop_4"),
            tip(Troops + "leftPart/ScrollView/Content/ui_troopCell(Clone)/btn_Addgeneral", PanelPos.pos_BRCorner, "ui_troop_6", 20),
        ],
        [FirstGeneral] =
        [
            tip(General + "left_part/ui_generalAbility", PanelPos.pos_Right, "ui_general_0", 20),
            tip(General + "left_part/ui_generalSkill", PanelPos.pos_Right, "ui_general_1", 20),
        ],
        [(int)View_Id.ui_general] =
        [
            tip(General + "left_part/ui_generalAbility", PanelPos.pos_Right, "ui_general_0", 20),
            tip(General + "left_part/ui_generalSkill", PanelPos.pos_Right, "ui_general_1", 20),
            tip(General + "left_part/level", PanelPos.pos_Top, "ui_general_2", 0, 64),
            tip(General + "ui_generalMedal", PanelPos.pos_Left, "ui_general_3", -20),
            tip(General + "left_part/ui_generalSkill/img_skillPart/1", PanelPos.pos_RightTop, "ui_general_4", 52),
        ],
        [(int)View_Id.ui_technology] =
        [
            tip(Technology + "focusPos", PanelPos.pos_Right, "ui_technology_0", 20),
            tip(Technology + "groups/Content/groupItem0/cells/groupItem2-0", PanelPos.pos_Right, "ui_technology_1", 40),
            .. tree,
        ],
        [TechnologyTree] = [.. tree],
        [(int)View_Id.ui_troopBindgeneral] =
        [tip("root/panel_generalList/ScrollView/Content/generalSelectItem0", PanelPos.pos_Bottom, "TroopBindingGeneral_1", 0, -20)],
        [(int)View_Id.ui_EasterActicity] =
        [
            tip("Panel/bg/txt_eggCount", PanelPos.pos_Bottom, "ui_EatserActivity1", 0, -20),
            tip("Panel/bg/btn_LeiChongPage", PanelPos.pos_Bottom, "ui_EatserActivity2", 0, -20),
            tip("Panel/bg/ExChangeItemList/offer 0", PanelPos.pos_Right, "ui_EatserActivity3", 20),
            tip("Panel/bg/ExChangeItemList/offer 6", PanelPos.pos_Left, "ui_EatserActivity4", -20),
        ],
    };

    private static TipItem[] tree =>
    [
        tip(Technology + ui_tipsView.TreeSpot, PanelPos.pos_mid, "ui_technology_2"),
        tip(Technology + "focusPos3", PanelPos.pos_Top, "ui_technology_3", 0, 64),
        tip(Technology + "focusPos4", PanelPos.pos_Top, "ui_technology_5", 0, 64),
        tip(Technology + "focusPos5", PanelPos.pos_Top, "ui_technology_6", 0, 64),
        tip("Box_base/ui_topComp/txt_title/btn_help", PanelPos.pos_RightBottom, "ui_technology_4", 40),
    ];

    /// <summary>None if there is nothing to say about it.</summary>
    public List<TipItem>? getViewItemData(int viewKey) => mTipsData.GetValueOrDefault(viewKey);

    /// <summary>Leads over a screen from one thing to the next.</summary>
    public static ui_tipsView showDialog(int viewKey, Node screen)
    {
        ui_tipsView tips = Templates.Make("Prefabs/uiPrefab/ui_tipsView", screen.Children[0])!.Get<ui_tipsView>()!;
        (tips.mViewId, tips.m_targetView) = (viewKey, screen);
        return tips;
    }

    private static TipItem tip(string path, PanelPos position, string describ, float x = 0, float y = 0) => new(path, position, new Vector2(x, y), describ);
}
