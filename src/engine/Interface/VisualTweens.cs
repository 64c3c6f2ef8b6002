namespace Sandtable.Engine;

/// <summary>Movements of what is drawn.</summary>
public static class VisualTweens
{
    public static Tween FadeTo(this Visual visual, float alpha, float seconds) =>
        visual.Node.Value(seconds, () => visual.Alpha, alpha, value => visual.Alpha = value);

    /// <summary>Fades the object with all below; it gets a group if it has none.</summary>
    public static Tween FadeTo(this Node node, float alpha, float seconds)
    {
        Group group = node.GetOrAdd<Group>();
        return node.Value(seconds, () => group.Alpha, alpha, value => group.Alpha = value);
    }

    /// <summary>Writes the text sign by sign, at an even pace.</summary>
    public static Tween TypeOut(this Text text, float seconds)
    {
        text.Shown = 0;
        return text.Node.Value(seconds, () => 0, text.Length, count => text.Shown = (int)count)
            .With(Ease.Linear).OnComplete(() => text.Shown = -1);
    }
}
