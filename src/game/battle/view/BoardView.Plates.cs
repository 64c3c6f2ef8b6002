using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Badge, hit points, rank and needs of each unit, under its figure and above the weather.</summary>
public sealed partial class BoardView
{
    private static readonly string[] s_plates = [.. BoardSigns.Camps.Select(camp => $"plate/{camp}")];
    private static readonly string[] s_ranks = [.. Enumerable.Range(0, ConstantData.m_troopMaxLv + 1).Select(rank => $"rank/{rank}")];
    private static readonly Dictionary<int, string> s_countries = [], s_allies = [], s_emblems = [], s_orders = [];

    private const int HeadPixels = 64, LowMorale = 30, HighMorale = 70;
    private const float RankWide = 12, MoodWide = 10, HeadSize = 28, FactorySign = 12, SmallSign = 10, OfferSign = 16.5f;

    /// <summary>Whoever lives must not look dead.</summary>
    private const float LeastBar = 0.13f;

    private readonly Dictionary<int, SpriteSheet> mHeads = []; // by general
    private readonly List<(int general, Vector2 place, float scale)> mHeadsNow = [];

    private readonly List<(Vector2 place, float reach, BoardTileLogic tile, bool isFactory)> mToTap = [];

    /// <summary>What a pointer that rests on a sign is told.</summary>
    private static readonly Dictionary<string, string> s_signTexts = new()
    {
        ["sign/new"] = "key_signNew", ["sign/site"] = "key_signSite", ["sign/ban"] = "key_signBan", ["sign/fuel"] = "key_fuelLow", ["sign/ammo"] = "key_ammoLow",
        ["sign/refuel"] = "key_signSupplied", ["sign/reload"] = "key_signSupplied", ["sign/walls"] = "key_signWalls", ["sign/parked"] = "key_signParked",
        ["sign/make"] = "key_signMake", ["mood/low"] = "key_signMoodLow", ["mood/high"] = "key_signMoodHigh",
    };

    private readonly List<(Vector2 place, float reach, string text)> mExplained = [];

    private float plateScale(float scale) => Math.Clamp(scale * mTileW / 100, 0.8f, 1.25f);

    private void drawPlates()
    {
        mBatch.Use(mSignSheet);
        mToTap.Clear();
        mExplained.Clear();
        findReady();
        foreach (PieceState state in mDrawn) drawBuildingSigns(state);
        drawFallen();
        foreach (PieceState state in mDrawn) drawPlate(state);
        // Whose a town is must be seen, even behind a mountain and beside a crowd
        foreach (PieceState state in mDrawn)
            if (state.mIsProp && state.mPl.isBuildPiece()) drawFlag(state);
        foreach (PieceState state in mPlanes) drawPlate(state);
        drawPlaces();
        drawHeads();
        drawStorySigns();
        drawAims();
        drawOffers();
    }

    private void drawPlate(PieceState state)
    {
        PiecesLogic unit = state.mPl;
        if (!hasPlate(state)) return;
        var (place, scale) = mCamera!.ToScreen(state.Node.Position);
        place += toPlate(scale);
        scale = plateScale(scale);
        string? mood = moodOf(unit);
        SKColor lesser = faded(detailOf(unit));
        place.X -= ((unit.Rank > 0 ? RankWide : 0) + (mood != null ? MoodWide : 0)) / 2 * detailOf(unit) * scale; // all of it in the middle of the tile

        bool isAlly = unit.IsPlayerAi();
        upright(sign(s_plates[(int)state.mCamp]), place, scale, SKColors.White);
        if (state.mCamp != Engine.Kit.Camp.Neutral && (isAlly ? nameOf(s_allies, "ally/", unit.CountryIdx) : nameOf(s_countries, "country/", unit.CountryIdx)) is { } country)
            upright(sign(country), place + new Vector2(-20.5f * scale, 0), scale, SKColors.White);
        float real = unit.mPiecesData.m_allHp > 0 ? Math.Clamp(unit.mPiecesData.m_curHp / unit.mPiecesData.m_allHp, 0, 1) : 0;
        if (state.mHpShown > real) bar("bar/lost", place, scale, state.mHpShown);
        bar(barOf(state, real), place, scale,
            Math.Max(Math.Min(real, state.mHpShown), real > 0 ? LeastBar : 0));
        upright(sign("segments"), place + new Vector2(BoardSigns.BarLeft * scale, 0), scale, SKColors.White);

        Vector2 right = place + new Vector2(33 * scale, 0);
        if (unit.isWalled) explained("sign/walls", right, scale, SKColors.White);
        if (unit.Rank > 0)
        {
            upright(sign(s_ranks[Math.Min(unit.Rank, s_ranks.Length - 1)]), right, scale, lesser);
            right.X += RankWide * scale;
        }
        if (mood != null) explained(mood, right, scale, lesser);
        drawNeeds(unit, place + new Vector2(-19, -17) * scale, scale);
    }

