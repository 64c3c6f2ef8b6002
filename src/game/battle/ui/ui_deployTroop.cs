using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// Before the first turn the player places his special troops. He drags a card onto a marked tile, or taps the card and
/// then the tile.
/// </summary>
public sealed partial class ui_deployTroop : BaseUI
{
    private const string CellTemplate = "Prefabs/Item/TroopDeplayCell";
    private const int MostWithoutScroll = 6;
    private const float CellEdge = 40; // at its sides a card only scrolls the row
    private const float CellGap = 12;

    private const float RoomBelow = 2.5f, WidestView = 77; // board units beyond the last tiles; degrees
    /// <summary>Where the board lies open: from the left and above the row, before the right and below the heading.</summary>
    private static readonly Vector2 m_openFrom = new(60, 224), m_openBefore = new(60, 134);

    public BoardLogic mBoardLogic = null!;
    public int mSelectedIdx = -1;
    public Node? mSelectedObj; // the copy that follows the finger
    public readonly List<SpecialTroop> mTroopList = [];
    public readonly List<PiecesLogic> mPiecesLogicDic = [];

    private List<SpecialTroop> m_chosen = []; // in the order of their cards
    private Node mContent = null!, m_body = null!, m_note = null!;
    private Button mConfirmBtn = null!, mAutoDeployBtn = null!;
    private bool m_isDone, m_isBeginner, m_isNoteClosed;
    private Vector2 m_pressedAt;
    private float m_usualView;

    private GameUI? battleScreen => (mBoardLogic.mShow as GameShow)?.screen;

    public static ui_deployTroop? showDialog(BoardLogic board, int viewId)
    {
        if (UIManager.LoadDialg(viewId) is not ui_deployTroop dialog) return null;
        dialog.mBoardLogic = board;
        return dialog;
    }

    public override void initView(uiParam? param)
    {
        mBoardLogic.setGameState(gameState.gameState_deploy);
        mBoardLogic.addBoardTouchEvent(onBoardTouch);
        mBoardLogic.addTileTouchListener(onTileTouch);
        m_body = Node.Find("Canvas/Panel/bg")!;
        m_note = Node.Find("Canvas/Panel/teach")!;
        mContent = m_body.Find("ScrollView/Content")!;
        mConfirmBtn = m_body.Find<Button>("confirmBtn");
        mAutoDeployBtn = m_body.Find<Button>("autoBtn");
        mConfirmBtn.OnClick(confirm);
        mAutoDeployBtn.onTap(placeAll);
        m_body.Find<Button>("back").OnClick(takeBackFromHand);
        m_note.Find<Button>("btn").OnClick(closeNote);
        foreach (int id in Global.m_troopIdxInGame ?? [])
        {
            if (PlayerData.getTroopData(id) is not { } troop) continue;
            mTroopList.Add(troop);
            mBoardLogic.troopTmpDic[id] = new SpecialTroopTempData(id, troop.getLevel(), troop.getExp(), troop.getHpPercent());
        }
        m_chosen = [.. mTroopList];
        lookAtTiles();
        buildRow();
        centreRow();
    }

    protected override void Start()
    {
        base.Start();
        battleScreen?.setMask(true);
        if (PlayerData.mTroopTeach) return;
        PlayerData.mTroopTeach = m_isBeginner = true;
        PlayerData.saveToFile();
        guide();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        mBoardLogic.removeBoardTouchEvent(onBoardTouch);
        mBoardLogic.removeTileTouchListener(onTileTouch);
        if (mBoardLogic.IsAlive()) mBoardLogic.disDeployEft();
        battleScreen?.setMask(false);
        FingerContral.setEnable(true);
        if (Stage.Find<MianCamera>() is not { selfCamera: { } eye } camera) return;
        eye.FieldOfView = m_usualView;
        camera.addRoomBelow(-RoomBelow);
        camera.revisesPos();
    }

    /// <summary>Nothing has begun yet, so nothing is lost on the way back.</summary>
    public override void keyBack()
    {
        if (m_inHand != null) take(null);
        else if (!m_isDone && mSelectedIdx < 0 && tmpPL == null && battleScreen is { } battle)
            MsgDialog.ask(Msg.getMsgByKey("key_leaveDeployment"), "key_toMap", battle.leaveBattle);
    }

