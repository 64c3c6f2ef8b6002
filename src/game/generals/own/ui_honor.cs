namespace Sandtable.Game;

/// <summary>All generals who have earned command badges, and what these add.</summary>
public sealed class ui_honor : BaseUI
{
    private const int FirstRow = 3;
    private static readonly string[] attributeKeys = ["key_InfantryBonus", "key_ArmourBonus", "key_ArtilleryBonus", "key_NavyBonus", "key_AirBonus"];

    private readonly Dictionary<int, Node> m_ItemDic = [];
    private Node m_content = null!;

    public static ui_honor? showView(int viewId = (int)View_Id.ui_honor) => UIManager.loadView(viewId) as ui_honor;
    public static ui_honor? showDialog(int viewId = (int)View_Id.ui_honor) => UIManager.LoadDialg(viewId) as ui_honor;

    protected override void Start()
    {
        base.Start();
        Node root = Node.Find("Canvas/Panel/bg")!;
        m_content = root.Find("honorPanel/ScrollView/Content")!;
        wireClose(root);
        collect();
        root.Find("none")!.Active = root.Find("btn_map")!.Active = PlayerData.mhonorConfigDic.Count == 0;
        root.onTap("btn_map", () =>
        {
            UIManager.DestoryView(this);
            if (UIManager.GetCurrView() is { } screen && screen.m_uiId != (int)View_Id.bigMap) Global.backToMap(screen);
        });
        root.Find<Text>("none").Content = Msg.getMsgByKey("key_noHonourMedals", ConstantData.GENERAL_MEDAL_KILL[1]);
        GenerateHonorItem();
    }

    private static void collect()
    {
        PlayerData.mhonorConfigDic.Clear();
        foreach (General general in PlayerData.mGeneralDatas.Values)
        {
            int[] arms = [.. Enumerable.Range(0, ConstantData.PIECES_TYPE.Length).Where(i => general.getCommandAddLevel(ConstantData.PIECES_TYPE[i]) > 0)];
            if (arms.Length == 0) continue;
            PlayerData.mhonorConfigDic[general.m_idx] = new()
            {
                m_id = general.m_idx,
                m_name = general.getGeneralName(),
                m_iconPath = GeneralPortrait.iconOf(general.m_idx),
                m_skillId = general.getSkillIdxBySortIdx(0),
                m_attribute = [.. arms],
                m_attributeValue = [.. arms.Select(i => general.getCommandAddPer(ConstantData.PIECES_TYPE[i]))],
            };
        }
    }

    public void GenerateHonorItem()
    {
        foreach (int id in PlayerData.mhonorConfigDic.Keys)
        {
            m_ItemDic[id] = Templates.Make("Prefabs/Item/honorItem", m_content)!;
            FlushItem(id);
        }
    }

    public void FlushItem(int honorId)
    {
        if (!m_ItemDic.TryGetValue(honorId, out Node? item)) return;
        HonorConfig honor = PlayerData.mhonorConfigDic[honorId];
        GeneralPortrait.fill(item.Find<Panel>("img_icon"), honorId);
        item.Find<Text>("txt_name").Content = honor.m_name;
        item.Find("img_skill")!.Active = GameConfigData.mSkillConfig.TryGetValue(honor.m_skillId, out SkillConfig? skill);
        if (skill != null) GeneralShow.skill(item.Find<Panel>("img_skill"), skill);
        fillRow(item.Find("property/pro1")!, honor, 0);
        fillRow(item.Find("property/pro2")!, honor, FirstRow);
    }

    private static void fillRow(Node row, HonorConfig honor, int first)
    {
        for (int k = 0; k < row.Children.Count; k++)
        {
            int entry = first + k;
            row.Children[k].Active = entry < honor.m_attribute.Count;
            if (row.Children[k].Active)
                row.Children[k].Get<Text>()!.Content =
                    $"{Msg.getMsgByKey(attributeKeys[honor.m_attribute[entry]])} <color=#5DC3FF>{Figures.change(honor.m_attributeValue[entry])}</color>";
        }
    }
}