    private static string? moodOf(PiecesLogic unit) =>
        unit.ConfigData.mMoveDistance <= 0 ? null : unit.getShiqi() switch { <= LowMorale => "mood/low", >= HighMorale => "mood/high", _ => null };

    /// <summary>What the arrow beside its plate means; none without one.</summary>
    internal static string? moodText(PiecesLogic unit) => moodOf(unit) is { } mood ? Msg.getMsgByKey(s_signTexts[mood]) : null;

    /// <summary>The colour tells the side at a glance, the length how strong it is; one's own warns when half is lost, and shines only while the unit can act.</summary>
    private string barOf(PieceState state, float share) => state.mPl.PieceCampId != mBoard.getUserCamp() ? "bar/enemy"
        : state.mPl.IsPlayerAi() ? "bar/ally" : (share > 0.5f ? "bar/good" : "bar/warn") + (isSpent(state) ? "/spent" : "");

    private const float LookForMoney = 0.5f; // seconds
    private List<PiecesLogic> mReady = [];
    private float mReadyAt = float.MinValue;

    /// <summary>In the user's turn, buildings that could make something with what he has.</summary>
    private void findReady()
    {
        if (mTime < mReadyAt + LookForMoney) return;
        mReadyAt = mTime;
        mReady = mBoard.isAiContral() || mBoard.isOver || TeachManager.isActive() ? [] : mBoard.readyFactories();
    }

    /// <summary>
    /// Walls below somebody who stands on them, else the plate shows them; planes of the user's that stand on an airfield; a
    /// factory that waits for an order.
    /// </summary>
    private void drawBuildingSigns(PieceState state)
    {
        PiecesLogic unit = state.mPl;
        if (!state.mIsProp || state.mAlpha < 0.5f || !unit.isBuildPiece() || unit.mPiecesData.mBuildData != null) return;
        bool isWalled = unit.isWalled && !hasPlate(state);
        bool hasPlanes = unit.PlayerId == mBoard.mBoardData.m_UserPlayerId && unit.mLoaded.Exists(static one => one.isPlane());
        if (!isWalled && !hasPlanes && !mReady.Contains(unit)) return;
        SKColor color = isHeldInSight(unit) ? faded(detailOf(unit)) : SKColors.White;
        var (place, scale) = mCamera!.ToScreen(groundOf(state.Node));
        place += new Vector2(-38, -2) * scale * mTileW / 100; // clear of the plate to the upper left
        scale = plateScale(scale) * 1.2f;
        if (mReady.Contains(unit)) mToTap.Add((place, FactorySign * scale, unit.mBoardTileLogic!, true));
        explained(isWalled ? "sign/walls" : hasPlanes ? "sign/parked" : "sign/make", place, scale, color);
        if (!hasPlanes || unit.mLoaded.Count < 2) return;
        char count = (char)('0' + Math.Min(unit.mLoaded.Count, 9));
        upright(sign(s_letters[count]), place + new Vector2(14 * scale, 0), 0.5f * scale, color);
    }

