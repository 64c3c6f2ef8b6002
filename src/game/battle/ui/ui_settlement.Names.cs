namespace Sandtable.Game;

/// <summary>Names that others rely on.</summary>
public sealed partial class ui_settlement
{
    public void PopUpEvaluationPanel() => letMapAskForRating();
}
