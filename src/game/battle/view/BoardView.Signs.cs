using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>
/// The small signs around a plate. Tiles shrink more than signs do, so each takes the free place on its tile that is
/// nearest to its own.
/// </summary>
public sealed partial class BoardView
{
    private const int HeadPixels = 64;

    // Radii; a head reaches a little beyond its own
    private const float HeadRadius = 12.5f, EmblemRadius = 10, OrderRadius = 12, NeedRadius = 9, FactorySign = 12, SmallSign = 10;
    private const float HeadSize = 28, SecondRow = 20, Overhang = 3, BuildingSignScale = 1.2f;

    private static readonly Dictionary<int, string> m_emblems = [], m_orders = [];

    /// <summary>What a pointer that rests on a sign is told.</summary>
    private static readonly Dictionary<string, string> m_signTexts = new()
    {
        ["sign/new"] = "key_signNew", ["sign/site"] = "key_signSite", ["sign/ban"] = "key_signBan",
        ["sign/fuel"] = "key_fuelLow", ["sign/ammo"] = "key_ammoLow", ["sign/refuel"] = "key_signSupplied", ["sign/reload"] = "key_signSupplied",
        ["sign/walls"] = "key_signWalls", ["sign/parked"] = "key_signParked", ["sign/make"] = "key_signMake",
        ["target/strike"] = "key_signStrike", ["mood/low"] = "key_signMoodLow", ["mood/high"] = "key_signMoodHigh",
    };

    /// <summary>Where the plate of a tile or unit is, and its scale.</summary>
    /// <param name="Tile">The width of a tile there.</param>
    /// <param name="Headroom">From the plate up to those of the row behind.</param>
    private readonly record struct Seat(Vector2 Plate, float Scale, float Tile, float Headroom, SignRoom Room)
    {
        /// <summary>The scale of a sign of this half height: no more than lets it stand between two rows of plates.</summary>
        public float fit(float half, float size = 1) => MathF.Min(Scale * size, Headroom / 2 / half);
    }

    /// <summary>The second is for one who marches: nothing makes way for him, nor do his signs for anything.</summary>
    private readonly SignRoom mRoom = new(), mPassing = new();

    private readonly Dictionary<int, SpriteSheet> mHeads = []; // by general
    private readonly List<(int general, Vector2 place, float scale)> mHeadsNow = [];
    private readonly List<(Vector2 place, float reach, BoardTileLogic tile)> mToTap = [];
    private readonly List<(Vector2 place, float reach, string text)> mExplained = [];

    private const float LookForMoney = 0.5f; // seconds
    private List<PiecesLogic> mReady = [];
    private float mReadyAt = float.MinValue;

    /// <summary>What plates, names and signs cover in the picture that was last drawn.</summary>
    internal IReadOnlyList<SKRect> signAreas => mRoom.taken;

    /// <summary>The nearest of the signs that can be tapped, as they were last drawn.</summary>
    internal BoardTileLogic? signAt(Vector2 touch)
    {
        Vector2 tapped = touch with { Y = Stage.CanvasSize.Y - touch.Y };
        var hit = mToTap.FindAll(sign => Vector2.Distance(sign.place, tapped) <= sign.reach);
        return hit.Count == 0 ? null : hit.MinBy(sign => Vector2.Distance(sign.place, tapped)).tile;
    }

    /// <summary>The key of what the sign there means, if one was drawn.</summary>
    internal string? textAt(Vector2 touch)
    {
        Vector2 pointed = touch with { Y = Stage.CanvasSize.Y - touch.Y };
        if (mExplained.FindLast(sign => Vector2.Distance(sign.place, pointed) <= sign.reach).text is { } text) return text;
        if (mBoard.tileBelow(touch, out _) is not { } tile || !tile.isInFog()) return null;
        return mBoard.mCurSelectedTile?.getTopPieces()?.mMoveFlag.Contains(tile) == true ? "key_outOfSight" : null;
    }

    private Seat seatOf(Node node)
    {
        var (place, scale) = mCamera!.ToScreen(node.Position);
        var (behind, scaleBehind) = mCamera.ToScreen(node.Position + new Vector3(0, 0, mRowStep));
        Vector2 plate = place + toPlate(scale);
        float headroom = plate.Y - (behind + toPlate(scaleBehind)).Y - 2 * (PlateHalfHeight * plateScale(scale) + SignRoom.Gap);
        return new Seat(plate, plateScale(scale), scale * mTileW, headroom, mRoom);
    }

    private Seat seatOf(PieceState state)
    {
        if (state.mPl.mState != (int)pieces_state.move) return seatOf(state.Node);
        mPassing.clear();
        return seatOf(state.Node) with { Room = mPassing };
    }

    /// <summary>The wanted place, else one in the two rows over the plate; none on a crowded tile.</summary>
    private static Vector2? findRoom(in Seat seat, Vector2 wanted, Vector2 half)
    {
        if (seat.Room.isFree(wanted, half)) return wanted;
        float left = seat.Plate.X + (BadgeAt - HeadRadius) * seat.Scale, right = seat.Plate.X + seat.Tile / 2 + Overhang;
        float row = overPlate(seat, half.Y);
        return seat.Room.findAlong(left, right, wanted with { Y = row }, half)
            ?? seat.Room.findAlong(left, right, wanted with { Y = row - SecondRow * seat.Scale }, half);
    }

    /// <summary>For what has to show, if need be over something else.</summary>
    private static Vector2 takeRoom(in Seat seat, Vector2 wanted, Vector2 half) => seat.Room.take(findRoom(seat, wanted, half) ?? wanted, half);

    private static float overPlate(in Seat seat, float halfHeight) => seat.Plate.Y - PlateHalfHeight * seat.Scale - halfHeight - SignRoom.Gap;

