using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Badge, hit points, rank and needs of each unit, under its figure and above the weather.</summary>
public sealed partial class BoardView
{
    private static readonly string[] s_plates = [.. BoardSigns.Camps.Select(camp => $"plate/{camp}")];
    private static readonly string[] s_ranks = [.. Enumerable.Range(0, BoardSigns.MostChevrons + 1).Select(count => $"rank/{count}")];

    /// <summary>Ranks from which on a unit bears one more chevron.</summary>
    private static readonly int[] s_chevronRanks = [1, 3, 6, 10];

    private float plateScale(float scale) => Math.Clamp(scale * mTileW / 100, 0.8f, 1.25f);

    private void drawPlates()
    {
        mBatch.Use(mSignSheet);
        foreach (PieceState state in mDrawn) drawPlate(state);
        foreach (PieceState state in mPlanes) drawPlate(state);
        drawStorySigns();
        drawOffers();
    }

    private void drawPlate(PieceState state)
    {
        PiecesLogic unit = state.mPl;
        if (!hasPlate(state)) return;
        var (place, scale) = mCamera!.ToScreen(state.Node.Position);
        place.Y += 30 * scale * mTileW / 100;
        scale = plateScale(scale);

        upright(sign(s_plates[(int)state.mCamp]), place, scale, SKColors.White);
        float real = unit.mPiecesData.m_allHp > 0 ? Math.Clamp(unit.mPiecesData.m_curHp / unit.mPiecesData.m_allHp, 0, 1) : 0;
        if (state.mHpShown > real) bar("bar/lost", place, scale, state.mHpShown);
        bar(real > 0.6f ? "bar/good" : real > 0.3f ? "bar/warn" : "bar/bad", place, scale, Math.Min(real, state.mHpShown));
        upright(sign("segments"), place + new Vector2(BoardSigns.BarLeft * scale, 0), scale, SKColors.White);

        int chevrons = Array.FindLastIndex(s_chevronRanks, rank => unit.Rank >= rank) + 1;
        if (chevrons > 0) upright(sign(s_ranks[chevrons]), place + new Vector2(24 * scale, -3.5f * scale), scale, SKColors.White);
        if (unit.GeneralIdx >= 0) upright(sign("general"), place + new Vector2(-20, -14) * scale, scale, SKColors.White);
        else if (unit.TroopId >= 0) upright(sign("sign/troop"), place + new Vector2(-20, -15) * scale, scale * 0.8f, SKColors.White);
        drawNeeds(unit, place, scale);
    }

    private void bar(string name, Vector2 place, float scale, float share)
    {
        Sign sign = this.sign(name);
        SKRect cut = SKRect.Create(sign.Cut.Left + 4, sign.Cut.Top, 4, sign.Cut.Height);
        mBatch.Add(cut, place.X + BoardSigns.BarLeft * scale, place.Y - BoardSigns.BarHeight / 2 * scale,
            BoardSigns.BarWidth * share * scale, BoardSigns.BarHeight * scale, SKColors.White);
    }

    private void drawNeeds(PiecesLogic unit, Vector2 place, float scale)
    {
        float pulse = scale * (0.95f + 0.05f * MathF.Cos(mTime * MathF.PI / 0.7f));
        Vector2 next = place + new Vector2(-2, -15) * scale;
        void need(string name, float size)
        {
            upright(sign(name), next, size, SKColors.White);
            next.X += 18 * scale;
        }
        if (unit.mPiecesData.mLimitMoveTurn > 0 || unit.mPiecesData.mLimitAtkTurn > 0) need("sign/ban", scale);
        bool supplied = unit.mBoardTileLogic is { PiecesCount: > 1 } tile && tile.mPiecesLogic[0] == unit
            && tile.mPiecesLogic[1] is { } below && below.PieceCampId == unit.PieceCampId && below.hasFunction(Pfunction.Pfunction_supplyAuto);
        if (supplied && unit.mPiecesData.m_curOil < unit.mPiecesData.m_allOil) need("sign/refuel", scale);
        else if (!supplied && unit.mLowOilFlag) need("sign/fuel", pulse);
        if (supplied && unit.mPiecesData.m_curBullet < unit.mPiecesData.m_allBullet) need("sign/reload", scale);
        else if (!supplied && unit.mLowBulletFlag) need("sign/ammo", pulse);
    }

    /// <summary>A building tells its state only when it matters: armed, damaged or selected, and seen with nobody on it.</summary>
    private bool hasPlate(PieceState state)
    {
        PiecesLogic unit = state.mPl;
        if (state.mAlpha < 0.5f || unit.isDead() || unit.isDiLei() || unit.mPiecesData.m_allHp <= 0 || unit.typeOf(pieces_type.piece_type_MapBuild)) return false;
        if (!unit.isBuildPiece()) return true;
        if (unit.PieceCampId < 0 || unit.mBoardTileLogic is not { } tile || tile.getTopPieces() != unit || tile.isInFog()) return false;
        return !state.mIsProp || unit.mPiecesData.m_curHp < unit.mPiecesData.m_allHp || mBoard.mCurSelectedTile == tile;
    }
}
