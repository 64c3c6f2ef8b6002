using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>
/// What of the board lies open. It never moves because a unit was chosen: the next tap is on its way. Card and orders stand
/// below, where eye and hand know them, and come up at the upper edge when they would hide the unit or whom it can be used on.
/// A card fades under a pointer that looks for somebody below it.
/// </summary>
public sealed partial class GameUI
{
    internal const float Edge = 30; // canvas units
    private const float AroundParts = 16, Figure = 40, HalfTile = 24;
    private const float Gap = 8, BelowBar = 56, BelowGeneral = 120, BelowRound = 82, SkillsAside = -354; // from the edge of the screen
    private const float SeenThrough = 0.12f, GiveWay = 0.12f;

    private (BoardTileLogic? tile, bool isAsked) m_settled;
    private PiecesLogic? m_settledFor;
    private bool m_isCardAbove, m_areOrdersAbove, m_isGeneralBelow, m_areSkillsAside;

    private Node unitCard => field ??= mViewRoot.Find("unit")!;
    private Node terrainCard => field ??= mViewRoot.Find("UI_LiftTop/terrain_buf")!;
    private Node unitNotes => field ??= unitCard.Find("notes")!;
    private Node generalCard => field ??= mViewRoot.Find("UI_LiftTop/general")!;

    /// <summary>Those below come before those that stand on them.</summary>
    private Node[] fixedParts => field ??= [.. lowerParts, .. upperParts];

    private Node[] lowerParts => [mExitTurnBtn.Node, m_ordersPlate, m_awaited.Node, mBtnBack.Node, mSkillPanel, mBtnMedalCure.Node, unitCard,
        mViewRoot.Find("UI_LiftTop/img_SurplusUnit")!];

    private Node[] upperParts =>
        [mViewRoot.Find("UI_TopPart/bar")!, mViewRoot.Find("UI_TopPart/UI_Round")!, mViewRoot.Find("UI_LiftTop/UI_map")!, m_missionBtn.Node];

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

    /// <summary>Where a sign for somebody stands who is hidden by the edge of the screen or a part of it: as near as it can.</summary>
    /// <returns>A place from the upper left; none if he is in sight.</returns>
    public Vector2? besideHidden(Vector2 place)
    {
        const float Clear = 18, Half = 15; // of the sign
        Vector2 size = Stage.CanvasSize, open = Vector2.Clamp(place, new(Half), size - new Vector2(Half));
        bool isHidden = Vector2.Clamp(place, Vector2.Zero, size) != place;
        foreach (Node part in fixedParts)
            if (part.ActiveInTree && Interface.AreaOf(part) is var area && area.Contains(open.X, open.Y))
                (isHidden, open.Y) = (true, area.MidY > size.Y / 2 ? area.Top - Clear : area.Bottom + Clear);
        return isHidden ? open : null;
    }

