/*
 * Turns raw touches into tile taps and touch events. A pass of readTouches ends early when the
 * user may not act; otherwise it follows a single finger, whose start finds a tile through
 * tileBelow and tileAt and whose release goes to lift, which calls keySelectByTouch for a tap.
 * mStartTouchPos, mStartTouchedObject and hitPos carry the press from one pass to the next. In
 * teaching battles the same pass runs the idle clock for hints.
 */
using System.Numerics;

namespace Sandtable.Game;

public enum TileTouchType
{
    TileTouchType_none = -1,
    TileTouchType_begin = 0,
    TileTouchType_end = 1,
    TileTouchType_selected = 2,
    TileTouchType_max = 3,
}

/// <summary>
/// A finger pressed and lifted on the same tile taps it, unless it was dragged between. Dialogs that let troops be
/// dragged onto the board listen to the touches as well.
/// </summary>
public sealed partial class BoardLogic
{
    internal const float DragDistance = 15; // canvas units from which on a touch is no tap
    private const double TipAfter = 3; // idle seconds until a beginner gets a hint

    public Action<TileTouchType, BoardTileLogic?, Vector3>? mTileTouchEvent;
    /// <summary>
    /// The vector is the screen place with z 0, whereas tile events carry a point on the ground.
    /// </summary>
    public Action<TouchPhase, Vector3>? mBoardTouchEvent;
    public Vector2 mStartTouchPos;
    public BoardTileLogic? mStartTouchedObject;
    public Vector3 hitPos; // where the last press met a tile

    public void addTileTouchListener(Action<TileTouchType, BoardTileLogic?, Vector3> listener) => mTileTouchEvent += listener;
    public void removeTileTouchListener(Action<TileTouchType, BoardTileLogic?, Vector3> listener) => mTileTouchEvent -= listener;
    public void addBoardTouchEvent(Action<TouchPhase, Vector3> listener) => mBoardTouchEvent += listener;
    public void removeBoardTouchEvent(Action<TouchPhase, Vector3> listener) => mBoardTouchEvent -= listener;

    /// <summary>
    /// Also true while touch is switched off, so readTouches then skips its whole pass, hints
    /// included.
    /// </summary>
    public bool IsTouchedUI() => !isTouchEnable() || Touches.Now.Any(touch => Touches.OverInterface(touch.Place));

    /// <summary>The tile at a place of the ground, given by x and z.</summary>
    public BoardTileLogic? tileAt(Vector2 ground)
    {
        // Rows count down from maxY. Rounding can be one row off, so both neighbours are tried and
        // the nearest centre wins.
        int row = (int)MathF.Round((maxY - ground.Y) / (RowStep * mBoardData.m_tileH / TileHeight));
        BoardTileLogic? best = null;
        float nearest = mBoardData.m_tileW * mBoardData.m_tileW * 0.34f; // a little more than the corner's distance
        for (int r = row - 1; r <= row + 1; r++)
        {
            // Odd rows sit half a tile further along x: 2.5 widths from minX is column 2 in row 3.
            int column = (int)MathF.Round((ground.X - minX) / mBoardData.m_tileW - (r & 1) * 0.5f);
            // Column -1 of row 3 would give 2999, an index that belongs to row 2.
            if (column < 0 || getTileDataByIdx(r * 1000 + column) is not { } tile) continue;
            float distance = Vector2.DistanceSquared(new Vector2(tile.Node.Position.X, tile.Node.Position.Z), ground);
            if (distance >= nearest) continue;
            (best, nearest) = (tile, distance);
        }
        return best;
    }

    public void checkSelectTips(float step)
    {
        bool busy = mCurrentState != gameState.gameState_runing || GameEventManager.isEventActive() || TeachManager.isActive() || isAiContral();
        bool choosing = mCurSelectedTile?.getTopPieces() is { } unit && !unit.IsAi() && !(unit.IsMoved && unit.IsAttack);
        // Pushing the clock along makes the full wait start only when the user turns idle.
        if (busy || choosing) mLastSelectPieceTime = Stage.Time;
        if (Stage.Time - mLastSelectPieceTime < TipAfter) return;
        mLastSelectPieceTime = Stage.Time;
        mShow.showSelectTips();
    }

    private void readTouches()
    {
        if (isOver || mBoardData.m_trunData == null || isAiContral() || IsTouchedUI()) return;
        if (Global.m_curSelectCamp == CampType.campType_teach) checkSelectTips(Stage.Delta);
        // The finger that stays down after a zoom has no pressed tile left, so its release can't
        // tap.
        if (Touches.Now.Count > 1) mStartTouchedObject = null; // two fingers zoom
        if (Touches.Now is not [var touch]) return;
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                mShow.disSkillDetailPanel();
                mStartTouchPos = touch.Place;
                mStartTouchedObject = null;
                mBoardTouchEvent?.Invoke(touch.Phase, new(touch.Place, 0));
                if (tileBelow(touch.Place, out hitPos) is not { } pressed) break;
                mStartTouchedObject = pressed;
                mTileTouchEvent?.Invoke(TileTouchType.TileTouchType_begin, pressed, hitPos);
                break;
            case TouchPhase.Moved:
                // Forgetting the tile makes a drag final, even if the finger returns. From (100,
                // 100) to (112, 109) is exactly 15 and already counts.
                if (Vector2.Distance(touch.Place, mStartTouchPos) >= DragDistance) mStartTouchedObject = null;
                mBoardTouchEvent?.Invoke(touch.Phase, new(touch.Place, 0));
                break;
            case TouchPhase.Ended:
                mBoardTouchEvent?.Invoke(touch.Phase, new(touch.Place, 0));
                lift(touch.Place);
                break;
        }
    }

    private void lift(Vector2 place)
    {
        BoardTileLogic? start = mStartTouchedObject, tile = start;
        mStartTouchedObject = null; // a release without a press is no tap
        Vector3 point = hitPos;
        // After a drag, tile is what lies under the finger and start is null: listeners learn
        // where it was dropped, but the test below rejects the tap.
        if (Vector2.Distance(place, mStartTouchPos) >= DragDistance) (start, tile) = (null, tileBelow(place, out point));
        mTileTouchEvent?.Invoke(TileTouchType.TileTouchType_end, tile ?? start, tile == null ? hitPos : point);
        if (tile == null || tile != start) return;
        // A sign can redirect the tap, so the selected event may name another tile than begin and
        // end did.
        tile = mShow.signAt(place) ?? tile;
        keySelectByTouch(tile);
        mTileTouchEvent?.Invoke(TileTouchType.TileTouchType_selected, tile, point);
    }

    internal BoardTileLogic? tileBelow(Vector2 touch, out Vector3 point)
    {
        point = default;
        if (Stage.Find<WorldCamera>() is not { } camera) return null;
        Vector2 ground = camera.GroundBelow(touch) - mShow.justSlid;
        point = new Vector3(ground.X, 0, ground.Y);
        return tileAt(ground);
    }
}
