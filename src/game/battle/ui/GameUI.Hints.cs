using System.Numerics;

namespace Sandtable.Game;

/// <summary>A pointer that rests on a figure or sign of the battle's screen hears its name, and what changes the value.</summary>
public sealed partial class GameUI
{
    private const float HintAfter = 0.4f, HintAway = 26, HintMargin = 24, HintLine = 30, HintText = 18;

    private static (string path, string text)[] hintTexts =>
    [
        ("unit/values/attack", "key_attack"), ("unit/values/defend", "key_defend"), ("unit/values/move", "key_move"), ("unit/values/range", "key_Range"),
        ("unit/values/oil", "key_oil"), ("unit/values/bullet", "key_bullet"),
        ("btn_medalCure", "key_aboutCure"), ("UI_LiftTop/img_SurplusUnit", "key_aboutNext"), ("UI_TopPart/btn_stop", "key_aboutMenu"),
        .. m_figures.Select(figure => ("UI_TopPart/about " + figure.node, figure.text)),
    ];

    private (Node part, string text)[] m_hints => field ??= [.. hintTexts.Select(hint => (mViewRoot.Find(hint.path)!, hint.text))];

    private (Vector2 place, double since) m_rest;

    private Panel m_hint => field ??= mViewRoot.Find<Panel>("hint");

    private void tellNames()
    {
        Vector2 pointer = Touches.Pointer;
        if (pointer != m_rest.place || Touches.Now.Count > 0) m_rest = (pointer, Stage.Time);
        string? text = !isCovered && Stage.Time - m_rest.since > HintAfter
            ? m_hints.FirstOrDefault(hint => hint.part.ActiveInTree && lies(hint.part, pointer, 0)).text
                ?? (Touches.OverInterface(pointer) ? null : GameShow.mCurrent?.mView?.textAt(pointer)) : null;
        if (m_hint.Node.Active == (text != null)) return;
        m_hint.Node.Active = text != null;
        if (text == null) return;
        Text line = m_hint.Node.Find<Text>("txt");
        string[] sources = text is "key_attack" or "key_defend" && shownOf(m_shownTile) is { } unit && (text != "key_attack" || unit.canBattleAble())
            ? [.. unit.strengthSources(text == "key_attack")] : [];
        line.Content = string.Join('\n', [Msg.getMsgByKey(text), .. sources]);
        Box plate = m_hint.Node.UseBox();
        plate.Size = new(line.Preferred.X + HintMargin, HintLine + line.Preferred.Y - HintText);
        bool isHigh = pointer.Y > Stage.CanvasSize.Y / 2;
        plate.Position = new(Math.Clamp(pointer.X - plate.Size.X / 2, CardLow, Stage.CanvasSize.X - plate.Size.X - CardLow),
            pointer.Y + (isHigh ? -HintAway - plate.Size.Y : HintAway));
    }
}
