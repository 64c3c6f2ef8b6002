namespace Sandtable.Game;

/// <summary>Hands what the rules report to the adviser, and his words to the screen.</summary>
public partial class GameShow : IAdviceVoice
{
    private Adviser mAdviser => field ??= new Adviser(this);

    public override void tell(BattleNews news) => mAdviser.hear(news);

    public override void confirmMarch(PiecesLogic unit, Action go) => Adviser.confirmMarch(unit, go);

    public void showMessage(string text) => screen?.showMessage(text);

    public void tellLater(string text) => screen?.tellLater(text);
}
