using System.Numerics;
using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Game;

public sealed partial class BoardView
{
    private const float MarkGrows = 0.35f, MarkDelay = 0.05f, MarksPerSecond = 30;
    private const float ArrowSpacing = 0.45f, ArrowSpeed = 0.9f, ArrowSize = 1.2f, BandWidth = 0.08f, StrikeGap = 0.2f; // on the ground
    private const float WordsRaised = 56, WordsBelow = 48, AimWide = 30; // canvas units
    private static readonly SKColor Strike = new(0xff, 0x5a, 0x3c), Pointed = new(0xff, 0xc9, 0x4d);

    /// <summary>Signs for the choices that a command offers on tiles.</summary>
    private static readonly Dictionary<string, string> m_offers = new()
    {
        [ConstantData.m_bujiFlag] = "supply", [ConstantData.m_loadFlag] = "load", [ConstantData.m_debuskFlag] = "unload",
        [ConstantData.m_addHpFalh] = "heal", [ConstantData.m_addHpWithMedalProp] = "heal", [ConstantData.m_removeFlag] = "mine",
        [ConstantData.m_takeoffFlag] = "takeoff", [ConstantData.m_landingFlag] = "landing", [ConstantData.m_flyFlag] = "drop",
        [ConstantData.m_buildFlag] = "build", [ConstantData.m_moveFlag] = "deploy",
    };

    private readonly List<(string sign, BoardTileLogic tile, float scale)> mReach = [];
    private bool mMarksShown;
    private HashSet<int> mWhiteTiles = [];

    private void drawMarks()
    {
        mMarksShown = false;
        mReach.Clear();
        float pulse = 0.9f + 0.1f * MathF.Cos(mTime * 4);
        foreach (PieceState state in mShow.mStates)
            if (state.mPl.mMoveFlag.Count + state.mPl.mAttackFlag.Count + state.mPl.mCanBuildFlag.Count + state.mPl.mAloneMoveFlag.Count > 0)
                drawMarksOf(state, pulse);
        foreach (BoardTileLogic tile in mBoard.mDicBoard.Values)
            if (tile.mBufFlagName == ConstantData.m_moveFlag) markDeployment(tile, pulse);
            else if (tile.mBufFlagName != "") mark("build", tile, pulse);
        if (mBoard.isAiContral() && AILogic.getCurrentActivePieces() is { mAlpha: > 0, mBoardTileLogic: not null } acting && !acting.isDead())
            flat(sign("selected"), groundOf(acting.Node), Theme.Of(PieceState.campOf(acting.PieceCampId)));
        if (mShow.mPointedAt is { } meant)
        {
            mMarksShown = true;
            for (int i = 0; i < 2; i++) flat(sign("selected"), groundOf(meant.Node), Pointed, 0.8f + 0.2f * i + 0.06f * MathF.Sin(mTime * 5));
        }
        if (mBoard.mCurSelectedTile is not { } selected) return;
        flat(sign("selected"), groundOf(selected.Node), SKColors.White);
        mReach.Add(("selected", selected, 1)); // last, also over the marks and figures around it
    }

    private void markDeployment(BoardTileLogic tile, float pulse)
    {
        mark(mWhiteTiles.Contains(tile.mTile.mIdx) ? "deploy/snow" : "deploy", tile, pulse);
        mReach.Add(("deploy/outline", tile, 1)); // also over woods, fog and weather
    }

    private void drawMarksOf(PieceState state, float pulse)
    {
        PiecesLogic unit = state.mPl;
        if (unit.PlayerId != mBoard.mBoardData.m_UserPlayerId) return;
        if (state.mMarks != unit.mMoveFlag) (state.mMarks, state.mMarksSince) = (unit.mMoveFlag, mTime);

        // They spread outwards, ring by ring.
        int from = unit.getTileId();
        foreach (BoardTileLogic tile in unit.mMoveFlag)
        {
            float age = mTime - state.mMarksSince - MarkDelay * (HexRules.distance(from, tile.mTile.mIdx) - 1);
            if (age <= 0) continue;
            float scale = MathF.Min(age / MarkGrows, 1);
            mark(mWhiteTiles.Contains(tile.mTile.mIdx) ? "move/snow" : "move", tile, pulse, scale);
            repeat("move/outline", tile, scale);
        }
        foreach (BoardTileLogic tile in unit.mCanBuildFlag) mark("build", tile, pulse);
        foreach (BoardTileLogic tile in unit.mAttackFlag)
        {
            mark("attack", tile, pulse);
            mReach.Add(("attack/outline", tile, 1)); // also over those who stand there
        }
        drawWay(unit);
        if (unit.mState == (int)pieces_state.decisionMove && unit.mDecisionMoveTarget is { } stand)
            foreach (BoardTileLogic tile in unit.mAttackFlag) drawStrike(groundOf(stand.Node), groundOf(tile.Node));
    }

