/*
 * Builds tweens for the properties of a node and looks up those that run. The movements end in the
 * generic Of, which wraps reading, mixing and setting into the function that Tween calls later;
 * the Tween constructor itself enters the new tween in the stage's list. The private Of searches
 * that same list for the query, stop and finish methods.
 */
using System.Numerics;

namespace Sandtable.Engine;

/// <summary>The movements that an object can be asked for.</summary>
public static class Tweens
{
    public static Tween MoveTo(this Node node, Vector3 place, float seconds) =>
        Of(node, seconds, () => node.Position, Vector3.Lerp, place, value => node.Position = value);

    /// <summary>
    /// Reads the position again at each step and replaces only X, so a tween of Y can run beside
    /// it.
    /// </summary>
    public static Tween MoveXTo(this Node node, float x, float seconds) =>
        Value(node, seconds, () => node.Position.X, x, value => node.Position = node.Position with { X = value });

    public static Tween MoveYTo(this Node node, float y, float seconds) =>
        Value(node, seconds, () => node.Position.Y, y, value => node.Position = node.Position with { Y = value });

    public static Tween MoveInWorldTo(this Node node, Vector3 place, float seconds) =>
        Of(node, seconds, () => node.WorldPosition, Vector3.Lerp, place, value => node.WorldPosition = value);

    /// <summary>Moves an interface object relative to its anchors.</summary>
    public static Tween SlideTo(this Node node, Vector2 place, float seconds) =>
        Of(node, seconds, () => node.UseBox().Position, Vector2.Lerp, place, value => node.UseBox().Position = value);

    public static Tween SizeTo(this Node node, Vector2 size, float seconds) =>
        Of(node, seconds, () => node.UseBox().Size, Vector2.Lerp, size, value => node.UseBox().Size = value);

    public static Tween ScaleTo(this Node node, Vector3 scale, float seconds) =>
        Of(node, seconds, () => node.Scale, Vector3.Lerp, scale, value => node.Scale = value);

    public static Tween ScaleTo(this Node node, float scale, float seconds) => node.ScaleTo(new Vector3(scale), seconds);

    /// <summary>
    /// Mixes the three angles as plain numbers, not the shorter way round: from 350 to 10 it passes
    /// 180.
    /// </summary>
    public static Tween TurnTo(this Node node, Vector3 degrees, float seconds) =>
        Of(node, seconds, () => node.Rotation, Vector3.Lerp, degrees, value => node.Rotation = value);

    /// <summary>Any number that can be read and set.</summary>
    public static Tween Value(this Node owner, float seconds, Func<float> from, float to, Action<float> set) =>
        Of(owner, seconds, from, (a, b, t) => a + (b - a) * t, to, set);

    /// <summary>
    /// Shows nothing and only uses up time. Finishing it with callbacks runs the action early,
    /// stopping it drops the action.
    /// </summary>
    public static Tween Delay(this Node owner, float seconds, Action action) => new Tween(owner, seconds, () => _ => { }).OnComplete(action);

    public static bool IsTweening(this Node node) => Of(node).Any();

    public static void StopTweens(this Node node)
    {
        // Works on a copy, because callbacks may add tweens to the list while it is being walked.
        foreach (Tween tween in Of(node).ToArray()) tween.Stop();
    }

    public static void FinishTweens(this Node node, bool callback = true)
    {
        foreach (Tween tween in Of(node).ToArray()) tween.Finish(callback);
    }

    /// <summary>
    /// The start is read when the tween first shows something, not when it is made, and then kept.
    /// From 2 to 10, a share of 0.25 sets 4.
    /// </summary>
    public static Tween Of<T>(Node owner, float seconds, Func<T> from, Func<T, T, float, T> mix, T to, Action<T> set) =>
        new(owner, seconds, () =>
        {
            T start = from();
            return share => set(mix(start, to, share));
        });

    /// <summary>
    /// Picks the stage as the Tween constructor does. Ended tweens stay listed until the stage
    /// clears them, hence the check of Running.
    /// </summary>
    private static IEnumerable<Tween> Of(Node node) =>
        (node.Stage ?? Stage.Current).Tweens.Where(tween => tween.Running && tween.Owner == node);
}
