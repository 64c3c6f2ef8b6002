using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// A new player's first evening, tapped as a player does. The same steps run in the tests and, with --walk, in a real
/// window. What does not happen in time ends the walk with an exception.
/// </summary>
/// <param name="tap">Touches a place of the canvas for a moment.</param>
/// <param name="look">Keeps a picture under a name.</param>
public sealed partial class Walkthrough(Action<Vector2> tap, Action<string> look)
{
    private const float Longest = 20;

    private const string Title = "ui_campSelect/Canvas/Panel/bg/", Map = "bigMap/Canvas/Panel/bg/";

    public IEnumerator<Wait> Walk()
    {
        foreach (Wait step in ToMap().Concat(ToBattle()).Concat(Fight()).Concat(BackToMap())) yield return step;
    }

    private IEnumerable<Wait> ToMap()
    {
        foreach (Wait step in Tap(Title + "btn_skip")) yield return step;
        yield return Wait.Seconds(2);
        look("1-title");
        foreach (Wait step in Tap(Title + "bg")) yield return step;
        foreach (Wait step in Tap("ui_newPlayer/Canvas/Panel/bg/btncancle")) yield return step;
        foreach (Wait step in Tap(Title + "campList/camp1")) yield return step;
        yield return Wait.Seconds(1);
        look("2-camps");
        foreach (Wait step in Tap(Title + "btn_campStart")) yield return step;
        foreach (Wait step in Tap(Title + "btn_skip")) yield return step;
        foreach (Wait step in Until(() => Shows(View_Id.bigMap), "the map")) yield return step;
        yield return Wait.Seconds(1.5f);
        look("3-map");
    }

    private IEnumerable<Wait> ToBattle()
    {
        foreach (Wait step in Tap(Map + "missionSelect/country/level0")) yield return step;
        yield return Wait.Seconds(1.5f);
        look("4-briefing");
        foreach (Wait step in Tap("ui_MissionDetail/Canvas/root/panel_rightPart/panel_unitSlot/btn_start")) yield return step;
        foreach (Wait step in Until(() => Stage.Current.Scene == "LoadingScene", "the loading screen")) yield return step;
        yield return Wait.Seconds(0.5f);
        look("5-loading");
        foreach (Wait step in Until(() => Stage.Current.Scene == "GameScene", "the battle")) yield return step;
    }

    private IEnumerable<Wait> BackToMap()
    {
        Node? result = null;
        foreach (Wait step in TapUntil(() => (result = Stage.Current.Find("ui_settlement(Clone)")) != null, "the result", Longest, "CinemaView/Canvas/touch",
            "ui_victoryEvent/Canvas/Panel/bg")) yield return step;
        yield return Wait.Seconds(4);
        look("9-result");
        if (result!.Get<ui_settlement>()!.teachTroop)
        {
            const string Elite = "ui_settlement/Canvas/Panel/bg_settleVictory/bg_troop/ScrollView/Viewport/Content/";
            foreach (Wait step in Tap(Elite + "settleTroopCell0/btnGetTroop")) yield return step;
            foreach (Wait step in Tap("ui_itemGet/Canvas/Panel/bg/none/btn_get")) yield return step;
        }
        string button = result!.Find("Canvas/Panel/btnOK") is { ActiveInTree: true } ? "btnOK" : "btnBack";
        foreach (Wait step in Tap("ui_settlement/Canvas/Panel/" + button)) yield return step;
        foreach (Wait step in Until(() => Shows(View_Id.bigMap), "the map again")) yield return step;
        yield return Wait.Seconds(1.5f);
        look("10-map");
    }

    private static bool Shows(View_Id view) => UIManager.GetCurrView()?.m_uiId == (int)view;

    /// <summary>Waits for a button that stands still and that a finger can reach, then taps it.</summary>
    private IEnumerable<Wait> Tap(string path)
    {
        Vector2 place = default;
        int still = 0;
        foreach (Wait step in Until(IsReady, path)) yield return step;
        tap(place);
        yield return Wait.Seconds(0.2f);

        bool IsReady()
        {
            if (Find(path) is not { ActiveInTree: true } node || !Reaches(node)) return false;
            Vector2 now = Interface.MiddleOf(node);
            still = now == place ? still + 1 : 0;
            place = now;
            return still > 10;
        }
    }

    private static Node? Find(string path) => Stage.Current.Find(path.Insert(path.IndexOf('/'), "(Clone)"));

    private static bool Reaches(Node node)
    {
        Button? button = node.GetAbove<Button>();
        return button is { Interactable: true } && Interface.At(Interface.MiddleOf(node))?.GetAbove<Button>() == button;
    }

    /// <summary>Taps whatever of these buttons shows up until something has happened.</summary>
    private IEnumerable<Wait> TapUntil(Func<bool> condition, string what, float longest, params string[] buttons)
    {
        double end = Stage.Current.Time + longest;
        Vector2? before = null;
        while (!condition())
        {
            if (Stage.Current.Time > end) throw new TimeoutException($"The walk has come to a halt: {what} does not appear");
            // A button may go by itself: it is tapped now, if it stands still, or not at all.
            Vector2? place = Array.Find(buttons, CanTap) is { } button ? Interface.MiddleOf(Find(button)!) : null;
            if (place != null && place == before) tap(place.Value);
            before = place;
            yield return Wait.Seconds(0.2f);
        }
    }

    private static IEnumerable<Wait> Until(Func<bool> condition, string what)
    {
        double end = Stage.Current.Time + Longest;
        while (!condition())
        {
            if (Stage.Current.Time > end) throw new TimeoutException($"The walk has come to a halt: {what} does not appear");
            yield return Wait.Frame;
        }
    }
}
