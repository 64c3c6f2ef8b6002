using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>The places that the mission is about, and what the level's story has put on the board.</summary>
public sealed partial class BoardView
{
    private const float SignHeight = 34, HalfSign = 16, SideTaskScale = 0.8f, Bob = 3, SameGroup = 7;

    private static readonly Vector2 m_halfPin = new(12, 15);

    private readonly record struct Target(Node Place, string Sign, float Scale);

    private readonly List<Target> mTargets = [];
    private readonly List<Vector3> m_written = []; // where words stand already

    private void drawStoryGround()
    {
        gatherTargets();
        foreach (Target target in mTargets) flat(sign("objective"), groundOf(target.Place), SKColors.White);
        foreach (BoardEffect effect in mShow.mEffects)
            if (effect.mGround != "" && effect.isSeen) flat(sign(effect.mGround), groundOf(effect), SKColors.White, effect.mScale);
    }

    private void drawStoryEffects()
    {
        foreach (BoardEffect effect in mShow.mEffects)
        {
            if (effect.mClips?.Frame is not { } frame || !effect.isSeen || mSprites.get(frame.Picture) is not { } sprite) continue;
            var (place, scale) = mCamera!.ToScreen(groundOf(effect));
            if (isNear(place)) figure(sprite, place, scale * mTileW / SpriteTile * effect.mScale, faded(frame.Alpha));
        }
    }

    /// <summary>A pin stands over its tile, or on it where the plates of the row behind leave no gap.</summary>
    private void drawPins()
    {
        foreach (Target target in mTargets)
        {
            Seat seat = seatOf(target.Place);
            if (!isNear(seat.Plate)) continue;
            float size = seat.fit(m_halfPin.Y, target.Scale);
            Vector2 wanted = seat.Plate - new Vector2(0, (PlateBelow + SignHeight) * seat.Tile / 100 + HalfSign * size);
            upright(sign(target.Sign), takeRoom(seat, wanted, m_halfPin * size), size, SKColors.White);
        }
    }

    private bool isTarget(BoardTileLogic? tile)
    {
        foreach (Target target in mTargets)
            if (target.Place == tile?.Node) return true;
        return false;
    }

    private void drawStorySigns()
    {
        m_written.Clear();
        foreach (BoardEffect effect in mShow.mEffects)
            if (effect.isSeen && effect.mAbove != "") above(effect.mAbove, groundOf(effect), effect.mScale, Bob * MathF.Sin(mTime * 4));
        foreach (BoardEffect effect in mShow.mEffects) // no sign lies on the words
        {
            if (!effect.isSeen || effect.mWords == "" || hasLower(effect)
                || m_written.Exists(near => Vector3.Distance(near, effect.Node.WorldPosition) < SameGroup)) continue;
            m_written.Add(effect.Node.WorldPosition);
            var (place, scale) = mCamera!.ToScreen(groundOf(effect));
            if (isNear(place)) upright(sign(effect.mWords), place, Math.Max(plateScale(scale), LeastSize), SKColors.White);
        }
    }

    /// <summary>The words of a group stand on its lowest tile: on any other they would hide the sign above the one below.</summary>
    private bool hasLower(BoardEffect effect) => mShow.mEffects.Exists(other => other.mWords != "" && groundOf(other).Y < groundOf(effect).Y
        && Vector3.Distance(other.Node.WorldPosition, effect.Node.WorldPosition) < SameGroup);

    private void above(string name, Vector2 ground, float size, float raised)
    {
        var (place, scale) = mCamera!.ToScreen(ground);
        if (!isNear(place)) return;
        size *= plateScale(scale);
        explained(name, place - new Vector2(0, SignHeight * scale * mTileW / 100 + HalfSign * size + raised), size, SKColors.White);
    }

    /// <summary>Side tasks come first, so that a main task's pin replaces theirs.</summary>
    private void gatherTargets()
    {
        mTargets.Clear();
        BoardData data = mBoard.mBoardData;
        foreach (BranchTaskData task in data.mBranchTask ?? [])
        {
            if (task.iscomplete || data.isBranchTaskLost(task)) continue;
            bool isHeld = (BranchTask)task.m_taskType is BranchTask.BranchTask_SaveAllInTurn or BranchTask.BranchTask_SaveOneInTurn
                or BranchTask.BranchTask_SaveAllBuildInTurn or BranchTask.BranchTask_SaveOneBuildInTurn;
            addTargets(task.m_objList, task.m_tileList, isHeld, SideTaskScale);
        }
        foreach (GameTaskData task in data.m_GameTask ?? [])
            addTargets(task.m_objList, task.m_tileList,
                (GameMianTask)task.m_taskType is GameMianTask.GameMianTask_protectedTargets or GameMianTask.GameMianTask_protectedTargetsAll, 1);
        foreach (Node place in mShow.mHiding) addTarget(new(place, "target/take", SideTaskScale));
    }

    /// <param name="isHeld">Whether the units are to be kept; else one's own are no target any more.</param>
    private void addTargets(PiecesLogic?[]? units, BoardTileLogic?[]? tiles, bool isHeld, float scale)
    {
        int camp = mBoard.getUserCamp();
        foreach (PiecesLogic? unit in units ?? [])
        {
            if (!unit.IsAlive() || unit.isDead() || unit.mBoardTileLogic is not { } tile) continue;
            bool isOurs = unit.PieceCampId == camp;
            if (isOurs && !isHeld || !unit.isBuildPiece() && unit.mAlpha == 0) continue;
            addTarget(new(tile.Node, isOurs ? "target/hold" : "target/take", scale));
        }
        foreach (BoardTileLogic? tile in tiles ?? [])
            if (tile != null && tile.getTopPieces()?.PieceCampId != camp) addTarget(new(tile.Node, "target/take", scale));
    }

    /// <summary>One pin a place.</summary>
    private void addTarget(Target target)
    {
        for (int i = mTargets.Count - 1; i >= 0; i--)
            if (mTargets[i].Place == target.Place) mTargets.RemoveAt(i);
        mTargets.Add(target);
    }

    private static Vector2 groundOf(BoardEffect effect) => new(effect.Node.WorldPosition.X, effect.Node.WorldPosition.Z);
}
