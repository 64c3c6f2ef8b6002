namespace Sandtable.Engine;

/// <summary>How an outside service ended what it was asked for.</summary>
public enum Ending { Done, Refused, Cancelled }

/// <summary>An outside service's answer.</summary>
/// <param name="Text">The order number of a purchase, where a film came from, the account's number; the reason of a refusal.</param>
/// <param name="Name">Who signed in.</param>
public sealed record Answer(Ending Ending, string Text = "", string Name = "")
{
    public bool IsDone => Ending == Ending.Done;
}
