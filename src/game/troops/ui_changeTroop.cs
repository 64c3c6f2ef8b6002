namespace Sandtable.Game;

/// <summary>Which vehicle or weapon a special troop uses. It may take any it has a right to; more rights cost medals.</summary>
public sealed class ui_changeTroop : BaseUI
{
    private const int ForNobody = -2;

    private static readonly (string name, string key)[] m_valueNames =
    [
        ("txt_attackValue", "key_attack"), ("txt_defendValue", "key_defend"), ("txt_hpValue", "key_hp"), ("txt_moveValue", "key_move"),
        ("txt_rangeValue", "key_Range"), ("txt_ammoValue", "key_bullet"), ("txt_fuelValue", "key_oil"),
    ];

    public enum TroopState
    {
        TroopState_none = -1,
        TroopState_useing = 1,
        TroopState_canChange = 2,
        TroopState_locked = 3,
        TroopState_max = 4,
    }

    private SpecialTroop m_targetTroop = null!;
    /// <summary>In the order of the table, but what would only weaken the troop comes last. What is bought stays where it stands.</summary>
    private List<PiecesConfig> m_units = [];
    private Node m_root = null!;
    private PointerHint m_hint = null!;

    private event Action? closeEvent;

    private Node content => m_root.Find("troop_type_list/Content")!;

    public static ui_changeTroop? showDialog(uiParam? param, int viewId = (int)View_Id.ui_changeTroop) => UIManager.LoadDialg(viewId, param) as ui_changeTroop;

    protected override void Start()
    {
        base.Start();
        m_root = Node.Find("Canvas/Panel/bg")!;
        m_hint = Templates.Make("Prefabs/uiPrefab/parts/hint", Node.Find("Canvas")!)!.Get<PointerHint>()!;
        m_targetTroop = PlayerData.getTroopData(m_paramSession!.GetIntValue("troopId", -1))!;
        closeEvent += m_paramSession.GetObjectValue<Action>("closeCallback");
        wireClose(m_root, "btn_close", () => closeEvent?.Invoke());
        m_units = [.. candidates(m_targetTroop).OrderBy(isWeaker)];
        fillList();
        excuteDelayTime(0.01f, showOwn); // the cards have their places by then
    }

    /// <summary>A value's sign tells its name.</summary>
    protected override void Update() => m_hint.show(PointerHint.isAsked && IsFocusView && PointerHint.isAbove(m_root.Find("troop_type_list")!)
        && content.Children.FirstOrDefault(PointerHint.isAbove)?.Find("bg/panel_ability") is { } values
        && m_valueNames.FirstOrDefault(one => values.Find(one.name) is { Active: true } value && PointerHint.isAbove(value)).key is { } key
            ? Msg.getMsgByKey(key) : null);

    /// <summary>And the one after it: the better ones mostly follow.</summary>
    private void showOwn()
    {
        ScrollView list = m_root.Find<ScrollView>("troop_type_list");
        int own = m_units.FindIndex(unit => unit.mIdx == m_targetTroop.m_piecesId);
        if (own + 1 < m_units.Count) list.Show(content.Children[own + 1]);
        list.Show(content.Children[own]);
    }

    /// <summary>What the troop may use already, and what its side offers it, all of the class that it belongs to.</summary>
    public static List<PiecesConfig> candidates(SpecialTroop troop)
    {
        pieces_type own = classOf(GameConfigData.mPiecesConfig.GetValueOrDefault(troop.m_piecesId));
        return [.. GameConfigData.mPiecesConfig.Values.Where(one => classOf(one) == own && (troop.m_useablePiecesData.ContainsKey(one.mIdx)
            || one.m_canShowInTroop && one.m_campCfgId != ForNobody && one.m_campCfgId == (int)troop.m_campType))];
    }

    public TroopState stateOf(int pieceId) => pieceId == m_targetTroop.m_piecesId ? TroopState.TroopState_useing
        : m_targetTroop.m_useablePiecesData.ContainsKey(pieceId) ? TroopState.TroopState_canChange : TroopState.TroopState_locked;

    private static pieces_type classOf(PiecesConfig piece) => Global.getMainPieceType(piece.mType);

    /// <summary>Its own side has to research it first, whichever side the map shows. What the troop may use stays open to it.</summary>
    private bool isUnresearched(int pieceId) => stateOf(pieceId) == TroopState.TroopState_locked && GameConfigData.mLockPiecesList.Contains(pieceId)
        && !PlayerData.getUnlockPieceIdListByCamp(m_targetTroop.m_campType).Contains(pieceId);

    /// <summary>Nothing that counts in a fight would rise, some of it would fall, and no skill comes with it. More stores make up for nothing.</summary>
    public bool isWeaker(PiecesConfig piece)
    {
        int[] changes = [.. valuesWith(piece).Where(one => one.name is not ("txt_ammoValue" or "txt_fuelValue")).Select(one => one.after - one.before)];
        return changes.Max() <= 0 && changes.Min() < 0 && !GameConfigData.mSkillConfig.ContainsKey(piece.extraSpecialSkill);
    }

