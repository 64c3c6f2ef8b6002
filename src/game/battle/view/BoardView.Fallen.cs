using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// A mark for each tile where a unit has died since the last turn banner. They fall as the banner rises, for behind it
/// nothing moves, and fade after a moment.
/// </summary>
public sealed partial class BoardView
{
    private const float FallenDrop = 0.8f, FallenDelay = 0.12f, FallenHeight = 420, FallenStay = 3, FallenFade = 0.8f, SmallFallen = 0.6f;
    private static readonly Vector2 m_besideOthers = new(36, -28);

    private readonly List<BoardTileLogic> mFallen = [];
    private float mDropped = float.MaxValue;

    public void dropMarks(IReadOnlyList<BoardTileLogic> tiles)
    {
        mFallen.Clear();
        mFallen.AddRange(tiles.Distinct());
        mDropped = mTime;
    }

    private float fallenLeft => mDropped + FallenStay + mFallen.Count * FallenDelay - mTime;

    private void drawFallen()
    {
        float alpha = Math.Clamp(fallenLeft / FallenFade, 0, 1);
        for (int i = 0; i < mFallen.Count; i++)
        {
            float fall = Math.Clamp((mTime - mDropped - i * FallenDelay) / FallenDrop, 0, 1);
            if (fall == 0) continue;
            var (place, scale) = mCamera!.ToScreen(groundOf(mFallen[i].Node));
            if (!isNear(place)) continue;
            bool isTaken = mFallen[i].getSeenPieces()?.isBuildPiece() == false;
            float size = plateScale(scale);
            if (isTaken) (place, size) = (place + m_besideOthers * size, size * SmallFallen);
            float height = FallenHeight * (1 - Ease.BackOut.At(fall));
            upright(sign(mFallen[i].mTile.isWater ? "fallen/sea" : "fallen"), place - new Vector2(0, height), size, faded(alpha));
        }
    }
}
