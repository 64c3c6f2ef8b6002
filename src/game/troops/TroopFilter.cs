namespace Sandtable.Game;

/// <summary>The panel that decides which special troops a list shows, and in which order.</summary>
public sealed class TroopFilter : Component
{
    private const int All = -1;
    private static readonly int[] m_classes = [All, 4, 7, 6, 1, 3];

    /// <summary>−1 all, else a main class of units.</summary>
    public int screenCondition = All;
    /// <summary>See <see cref="TroopOrderRules"/>.</summary>
    public int sortCondition;
    public bool useAutoSort, isAsc, isShowRecycledTroop;

    /// <summary>Called after every change; true if the list shows other troops than before.</summary>
    public Action<bool>? m_onChange;

    private Node ownOrder => Node.Find("rank_title_ability/btn_autoSort")!;
    private IReadOnlyList<Node> keys => Node.Find("rank_content_ability")!.Children;

    /// <summary>Shows the settings. Nothing is called before.</summary>
    public void begin(bool isAutomatic, int sort = 0, bool isUpwards = false, bool hasRecycled = false)
    {
        (useAutoSort, sortCondition, isAsc) = (isAutomatic, sort, isUpwards);
        Node.onTap("btn_close_filter", () => Node.Active = false);
        wireClasses();
        wireKeys();

        ownOrder.onTap(() => order(!useAutoSort));

        Toggle up = Node.Find<Toggle>("sortGroup/Asc"), down = Node.Find<Toggle>("sortGroup/Desc");
        (isAsc ? up : down).On = true;
        up.Changed += isOn =>
        {
            isAsc = isOn;
            m_onChange?.Invoke(false);
        };

        Node.Find("recycled")!.Active = hasRecycled;
        Node.Find<Toggle>("recycled/rank_title_recycled").Changed += isOn =>
        {
            isShowRecycledTroop = isOn;
            m_onChange?.Invoke(true);
        };
    }

    /// <summary>Back from those that were disbanded.</summary>
    public void showOwn() => Node.Find<Toggle>("recycled/rank_title_recycled").On = false;

    /// <summary>The troops that pass, sorted if that is switched on.</summary>
    public List<SpecialTroop> apply(IEnumerable<SpecialTroop> source)
    {
        List<SpecialTroop> troops = [.. source.Where(passes)];
        if (!useAutoSort) return troops;
        TroopOrderRules.sort(troops, sortCondition);
        if (!isAsc) troops.Reverse();
        return troops;
    }

    /// <summary>Only the class right above a unit's kind counts.</summary>
    private bool passes(SpecialTroop troop) => screenCondition == All
        || GameConfigData.mPiecesConfig.TryGetValue(troop.m_piecesId, out PiecesConfig piece)
        && GameConfigData.mTypechian.TryGetValue(piece.mType, out PTypechian? type) && (int)type.previous == screenCondition;

    private void wireClasses()
    {
        IReadOnlyList<Node> cells = Node.Find("rank_content")!.Children;
        foreach (Node cell in cells)
        {
            int unitClass = m_classes[int.Parse(cell.Name)];
            cell.Find("check")!.Active = unitClass == screenCondition;
            cell.onTap(() =>
            {
                screenCondition = unitClass;
                foreach (Node one in cells) one.Find("check")!.Active = one == cell;
                m_onChange?.Invoke(false);
            });
        }
    }

    private void wireKeys()
    {
        foreach (Node key in keys)
            key.onTap(() =>
            {
                sortCondition = int.Parse(key.Name);
                order(isAutomatic: true);
            });
        showOrder();
    }

    /// <summary>By the chosen value, or as the player has put them.</summary>
    private void order(bool isAutomatic)
    {
        useAutoSort = isAutomatic;
        showOrder();
        m_onChange?.Invoke(false);
    }

    private void showOrder()
    {
        ownOrder.Get<Panel>()!.State = useAutoSort ? "" : "selected";
        foreach (Node key in keys) key.Get<Panel>()!.State = useAutoSort && key.Name == sortCondition.ToString() ? "selected" : "";
    }
}