    /// <summary>In the user's turn, buildings that could make something with what he has.</summary>
    private void findReady()
    {
        if (mTime < mReadyAt + LookForMoney) return;
        mReadyAt = mTime;
        mReady = mBoard.isAiContral() || mBoard.isOver || TeachManager.isActive() ? [] : mBoard.readyFactories();
    }

    /// <summary>Walls; planes of the user's that stand on an airfield; a factory that waits for an order.</summary>
    private void drawBuildingSigns(PieceState state)
    {
        PiecesLogic unit = state.mPl;
        if (state.mAlpha < 0.5f || !unit.isBuildPiece()) return;
        if (unit.isWalled && hasPlate(state)) drawWallsOnPlate(state);
        if (!state.mIsProp || unit.mPiecesData.mBuildData != null) return;
        bool hasPlanes = unit.PlayerId == mBoard.mBoardData.m_UserPlayerId && unit.mLoaded.Exists(static one => one.isPlane());
        string? name = unit.isWalled && !hasPlate(state) ? "sign/walls" : hasPlanes ? "sign/parked" : mReady.Contains(unit) ? "sign/make" : null;
        if (name == null) return;

        bool isGoalWall = name == "sign/walls" && isTarget(unit.mBoardTileLogic);
        SKColor color = isHeldInSight(unit) && !isGoalWall ? faded(detailOf(unit)) : SKColors.White;
        if (color.Alpha == 0) return;
        Seat seat = seatOf(state.Node);
        float radius = sign(name).Size.X / 2 - 1, scale = seat.fit(radius, BuildingSignScale);
        Vector2 wanted = seat.Plate + new Vector2(-38, -2 - PlateBelow) * seat.Tile / 100; // clear of the plate to the upper left
        Vector2 place = takeRoom(seat, wanted, new(radius * scale));
        if (mReady.Contains(unit)) mToTap.Add((place, FactorySign * scale, unit.mBoardTileLogic!));
        explained(name, place, scale, color);
        if (!hasPlanes || unit.mLoaded.Count < 2) return;
        char count = (char)('0' + Math.Min(unit.mLoaded.Count, 9));
        upright(sign(m_letters[count]), place + new Vector2(14 * scale, 0), 0.5f * scale, color);
    }

    /// <summary>Where nobody stands on the walls, the bar is theirs.</summary>
    private void drawWallsOnPlate(PieceState state)
    {
        Seat seat = seatOf(state.Node);
        Vector2 wanted = seat.Plate + new Vector2((PlateRight + NeedRadius) * seat.Scale + SignRoom.Gap, 0);
        explained("sign/walls", takeRoom(seat, wanted, new(NeedRadius * seat.Scale)), seat.Scale, SKColors.White);
    }

    /// <summary>A row over the plate: who leads it and which troop it is, then what it does or lacks.</summary>
    private void drawNeeds(PieceState state)
    {
        if (!hasPlate(state)) return;
        PiecesLogic unit = state.mPl;
        Seat seat = seatOf(state);
        float pulse = 0.95f + 0.05f * MathF.Cos(mTime * MathF.PI / 0.7f);
        void show(string name, float radius = NeedRadius, float size = 1)
        {
            if (nextInRow(seat, unit, radius) is { } place) explained(name, place, size * seat.fit(radius), SKColors.White);
        }

        if (GameConfigData.mGeneralDatas.ContainsKey(unit.GeneralIdx) && nextInRow(seat, unit, HeadRadius) is { } head)
            mHeadsNow.Add((unit.GeneralIdx, head, seat.fit(HeadRadius)));
        bool isNear = detailOf(unit) > 0.5f; // from afar they would leave no room for what is lacked
        if (isNear && unit.TroopId >= 0 && unit.getTroopData() is { } troop && nameOf(m_emblems, "emblem/", troop.m_iconId) is { } emblem)
            show(emblem, EmblemRadius);
        if (isNear && SkillManager.preparedBy(unit) is { } order && nameOf(m_orders, "order/", order.m_id) is { } prepared)
            show(prepared, OrderRadius, pulse);
        if (mShow.isNew(unit)) show("sign/new", size: pulse);
        if (unit.mPiecesData.mBuildData != null) show("sign/site");
        if (unit.mPiecesData.mLimitMoveTurn > 0 || unit.mPiecesData.mLimitAtkTurn > 0) show("sign/ban");
        bool supplied = unit.mBoardTileLogic is { } tile && unit.isSuppliedOn(tile);
        if (supplied && unit.mPiecesData.m_curOil < unit.mPiecesData.m_allOil) show("sign/refuel");
        else if (!supplied && unit.mLowOilFlag) show("sign/fuel", size: pulse);
        if (supplied && unit.mPiecesData.m_curBullet < unit.mPiecesData.m_allBullet) show("sign/reload");
        else if (!supplied && unit.mLowBulletFlag) show("sign/ammo", size: pulse);
    }

    /// <summary>What finds no room waits until the player comes closer; the row of the chosen unit goes on beyond its tile.</summary>
    private Vector2? nextInRow(in Seat seat, PiecesLogic unit, float radius)
    {
        Vector2 half = new(radius * seat.fit(radius)), first = new(seat.Plate.X + BadgeAt * seat.Scale, overPlate(seat, half.Y));
        Vector2? room = findRoom(seat, first, half);
        if (isChosen(unit)) room ??= seat.Room.findAlong(first.X, float.MaxValue, first, half);
        return room is { } place ? seat.Room.take(place, half) : null;
    }

    private void explained(string name, Vector2 place, float scale, SKColor color)
    {
        upright(sign(name), place, scale, color);
        if (color.Alpha > 0 && m_signTexts.TryGetValue(name, out string? text)) mExplained.Add((place, SmallSign * scale, text));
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
}
