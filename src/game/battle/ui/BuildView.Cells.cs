using SkiaSharp;

namespace Sandtable.Game;

public sealed partial class BuildView
{
    private const float CellGap = 10;
    private const int LeastCells = 3;
    private static readonly string[] m_prices = ["UI_Gold", "UI_Oil", "UI_Iron"];
    private static readonly SKColor m_short = SKColor.Parse("#ff7a62");

    /// <summary>What there is to spend stays readable while the screen behind is blurred.</summary>
    private void showPurse()
    {
        Node purse = Node.Find("purse/list")!;
        for (int i = 0; i < m_prices.Length; i++) purse.Find<Text>(m_prices[i] + "/txt_Number").Content = Figures.number(stock(i));
        purse.Find<Text>("UI_Population/txt_Number").Content = $"{MBoardLogic.mPlayerPopulaceNum}/{MBoardLogic.mPlayerPopulaceNumMax}";
    }

    private void createCells()
    {
        Node row = m_layoutGroup.Node;
        row.DestroyChildren();
        m_offers.Clear();
        m_curSelectedCell = null;
        foreach (int type in m_buildPiecesIdxs)
            if (pagesOf(type).Contains((page)m_tabIndex)) createCell(type);
        while (row.Children.Count is > 0 and < LeastCells) createEmptyCell();
        row.UseBox().Size = row.UseBox().Size with { X = row.Children.Sum(cell => cell.UseBox().Size.X + CellGap) };
        if (row.Children.Count > 0) keyCell(row.Children[0]);
    }

    private void createCell(int type)
    {
        Node cell = Templates.Make("Prefabs/uiPrefab/battle/buildCell", m_layoutGroup.Node)!;
        m_offers[cell] = type;
        PiecesConfig config = GameConfigData.mPiecesConfig[type];
        cell.Find<Image>("img_unit").Picture = GameUI.pictureOf(config, MBoardLogic.getUserCamp());
        cell.Find<Text>("img_nameBg/txt_unitName").Content = UnitNames.of(userCountry, config);
        UnitPrice cost = UnitPrice.of(type, userId);
        int[] price = [cost.money, cost.oil, cost.steel];
        for (int i = 0; i < m_prices.Length; i++) writePrice(cell.Find(m_prices[i])!, price[i], price[i] <= stock(i));
        int people = config.getPopulaceNum(userId);
        cell.Find("UI_Population")!.Active = people > 0;
        writePrice(cell.Find("UI_Population")!, people, MBoardLogic.canBuildPieces(type));
        cell.Find("img_lock")!.Active = cell.Find("Image_block")!.Active = ProduceOrder.isLocked(type);
        cell.onTap(() => keyCell(cell), "click_select");
    }

    private static void writePrice(Node part, int price, bool enough)
    {
        Text text = part.Find<Text>("txt_Number");
        (text.Content, text.Color) = (Figures.number(price), enough ? SKColors.White : m_short);
    }

    private void createEmptyCell()
    {
        Node cell = Templates.Make("Prefabs/uiPrefab/battle/buildCell", m_layoutGroup.Node)!;
        foreach (Node part in cell.Children) part.Active = part.Name == "img_empty";
        cell.Find<Image>("img_empty").Picture = GameUI.emptyPicture;
        cell.Get<Button>()!.Interactable = false;
    }

    public void keyCell(Node cell)
    {
        if (!m_offers.TryGetValue(cell, out int type)) return;
        if (ProduceOrder.isLocked(type))
        {
            m_screen.showMessage(Msg.getMsgByKey("key_techmology_limit"));
            return;
        }
        if (m_curSelectedCell != null) m_curSelectedCell.Get<Panel>()!.State = "";
        m_curSelectedCell = cell;
        cell.Get<Panel>()!.State = "selected";
        body.Find<Panel>("btn_recuit").State = refusalOf(type) == null ? "" : Shut;
        describe(GameConfigData.mPiecesConfig[type]);
    }

    private void describe(in PiecesConfig config)
    {
        body.Find<Text>("panel_unitWords/Text_name").Content = config.withType(UnitNames.of(userCountry, config));
        m_textDescrib.Content = config.mDescrib;
        bool fights = config.mDamage > 0, moves = config.mMoveDistance != 0;
        pieces_type type = config.mType;
        m_txtAtk.Content = fights ? researched(config.mDamage, FormulaType.Formula_atkValue, FormulaType.Formula_atkPecent) : "-";
        m_txtatkdis.Content = fights ? config.mAttackDistance.ToString() : "-";
        m_txtshiqi.Content = ConstantData.MORALE_INIT.ToString();
        m_txthp.Content = researched(config.mHp, FormulaType.Formula_maxHpValue, FormulaType.Formula_maxHpPecent);
        m_txtdef.Content = researched(config.mDefense, FormulaType.Formula_defValue, FormulaType.Formula_defPecent);
        m_txtmovedis.Content = moves ? config.movesTiles.ToString() : "-";
        m_txtbulletSize.Content = moves ? researched(config.m_bulletCap, FormulaType.Formula_maxBulletValue, FormulaType.Formula_maxBulletPecent) : "-";
        m_txtoil.Content = moves && config.m_oilCap > 0 ? researched(config.m_oilCap, FormulaType.Formula_maxOilValue, FormulaType.Formula_maxOilPecent) : "-";
        int needed = config.getPopulaceNum(userId), free = MBoardLogic.mPlayerPopulaceNumMax - MBoardLogic.mPlayerPopulaceNum;
        body.Find<Text>("txt_people").Content = needed > 0 ? Msg.getMsgByKey("key_takesPeople", needed, Math.Max(0, free)) : "";

        // What is made is as good as the player's technologies
        string researched(float basic, FormulaType value, FormulaType share) =>
            ((int)((basic + PiecesLogic.getFormulaChainValue(value, type, userId)) * (1 + PiecesLogic.getFormulaChainValue(share, type, userId)))).ToString();
    }
}
