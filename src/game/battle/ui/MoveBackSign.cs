using System.Numerics;

namespace Sandtable.Game;

/// <summary>The small button beside a unit that has just moved: it takes the move back, as Backspace does.</summary>
public sealed class MoveBackSign : Component
{
    private const float Reach = 0.3f; // from its middle to its edges, in board units

    /// <summary>The corners of a tile, the lower right one first; then the unit's own feet, where no enemy can stand.</summary>
    private static readonly Vector2[] m_places =
        [new(0.7f, -0.4f), new(-0.7f, -0.4f), new(0, -0.75f), new(0.7f, 0.4f), new(-0.7f, 0.4f), new(0, -0.3f)];

    private PiecesLogic? m_unit;

    protected override void Awake() => Node.Get<Button>()!.OnClick(() => takeBack(m_unit!));

    /// <summary>Called by the screen in every frame, also while the sign is hidden.</summary>
    public void follow(BoardLogic board, bool isAsked)
    {
        PiecesLogic? unit = board.unitToMoveBack;
        if (unit != null && isAsked)
        {
            takeBack(unit);
            unit = null;
        }
        else if (isAsked && board.isTouchEnable() && !TeachManager.isActive()) board.mShow.showMessage(Msg.getMsgByKey("key_noMoveBack"));
        Node.Active = unit != null && unit.mBoardTileLogic == board.mCurSelectedTile;
        m_unit = unit;
        if (!Node.Active || Stage.Find<MianCamera>()?.selfCamera is not { } camera) return;
        Vector2 place = placeBeside(board, unit!);
        Node.UseBox().Position = Interface.ToLocal(Node.Parent!, camera.TouchAt(new(place.X, 0, place.Y)));
    }

    /// <summary>A place on the ground that touches no tile on which the unit's next tap could be meant.</summary>
    public static Vector2 placeBeside(BoardLogic board, PiecesLogic unit)
    {
        Vector2 middle = new(unit.Node.Position.X, unit.Node.Position.Z);
        int free = Array.FindIndex(m_places, way => !lieBelow(middle + way).Any(isMeant));
        return middle + m_places[free < 0 ? m_places.Length - 1 : free];

        // Targets, marked tiles, and whoever stands there: a transport that could take the unit aboard
        bool isMeant(BoardTileLogic tile) => tile != unit.mBoardTileLogic
            && (unit.mAttackFlag.Contains(tile) || unit.mFlagList.Contains(tile) || tile.getSeenPieces() is { } other && !other.isMapData());

        IEnumerable<BoardTileLogic> lieBelow(Vector2 place) =>
            new Vector2[] { new(Reach, Reach), new(-Reach, Reach), new(Reach, -Reach), new(-Reach, -Reach) }
                .Select(way => board.tileAt(place + way)).OfType<BoardTileLogic>();
    }

    private static void takeBack(PiecesLogic unit)
    {
        AudioManager.playAudio("click_off");
        unit.moveBack();
    }
}
