using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Badge, hit points, rank and morale of each unit, under its figure and above the weather.</summary>
public sealed partial class BoardView
{
    private static readonly string[] m_plates = [.. BoardSigns.Camps.Select(camp => $"plate/{camp}")];
    private static readonly string[] m_ranks = [.. Enumerable.Range(0, ConstantData.m_troopMaxLv + 1).Select(rank => $"rank/{rank}")];
    private static readonly Dictionary<int, string> m_countries = [], m_allies = [];

    private const int LowMorale = 30, HighMorale = 70;
    private const float RankWide = 12, MoodWide = 10, OfferSign = 16.5f;

    /// <summary>From the middle of a plate: its badge, the outer edge of that, the end of its bar, and what follows there.</summary>
    private const float BadgeAt = -20.5f, PlateLeft = -31, PlateRight = BoardSigns.BarLeft + BoardSigns.BarWidth, RankAt = 33;

    private const float PlateHalfHeight = 7, PlateWide = 62;

    /// <summary>Whoever lives must not look dead.</summary>
    private const float LeastBar = 0.13f;

    /// <summary>Plates shrink less than tiles, but never grow wider than they are.</summary>
    private float plateScale(float scale) => MathF.Min(Math.Clamp(scale * mTileW / 100, 0.8f, 1.25f), scale * mTileW / PlateWide);

    /// <summary>In the order in which they take their room: plates never move, and the least important makes way for all.</summary>
    private void drawPlates()
    {
        mBatch.Use(mSignSheet);
        mToTap.Clear();
        mExplained.Clear();
        mRoom.clear();
        findReady();
        drawFallen();
        foreach (PieceState state in mDrawn) drawPlate(state);
        // Whose a town is must be seen, even behind a mountain and beside a crowd
        foreach (PieceState state in mDrawn)
            if (state.mIsProp && state.mPl.isBuildPiece()) drawFlag(state);
        foreach (PieceState state in mPlanes) drawPlate(state);
        drawPlaces();
        drawPins();
        foreach (PieceState state in mDrawn) drawBuildingSigns(state);
        foreach (PieceState state in mDrawn) drawNeeds(state);
        foreach (PieceState state in mPlanes) drawNeeds(state);
        drawHeads();
        drawStorySigns();
        drawAims();
        drawOffers();
        drawPointedAim();
    }

    private void drawPlate(PieceState state)
    {
        PiecesLogic unit = state.mPl;
        if (!hasPlate(state)) return;
        var (place, scale, _, _, room) = seatOf(state);
        string? mood = moodOf(unit);
        SKColor lesser = faded(detailOf(unit));
        float added = ((unit.Rank > 0 ? RankWide : 0) + (mood != null ? MoodWide : 0)) * detailOf(unit);
        Vector2 half = new Vector2((PlateRight - PlateLeft + added) / 2, PlateHalfHeight) * scale;
        room.take(place + new Vector2((PlateLeft + PlateRight) / 2 * scale, 0), half);
        place.X -= added / 2 * scale; // all of it in the middle of the tile

        upright(sign(m_plates[(int)state.mCamp]), place, scale, SKColors.White);
        if (badgeOf(state) is { } country) upright(sign(country), place + new Vector2(BadgeAt * scale, 0), scale, SKColors.White);
        float real = unit.mPiecesData.m_allHp > 0 ? Math.Clamp(unit.mPiecesData.m_curHp / unit.mPiecesData.m_allHp, 0, 1) : 0;
        if (state.mHpShown > real) bar("bar/lost", place, scale, state.mHpShown);
        bar(barOf(state, real), place, scale,
            Math.Max(Math.Min(real, state.mHpShown), real > 0 ? LeastBar : 0));
        upright(sign("segments"), place + new Vector2(BoardSigns.BarLeft * scale, 0), scale, SKColors.White);

        Vector2 right = place + new Vector2(RankAt * scale, 0);
        if (unit.Rank > 0)
        {
            upright(sign(m_ranks[Math.Min(unit.Rank, m_ranks.Length - 1)]), right, scale, lesser);
            right.X += RankWide * scale;
        }
        if (mood != null) explained(mood, right, scale, lesser);
    }

    private string? badgeOf(PieceState state)
    {
        if (state.mCamp == Engine.Kit.Camp.Neutral) return null;
        return state.mPl.IsPlayerAi() ? nameOf(m_allies, "ally/", state.mPl.CountryIdx) : nameOf(m_countries, "country/", state.mPl.CountryIdx);
    }

    private static string? moodOf(PiecesLogic unit) =>
        unit.ConfigData.mMoveDistance <= 0 ? null : unit.getShiqi() switch { <= LowMorale => "mood/low", >= HighMorale => "mood/high", _ => null };

    /// <summary>What the arrow beside its plate means; none without one.</summary>
    internal static string? moodText(PiecesLogic unit) => moodOf(unit) is { } mood ? Msg.getMsgByKey(m_signTexts[mood]) : null;

    /// <summary>
    /// The colour tells the side at a glance, the length how strong it is; one's own warns when half is lost, and shines only
    /// while the unit can act.
    /// </summary>
    private string barOf(PieceState state, float share) => state.mPl.PieceCampId != mBoard.getUserCamp() ? "bar/enemy"
        : state.mPl.IsPlayerAi() ? "bar/ally" : (share > 0.5f ? "bar/good" : "bar/warn") + (isSpent(state) ? "/spent" : "");

    /// <summary>Names are put together once, not in every frame; none for what has no such sign.</summary>
    private string? nameOf(Dictionary<int, string> known, string kind, int id)
    {
        if (!known.TryGetValue(id, out string? name)) known[id] = name = kind + id;
        return mSigns.has(name) ? name : null;
    }

    private void bar(string name, Vector2 place, float scale, float share)
    {
        Sign sign = this.sign(name);
        SKRect cut = SKRect.Create(sign.Cut.Left + 4, sign.Cut.Top, 4, sign.Cut.Height);
        mBatch.Add(cut, place.X + BoardSigns.BarLeft * scale, place.Y - BoardSigns.BarHeight / 2 * scale,
            BoardSigns.BarWidth * share * scale, BoardSigns.BarHeight * scale, SKColors.White);
    }

    /// <summary>
    /// A building tells its state only when it matters: armed, damaged, selected, or an enemy's that has to be shot down.
    /// Whoever stands on it has a plate of his own. Without one, an enemy's town can be entered.
    /// </summary>
    private bool hasPlate(PieceState state)
    {
        PiecesLogic unit = state.mPl;
        if (state.mAlpha < 0.5f || unit.isDead() || unit.isDiLei() || unit.mPiecesData.m_allHp <= 0 || unit.typeOf(pieces_type.piece_type_MapBuild))
            return false;
        if (!unit.isBuildPiece()) return true;
        if (unit.PieceCampId < 0 || unit.mBoardTileLogic is not { } tile || tile.getSeenPieces() != unit) return false;
        if (unit.PieceCampId != mBoard.getUserCamp() && unit.attackedAble()) return true;
        if (tile.isInFog()) return !state.mIsProp && unit.canBattleAble(); // what is armed must not look empty
        return !state.mIsProp || unit.mPiecesData.m_curHp < unit.mPiecesData.m_allHp || mBoard.mCurSelectedTile == tile;
    }
}
