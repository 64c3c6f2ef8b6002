namespace Sandtable.Game;

public partial class ui_sevendays
{
    /// <summary>One entry at most, behind the tasks and without a dot: nothing here has to be done.</summary>
    private void initPromotion()
    {
        m_root.Find("img_title/btn_pushLeve")!.Active = Promotion.hasPoster && !Promotion.hasShelf;
        m_root.Find("img_title/btn_pushGame")!.Active = Promotion.hasShelf;
        tab("btn_pushLeve", "PushLeve", null);
        tab("btn_pushGame", "PushGame", () => Global.onFireBaseEvent("moregame_show"));
        Promotion.wirePoster(m_root.Find("PushLeve/poster")!);
        Promotion.wireShelf(m_root.Find("PushGame/shelf")!, game => Global.onFireBaseEvent(game.report));
    }
}
