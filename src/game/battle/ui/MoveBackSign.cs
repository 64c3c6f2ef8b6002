using System.Numerics;

namespace Sandtable.Game;

/// <summary>The small button beside a unit that has just moved: it takes the move back, as Backspace does.</summary>
public sealed class MoveBackSign : Component
{
    private static readonly Vector3 BesideUnit = new(0.72f, 0, -0.62f); // the lower right corner of its tile

    private PiecesLogic? m_unit;

    protected override void Awake() => Node.Get<Button>()!.OnClick(() => takeBack(m_unit!));

    /// <summary>Called by the screen in every frame, also while the sign is hidden.</summary>
    public void follow(BoardLogic board)
    {
        PiecesLogic? unit = board.unitToMoveBack;
        if (unit != null && Touches.Undo)
        {
            takeBack(unit);
            unit = null;
        }
        Node.Active = unit != null && unit.mBoardTileLogic == board.mCurSelectedTile;
        m_unit = unit;
        if (!Node.Active || Stage.Find<MianCamera>()?.selfCamera is not { } camera) return;
        Node.UseBox().Position = Interface.ToLocal(Node.Parent!, camera.TouchAt(unit!.Node.Position + BesideUnit));
    }

    private static void takeBack(PiecesLogic unit)
    {
        AudioManager.playAudio("click_off");
        unit.moveBack();
    }
}
