using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// The note with the orders in the corner of the battle: what wins, then the star goals. The signs before its lines lead
/// the camera there. Once the player turns to the board it rolls up, and only its heading stays, with a star for each goal:
/// the way to the mission's panel.
/// </summary>
public sealed class OrdersPaper : Component
{
    private const float GoalTop = 30, Row = 33, Foot = 8, Rolled = 32, RollTime = 0.25f;

    public bool isOpen { get; private set; } = true;

    /// <summary>The first star has no side task of its own: -1.</summary>
    public static int sideTaskOf(int star) => star - 1;

    /// <summary>Writes what wins the battle; the star goals follow below.</summary>
    public void write(string goal)
    {
        Text text = Node.Find<Text>("goal/txt");
        text.Content = goal;
        float below = GoalTop + text.Preferred.Y + 4;
        for (int i = 0; i < 3; i++)
        {
            Box row = Node.Find("objective " + i)!.UseBox();
            row.Position = row.Position with { Y = -below - Row * i };
        }
        if (isOpen) Node.UseBox().Size = Node.UseBox().Size with { Y = below + 3 * Row + Foot };
    }

    public void wire(GameUI screen)
    {
        Node.onTap("goal/sign", screen.showMainTaskTarget);
        for (int i = 1; i < 3; i++)
        {
            int task = sideTaskOf(i);
            Node.Find<Button>($"objective {i}/sign").OnClick(() =>
            {
                if (!screen.mBoardLogic.hasTargets(task)) return;
                AudioManager.playAudio("click_button");
                screen.checkBranchTask(task);
            });
        }
    }

    public void rollUp()
    {
        if (!isOpen) return;
        isOpen = false;
        foreach (Node line in Node.Children)
        {
            if (line.Name is "title" or "stars") continue;
            line.GetOrAdd<Group>().TakesTouches = false;
            line.FadeTo(0, RollTime / 2);
        }
        Node.Find("stars")!.Active = true;
        Node.SizeTo(Node.UseBox().Size with { Y = Rolled }, RollTime);
    }
}
