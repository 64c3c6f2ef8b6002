using System.Numerics;

namespace Sandtable.Game;

/// <summary>Finding the parts of a screen and wiring them.</summary>
public partial class BaseUI
{
    /// <summary>The component at a path below the parent, else at the first object of that name that carries one.</summary>
    public T? Find<T>(Node parent, string name, bool isConChild = false) where T : class
    {
        if (!isConChild && parent.Find(name)?.Get<T>() is { } found) return found;
        return parent.Tree().Skip(1).Where(node => node.Name == name).Select(node => node.Get<T>()).FirstOrDefault(one => one != null);
    }

    /// <summary>The names of buttons that leave a screen, the first choice first.</summary>
    private static readonly string[] m_backButtons = ["btn_close", "btnClose", "btn_exit", "btn_cancel", "btncancle", "btn_back", "mbtnclose", "btn_refuse"];

    /// <summary>Escape in the very frame in which the screen was opened finds nothing to leave yet.</summary>
    internal bool pressBack()
    {
        if (isClosing) return false;
        bool reachesBelow = isOnlySeen && UIManager.hasOtherDialog(this);
        if (m_hasStarted) keyBack();
        return !reachesBelow;
    }

    /// <summary>The player goes on with the dialog below: Escape is meant for that, too.</summary>
    protected virtual bool isOnlySeen => false;

    /// <summary>What Escape does: the same as the button that leaves the screen.</summary>
    public virtual void keyBack()
    {
        foreach (string name in m_backButtons)
            if (Node.AllBelow<Button>(alsoInactive: false).FirstOrDefault(one => one.Node.Name == name && one.Interactable) is { } button)
            {
                button.Click();
                return;
            }
    }

    /// <summary>The button that leaves the screen, after whatever has to come before.</summary>
    protected void wireClose(Node root, string path = "btn_close", Action? before = null) => root.onTap(path, () =>
    {
        before?.Invoke();
        UIManager.DestoryView(this);
    }, "click_off");

    /// <summary>A line that rises over everything and fades.</summary>
    public void tell(string key, params object?[] values) =>
        ShowToast(values.Length == 0 ? Msg.getMsgByKey(key) : Msg.getMsgByKey(key, values), showInTop: true);

    /// <summary>Calls back after scaled seconds, unless the screen is gone by then.</summary>
    public void excuteDelayTime(float delay, Action? ua) => StartRoutine(excuteDelay(delay, ua));

    /// <summary>
    /// For what opens by itself: it waits until nothing lies over the screen and the player's hand has rested for a moment, and
    /// comes not at all if a tour is on.
    /// </summary>
    public void whenStill(Action open) => StartRoutine(afterRest(open));

    private IEnumerator<Wait> afterRest(Action open)
    {
        const float Rest = 1.2f;
        for (float still = 0; still < Rest;)
        {
            Vector2 place = Touches.Pointer;
            yield return Wait.Frame;
            bool isBusy = Touches.Now.Count > 0 || Touches.Pointer != place || !IsFocusView;
            still = isBusy ? 0 : still + Stage.Current.RealDelta;
        }
        if (Node.AllBelow<GuidView>(alsoInactive: false).Any(one => !one.isFree)) yield break;
        open();
        UIManager.getCurActiveDialog()?.settle();
    }

    public IEnumerator<Wait> excuteDelay(float delay, Action? ua)
    {
        yield return Wait.Seconds(delay);
        ua?.Invoke();
    }

    /// <summary>Plays an effect once over a part of the screen, then calls back and takes it away.</summary>
    public void createUIEffect(string eftName, Node target, float scale, Action? ua = null, float offsetX = 0, float offsetY = 0, string animName = "",
        bool isLoop = false)
    {
        if (Templates.Make("Prefabs/uiEffect/" + eftName, target) is not { } effect) return;
        // An interface object is measured from its target's middle, wherever the target hangs.
        if (effect.Box is { } box) box.Position = new Vector2(offsetX, offsetY);
        else effect.Position = new Vector3(offsetX, offsetY, 0);
        effect.Scale = new Vector3(scale);
        if (effect.Get<SparkEffect>() is { } spark) spark.Completed += () => ua?.Invoke();
        if (effect.Get<ClipPlayer>() is not { } player) return;
        player.RemoveListeners();
        player.Completed += _ =>
        {
            player.RemoveListeners();
            ua?.Invoke();
            effect.Destroy();
        };
        player.Play(animName == "" ? player.First : animName, isLoop);
    }

    private static InvalidOperationException missing(Node root, string name) => new($"{root.Path} has no button \"{name}\"");
}
