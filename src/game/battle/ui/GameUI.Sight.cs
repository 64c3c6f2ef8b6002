using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>
/// What of the board lies open. Cards, orders and buttons keep their places, where eye and hand know them. Choosing a unit moves
/// the board once, and only if they hide it or all whom it can be used on; a card fades under a pointer that looks for somebody below it.
/// </summary>
public sealed partial class GameUI
{
    internal const float Edge = 30; // canvas units
    private const float AroundParts = 16, Figure = 40, HalfTile = 40, AroundCards = 12;
    private const float CardLow = 8, OverCard = 140, FreeAbove = 100;
    private const float SeenThrough = 0.12f, GiveWay = 0.12f;

    private (BoardTileLogic? tile, bool isAsked) m_uncovered;

    private Node unitCard => field ??= mViewRoot.Find("unit")!;
    private Node terrainCard => field ??= mViewRoot.Find("UI_LiftTop/terrain_buf")!;
    private Node unitNotes => field ??= unitCard.Find("notes")!;
    private Node generalCard => field ??= mViewRoot.Find("UI_LiftTop/general")!;

    private Node[] fixedParts => [m_ordersPlate, m_awaited.Node, mExitTurnBtn.Node, mBtnBack.Node, mSkillPanel, mBtnMedalCure.Node, unitCard,
        mViewRoot.Find("UI_TopPart/bar")!, mViewRoot.Find("UI_TopPart/UI_Round")!, mViewRoot.Find("UI_LiftTop/UI_map")!, m_missionBtn.Node];

    /// <summary>Whether whoever stands at a place, as touches count it, can't be seen and won't come into sight by himself.</summary>
    public bool covers(Vector2 place)
    {
        Vector2 size = Stage.CanvasSize;
        return place.X < Edge || place.Y < Edge || place.X > size.X - Edge || place.Y > size.Y - Edge
            || Array.Exists(fixedParts, part => part.ActiveInTree && (lies(part, place, AroundParts) || lies(part, place + new Vector2(0, Figure), 0)));
    }

    /// <summary>Whether a part of the board, from the upper left, is not all in sight.</summary>
    public bool hides(SKRect area) => !SKRect.Create(Stage.CanvasSize.X, Stage.CanvasSize.Y).Contains(area)
        || Array.Exists(fixedParts, part => part.ActiveInTree && Interface.AreaOf(part).IntersectsWith(area));

    /// <summary>Whoever turns to the board has read the notes that lie open over it.</summary>
    internal void foldNotes()
    {
        closeMissionPanel();
        closeWeatherPanel();
    }

    private void lookAfterBoard()
    {
        if (Stage.Find<MianCamera>() is not { selfCamera: { } eye } camera) return;
        if (Touches.Now.Any(touch => touch.Phase == TouchPhase.Began && !Touches.OverInterface(touch.Place))) foldNotes();
        letThrough(unitCard, eye);
        letThrough(generalCard, eye);
        seeThroughToasts();
        stackOverCard();
        if (mBoardLogic.mCurSelectedTile == null) m_uncovered = default;
        if (Touches.Now.Count > 0 || camera.isSliding || mBoardLogic.mCurSelectedTile is not { } tile) return; // they would jump about while the board is dragged
        uncover(tile, neededBy(tile), camera);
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

    /// <summary>The ground's worth and the way back stand on the card, or in its place; notes come above.</summary>
    private void stackOverCard()
    {
        Box ground = terrainCard.UseBox(), back = mBtnBack.Node.UseBox(), notes = unitNotes.UseBox();
        foreach (Box part in new[] { ground, back }) part.Position = part.Position with { Y = unitCard.Active ? OverCard : CardLow };
        notes.Position = notes.Position with { Y = notes.Size.Y + CardLow + (terrainCard.Active ? ground.Size.Y + CardLow : 0) };
    }

    /// <summary>
    /// The cards, orders and buttons below keep their places, where eye and hand know them. The board slides up, once, when they
    /// hide the chosen unit or everybody it can be used on. As long as one of them lies open it rests: the next tap is on its way.
    /// </summary>
    private void uncover(BoardTileLogic tile, List<BoardTileLogic> needed, MianCamera camera)
    {
        var now = (tile, tile.getTopPieces()?.mState == (int)pieces_state.flag_choose);
        if (now == m_uncovered) return;
        m_uncovered = now;
        WorldCamera eye = camera.selfCamera!;
        Node[] cards = [unitCard, unitNotes, terrainCard];
        Node[] parts = [.. new[] { m_ordersPlate, m_awaited.Node, mBtnBack.Node, mExitTurnBtn.Node, mSkillPanel, mViewRoot.Find("UI_LiftTop/img_SurplusUnit")! }.Concat(cards).Where(part => part.ActiveInTree)];
        bool hides(Node part, BoardTileLogic one) => eye.TouchAt(one.Node.Position) is { Y: > 0 } place && lies(part, place, cards.Contains(part) ? AroundCards : HalfTile);
        bool isHidden(BoardTileLogic one) => Array.Exists(parts, part => hides(part, one));
        if (tile.getTopPieces() is { mustFlyHome: false } unit) needed.AddRange(unit.mReachFlag.Except(needed)); // else it has no eyes for them
        List<BoardTileLogic> hidden = needed.FindAll(isHidden);
        if (hidden.Count == 0 || !hidden.Contains(tile) && needed.Exists(one => one != tile && !covers(eye.TouchAt(one.Node.Position)) && !isHidden(one))) return;
        float free = parts.Where(part => hidden.Exists(one => hides(part, one))).Max(part => Stage.CanvasSize.Y - Interface.AreaOf(part).Top) + HalfTile;
        Vector2 from = new(Edge, free), to = Stage.CanvasSize - new Vector2(Edge, FreeAbove);
        Vector3[] nearest = [tile.Node.Position, .. hidden.OrderBy(one => HexRules.distance(one.mTile.mIdx, tile.mTile.mIdx)).Select(one => one.Node.Position)];
        for (int seen = nearest.Length; seen > 1; seen--) // those farthest off stay hidden if there is no room for all
            if (camera.bringAllInto(nearest.AsSpan(0, seen), from, to, Edge)) return;
    }

    private static bool lies(Node part, Vector2 place, float around) =>
        SKRect.Inflate(Interface.AreaOf(part), around, around).Contains(place.X, Stage.Current.CanvasSize.Y - place.Y);
}
