using System.Numerics;
using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>The names of the places that the orders speak of stand on the board, also in the fog.</summary>
public sealed partial class BoardView
{
    private const float PlaceLetters = 15, PlaceBelow = 15; // below the plate of who stands there

    private readonly List<(BoardTileLogic tile, string sign)> mPlaces = [];

    private void addPlaces()
    {
        addWords("offer/again", Msg.getMsgByKey("key_secondTap"), onStrip: true); // may stand over a name
        addWords("offer/strike", Msg.getMsgByKey("key_secondTapStrikes"), onStrip: true);
        foreach (BoardTileLogic tile in mBoard.mDicBoard.Values)
        {
            if (PlaceNames.of(tile) is not { } name) continue;
            string sign = "place/" + tile.mTile.mIdx;
            addWords(sign, name);
            mPlaces.Add((tile, sign));
        }
    }

    private void addWords(string sign, string words, bool onStrip = false)
    {
        float width = TextLine.Measure(words, PlaceLetters, Typeface.Strong) + (onStrip ? 16 : 8), height = PlaceLetters + 8;
        mSigns.add(sign, width, height, canvas =>
        {
            if (onStrip) canvas.DrawRoundRect(-width / 2, -height / 2, width, height, 4, 4, Paints.Fill(Theme.Color("#e014181a")));
            TextLine.Outlined(canvas, words, 0, PlaceLetters * 0.35f, PlaceLetters, Theme.Color("#fff3cf"));
        });
    }

    /// <summary>Those in sight lie below the units, those in the fog above it.</summary>
    private void drawPlaces(bool inFog)
    {
        foreach (var (tile, name) in mPlaces)
        {
            if (tile.isInFog() != inFog) continue;
            var (place, scale) = mCamera!.ToScreen(groundOf(tile.Node));
            if (!isNear(place)) continue;
            upright(sign(name), place + toPlate(scale) + new Vector2(0, PlaceBelow * plateScale(scale)), plateScale(scale), SKColors.White);
            if (!inFog && mDetail > 0.5f) uncover(tile); // from far above the name just fits between them
        }
    }

    /// <summary>A name reaches over the heads of those who stand below it.</summary>
    private void uncover(BoardTileLogic place)
    {
        const int LowerRight = 2, LowerLeft = 3;
        foreach (PieceState state in mDrawn)
            if (!state.mIsProp && state.mPl.mBoardTileLogic is { } tile && (tile == place.mAround[LowerRight] || tile == place.mAround[LowerLeft]))
                drawFigure(state, onlyAbove: true);
        mBatch.Use(mSignSheet);
    }
}
