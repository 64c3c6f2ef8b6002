namespace Sandtable.Game;

/// <summary>What an order waits for, whom it helps and what it costs.</summary>
public static class OrderWords
{
    /// <summary>While its tiles are marked.</summary>
    public static string awaited(BattleOrder order) => Msg.getMsgByKey("key_awaits_" + order.tag);

    /// <summary>While the builder's places are marked: what a tap on one puts up, and for what price.</summary>
    public static string? invitation(PiecesLogic builder)
    {
        bool isAsked = builder.mCanBuildFlag.Count > 0 && (pieces_state)builder.mState is pieces_state.selected or pieces_state.readyBuild;
        return isAsked ? offer("key_buildsFor", builder, builder.mReadyBuildPiecesId) : null;
    }

    /// <summary>Who has no button for it says elsewhere what he can put up.</summary>
    public static string? fieldwork(PiecesLogic builder) => BuildOrder.putsUpFieldworks(builder) && builder.mCanBuildFlag.Count == 0
        ? offer("key_buildsByRiver", builder, BuildOrder.offers(builder).Find(BuildOrder.isFieldwork)) : null;

    /// <summary>Without what it doesn't cost.</summary>
    public static string price(UnitPrice price)
    {
        (int amount, string key)[] parts = [(price.money, "key_moneyAmount"), (price.oil, "key_oilAmount"), (price.steel, "key_steelAmount")];
        return Figures.list(parts.Where(static part => part.amount > 0).Select(static part => Msg.getMsgByKey(part.key, Figures.number(part.amount))));
    }

    /// <summary>The special troops that a cure would help.</summary>
    public static string patients(BoardLogic board) => Figures.list(TroopCure.patients(board).Select(static unit => unit.properName));

    /// <summary>Whom a cure would help now; one that is bought ahead stays in store.</summary>
    public static string useOfCure(BoardLogic board) =>
        patients(board) is { Length: > 0 } names ? Msg.getMsgByKey("key_cureHelps", names) : Msg.getMsgByKey("key_cureKeeps");

    private static string? offer(string key, PiecesLogic builder, int type) => GameConfigData.mPiecesConfig.TryGetValue(type, out PiecesConfig made)
        ? Msg.getMsgByKey(key, UnitNames.of(builder.CountryIdx, made), price(UnitPrice.of(type, builder.PlayerId))) : null;
}
