using System.Numerics;

namespace Sandtable.Game.Tests;

/// <summary>A battle without a screen that notes what the player would be told.</summary>
internal class AdvisedShow : BattleShow, IAdviceVoice
{
    public readonly List<string> messages = [], toasts = [];

    private readonly Adviser m_adviser;

    public AdvisedShow() => m_adviser = new Adviser(this);

    public override void tell(BattleNews news) => m_adviser.hear(news);

    public void showMessage(string text) => messages.Add(text);

    public void tellLater(string text) => messages.Add(text);

    public override void toast(PiecesLogic unit, string text, Vector4 color, float delay, float duration, string icon) => toasts.Add(text);
}
