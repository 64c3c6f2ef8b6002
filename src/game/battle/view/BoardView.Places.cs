using System.Numerics;
using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>The names of the places that the orders speak of stand on the board, over those who crowd round them, also in the fog.</summary>
public sealed partial class BoardView
{
    private const float PlaceLetters = 14, PlaceBelow = 17; // below the plate of who stands there
    private const string Arrival = "key_enemyComesHere";
    private const float LeastSize = 0.95f; // names are read also from far above
    private const float FreeHalf = 20; // from the middle of a tile to whoever stands in the row below

    private const int lowerRight = 2, lowerLeft = 3; // neighbours

    private readonly List<(BoardTileLogic tile, string sign)> mPlaces = [];

    private void addPlaces()
    {
        addWords("offer/again", Msg.getMsgByKey("key_secondTap"));
        addWords("aim/afterMarch", Msg.getMsgByKey("key_secondTapStrikes"));
        addWords("aim/atOnce", Msg.getMsgByKey("key_tapStrikes"));
        addWords(Arrival, Msg.getMsgByKey(Arrival));
        foreach (BoardTileLogic tile in mBoard.mDicBoard.Values)
        {
            if (PlaceNames.of(tile) is not { } name) continue;
            string sign = "place/" + tile.mTile.mIdx;
            addWords(sign, name);
            mPlaces.Add((tile, sign));
        }
    }

    private void addWords(string sign, string words)
    {
        float width = TextLine.Measure(words, PlaceLetters, Typeface.Strong) + 10, height = PlaceLetters + 4;
        mSigns.add(sign, width, height, canvas =>
        {
            canvas.DrawRoundRect(-width / 2, -height / 2, width, height, 4, 4, Paints.Fill(Theme.Color("#c814181a")));
            TextLine.Outlined(canvas, words, 0, PlaceLetters * 0.35f, PlaceLetters, Theme.Color("#fff3cf"));
        });
    }

    private void drawPlaces()
    {
        foreach (var (tile, name) in mPlaces)
        {
            var (place, scale) = mCamera!.ToScreen(groundOf(tile.Node));
            if (!isNear(place) || isOverChosen(tile)) continue;
            Sign words = sign(name);
            float size = MathF.Max(plateScale(scale), LeastSize), free = FreeHalf * scale * mTileW / 100;
            float aside = Math.Max(words.Size.X / 2 * size - free, 0) * freeSide(tile);
            place += toPlate(scale) + new Vector2(aside, PlaceBelow * size);
            if (!isWhole(words, place, size)) continue; // half a name is none
            upright(words, place, size, SKColors.White);
        }
    }

    /// <summary>Of the chosen unit everything shows.</summary>
    private bool isOverChosen(BoardTileLogic place) => mBoard.mCurSelectedTile is { PiecesCount: > 0 } chosen && (place.mAround[lowerRight] == chosen || place.mAround[lowerLeft] == chosen);

    /// <summary>The heads of the row below reach up to the name: it gives way to the left (-1) or right (1) if only one side is taken.</summary>
    private int freeSide(BoardTileLogic place)
    {
        bool isTaken(BoardTileLogic? tile) => tile != null && mDrawn.Exists(state => state.mPl.mBoardTileLogic == tile);
        return (isTaken(place.mAround[lowerLeft]) ? 1 : 0) - (isTaken(place.mAround[lowerRight]) ? 1 : 0);
    }
}
