using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// The note with the orders in the corner of the battle: what wins, then the star goals. The signs before its lines lead
/// the camera there. It steps aside while a tile that the selected unit could use lies below it.
/// </summary>
public sealed class OrdersPaper : Component
{
    private const float HalfTile = 40; // canvas units

    private const float GoalTop = 30, Row = 33, Foot = 8;

    private bool m_isAside;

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
        Node.UseBox().Size = Node.UseBox().Size with { Y = below + 3 * Row + Foot };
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

    /// <summary>Called by the screen in every frame.</summary>
    public void makeRoom(BoardLogic board, WorldCamera camera)
    {
        bool isAside = !TeachManager.isActive() && board.mCurSelectedTile?.getTopPieces() is { } unit && unit.PlayerId == board.getUserPlayerId()
            && new[] { unit.mMoveFlag, unit.mAttackFlag, unit.mFlagList, unit.mCanBuildFlag }.Any(tiles => tiles.Exists(tile => covers(camera, tile)));
        if (isAside == m_isAside) return;
        m_isAside = isAside;
        Node.GetOrAdd<Group>().TakesTouches = !isAside;
        Node.FadeTo(isAside ? 0 : 1, 0.2f);
    }

    private bool covers(WorldCamera camera, BoardTileLogic tile)
    {
        Vector2 place = Interface.ToLocal(Node, camera.TouchAt(tile.Node.Position)), size = Node.UseBox().Actual;
        return place.X > -size.X - HalfTile && place.X < HalfTile && place.Y > -size.Y - HalfTile && place.Y < HalfTile; // hangs from its upper right corner
    }
}
