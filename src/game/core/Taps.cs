namespace Sandtable.Game;

/// <summary>Wires buttons: a tap makes its sound, then does its deed. A deed that chooses its own sound goes to <see cref="Button.OnClick"/>.</summary>
public static class Taps
{
    private const string Sound = "click_button";

    public static void onTap(this Button button, Action deed, string sound = Sound) => button.OnClick(() =>
    {
        AudioManager.playAudio(sound);
        deed();
    });

    public static void onTap(this Node button, Action deed, string sound = Sound) => button.Get<Button>()!.onTap(deed, sound);

    public static void onTap(this Node root, string path, Action deed, string sound = Sound) => root.Find<Button>(path).onTap(deed, sound);

    /// <summary>For a button that is filled anew: what a tap did before is forgotten.</summary>
    public static void setTap(this Button button, Action deed, string sound = Sound)
    {
        button.RemoveListeners();
        button.onTap(deed, sound);
    }

    public static void setTap(this Node button, Action deed, string sound = Sound) => button.Get<Button>()!.setTap(deed, sound);

    public static void setTap(this Node root, string path, Action deed, string sound = Sound) => root.Find<Button>(path).setTap(deed, sound);

    /// <summary>A note that shows while its sign is held or a pointer rests there, and after a short tap long enough to be read.</summary>
    public static void opensNote(this Button sign, Node note, Action? fill = null)
    {
        const float Reading = 6;
        sign.Pressed += open;
        sign.Released += () => note.Delay(Reading, () => note.Active = false);
        PointerRest rest = sign.Node.Add<PointerRest>();
        rest.came += open;
        rest.left += () => note.Active = false;
        BackKey.closes(note, () => note.Active = false);

        void open()
        {
            fill?.Invoke();
            note.StopTweens(); // another sign may have opened it
            note.Active = true;
        }
    }
    /// <summary>A pointer that rests on a button hears what a tap would tell.</summary>
    public static void hasHint(this Node sign, string text)
    {
        if (sign.Get<PointerRest>() != null) return;
        PointerHint? hint = null;
        PointerRest rest = sign.Add<PointerRest>();
        rest.came += () =>
        {
            hint ??= Templates.Make("Prefabs/uiPrefab/parts/hint", sign.GetAbove<Canvas>()!.Node)!.Get<PointerHint>()!;
            hint.tell(Msg.getMsgByKey(text));
        };
        rest.left += () => hint?.close();
        sign.Get<Button>()!.Pressed += () =>
        {
            hint?.close();
            rest.answered();
        };
    }
}
