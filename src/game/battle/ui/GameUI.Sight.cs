using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>
/// What of the board lies open. Choosing a unit doesn't move the board, unless the orders or buttons below hide it or whom it
/// can be used on. Cards and papers give way to them, and to whatever the hand is about to touch.
/// </summary>
public sealed partial class GameUI
{
    internal const float Edge = 30; // canvas units
    private const float AroundParts = 16, HalfTile = 40;
    private const float CardLow = 8, CardFromTop = 244, TerrainOverCard = 140, TerrainLeft = 68, TerrainOverOrders = 446;
    private const float FreeAbove = 100, BackOverCard = 140, BackBeside = 308;
    private const float SeenThrough = 0.12f, GiveWay = 0.12f;

    private bool m_isCardUp;
    private (BoardTileLogic? tile, bool isAsked) m_uncovered;

    private Node unitCard => field ??= mViewRoot.Find("unit")!;
    private Node terrainCard => field ??= mViewRoot.Find("UI_LiftTop/terrain_buf")!;
    private Node generalCard => field ??= mViewRoot.Find("UI_LiftTop/general")!;

    private Node[] fixedParts => [m_ordersPlate, m_awaited.Node, mExitTurnBtn.Node, mBtnBack.Node, mSkillPanel, mBtnMedalCure.Node,
        mViewRoot.Find("UI_TopPart/bar")!, mViewRoot.Find("UI_LiftTop/UI_map")!];

    /// <summary>Whether a place, as touches count it, can't be seen and won't become free by itself.</summary>
    public bool covers(Vector2 place)
    {
        Vector2 size = Stage.CanvasSize;
        return place.X < Edge || place.Y < Edge || place.X > size.X - Edge || place.Y > size.Y - Edge
            || Array.Exists(fixedParts, part => part.ActiveInTree && lies(part, place, AroundParts));
    }

    /// <summary>Whoever turns to the board has read the notes that lie open over it.</summary>
    internal void foldNotes()
    {
        m_orders.rollUp();
        closeMissionPanel();
        closeWeatherPanel();
    }

    private void lookAfterBoard()
    {
        if (Stage.Find<MianCamera>() is not { selfCamera: { } eye } camera) return;
        if (Touches.Now.Any(touch => touch.Phase == TouchPhase.Began && !Touches.OverInterface(touch.Place))) foldNotes();
        letThrough(unitCard, eye);
        letThrough(generalCard, eye);
        if (mBoardLogic.mCurSelectedTile == null) m_uncovered = default;
        if (Touches.Now.Count > 0 || camera.isSliding || mBoardLogic.mCurSelectedTile is not { } tile) return; // they would jump about while the board is dragged
        List<BoardTileLogic> needed = neededBy(tile);
        placeUnitCard(tile, placesOf(needed, eye), eye);
        uncover(tile, needed, camera);
    }

    /// <summary>A card fades under the pointer when somebody stands there, and the tap reaches him.</summary>
    private void letThrough(Node card, WorldCamera eye)
    {
        if (!card.Active) return;
        Group all = card.GetOrAdd<Group>();
        Vector2 ground = eye.GroundBelow(Touches.Pointer);
        bool isAsked = lies(card, Touches.Pointer, 0) && mBoardLogic.isTouchEnable() && mBoardLogic.tileAt(ground)?.getSeenPieces() is { } unit && !unit.isMapData();
        if (isAsked != all.TakesTouches) return;
        all.TakesTouches = !isAsked;
        card.FadeTo(isAsked ? SeenThrough : 1, GiveWay);
    }

    /// <summary>The chosen tile, and where its unit can strike, help, take or build.</summary>
    private List<BoardTileLogic> neededBy(BoardTileLogic tile)
    {
        List<BoardTileLogic> needed = [tile];
        if (tile.getTopPieces() is { } unit && unit.PlayerId == mBoardLogic.getUserPlayerId())
            needed.AddRange([.. unit.mAttackFlag, .. unit.mFlagList, .. unit.mOccupyFlag, .. unit.mCanBuildFlag]);
        return needed;
    }

