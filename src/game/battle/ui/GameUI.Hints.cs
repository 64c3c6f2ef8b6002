using System.Numerics;

namespace Sandtable.Game;

/// <summary>A pointer that rests on a figure or sign of the battle's screen hears its name, and what changes the value.</summary>
public sealed partial class GameUI
{
    private static (string path, string text)[] hintTexts =>
    [
        ("unit/values/attack", "key_attack"), ("unit/values/defend", "key_defend"), ("unit/values/move", "key_move"), ("unit/values/range", "key_Range"),
        ("unit/values/oil", "key_oil"), ("unit/values/bullet", "key_bullet"),
        ("btn_medalCure", "key_aboutCure"), ("UI_LiftTop/img_SurplusUnit", "key_aboutNext"), ("UI_TopPart/btn_stop", "key_aboutMenu"),
        .. m_figures.Select(figure => ("UI_TopPart/about " + figure.node, figure.text)),
    ];

    private (Node part, string text)[] m_hints => field ??= [.. hintTexts.Select(hint => (mViewRoot.Find(hint.path)!, hint.text))];

    private PointerHint m_hint => field ??= mViewRoot.Find<PointerHint>("hint");

    private void tellNames()
    {
        Vector2 pointer = Touches.Pointer;
        string? text = !isCovered && PointerHint.isAsked
            ? m_hints.FirstOrDefault(hint => hint.part.ActiveInTree && PointerHint.isAbove(hint.part)).text
                ?? (getCmdObj(GameCmd.CMD_TAG_STANDBY) is { Node: { ActiveInTree: true } holds } && PointerHint.isAbove(holds) ? "key_aboutStandby" : null)
                ?? (Touches.OverInterface(pointer) ? null : GameShow.mCurrent?.mView?.textAt(pointer)) : null;
        if (text == null) m_hint.close();
        if (text == null || m_hint.isOpen) return;
        string[] sources = text is "key_attack" or "key_defend" && shownOf(m_shownTile) is { } unit && (text != "key_attack" || unit.canBattleAble())
            ? [.. StrengthWords.sources(unit, text == "key_attack")] : [];
        m_hint.tell(string.Join('\n', [Msg.getMsgByKey(text), .. sources]));
    }
}
