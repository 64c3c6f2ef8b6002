using System.Numerics;
using SkiaSharp;

namespace Sandtable.Game;

public sealed partial class BoardView
{
    private const float FlagsPerSecond = 8;
    private const float ThinWood = 0.85f; // so that whoever hides between the trees still shows

    /// <summary>Landscape by row, the farthest first.</summary>
    private readonly List<List<(BoardTileLogic tile, string prop)>> mScenery = [];
    private readonly List<PieceState> mDrawn = [], mPlanes = [];

    private void gatherScenery()
    {
        mScenery.Clear();
        mSea.Clear();
        mPontoons.Clear();
        Dictionary<int, int> terrains = look().Terrain;
        mWhiteTiles = GroundRules.whiteTiles(terrains);
        foreach (BoardTileLogic tile in mBoard.mDicBoard.Values)
        {
            int row = tile.mTile.mIdx / 1000;
            while (mScenery.Count <= row) mScenery.Add([]);
            if (terrains.GetValueOrDefault(tile.mTile.mIdx) == Grounds.Sea) mSea.Add(tile);
            if (sceneryOn(tile.mTile.mIdx, terrains) is { } prop) mScenery[row].Add((tile, "props:" + prop));
        }
    }

    /// <summary>What stands farther away is covered by what stands nearer; planes fly over everything.</summary>
    private void drawRows()
    {
        mDrawn.Clear();
        mPlanes.Clear();
        foreach (PieceState state in mShow.mStates)
            if (isSeen(state)) (state.mPl.isPlane() ? mPlanes : mDrawn).Add(state);
        sort(mDrawn);
        sort(mPlanes);

        int next = 0;
        for (int row = 0; row < mScenery.Count; row++)
        {
            float nearest = mBoard.maxY - (row + 0.5f) * mRowStep;
            int first = next;
            while (next < mDrawn.Count && (mDrawn[next].Node.Position.Z > nearest || row == mScenery.Count - 1)) next++;
            drawRow(row, first, next);
        }
        mBatch.Use(mSignSheet);
        foreach (PieceState plane in mPlanes) drawRing(plane);
        foreach (PieceState plane in mPlanes) drawFigure(plane);
    }

    private bool isSeen(PieceState state) =>
        state.mAlpha > 0 && state.Node.ActiveInTree && state.mPl.mCoverAreaMainPl == null
            && isNear(mCamera!.ToScreen(state.Node.Position).Place, state.mPl.isCoverAreaMain() ? 300 : 170);

    private void drawRow(int row, int first, int end)
    {
        foreach (var (tile, prop) in mScenery[row])
        {
            if (hasBuilding(tile)) continue;
            var (place, scale) = mCamera!.ToScreen(groundOf(tile.Node));
            if (!isNear(place, 160) || mSprites.get(prop) is not { } sprite) continue;
            float alpha = SceneryRules.isWood(prop) && isHeld(tile, first, end) ? ThinWood : 1;
            if (SceneryRules.isBridge(prop)) lay(sprite, groundOf(tile.Node), SKColors.White);
            else figure(sprite, place, scale * mTileW / SpriteTile, faded(alpha));
        }
        for (int i = first; i < end; i++)
            if (mDrawn[i].mIsProp) drawFigure(mDrawn[i]);
        if (first < end) mBatch.Use(mSignSheet);
        for (int i = first; i < end; i++)
            if (!mDrawn[i].mIsProp) drawRing(mDrawn[i]);
        for (int i = first; i < end; i++)
            if (!mDrawn[i].mIsProp) drawFigure(mDrawn[i]);
    }

    /// <summary>Somebody who can be seen stands there: one of those in the tile's row.</summary>
    private bool isHeld(BoardTileLogic tile, int first, int end)
    {
        for (int i = first; i < end; i++)
            if (!mDrawn[i].mIsProp && mDrawn[i].mPl.mBoardTileLogic == tile) return true;
        return false;
    }

    private static bool hasBuilding(BoardTileLogic tile)
    {
        foreach (PiecesLogic unit in tile.mPiecesLogic)
            if (unit.isBuildPiece()) return true;
        return false;
    }

    private void drawRing(PieceState state)
    {
        if (state.mPl.isDead() || state.mPl.isDiLei()) return;
        Vector2 ground = groundOf(state.Node);
        float alpha = state.mAlpha * (isSpent(state) ? 0.75f : 1);
        if (state.mPl.isNavy())
            flat(sign("wake"), ground, faded(state.mAlpha * (state.mPl.mState == (int)pieces_state.move ? 1 : 0.3f)), 0.85f, headingOf(state.mPl));
        if (state.mPl.isAfloat) flat(sign("raft"), ground, faded(state.mAlpha));
        if (!state.mPl.isBuildPiece())
            flat(sign((state.mPl.IsPlayerAi() ? m_allyRings : m_rings)[(int)state.mCamp]), ground - new Vector2(0, 0.04f), faded(alpha));
    }