    /// <summary>The card stands below, or above where it covers less.</summary>
    private void placeUnitCard(BoardTileLogic tile, Vector2[] needed, WorldCamera eye)
    {
        Box back = mBtnBack.Node.UseBox();
        Node card = unitCard, terrain = terrainCard;
        if (card.Active)
        {
            Box box = card.UseBox();
            Vector2 low = new(box.Position.X, CardLow), high = low with { Y = Stage.CanvasSize.Y - CardFromTop };
            int below = covered(needed, low, box.Actual), above = covered(needed, high, box.Actual);
            bool isUp = m_isCardUp ? below > 0 && above <= below : above < below;
            if (isUp != m_isCardUp) card.SlideTo(isUp ? high : low, 0.2f);
            m_isCardUp = isUp;
        }
        bool isLow = card.Active && !m_isCardUp;
        Vector2 corner = new(CardLow, isLow ? BackOverCard : CardLow);
        back.Position = covered(needed, corner, back.Actual) > 0 ? corner with { X = BackBeside } : corner;

        Box ground = terrain.UseBox();
        Node notes = card.Find("notes")!;
        float overNotes = notes.Active ? notes.UseBox().Size.Y + CardLow : 0;
        Vector2 overCard = new(TerrainLeft, isLow ? TerrainOverCard + overNotes : CardLow), overOrders = new(TerrainOverOrders, OverOrders + 10);
        Group all = terrain.GetOrAdd<Group>();
        // The ground's values matter less than anybody who could be tapped; a tap on an empty tile goes through them
        Vector2[] places = [.. needed, .. placesOf(mBoardLogic.mDicBoard.Values.Where(one =>
            one.getSeenPieces() is { } other && !other.isBuildPiece() && !other.isMapData()), eye)];
        ground.Position = covered(places, overCard, ground.Actual) == 0 || m_awaited.Node.Active ? overCard : overOrders;
        all.TakesTouches = false;
        all.Alpha = covered(places, ground.Position, ground.Actual) == 0 ? 1 : 0;
    }

    /// <summary>
    /// The orders and buttons below keep their places, where the hand knows them. The board slides up, once, when they hide
    /// the chosen unit or whom it can reach.
    /// </summary>
    private void uncover(BoardTileLogic tile, List<BoardTileLogic> needed, MianCamera camera)
    {
        var now = (tile, tile.getTopPieces()?.mState == (int)pieces_state.flag_choose);
        if (now == m_uncovered) return;
        m_uncovered = now;
        WorldCamera eye = camera.selfCamera!;
        Node[] parts = [.. new[] { m_ordersPlate, m_awaited.Node, mExitTurnBtn.Node, mSkillPanel, mViewRoot.Find("UI_LiftTop/img_SurplusUnit")! }.Where(part => part.ActiveInTree)];
        bool hides(Node part, BoardTileLogic one) => eye.TouchAt(one.Node.Position) is { Y: > 0 } place && lies(part, place, HalfTile);
        List<BoardTileLogic> hidden = needed.FindAll(one => Array.Exists(parts, part => hides(part, one)));
        // Whom a march would reach was in sight until the orders came; a unit at the lower edge was left there on purpose
        if (m_ordersPlate.ActiveInTree && tile.getTopPieces() is { } unit && eye.TouchAt(tile.Node.Position).Y > Stage.CanvasSize.Y - Interface.AreaOf(m_ordersPlate).Top)
            hidden.AddRange(unit.mReachFlag.Where(one => !hidden.Contains(one) && hides(m_ordersPlate, one)));
        if (hidden.Count == 0) return;
        float free = parts.Where(part => hidden.Exists(one => hides(part, one))).Max(part => Stage.CanvasSize.Y - Interface.AreaOf(part).Top) + HalfTile;
        Vector2 from = new(Edge, free), to = Stage.CanvasSize - new Vector2(Edge, FreeAbove);
        Vector3[] nearest = [tile.Node.Position, .. hidden.OrderBy(one => HexRules.distance(one.mTile.mIdx, tile.mTile.mIdx)).Select(one => one.Node.Position)];
        for (int seen = nearest.Length; seen > 1; seen--) // those farthest off stay hidden if there is no room for all
            if (camera.bringAllInto(nearest.AsSpan(0, seen), from, to, Edge)) return;
    }

    private static Vector2[] placesOf(IEnumerable<BoardTileLogic> tiles, WorldCamera eye) => [.. tiles.Select(one => eye.TouchAt(one.Node.Position))];

    private static int covered(Vector2[] places, Vector2 corner, Vector2 size) => places.Count(place => place.X > corner.X - HalfTile
        && place.Y > corner.Y - HalfTile && place.X < corner.X + size.X + HalfTile && place.Y < corner.Y + size.Y + HalfTile);

    private static bool lies(Node part, Vector2 place, float around) =>
        SKRect.Inflate(Interface.AreaOf(part), around, around).Contains(place.X, Stage.Current.CanvasSize.Y - place.Y);
}
