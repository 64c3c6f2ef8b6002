/*
 * Turns one unit of a level into the data that the battle starts from. Values are read through the
 * unit's own lookup, so what a difficulty changes wins over the unit's row. A missing attribute
 * becomes a fixed default, often -1 for "none", while malformed text stops the build with the
 * row's error.
 */
using Sandtable.Game;

namespace Sandtable.Content;

/// <summary>The record of a unit in a level file. Hit points and supplies stay out: the battle fills them from the type.</summary>
public static class LevelRecord
{
    public static PiecesData Of(LevelUnit unit, Player? player, int facing)
    {
        PiecesData data = new()
        {
            m_guid = unit.Guid,
            mPiecesIdx = unit.Type,
            mTileId = unit.Tile("at"),
            mPlayerId = unit.Player,
            mCampId = player?.mCampId ?? -1,
            countryIdx = player?.mCountryId ?? -1,
            mCurDirection = unit.Number("dir", facing),
            m_rank = unit.Number("rank", 0),
            m_AIName = unit["ai"] ?? "",
            mTag = unit["tag"] ?? "default",
            m_GeneralId = unit.Number("general", -1),
            m_GeneralLevl = unit.Number("generalLevel", 0),
            m_MoveTargetTileId = unit.Tile("moveTarget"),
            mCurAiMode = (int)ModeOf(unit),
            mProducts = Pairs(unit, "product", (id, text) => new ProductSet { mPlayerId = id, mProductId = unit.Row.toInteger("product", text) }),
            mTagSet = Pairs(unit, "productTag", (id, text) => new TagSet { mPlayerId = id, mProductTag = text }),
        };
        // Only a defender gets a tile to hold: the one in "defend", or its own if that is missing.
        // A unit at "3,4" without "defend" holds 3004.
        if (data.mCurAiMode == (int)ai_mode.ai_mode_def) data.mDefendTileId = unit["defend"] == null ? data.mTileId : unit.Tile("defend");
        return data;
    }

    private static ai_mode ModeOf(LevelUnit unit) => unit["mode"] switch
    {
        null or "atk" => ai_mode.ai_mode_atk,
        "def" => ai_mode.ai_mode_def,
        _ => throw unit.Row.fail("mode", "is neither atk nor def"),
    };

    /// <summary>Values for one player each, such as "1:15 2:-1".</summary>
    private static T[]? Pairs<T>(LevelUnit unit, string attribute, Func<int, string, T> make) => unit[attribute] is not { } text ? null :
        Array.ConvertAll(LevelText.Words(text), word =>
        {
            // The word "1:15" gives player 1 and the text "15", which a product turns into a
            // number and a tag keeps as text. A missing attribute gives null, an empty one an
            // empty array.
            string[] parts = unit.Row.parts(attribute, word, ':', 2);
            return make(unit.Row.toInteger(attribute, parts[0]), parts[1]);
        });
}
