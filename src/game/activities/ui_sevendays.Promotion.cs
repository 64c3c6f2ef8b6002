namespace Sandtable.Game;

public partial class ui_sevendays
{
    private void initPromotion()
    {
        m_root.Find("img_title/btn_pushLeve")!.Active = Promotion.hasPoster;
        m_root.Find("img_title/btn_pushGame")!.Active = Promotion.hasShelf;
        tab("btn_pushLeve", "PushLeve", null);
        tab("btn_pushGame", "PushGame", () => Global.onFireBaseEvent("moregame_show"));
        Promotion.wirePoster(m_root.Find("PushLeve/poster")!);
        Promotion.wireShelf(m_root.Find("PushGame/shelf")!, PromotedGame.inTaskPanel, game =>
        {
            Global.onFireBaseEvent(game.report);
            markPromotion();
        });
        markPromotion();
    }

    private void markPromotion() => m_root.Find<Panel>("img_title/btn_pushGame").Marked = Promotion.isWaiting;
}