    /// <summary>The nearest of the signs that can be tapped, as they were last drawn.</summary>
    internal (BoardTileLogic tile, bool isFactory)? signAt(Vector2 touch)
    {
        Vector2 tapped = touch with { Y = Stage.CanvasSize.Y - touch.Y };
        var hit = mToTap.FindAll(sign => Vector2.Distance(sign.place, tapped) <= sign.reach);
        if (hit.Count == 0) return null;
        var nearest = hit.MinBy(sign => Vector2.Distance(sign.place, tapped));
        return (nearest.tile, nearest.isFactory);
    }

    /// <summary>The key of what the sign there means, if one was drawn.</summary>
    internal string? textAt(Vector2 touch)
    {
        Vector2 pointed = touch with { Y = Stage.CanvasSize.Y - touch.Y };
        return mExplained.FindLast(sign => Vector2.Distance(sign.place, pointed) <= sign.reach).text
            ?? (mBoard.tileBelow(touch, out _) is { } tile && tile.isInFog() && mBoard.mCurSelectedTile?.getTopPieces()?.mMoveFlag.Contains(tile) == true ? "key_outOfSight" : null);
    }

    private void explained(string name, Vector2 place, float scale, SKColor color)
    {
        upright(sign(name), place, scale, color);
        if (color.Alpha > 0 && s_signTexts.TryGetValue(name, out string? text)) mExplained.Add((place, SmallSign * scale, text));
    }

    private void drawHeads()
    {
        foreach (var (general, place, scale) in mHeadsNow)
        {
            if (!mHeads.TryGetValue(general, out SpriteSheet? sheet))
                mHeads[general] = sheet = new SpriteSheet(BoardSigns.head(general, HeadPixels));
            float size = HeadSize * scale;
            mBatch.Use(sheet);
            mBatch.Add(SKRect.Create(HeadPixels, HeadPixels), place.X - size / 2, place.Y - size / 2, size, size, SKColors.White);
        }
        mHeadsNow.Clear();
        mBatch.Use(mSignSheet);
    }

    private void endHeads()
    {
        foreach (SpriteSheet head in mHeads.Values)
        {
            head.Dispose();
            head.Picture.Dispose();
        }
    }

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

    /// <summary>A row over the plate: who leads it and which troop it is, then what it does or lacks.</summary>
    private void drawNeeds(PiecesLogic unit, Vector2 next, float scale)
    {
        float pulse = scale * (0.95f + 0.05f * MathF.Cos(mTime * MathF.PI / 0.7f));
        if (GameConfigData.mGeneralDatas.ContainsKey(unit.GeneralIdx))
        {
            mHeadsNow.Add((unit.GeneralIdx, next - new Vector2(2, 3) * scale, scale));
            next.X += 23 * scale;
        }
        bool isNear = detailOf(unit) > 0.5f; // what is lacked would stand too far to the right
        if (isNear && unit.TroopId >= 0 && unit.getTroopData() is { } troop && nameOf(s_emblems, "emblem/", troop.m_iconId) is { } emblem)
        {
            upright(sign(emblem), next, scale, SKColors.White);
            next.X += 20 * scale;
        }
        void need(string name, float size)
        {
            explained(name, next, size, SKColors.White);
            next.X += 18 * scale;
        }
        if (isNear && SkillManager.preparedBy(unit) is { } order && nameOf(s_orders, "order/", order.m_id) is { } prepared)
        {
            next.X += 3 * scale;
            need(prepared, pulse);
            next.X += 3 * scale;
        }
        if (mShow.isNew(unit)) need("sign/new", pulse);
        if (unit.mPiecesData.mBuildData != null) need("sign/site", scale);
        if (unit.mPiecesData.mLimitMoveTurn > 0 || unit.mPiecesData.mLimitAtkTurn > 0) need("sign/ban", scale);
        bool supplied = unit.mBoardTileLogic is { } tile && unit.isSuppliedOn(tile);
        if (supplied && unit.mPiecesData.m_curOil < unit.mPiecesData.m_allOil) need("sign/refuel", scale);
        else if (!supplied && unit.mLowOilFlag) need("sign/fuel", pulse);
        if (supplied && unit.mPiecesData.m_curBullet < unit.mPiecesData.m_allBullet) need("sign/reload", scale);
        else if (!supplied && unit.mLowBulletFlag) need("sign/ammo", pulse);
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