    private void fillList()
    {
        content.DestroyChildren();
        foreach (PiecesConfig piece in m_units)
        {
            Node item = Templates.Make("Prefabs/Item/changeTroopItem", content)!;
            item.Name = "unit" + piece.mIdx;
            fillItem(item, piece);
        }
    }

    private void fillItem(Node item, PiecesConfig piece)
    {
        TroopState state = stateOf(piece.mIdx);
        bool isBarred = isUnresearched(piece.mIdx);
        Node bg = item.Find("bg")!;
        bg.Find<Text>("txt_type").Content = piece.mName;
        TroopShow.model(bg.Find<Image>("img_unit"), bg.Find<Panel>("ground"), piece);
        bg.Find<Image>("img_unit").Grey = isBarred;
        bg.Find("img_lock")!.Active = isBarred;
        bg.Find("chosen")!.Active = state == TroopState.TroopState_useing;
        showValues(bg.Find("panel_ability")!, piece);
        bool isWorse = isWeaker(piece);
        bg.Find("weaker")!.Active = isWorse;
        Panel skill = bg.Find<Panel>("skill");
        skill.Node.Active = GameConfigData.mSkillConfig.TryGetValue(piece.extraSpecialSkill, out SkillConfig? own);
        if (own != null)
        {
            skill.Caption = own.m_name;
            skill.Node.setTap(() => MsgDialog.inform($"{own.m_name}\n{GeneralShow.describe(own, 0)}"));
        }

        bg.Find("bg_using")!.Active = state == TroopState.TroopState_useing;
        Button change = bg.Find<Button>("btn_change"), unlock = bg.Find<Button>("btn_unlock");
        change.Node.Active = state == TroopState.TroopState_canChange;
        unlock.Node.Active = state == TroopState.TroopState_locked;
        int medals = TroopDeals.recruitPrice(piece);
        Panel look = unlock.Get<Panel>()!;
        (look.Style, look.Price) = isBarred ? ("quiet", "") : (isWorse ? "steel" : "primary", Figures.number(medals));
        look.Key = isBarred ? "key_researchFirstShort" : "key_toUnlockTroop";
        change.Get<Panel>()!.Style = isWorse ? "steel" : "primary";
        change.onTap(() =>
        {
            m_targetTroop.m_piecesId = piece.mIdx;
            PlayerData.saveToFile();
            fillList();
        });
        unlock.onTap(() => buy(piece, medals));
    }

    /// <summary>What this troop is worth now, and what it would be with the unit.</summary>
    private (string name, int before, int after)[] valuesWith(PiecesConfig piece)
    {
        int level = m_targetTroop.m_useablePiecesData.GetValueOrDefault(piece.mIdx)?.m_lv ?? Math.Max(m_targetTroop.getLevel(), piece.troopMinLevel);
        TroopValues now = TroopValues.of(m_targetTroop), then = TroopValues.of(m_targetTroop, piece, level, TroopValues.generalOf(m_targetTroop));
        return
        [
            ("txt_attackValue", (int)now.attack, (int)then.attack),
            ("txt_defendValue", (int)now.defence, (int)then.defence),
            ("txt_hpValue", (int)MathF.Ceiling(now.life), (int)MathF.Ceiling(then.life)),
            ("txt_moveValue", now.movement / ConstantData.mDefaultMoveCost, then.movement / ConstantData.mDefaultMoveCost),
            ("txt_rangeValue", now.range, then.range),
            ("txt_ammoValue", now.ammunition, then.ammunition),
            ("txt_fuelValue", now.fuel > 0 ? now.fuel : then.fuel, then.fuel), // whoever marches needs none: a tank is no gain
        ];
    }

    private void showValues(Node list, PiecesConfig piece)
    {
        foreach ((string name, int before, int after) in valuesWith(piece))
        {
            list.Find(name)!.Active = before > 0 || after > 0;
            int change = after - before;
            string colour = change > 0 ? "#a3cf5a" : "#e8806a";
            string difference = change == 0 ? "" : $"  <color={colour}>{(change > 0 ? "+" : "")}{Figures.number(change)}</color>";
            list.Find<Text>(name + "/value").Content = (after > 0 ? Figures.number(after) : "–") + difference;
        }
    }

    private void buy(PiecesConfig piece, int price)
    {
        if (isUnresearched(piece.mIdx))
        {
            tell("key_techmology_limit");
            return;
        }
        Deal deal = new(new Price(medals: price), () =>
        {
            m_targetTroop.addTroopItem(piece.mIdx);
            m_targetTroop.dealHistroyFileTroopItemLevel();
        });
        string warning = isWeaker(piece) ? "\n" + Msg.getMsgByKey("key_weakerThanNow") : "";
        if (!deal.price.isAffordable) ShopDialogs.openLittle(deal.price);
        else BuyDialog.ask(deal, Msg.getMsgByKey("key_unlockPieceTip", piece.mName) + warning, "key_toUnlockTroop", () =>
        {
            AudioManager.playAudio("item_get");
            fillList();
            tell("key_readyToChange", Msg.getMsgByKey("key_changeTo"));
        });
    }
}
