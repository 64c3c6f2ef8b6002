namespace Sandtable.Game;

/// <summary>An amount of each of the player's currencies.</summary>
public readonly record struct Price(int medals = 0, int money = 0, int honour = 0, int eggs = 0)
{
    public static Price of(RewardType currency, int amount) => currency switch
    {
        RewardType.TYPE_MEDAL => new(medals: amount),
        RewardType.TYPE_MONEY => new(money: amount),
        RewardType.TYPE_Honor => new(honour: amount),
        RewardType.TYPE_Egg => new(eggs: amount),
        _ => default,
    };

    /// <summary>What the player lacks of it; nothing if he can pay.</summary>
    public Price missing => new(Math.Max(0, medals - PlayerData.Medal), Math.Max(0, money - PlayerData.Money),
        Math.Max(0, honour - PlayerData.Honor), Math.Max(0, eggs - PlayerData.OwnEggCount));

    public bool isAffordable => missing == default;

    public List<RewardItemData> items => [.. new RewardItemData[]
        { new(RewardType.TYPE_MEDAL, "-1", medals), new(RewardType.TYPE_MONEY, "-1", money), new(RewardType.TYPE_Honor, "-1", honour),
            new(RewardType.TYPE_Egg, "-1", eggs) }
        .Where(one => one.m_rewardNum != 0)];

    /// <summary>For a button that shows the currency by a sign; "" for what is free.</summary>
    public string label => items is [var first, ..] ? Figures.number(first.m_rewardNum) : "";

    /// <summary>"543 medals, 20 honour"; "" for nothing.</summary>
    public string words => Figures.list(items.Select(one => RewardShow.words(one.m_rewardType, "-1", one.m_rewardNum)));

    /// <summary>"543 medals missing"; "" if the player can pay.</summary>
    public string shortfall => isAffordable ? "" : Msg.getMsgByKey("key_isMissing", missing.words);

    public Price share(float factor)
    {
        return new(of(medals), of(money), of(honour), of(eggs));
        int of(int amount) => (int)MathF.Ceiling(factor * amount);
    }

    public void take() => change(-1);
    public void payOut() => change(1);

    /// <summary>For the log and the tests; the record's own would ask what is missing, and what of that, for ever.</summary>
    public override string ToString() => $"{medals} medals, {money} money, {honour} honour, {eggs} eggs";

    private void change(int sign)
    {
        PlayerData.Medal += sign * medals;
        PlayerData.Money += sign * money;
        PlayerData.OwnEggCount += sign * eggs;
        if (honour != 0) PlayerData.Honor += sign * honour; // tells the screens by itself
    }
}
