namespace Sandtable.Game;

/// <summary>While an order or a skill waits for a tile, a line says for which, and the order's button is lit.</summary>
public sealed partial class GameUI
{
    private const float AwaitedMargin = 32;

    private Panel m_awaited => field ??= mViewRoot.Find<Panel>("awaited");

    private void showAwaited()
    {
        PiecesLogic? unit = mBoardLogic.isAiContral() || TeachManager.isActive() ? null : mBoardLogic.mCurSelectedTile?.getTopPieces();
        BattleOrder? order = unit != null ? BattleOrders.awaiting(unit) : null;
        foreach (Button button in mBottomBtns) button.Node.Get<Panel>()!.State = order != null && button.Node.Name == order.tag ? "selected" : "";
        string words = awaitedWords(unit, order);
        m_awaited.Node.Active = words != "";
        if (words == "") return;
        Text line = m_awaited.Node.Find<Text>("txt");
        line.Content = words;
        Box plate = m_awaited.Node.UseBox();
        plate.Size = plate.Size with { X = line.Preferred.X + AwaitedMargin };
    }

    private string awaitedWords(PiecesLogic? unit, BattleOrder? order)
    {
        if (mBoardLogic.mIsPrepareMedalCure) return OrderWords.awaited(BattleOrders.cure);
        if (unit == null) return "";
        if (OrderWords.invitation(unit) is { } invitation) return invitation;
        if (order != null) return OrderWords.awaited(order);
        return SkillManager.preparedBy(unit) is { } skill ? Msg.getMsgByKey("key_awaitsSkill", skill.m_name) : "";
    }
}
