using System.Numerics;

namespace Sandtable.Game;

/// <summary>The row of orders for the selected unit.</summary>
public sealed partial class GameUI
{
    private const float ButtonGap = 5, PlateEdge = 11, Hindered = 0.45f, Spent = 0.25f;

    public List<Button> mBottomBtns = [];

    private Node m_ordersPlate => field ??= mBottom.Find("plate")!;

    private PiecesLogic? selectedUnit => mBoardLogic.mCurSelectedTile?.getSeenPieces();

    private void wireCommands()
    {
        wirePanels();
        foreach (Button button in mBottom.Children.Select(node => node.Get<Button>()).OfType<Button>())
        {
            button.OnClick(() => keyCmd(button));
            mBottomBtns.Add(button);
        }
        mBottom.onTap("spent/btn", () => showMessage(RefusalWords.of(Refusal.HasActed)));
    }

    /// <summary>Shows a button for each tag, always in the same place; the button's object carries the tag as its name.</summary>
    public void showCmd(IReadOnlyList<string>? tags)
    {
        bool isTaught = TeachManager.getCurrentStep() is not (-1 or (int)teach_step.teach_selectCMD);
        mBottom.Active = !isTaught && tags is { Count: > 0 };
        if (!mBottom.Active || selectedUnit is not { } unit) return;
        if (!TeachManager.isActive()) tags = [.. tags!, .. BattleOrders.idleAmong(tags!, unit)]; // no hole in the row
        for (int i = 0; i < mBottomBtns.Count; i++)
        {
            Node node = mBottomBtns[i].Node;
            node.Active = i < tags!.Count;
            node.Name = node.Active ? tags[i] : "";
            if (!node.Active) continue;
            GameCmd command = GameCmd.mDicCmd[tags[i]];
            node.Find<Text>("txt_cmd").Content = Msg.getMsgByKey(command.cmdName);
            node.Find<Image>("img_cmd").Picture = command.cmdIcon;
            node.UseBox().Position = new Vector2(placeInBar(BattleOrders.placeOf(tags[i], unit)), 0);
            bool isHindered = BattleOrders.byTag(tags[i])?.refusal(unit) != null;
            node.GetOrAdd<Group>().Alpha = isHindered ? Hindered : 1; // a tap says why
        }
        showPlate(unit, [.. tags!.Select(tag => BattleOrders.placeOf(tag, unit))]);
    }

    private float placeInBar(float place) => (mBottomBtns[0].Node.UseBox().Size.X + ButtonGap) * (place - (BattleOrders.places - 1) / 2f);

    /// <summary>
    /// One plate below all, also where an order has just gone: a tap that misses never gives the unit another order. Who
    /// can stand by keeps that place to the end of his turn; then only a shade of the button is left there.
    /// </summary>
    private void showPlate(PiecesLogic unit, int[] places)
    {
        int first = BattleOrders.standby.isKnownTo(unit) ? BattleOrders.standby.place : places.Min();
        Box plate = m_ordersPlate.UseBox();
        plate.Position = new Vector2(placeInBar((first + places.Max()) / 2f), 0);
        plate.Size = plate.Size with { X = placeInBar(places.Max()) - placeInBar(first) + mBottomBtns[0].Node.UseBox().Size.X + 2 * PlateEdge };
        Node spent = mBottom.Find("spent")!;
        spent.Active = !places.Contains(first);
        spent.UseBox().Position = new Vector2(placeInBar(first), 0);
        spent.GetOrAdd<Group>().Alpha = Spent;
    }

    public void disCmdPanel() => showCmd([]);

    public Button? getCmdObj(string tag) => mBottomBtns.Find(button => button.Node.Name == tag);

    public Button getChangeTurnObj() => mExitTurnBtn;

    public void selectedTile(BoardTile tile) => AudioManager.playAudio("click_button");

    public void keyCmd(Button button)
    {
        AudioManager.playAudio("click_button");
        if (selectedUnit is not { } unit) return;
        if (BattleOrders.byTag(button.Node.Name) is not { } order)
        {
            if (unit.isBuildPiece() && unit.ConfigData.mAttackDistance <= 0) showBuildInfoPanel();
            else showInfoPanel();
            return;
        }
        disSkillDetailPanel();
        if (!order.isOffered(unit))
        {
            order.refuses(unit);
            return;
        }
        if (!order.begin(unit)) openPanel(order, unit);
        else if (TeachManager.isInCmdTeach(order.tag))
        {
            closeTeachPanel();
            TeachManager.toNextTeach();
        }
    }

    /// <summary>Some orders leave more to choose than a tile.</summary>
    private void openPanel(BattleOrder order, PiecesLogic unit)
    {
        switch (order)
        {
            case ProduceOrder or BuildOrder: showProductView(order is ProduceOrder); break;
            case AppointOrder: keyGeneral(unit); break;
            case UnloadOrder:
                order.refuses(unit); // who is aboard can be looked at all the same
                showUnloadPanel();
                break;
        }
    }

    /// <summary>A unit with a general shows him; another one gets one.</summary>
    private void keyGeneral(PiecesLogic unit)
    {
        if (unit.GeneralIdx < 0)
        {
            keyAddGeneral(unit);
            closeTeachPanel();
            return;
        }
        uiParam param = new uiParam().PutIntValue("generalId", unit.GeneralIdx);
        if (PlayerData.getGeneralById(unit.GeneralIdx) == null) param.PutIntValue("generalLevel", unit.GeneralLevel);
        UIManager.LoadDialg(View_Id.ui_generalDetail, param);
    }
}