    protected override void Update()
    {
        foreach (Touch touch in Touches.Now)
        {
            if (touch.Finger != 0) continue;
            if (touch.Phase == TouchPhase.Began) pickCard(touch.Place);
            else if (touch.Phase == TouchPhase.Moved) dragCard(touch.Place);
            else dropCard(touch.Place);
        }
    }

    private void pickCard(Vector2 place)
    {
        if (Interface.At(place) is not { } touched || !mContent.Tree().Contains(touched)) return;
        for (int i = 0; i < mContent.Children.Count; i++)
        {
            Node card = mContent.Children[i];
            Vector2 local = Interface.ToLocal(card, place), half = card.UseBox().Actual / 2;
            if (MathF.Abs(local.X) > half.X - CellEdge || MathF.Abs(local.Y) > half.Y) continue;
            mSelectedIdx = i;
            m_pressedAt = place;
            m_body.Find<ScrollView>("ScrollView").Enabled = false;
            return;
        }
    }

    private void dragCard(Vector2 place)
    {
        if (mSelectedIdx < 0) return;
        if (mSelectedObj == null)
        {
            if (Vector2.Distance(place, m_pressedAt) < BoardLogic.DragDistance) return;
            take(null);
            SpecialTroop troop = mTroopList[mSelectedIdx];
            mSelectedObj = makeDragged(troop);
            guide(tile => BoardLogic.isFreeFor(tile, troop));
        }
        followFinger(mSelectedObj, place);
    }

    private void dropCard(Vector2 place)
    {
        if (mSelectedIdx < 0) return;
        m_body.Find<ScrollView>("ScrollView").Enabled = true;
        SpecialTroop troop = mTroopList[mSelectedIdx];
        mSelectedIdx = -1;
        if (mSelectedObj == null)
        {
            AudioManager.playAudio("click_button");
            take(troop);
            return;
        }
        mSelectedObj.Destroy();
        mSelectedObj = null;
        guide();
        if (Interface.At(place) == null) putOn(mBoardLogic.tileBelow(place, out _), troop);
    }

    private bool isOverRow(Vector2 place) => Interface.At(place) is { } below && m_body.Tree().Contains(below);

    private void placeAll()
    {
        foreach (SpecialTroop troop in mTroopList.ToArray())
            if (mBoardLogic.freeDeployTile(troop) is { } tile) putOn(tile, troop);
        if (mPiecesLogicDic is not [.., { mBoardTileLogic: { } last }]) return;
        Stage.Find<MianCamera>()?.bringInto(last.Node.Position, m_openFrom, openTo); // or nobody knows where they are
    }

    private void putOn(BoardTileLogic? tile, SpecialTroop troop)
    {
        if (tile == null || mBoardLogic.deployTroop(troop, tile) is not { } unit)
        {
            sayWhyNot(tile);
            return;
        }
        AudioManager.playAudio("build_put");
        mTroopList.Remove(troop);
        mPiecesLogicDic.Add(unit);
        tellOfRaft(unit);
        buildRow();
    }

    /// <summary>A tile beside the shore looks like the way across the sea.</summary>
    private void tellOfRaft(PiecesLogic unit)
    {
        if (unit.isAfloat) tell("key_onRaft");
    }

    private void sayWhyNot(BoardTileLogic? tile) => tell(tile != null && isDeployTile(tile) ? "key_wrongGround" : "key_onlyMarkedTiles");

    private void confirm()
    {
        if (m_isDone) return;
        m_isDone = true;
        AudioManager.playAudio("level_start");
        BattleReport.deployed(mPiecesLogicDic);
        foreach (SpecialTroop troop in mTroopList) mBoardLogic.leaveTroopOut(troop);
        foreach (PiecesLogic unit in mPiecesLogicDic)
        {
            if (unit.mBoardTileLogic is not { } tile) continue;
            unit.Node.Active = true;
            tile.flushPieces();
            mBoardLogic.updateXieXiaMiwu(tile, unit);
        }
        freeCamera();
        mBoardLogic.deployEnd();
        UIManager.DestoryView(this);
    }

