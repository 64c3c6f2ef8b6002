using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class GeneralChoiceTests : IDisposable
{
    private const int Senior = 112;
    private const string Choose = "/Canvas/root/panel_generalDetail/body/left_part/btn_generalUp",
        First = "/Canvas/root/panel_generalList/ScrollView/Content/generalSelectItem0";

    private readonly TestGame m_game = new();

    public void Dispose() => m_game.Dispose();

    private static IEnumerable<PiecesLogic> leadable(BoardLogic board) =>
        PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Where(one => one.ConfigData.mCanAddGeneral && !one.isBuildPiece());

    [Fact]
    public void A_general_leads_one_unit_in_a_battle()
    {
        PlayerData.addGeneral(Senior);
        BoardLogic board = BattleClicks.load(m_game, "Level_Ger_101");
        int chosen = 0;
        PiecesLogic tank = leadable(board).First();
        (int, int) before = tank.shownStrength, promised = tank.shownStrengthUnder(Senior);
        Assert.Equal((before, -1), (tank.shownStrength, tank.GeneralIdx)); // it was only a thought
        open();
        Node list = m_game.dialog!.Node.Find("Canvas/root")!;
        Node sign = list.Find("panel_generalList/ScrollView/Content")!.Children[0].Find("bg/skills")!.Children[0];
        Touches.Pointer = Interface.MiddleOf(sign);
        m_game.run(1);
        SkillConfig first = GameConfigData.mSkillConfig[PlayerData.getGeneralById(Senior)!.getSkillIndex()[0]];
        Assert.Equal((true, $"{first.m_name}\n{first.getDescrib(0)}"), (list.Find("hint(Clone)")!.Active, list.Find<Text>("hint(Clone)/txt").Content));
        m_game.click("ui_generalSelect" + First);
        m_game.run(0.2f);
        m_game.click("ui_generalSelect" + Choose);
        m_game.run(0.7f);
        Assert.Equal(Senior, chosen);
        tank.addGeneral(chosen);
        Assert.Equal(promised, tank.shownStrength);
        Assert.NotEqual(before, promised);
        tank.GeneralIdx = -1;

        board.mBoardData.addUsedGeneral(chosen); // his unit is nowhere on the board: it is lost
        open();
        Node cell = m_game.dialog!.Node.Find(First["/".Length..])!.Parent!.Children
            .First(one => one.Find<Text>("bg/txt_name").Content == GameConfigData.mGeneralDatas[Senior].m_name);
        cell.Get<Button>()!.Click();
        m_game.run(0.1f);
        Assert.Equal("key_Retreated", cell.Find<Panel>("bg/mark").Key);
        Assert.Contains(m_game.dialog!.Node.Tree(), node => node.Get<Text>()?.Content == Msg.getMsgByKey("key_generalRetreated"));
        Assert.True(m_game.dialog.Node.Find("Canvas/root/panel_generalList")!.Active);

        void open()
        {
            m_game.openDialog(View_Id.ui_generalSelect,
                new uiParam().PutObjectValue("board", board).PutObjectValue<Action<int>>("generalUpCallback", id => chosen = id));
            m_game.run(0.3f);
        }
    }

    /// <summary>Their abilities don't add up: that must be known before he is chosen.</summary>
    [Fact]
    public void Who_would_add_nothing_to_the_general_beside_the_unit_says_so()
    {
        const int Junior = 104;
        PlayerData.addGeneral(Senior);
        PlayerData.addGeneral(Junior);
        BoardLogic board = BattleClicks.load(m_game, "Level_Ger_101");
        PiecesLogic[] own = [.. leadable(board)];
        (PiecesLogic led, PiecesLogic beside) = own.SelectMany(one => own.Select(other => (one, other)))
            .First(pair => HexRules.distance(pair.one.getTileId(), pair.other.getTileId()) == 1);
        Assert.Contains("→", gain());
        BattleOrders.appoint.carryOut(beside, Senior);
        Assert.Contains(Msg.getMsgByKey("key_ledAlready", GeneralShow.nameOf(Senior), GeneralShow.nameOf(Junior)), gain());

        string gain()
        {
            uiParam param = new uiParam().PutObjectValue("board", board).PutObjectValue("unit", led).PutIntValue("arm", (int)led.getPieceType());
            m_game.openDialog(View_Id.ui_generalSelect, param);
            m_game.run(0.3f);
            Node root = m_game.dialog!.Node.Find("Canvas/root")!;
            IReadOnlyList<Node> rows = root.Find("panel_generalList/ScrollView/Content")!.Children;
            rows.First(one => one.Find<Text>("bg/txt_name").Content == GeneralShow.nameOf(Junior)).Get<Button>()!.Click();
            m_game.run(0.3f);
            string text = root.Find<Text>("panel_generalDetail/body/left_part/txt_gain").Content;
            UIManager.DestoryView(m_game.dialog);
            m_game.run(0.3f);
            return text;
        }
    }

    [Fact]
    public void A_general_given_over_the_choice_can_be_chosen()
    {
        Global.m_curSelectCamp = CampType.campType_Axis;
        TroopShow.openBinding(PlayerData.addSpecialTroop(CampType.campType_Axis, "Tanks", 1220, 0), () => { });
        m_game.run(0.3f);
        Node rows = m_game.dialog!.Node.Find("Canvas/root/panel_generalList/ScrollView/Content")!;
        Assert.True(isForHire());
        Gift.grant((RewardType.TYPE_GENERAL, Senior.ToString(), 1));
        Assert.False(isForHire());

        bool isForHire() => rows.Children.First(row => row.Find<Text>("bg/txt_name").Content == GeneralShow.nameOf(Senior)).Find("bg/hire")!.Active;
    }

    [Fact]
    public void A_troop_gets_a_general_and_lets_him_go()
    {
        Global.m_curSelectCamp = CampType.campType_Axis;
        PlayerData.addGeneral(Senior);
        SpecialTroop troop = PlayerData.addSpecialTroop(CampType.campType_Axis, "Tanks", 1220, 0);
        int changes = 0;
        TroopShow.openBinding(troop, () => changes++);
        m_game.run(0.3f);
        m_game.click("ui_troopBindgeneral" + First);
        m_game.run(0.2f);
        m_game.click("ui_troopBindgeneral" + Choose);
        m_game.run(0.7f);
        m_game.restart();
        troop = PlayerData.getTroopData(troop.m_idx)!;
        Global.m_curSelectCamp = CampType.campType_Axis;
        Assert.Equal((true, Senior), troop.boundGeneral);

        TroopShow.openBinding(troop, () => changes++);
        m_game.run(0.3f);
        m_game.click("ui_troopBindgeneral/Canvas/root/panel_filter/btn_remove");
        m_game.run(0.7f);
        Assert.Equal((false, 2), (troop.boundGeneral.isBound, changes));
    }

    [Theory]
    [InlineData(1101, "No effect on this unit: Air superiority")]
    [InlineData(1400, null)]
    public void Skills_that_would_sleep_with_the_unit_are_named(int unit, string? warning)
    {
        const int airman = 111;
        Global.m_curSelectCamp = CampType.campType_Axis;
        PlayerData.addGeneral(airman);
        TroopShow.openBinding(PlayerData.addSpecialTroop(CampType.campType_Axis, "Own", unit, 0), () => { });
        m_game.run(0.3f);
        m_game.click("ui_troopBindgeneral" + First);
        Node text = m_game.dialog!.Node.Find("Canvas/root/panel_generalDetail/body/left_part/ui_generalSkill/txt_asleep")!;
        Assert.Equal(warning, text.Active ? text.Get<Text>()!.Content : null);
    }

    [Fact]
    public void A_skill_for_some_arms_says_so()
    {
        string[] arms = ["infantry", "armour", "tanks", "artillery", "ships", "aircraft", "land units"];
        IEnumerable<int> ofGenerals = GameConfigData.mGeneralDatas.Values.SelectMany(general => general.m_skillIds ?? []).Distinct();
        Assert.Empty(ofGenerals.Select(id => GameConfigData.mSkillConfig[id])
            .Where(skill => skill.m_selfType is { Count: > 0 } && !Array.Exists(arms, skill.m_des.ToLowerInvariant().Contains)).Select(skill => skill.m_des));
    }
}