    private static readonly string[] m_rings = [.. BoardSigns.Camps.Select(camp => $"ring/{camp}")];
    private static readonly string[] m_allyRings = [.. BoardSigns.Camps.Select(camp => $"ring/{camp}/ally")];
    private static readonly string[][] m_flags =
        [.. BoardSigns.Camps.Select(camp => Enumerable.Range(0, BoardSigns.FlagPhases).Select(phase => $"flag/{camp}/{phase}").ToArray())];

    /// <summary>Clockwise from the right, as on the ground seen from above.</summary>
    private static float headingOf(PiecesLogic unit) => (unit.CurDirection - 2) * MathF.PI / 3;

    private void drawFlag(PieceState state)
    {
        if (state.mCamp == Engine.Kit.Camp.Neutral || state.mPl.isDead()) return;
        float alpha = state.mPl.canOccupied() && !isHeldInSight(state.mPl) ? 1 : detailOf(state.mPl);
        if (alpha == 0) return;
        var (place, scale) = mCamera!.ToScreen(groundOf(state.Node));
        float size = scale * mTileW / 100;
        int phase = (int)(mTime * FlagsPerSecond + state.mPl.m_guid * 3) % BoardSigns.FlagPhases;
        upright(sign(m_flags[(int)state.mCamp][phase]), place + new Vector2(hidesName(state) ? -35 : 35, 10) * size, size, faded(alpha));
    }

    /// <summary>The name of the place to the upper right ends where the flag would fly.</summary>
    private bool hidesName(PieceState state)
    {
        if (state.mPl.mBoardTileLogic?.mAround is not [{ } upperRight, ..]) return false;
        foreach (var (tile, _) in mPlaces)
            if (tile == upperRight) return true;
        return false;
    }

    private void drawFigure(PieceState state)
    {
        if (state.mFigure.Frame is not { } frame) return;
        if (state.isPontoon)
        {
            drawPontoon(state, frame.Alpha * state.mAlpha);
            return;
        }
        PiecesLogic unit = state.mPl;
        string picture = isSite(unit) ? "props:site" : state.mIsProp ? state.pictureOf(frame) : frame.Picture;
        if (mSprites.get(picture, unit.mMirrored) is not { } sprite) return;
        var (place, scale) = mCamera!.ToScreen(state.Node.Position);
        scale *= mTileW / SpriteTile * (state.mIsProp ? 1 : UnitSize);
        place += new Vector2((unit.mMirrored ? -frame.X : frame.X) + state.shake, frame.Y) * scale;
        SpriteLook look = state.isStruck ? SpriteLook.Struck : isSpent(state) ? SpriteLook.Spent : SpriteLook.Plain;
        figure(sprite, place, scale * frame.Scale, faded(frame.Alpha * state.mAlpha), look);
        if (state.mIsProp && !isSite(unit)) drawChimney(state, place, scale);
        if (unit.isBurning()) drawOver("fire", unit, place + new Vector2(0, 4 * scale), scale);
        else if (unit.mHurtEffect) drawOver("smoke", unit, place - new Vector2(0, 24 * scale), scale);
    }

    /// <summary>An effect that goes on as long as its cause.</summary>
    private void drawOver(string effect, PiecesLogic unit, Vector2 place, float scale)
    {
        FigureSprite[] frames = mSprites.strip(effect);
        if (frames.Length > 0) figure(frames[(int)(mTime * 16 + unit.m_guid * 5) % frames.Length], place, scale, SKColors.White);
    }

    private static bool isSite(PiecesLogic unit) => unit.mPiecesData.mBuildData is { } build && build.mBuildId == unit.m_guid;

    /// <summary>The player's own unit has nothing left to do this turn.</summary>
    private bool isSpent(PieceState state)
    {
        PiecesLogic unit = state.mPl;
        return unit.PlayerId == mBoard.mBoardData.m_UserPlayerId && unit.IsMoved && !unit.mMoveFlagVisible
            && unit.mState is not ((int)pieces_state.move or (int)pieces_state.attacking or (int)pieces_state.die)
            && !mBoard.isAiContral() && unit.ConfigData.mMoveDistance > 0;
    }

    /// <summary>The farthest first, in a stack the lowest, and those on one sheet together. Nearly always in order already.</summary>
    private void sort(List<PieceState> states)
    {
        for (int i = 1; i < states.Count; i++)
            for (int k = i; k > 0 && orderOf(states[k]) < orderOf(states[k - 1]); k--) (states[k], states[k - 1]) = (states[k - 1], states[k]);
    }

    private static float orderOf(PieceState state) => -state.Node.Position.Z * 1000 + state.mPl.mRenderOrder + state.mKind * 0.001f;
}
