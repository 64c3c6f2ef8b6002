namespace Sandtable.Game;

/// <summary>What can be done with a general on the panel that shows him.</summary>
public enum GeneralPanelUse
{
    /// <summary>Level, skills, deputy: everything.</summary>
    manage,
    /// <summary>He is chosen for something, and may be hired for it.</summary>
    choose,
    /// <summary>Nothing.</summary>
    look,
}

/// <summary>Order, prices and limits of generals.</summary>
public static class GeneralRules
{
    /// <summary>From this level on nobody learns more without being awakened.</summary>
    public const int AwakeningLevel = 25;

    /// <summary>Whether he learns nothing more as he is. While he is only looked at, awakening is no matter.</summary>
    public static bool isCapped(GeneralPanelUse use, int level, bool isAwakened) =>
        level >= ConstantData.m_generalMaxLv || use != GeneralPanelUse.look && level >= AwakeningLevel && !isAwakened;

    /// <summary>
    /// The order of the general screen: whom the player has, then who can be hired, each by level or by what he adds to the arm
    /// that a sort value stands for, equal ones by quality. Turned round by <paramref name="isAsc"/>, but owned ones stay first.
    /// </summary>
    public static int compare(int a, int b, int sortIndex, bool isAsc)
    {
        General? one = PlayerData.getGeneralById(a), other = PlayerData.getGeneralById(b);
        if (one == null != (other == null)) return one != null ? -1 : 1;
        int sign = isAsc ? 1 : -1, quality = qualityOf(a).CompareTo(qualityOf(b));
        int value = valueOf(a, sortIndex).CompareTo(valueOf(b, sortIndex));
        return value != 0 ? sign * value : -sign * quality;
    }

    /// <summary>
    /// The order in which one is chosen: own generals who are free, then the busy ones, then who can be hired, each from the
    /// best for the arm down. Of equal ones for hire the cheaper comes first.
    /// </summary>
    public static int compareForChoice(int a, int b, pieces_type arm, Predicate<int> isBusy)
    {
        General? one = PlayerData.getGeneralById(a), other = PlayerData.getGeneralById(b);
        if (one == null != (other == null)) return one != null ? -1 : 1;
        if (isBusy(a) != isBusy(b)) return isBusy(a) ? 1 : -1;
        int ability = Global.armLed(arm), quality = qualityOf(a).CompareTo(qualityOf(b));
        int command = ability < 0 ? 0 : GeneralShow.commandOf(b, ability).CompareTo(GeneralShow.commandOf(a, ability));
        return command != 0 ? command : one != null ? quality : -quality;
    }

    /// <summary>Equal ones keep their order.</summary>
    public static List<int> sorted(IEnumerable<int> ids, Comparison<int> order) => [.. ids.Order(Comparer<int>.Create(order))];

    /// <summary>The next or previous general who is nobody's deputy; the same one if there is no other.</summary>
    public static int neighbour(IReadOnlyList<int> ids, int id, bool isLeft, Predicate<int> isPassedOver)
    {
        int at = ids.ToList().IndexOf(id);
        for (int left = ids.Count; left > 0; left--)
        {
            at += isLeft ? -1 : 1;
            if (at < 0) at = ids.Count - 1;
            if (at >= ids.Count) at = 0;
            if (!isPassedOver(ids[at])) return ids[at];
        }
        return id;
    }

    private static GeneralQuality qualityOf(int id) => GameConfigData.mGeneralDatas[id].getQuality();

    /// <summary>The arm by whose ability a sort value orders; none for the level.</summary>
    public static pieces_type? armOfSort(int sortIndex) => sortIndex switch
    {
        2 => pieces_type.pieces_type_infantry,
        4 => pieces_type.pieces_type_armor,
        8 => pieces_type.pieces_type_Artillery,
        16 => pieces_type.pieces_type_air,
        32 => pieces_type.pieces_type_navy,
        _ => null,
    };

    /// <summary>The number that his card shows. Nobody for hire has a level yet.</summary>
    private static float valueOf(int id, int sortIndex) => armOfSort(sortIndex) is { } arm
        ? GeneralShow.commandOf(id, Array.IndexOf(ConstantData.PIECES_TYPE, arm)) : PlayerData.getGeneralById(id)?.Level ?? 0;
}