    /// <summary>How many who can be seen stand in an area, from the upper left; a part of the screen there counts as a crowd.</summary>
    private int crowdBelow(SKRect area)
    {
        const float Wide = 30, High = 34, Low = 34; // around the middle of a tile: the figure and its plate
        const int Crowd = 100;
        if (Stage.Find<MianCamera>()?.selfCamera is not { } eye) return 0;
        SKRect around = new(area.Left - Wide, area.Top - Low, area.Right + Wide, area.Bottom + High);
        return (hides(area) ? Crowd : 0) + mBoardLogic.mDicBoard.Values.Count(tile => tile.getSeenPieces()?.isMapData() == false
            && eye.TouchAt(tile.Node.Position) is var place && around.Contains(place.X, Stage.CanvasSize.Y - place.Y));
    }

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
        if (!camera.isSliding) settle(eye);
        placeParts();
    }

    /// <summary>A card fades under the pointer when somebody stands there, and the tap reaches him.</summary>
    private void letThrough(Node card, WorldCamera eye)
    {
        if (!card.Active) return;
        Group all = card.GetOrAdd<Group>();
        Vector2 ground = eye.GroundBelow(Touches.Pointer);
        bool isAsked = PointerHint.isAbove(card) && mBoardLogic.isTouchEnable() && mBoardLogic.tileAt(ground)?.getSeenPieces() is { } unit && !unit.isMapData();
        if (isAsked != all.TakesTouches) return;
        all.TakesTouches = !isAsked;
        card.FadeTo(isAsked ? SeenThrough : 1, GiveWay);
    }

    /// <summary>The chosen tile, and where its unit can strike, help, take or build.</summary>
    private List<BoardTileLogic> neededBy(BoardTileLogic tile)
    {
        List<BoardTileLogic> needed = [tile];
        if (tile.getTopPieces() is not { } unit || unit.PlayerId != mBoardLogic.getUserPlayerId()) return needed;
        needed.AddRange([.. unit.mAttackFlag, .. unit.mFlagList, .. unit.mOccupyFlag, .. unit.mCanBuildFlag]);
        return needed;
    }

    /// <summary>Decides once for each choice where card and orders stand. As long as the same unit is chosen they rest if they can.</summary>
    private void settle(WorldCamera eye)
    {
        BoardTileLogic? tile = mBoardLogic.mCurSelectedTile;
        PiecesLogic? unit = tile?.getTopPieces();
        var now = (tile, unit?.mState == (int)pieces_state.flag_choose);
        if (now == m_settled) return;
        m_settled = now;
        if (unit == null || unit != m_settledFor) m_isCardAbove = m_areOrdersAbove = m_isGeneralBelow = m_areSkillsAside = false;
        m_settledFor = unit;
        if (tile == null) return;
        List<BoardTileLogic> needed = neededBy(tile);
        giveWay(ref m_isCardAbove, unitCard, unitNotes, terrainCard, mBtnBack.Node);
        giveWay(ref m_isGeneralBelow, generalCard);
        giveWay(ref m_areSkillsAside, [.. Enumerable.Range(0, SkillSlots).Select(slot => mSkillPanel.Find("skill_" + slot)!)]);
        giveWay(ref m_areOrdersAbove, m_ordersPlate, m_awaited.Node);

        void giveWay(ref bool isAbove, params Node[] parts)
        {
            int here = hiddenBelow(parts);
            if (here == 0) return;
            isAbove = !isAbove;
            if (hiddenBelow(parts) >= here) isAbove = !isAbove;
        }

        int hiddenBelow(Node[] parts)
        {
            placeParts();
            Node[] open = Array.FindAll(parts, static part => part.ActiveInTree);
            bool isHidden(Vector2 place) => Array.Exists(open, part => lies(part, place, HalfTile));
            return needed.Where(one => isHidden(eye.TouchAt(one.Node.Position))).Sum(one => one == tile ? needed.Count : 1);
        }
    }

    /// <summary>The ground's worth and the way back stand on the card, or in its place, and the notes on them; at the upper edge all this hangs down.</summary>
    private void placeParts()
    {
        Box card = unitCard.UseBox(), ground = terrainCard.UseBox(), back = mBtnBack.Node.UseBox(), notes = unitNotes.UseBox();
        float top = Stage.CanvasSize.Y - (generalCard.Active ? BelowGeneral : BelowBar);
        float taken = unitCard.Active ? card.Size.Y + Gap : 0, stacked = taken + (terrainCard.Active ? ground.Size.Y + Gap : 0);
        put(card, m_isCardAbove ? top - card.Size.Y : Gap);
        foreach (Box part in new[] { ground, back }) put(part, m_isCardAbove ? top - taken - part.Size.Y : Gap + taken);
        put(notes, m_isCardAbove ? -stacked : notes.Size.Y + stacked - card.Size.Y);

        Box general = generalCard.UseBox();
        float onNotes = Gap + stacked + (unitNotes.ActiveInTree ? notes.Size.Y + Gap : 0);
        put(general, m_isGeneralBelow ? onNotes + general.Size.Y - Stage.CanvasSize.Y : -Gap);

        Box orders = mBottom.UseBox(), awaited = m_awaited.Node.UseBox();
        top = Stage.CanvasSize.Y - BelowRound;
        taken = mBottom.Active ? orders.Size.Y + Gap : Gap;
        put(orders, m_areOrdersAbove ? top - orders.Size.Y : Gap);
        put(awaited, m_areOrdersAbove ? top - taken - awaited.Size.Y : Gap + taken);

        Box skills = mSkillPanel.UseBox();
        skills.Position = skills.Position with { X = m_areSkillsAside ? SkillsAside : -Gap };

        static void put(Box part, float height) => part.Position = part.Position with { Y = height };
    }

    private static bool lies(Node part, Vector2 place, float around) =>
        SKRect.Inflate(Interface.AreaOf(part), around, around).Contains(place.X, Stage.Current.CanvasSize.Y - place.Y);
}
