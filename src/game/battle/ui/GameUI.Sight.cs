using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>
/// What of the board lies open. Bars and buttons stay, and the camera leads out from below them; cards and papers give
/// way to the chosen unit and to whom it can be used on.
/// </summary>
public sealed partial class GameUI
{
    internal const float Edge = 30; // canvas units
    private const float AroundParts = 16, HalfTile = 40, AroundGoal = 200;
    private const float CardLow = 8, CardFromTop = 244, TerrainOverCard = 140;

    private PiecesLogic? m_justChosen;
    private bool m_isCardUp, m_goalWasShown;

    private Node unitCard => field ??= mViewRoot.Find("unit")!;
    private Node terrainCard => field ??= mViewRoot.Find("UI_LiftTop/terrain_buf")!;

    private Node[] fixedParts => [.. mBottom.Find("plates")!.Children, mExitTurnBtn.Node, mBtnBack.Node, mSkillPanel, mBtnMedalCure.Node,
        mViewRoot.Find("UI_TopPart/bar")!, mViewRoot.Find("UI_LiftTop/UI_map")!];

    /// <summary>Whether a place, as touches count it, can't be seen and won't become free by itself.</summary>
    public bool covers(Vector2 place, float edge = Edge)
    {
        Vector2 size = Stage.CanvasSize;
        return place.X < edge || place.Y < edge || place.X > size.X - edge || place.Y > size.Y - edge || partOver(place, AroundParts) != null;
    }

    /// <summary>The area of the bar or button that lies over a place.</summary>
    internal SKRect? partOver(Vector2 place, float around = 0)
    {
        foreach (Node part in fixedParts)
            if (part.ActiveInTree && Interface.AreaOf(part) is var area
                && SKRect.Inflate(area, around, around).Contains(place.X, Stage.CanvasSize.Y - place.Y)) return area;
        return null;
    }

    /// <summary>The camera looks after it as soon as its card and orders have their places.</summary>
    public void choose(PiecesLogic unit) => m_justChosen = unit;

    private void lookAfterBoard()
    {
        if (Stage.Find<MianCamera>() is not { selfCamera: { } eye } camera) return;
        if (m_justChosen != null && !camera.isSliding)
        {
            bool isChosen = m_justChosen.mBoardTileLogic is { } tile && tile == mBoardLogic.mCurSelectedTile;
            if (isChosen) (mBoardLogic.mShow as GameShow)?.keepInSight(m_justChosen);
            m_justChosen = null;
        }
        m_orders.makeRoom(mBoardLogic, eye);
        if (Touches.Now.Count == 0) placeUnitCard(eye); // it would jump about while the board is dragged
        if (!m_goalWasShown) showGoal(camera);
    }

    /// <summary>The card stands below, or above where it covers less.</summary>
    private void placeUnitCard(WorldCamera eye)
    {
        Node card = unitCard, terrain = terrainCard;
        if (!card.Active || mBoardLogic.mCurSelectedTile is not { } tile) return;
        List<BoardTileLogic> needed = [tile], marches = [];
        if (tile.getTopPieces() is { } unit && unit.PlayerId == mBoardLogic.getUserPlayerId())
        {
            needed.AddRange(unit.mAttackFlag);
            needed.AddRange(unit.mFlagList);
            needed.AddRange(unit.mOccupyFlag);
            marches = unit.mMoveFlag;
        }
        Vector2[] places = placesOf(needed);
        Box box = card.UseBox();
        Vector2 low = new(box.Position.X, CardLow), high = low with { Y = Stage.CanvasSize.Y - CardFromTop };
        int below = covered(low, box.Actual), above = covered(high, box.Actual);
        bool isUp = m_isCardUp ? below > 0 && above <= below : above < below;
        if (isUp != m_isCardUp) card.SlideTo(isUp ? high : low, 0.2f);
        m_isCardUp = isUp;

        Box ground = terrain.UseBox();
        ground.Position = ground.Position with { Y = isUp ? CardLow : TerrainOverCard };
        Group all = terrain.GetOrAdd<Group>();
        // The ground's values matter less than where the unit can go, and than anybody who could be tapped
        marches = [.. marches, .. mBoardLogic.mDicBoard.Values.Where(one => one.getSeenPieces() is { } other && !other.isBuildPiece() && !other.isMapData())];
        places = [.. places, .. placesOf(marches)];
        all.TakesTouches = covered(ground.Position, ground.Actual) == 0;
        all.Alpha = all.TakesTouches ? 1 : 0;

        Vector2[] placesOf(List<BoardTileLogic> tiles) => [.. tiles.Select(one => eye.TouchAt(one.Node.Position))];

        int covered(Vector2 corner, Vector2 size) => places.Count(place => place.X > corner.X - HalfTile && place.Y > corner.Y - HalfTile
            && place.X < corner.X + size.X + HalfTile && place.Y < corner.Y + size.Y + HalfTile);
    }

    /// <summary>
    /// When the first orders can be given, what they are about does not lie below the paper that names it, nor do those who
    /// defend it.
    /// </summary>
    private void showGoal(MianCamera camera)
    {
        if (mBoardLogic.RoundCount > 1 || TeachManager.hasMore || mBoardLogic.mCurSelectedTile != null) m_goalWasShown = true;
        if (m_goalWasShown || isCovered || !mBoardLogic.isTouchEnable() || mBoardLogic.mCurrentState != gameState.gameState_runing
            || GameEventManager.isEventActive() || camera.isSliding) return;
        m_goalWasShown = true;
        SKRect paper = SKRect.Inflate(Interface.AreaOf(m_missionBtn.Node), HalfTile, HalfTile);
        Vector3[] hidden = [.. mBoardLogic.mainGoals().Where(goal =>
        {
            Vector2 place = camera.selfCamera!.TouchAt(goal);
            return paper.Contains(place.X, Stage.CanvasSize.Y - place.Y);
        }).OrderBy(goal => goal.X)];
        if (hidden.Length > 0) camera.bringInto(hidden[^1], new(Edge), new(paper.Left - AroundGoal, Stage.CanvasSize.Y - Edge));
    }
}