    /// <summary>Fog, rain and snow lie over the marks: their outlines show once more above them.</summary>
    private void repeat(string outline, BoardTileLogic tile, float scale = 1)
    {
        if (mWeather != WeatherType.wt_none || tile.isInFog()) mReach.Add((outline, tile, scale));
    }

    private void drawReach()
    {
        mBatch.Use(mSignSheet);
        foreach (var (outline, tile, scale) in mReach) flat(sign(outline), groundOf(tile.Node), faded(0.8f), scale);
    }

    private void mark(string name, BoardTileLogic tile, float alpha, float scale = 1)
    {
        mMarksShown = true;
        flat(sign(name), groundOf(tile.Node), faded(alpha), scale);
    }

    /// <summary>A band with running arrows leads along the planned way; a plane's leads straight to its end.</summary>
    private void drawWay(PiecesLogic unit)
    {
        List<BoardTileLogic> way = unit.mAloneMoveFlag;
        if (way.Count == 0) return;
        mMarksShown = true;
        flat(sign("way/end"), groundOf(way[0].Node), faded(0.75f + 0.25f * MathF.Cos(mTime * 6)));
        Vector2 from = groundOf(unit.Node);
        float start = mTime * ArrowSpeed % ArrowSpacing;
        int next = unit.isPlane() ? 0 : unit.mState == (int)pieces_state.move ? way.IndexOf(unit.mBoardTileLogic!) : way.Count - 1;
        Vector2 last = from;
        for (int i = next; i >= 0; last = groundOf(way[i--].Node)) band(last, groundOf(way[i].Node));
        for (int i = next; i >= 0; i--)
        {
            Vector2 to = groundOf(way[i].Node), step = to - from;
            float length = step.Length();
            if (length < 0.01f) continue;
            float angle = MathF.Atan2(-step.Y / mFlatness, step.X);
            for (; start < length; start += ArrowSpacing) flat(sign("arrow"), from + step * (start / length), SKColors.White, ArrowSize, angle);
            start -= length;
            from = to;
        }
    }

    /// <summary>An attack out of a planned march begins where that ends.</summary>
    private void drawStrike(Vector2 from, Vector2 to)
    {
        Vector2 step = to - from;
        float length = step.Length(), angle = MathF.Atan2(-step.Y / mFlatness, step.X);
        for (float at = StrikeGap + mTime * ArrowSpeed % ArrowSpacing; at < length - StrikeGap; at += ArrowSpacing)
            flat(sign("arrow"), from + step * (at / length), Strike, ArrowSize, angle);
    }

    private void band(Vector2 from, Vector2 to)
    {
        if (Vector2.DistanceSquared(from, to) < 0.0001f) return;
        Sign way = sign("way");
        Vector2 ahead = Vector2.Normalize(to - from) * (mTileW * BandWidth), side = new(-ahead.Y, ahead.X);
        (from, to) = (from - ahead / 2, to + ahead / 2); // no gap at a bend
        Vector2 corner(Vector2 ground) => mCamera!.ToScreen(ground).Place;
        mBatch.Lay(way.Cut, corner(from + side), corner(to + side), corner(to - side), corner(from - side), SKColors.White);
    }

    /// <summary>What a tap on a marked tile would do stands over everything that is on the tile.</summary>
    private void drawOffers()
    {
        foreach (PieceState state in mShow.mStates)
        {
            if (state.mPl.PlayerId != mBoard.mBoardData.m_UserPlayerId) continue;
            BoardTileLogic? destination = state.mPl.mState == (int)pieces_state.decisionMove ? state.mPl.mDecisionMoveTarget : null;
            foreach (BoardTileLogic tile in state.mPl.mOccupyFlag)
                if (tile != destination) offer("occupy", tile);
            BoardTileLogic? mined = destination == null ? null : state.mPl.mineAhead;
            if (destination != null && destination != mined) offer("deploy", destination);
            if (mined != null) offer("danger", mined);
            if (destination != null && mined == null && Adviser.explainsSecondTap(mBoard) && pointedAim() == null) offer("again", destination);
            foreach (BoardTileLogic tile in state.mPl.mCanBuildFlag) offer("build", tile);
        }
        foreach (BoardTileLogic tile in mBoard.mDicBoard.Values)
            if (tile.mBufFlagName != "" && (tile.mBufFlagName != ConstantData.m_moveFlag || tile.PiecesCount == 0))
                offer(m_offers.GetValueOrDefault(tile.mBufFlagName, "supply"), tile);
    }

