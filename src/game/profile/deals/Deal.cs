namespace Sandtable.Game;

/// <summary>
/// Something that the player has for money, medals, honour or eggs. Every deal goes the same way: check, pay, do, save,
/// tell. Screens ask it for the price and for what is missing, close it, and show what came of it.
/// </summary>
/// <param name="give">What the player gets, and what counts it for tasks.</param>
public sealed record Deal(Price price, Action give)
{
    /// <summary>False for what the player has already or cannot have yet, and for what would give him nothing.</summary>
    public bool isOffered { get; init; } = true;

    public bool isPossible => isOffered && price.isAffordable;

    /// <summary>False if nothing happened: it is not offered, or the player cannot pay.</summary>
    public bool close()
    {
        if (!isPossible) return false;
        price.take();
        give();
        PlayerData.saveToFile();
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        return true;
    }
}