    /// <summary>Each card has its place, and leaves it free while its troop stands on the board.</summary>
    private void buildRow()
    {
        mContent.DestroyChildren();
        foreach (SpecialTroop troop in mTroopList)
        {
            Node card = Templates.Make(CellTemplate, mContent)!;
            fillCard(card, troop);
            Box box = card.UseBox();
            box.AnchorMin = box.AnchorMax = new Vector2(0, 0.5f);
            box.Position = new Vector2(m_chosen.IndexOf(troop) * (box.Size.X + CellGap) + box.Size.X * box.Pivot.X, 0);
        }
        take(null);
        int all = m_chosen.Count;
        bool anyFits = mTroopList.Exists(troop => mBoardLogic.freeDeployTile(troop) != null);
        mAutoDeployBtn.Node.Active = anyFits;
        mConfirmBtn.Node.Active = !anyFits; // whoever finds no ground stays behind
        Node.Find<Text>("Canvas/Panel/heading/txt_placed").Content = Msg.getMsgByKey("key_placedTroops", mPiecesLogicDic.Count, all);
        guide();
    }

    private void centreRow()
    {
        ScrollView row = m_body.Find<ScrollView>("ScrollView");
        float width = m_chosen.Count > 0 ? m_chosen.Count * (mContent.Children[0].UseBox().Size.X + CellGap) : 0;
        mContent.UseBox().Size = mContent.UseBox().Size with { X = width };
        row.Horizontal = m_chosen.Count > MostWithoutScroll;
        mContent.UseBox().Position = new Vector2(row.Horizontal ? 0 : Math.Max(0, (row.Node.UseBox().Actual.X - width) / 2), 0);
    }

    /// <summary>Marks where what the player holds can stand, or else any troop that waits, and tells what comes next.</summary>
    private void guide(Predicate<BoardTileLogic>? isHeldAt = null)
    {
        isHeldAt ??= groundInHand;
        mBoardLogic.showDeployEft(isHeldAt ?? (tile => mTroopList.Exists(troop => BoardLogic.isFreeFor(tile, troop))));
        int step = isHeldAt != null ? 2 : mConfirmBtn.Node.Active ? 3 : 1;
        bool mayFloat = m_inHand != null && mBoardLogic.offersRaft(m_inHand);
        m_note.Find<Text>("txt_info").Content = Msg.getMsgByKey(mayFloat ? "key_deployOnWater" : "key_deploytroop" + step);
        bool isAsked = m_inHand != null || mPiecesLogicDic.Count == 0;
        m_note.Active = !m_isNoteClosed && (m_isBeginner || isAsked);
    }

    private void closeNote()
    {
        m_isNoteClosed = true;
        m_note.Active = false;
    }

    private static void fillCard(Node card, SpecialTroop troop)
    {
        card.Find<Image>("TroopBg/mask/troopIcon").Picture = GameUI.pictureOf(GameConfigData.mPiecesConfig[troop.m_piecesId], (int)Global.m_curSelectCamp);
        card.Find<Text>("nameBg/nameTxt").Content = troop.m_name;
        card.Find<Image>("medal").Picture = GameConfigData.mMedalData.GetValueOrDefault(troop.m_iconId)?.m_icon ?? "";
    }

    private Node makeDragged(SpecialTroop troop)
    {
        Node card = Templates.Make(CellTemplate, Node.Find("Canvas/drag")!)!;
        fillCard(card, troop);
        card.Find("nameBg")!.Active = false;
        card.GetOrAdd<Group>().TakesTouches = false;
        card.Rotation = new Vector3(0, 0, 4);
        card.Scale = new Vector3(0.75f);
        return card;
    }

    private void followFinger(Node? card, Vector2 place)
    {
        if (card.IsAlive()) card.UseBox().Position = Interface.ToLocal(card.Parent!, place) + new Vector2(0, 80); // the finger leaves the tile in sight
    }

    private static void freeCamera()
    {
        FingerContral.setEnable(true);
        FingerContral.setResetOffSet(true);
    }

    /// <summary>Shows as many of the marked tiles as can be seen at once between the heading and the row, from further away if that helps.</summary>
    private void lookAtTiles()
    {
        if (Stage.Find<MianCamera>() is not { selfCamera: { } eye } camera) return;
        m_usualView = eye.FieldOfView;
        camera.addRoomBelow(RoomBelow);
        Vector3[] places = [.. mBoardLogic.mPlayerDeployTile.Select(mBoardLogic.getTileDataByIdx).OfType<BoardTileLogic>().Select(tile => tile.Node.Position)];
        if (places.Length > 0) camera.showMost(places, m_openFrom, openTo, WidestView);
    }

    private Vector2 openTo => Stage.CanvasSize - m_openBefore;
}