    /// <summary>Beside the head of everybody whom the selected unit can strike.</summary>
    private void drawAims()
    {
        foreach (PieceState state in mShow.mStates)
        {
            PiecesLogic unit = state.mPl;
            if (unit.PlayerId != mBoard.mBoardData.m_UserPlayerId) continue;
            foreach (BoardTileLogic tile in unit.mAttackFlag) aim(tile);
        }
    }

    /// <summary>Nobody shall fire by surprise: what a click on the enemy below the pointer does stands over him.</summary>
    private void drawPointedAim()
    {
        if (pointedAim() is not var (tile, strike)) return;
        var (place, scale) = mCamera!.ToScreen(groundOf(tile.Node));
        place = mShow.screen?.besideHidden(place) ?? place;
        scale = plateScale(scale);
        upright(sign("aim/pointed"), place - new Vector2(0, 8 * scale), scale, SKColors.White);
        words(strike == TapStrike.AfterMarch ? "aim/afterMarch" : "aim/atOnce", place, WordsRaised, scale);
    }

    private (BoardTileLogic tile, TapStrike strike)? pointedAim()
    {
        if (mBoard.mCurSelectedTile?.getTopPieces() is not { } unit || unit.IsAi()) return null;
        if (!mBoard.isTouchEnable() || Touches.OverInterface(Touches.Pointer)) return null;
        if ((signAt(Touches.Pointer) ?? mBoard.tileBelow(Touches.Pointer, out _)) is not { } tile) return null;
        TapStrike strike = unit.strikeByTap(tile);
        return strike == TapStrike.None ? null : (tile, strike);
    }

    /// <summary>Words stand over their tile; where a part of the screen would hide them, to one side or below.</summary>
    private void words(string name, Vector2 place, float raised, float scale)
    {
        Sign text = sign(name);
        float half = text.Size.X * scale / 2;
        Vector2[] places = [new(0, -raised), new(-half, -raised), new(half, -raised), new(0, WordsBelow)];
        Vector2 free = Array.Find(places, one => isWhole(text, place + one, scale));
        upright(text, place + (free == default ? places[0] : free), scale, SKColors.White);
    }

    /// <summary>No part of the screen lies over the sign, nor does it reach beyond the edge.</summary>
    private bool isWhole(in Sign sign, Vector2 place, float scale) =>
        mShow.screen?.hides(SKRect.Create(place.X - sign.Anchor.X * scale, place.Y - sign.Anchor.Y * scale, sign.Size.X * scale, sign.Size.Y * scale)) != true;

    /// <summary>Who lies hidden below a part of the screen, or beyond its edge, is marked beside it.</summary>
    private void aim(BoardTileLogic tile)
    {
        var (place, scale) = mCamera!.ToScreen(groundOf(tile.Node));
        if (mShow.screen?.besideHidden(place) is { } open)
        {
            bool isOnChosen = mBoard.tileAt(mCamera.ToGround(open)) == mBoard.mCurSelectedTile; // he doesn't strike himself
            if (isOnChosen || GameEventManager.isEventActive()) return;
            upright(sign("aim"), open, plateScale(scale), SKColors.White);
            mToTap.Add((open, OfferSign * plateScale(scale), tile)); // he is meant, not whoever stands there
        }
        else
        {
            place += new Vector2(30, -30) * scale * mTileW / 100;
            upright(sign("aim"), place with { X = Math.Min(place.X, mSize.X - AimWide / 2) }, plateScale(scale), SKColors.White);
        }
    }

    private void offer(string name, BoardTileLogic tile)
    {
        var (place, scale) = mCamera!.ToScreen(groundOf(tile.Node));
        float above = tile.PiecesCount > 0 ? 26 * MathF.Min(1, scale * mTileW / 100) : 0; // whoever stands there can be seen
        float raised = name switch { "deploy" => -8, "again" => 48, _ => above };
        if (!isNear(place)) return;
        if (name == "again")
        {
            words("offer/" + name, place, raised, plateScale(scale));
            return;
        }
        upright(sign("offer/" + name), place - new Vector2(0, raised + 2 * MathF.Sin(mTime * 4)), plateScale(scale), SKColors.White);
        mToTap.Add((place - new Vector2(0, raised), OfferSign * plateScale(scale), tile));
    }
}
