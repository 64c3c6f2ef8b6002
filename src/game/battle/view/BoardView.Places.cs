using System.Numerics;
using Sandtable.Engine.Kit;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>The names of the places that the orders speak of stand on the board, over those who crowd round them, also in the fog.</summary>
public sealed partial class BoardView
{
    private const float PlaceLetters = 14;
    private const string Arrival = "key_enemyComesHere";
    private const float LeastSize = 0.95f; // names are read also from far above
    private const float FreeHalf = 20; // from the middle of a tile to whoever stands in the row below

    private const int LowerRight = 2, LowerLeft = 3; // neighbours

    private readonly List<(BoardTileLogic tile, string sign)> mPlaces = [];

    private void addPlaces()
    {
        addWords("offer/again", Msg.getMsgByKey("key_secondTap"));
        addWords("aim/afterMarch", Msg.getMsgByKey("key_tapMovesAndStrikes"));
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

    /// <summary>Each stands below the plate of its tile.</summary>
    private void drawPlaces()
    {
        foreach (var (tile, name) in mPlaces)
        {
            Seat seat = seatOf(tile.Node);
            if (!isNear(seat.Plate)) continue;
            Sign words = sign(name);
            float size = MathF.Max(seat.Scale, LeastSize);
            Vector2 half = words.Size / 2 * size;
            float aside = Math.Max(half.X - FreeHalf * seat.Tile / 100, 0) * freeSide(tile);
            Vector2 place = seat.Plate + new Vector2(aside, PlateHalfHeight * seat.Scale + half.Y + SignRoom.Gap);
            place = mRoom.findAlong(seat.Plate.X - 2 * half.X, seat.Plate.X + 2 * half.X, place, half) ?? place;
            if (isWhole(words, place, size)) upright(words, mRoom.take(place, half), size, SKColors.White); // half a name is none
        }
    }

    /// <summary>
    /// The heads of the row below reach up to the name: it gives way to the left (-1) or right (1) if only one side is taken,
    /// and always to the chosen unit.
    /// </summary>
    private int freeSide(BoardTileLogic place) => Math.Sign(claimOf(place.mAround[LowerLeft]) - claimOf(place.mAround[LowerRight]));

    private int claimOf(BoardTileLogic? tile)
    {
        foreach (PieceState state in mDrawn)
            if (tile != null && state.mPl.mBoardTileLogic == tile) return isChosen(state.mPl) ? 2 : 1;
        return 0;
    }
}
