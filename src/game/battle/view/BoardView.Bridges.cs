using System.Numerics;
using Sandtable.Engine.Ground;
using SkiaSharp;

namespace Sandtable.Game;

/// <summary>Bridges lie on the ground and lean with it towards the edges of the picture: upright, they would miss their roads.</summary>
public sealed partial class BoardView
{
    /// <summary>Pictures by tile; none where the story has put a bridge in its place.</summary>
    private readonly Dictionary<int, string?> mPontoons = [];

    /// <summary>The prop of a tile's ground. Bridges of stone stand there from the start; those that the story builds are pontoons.</summary>
    internal string? sceneryOn(int tile, IReadOnlyDictionary<int, int> terrain) =>
        terrain.GetValueOrDefault(tile) == Grounds.Bridge && mBoard.storyBuildsOn(tile, Grounds.Bridge)
            ? BridgeRules.bridgeOn(tile, terrain).propOf(BridgeRules.Pontoon)
            : SceneryRules.propOf(tile, terrain);

    private void drawPontoon(PieceState state, float alpha)
    {
        int tile = state.mPl.getTileId();
        if (!mPontoons.ContainsKey(tile)) turnPontoons();
        if (mPontoons[tile] is { } picture && mSprites.get(picture) is { } sprite) lay(sprite, groundOf(state.Node), faded(alpha));
    }

    /// <summary>All of them, because a new one may give its neighbour a direction.</summary>
    private void turnPontoons()
    {
        Dictionary<int, int> terrain = look().Terrain;
        HashSet<int> tiles = [.. mShow.mStates.Where(state => state.isPontoon).Select(state => state.mPl.getTileId())];
        foreach (int tile in tiles)
        {
            string prop = BridgeRules.pontoonOn(tile, terrain, tiles).propOf(BridgeRules.Pontoon);
            mPontoons[tile] = terrain.GetValueOrDefault(tile) == Grounds.Bridge ? null : "props:" + prop;
        }
    }

    private void lay(FigureSprite sprite, Vector2 ground, SKColor color)
    {
        Vector2 pixel = new Vector2(1, -mFlatness / GroundPainter.Squash) * mTileW / SpriteTile;
        Vector2 corner(float x, float y) => mCamera!.ToScreen(ground + (new Vector2(x, y) - sprite.Anchor) * pixel).Place;
        (float width, float height) = (sprite.Cut.Width, sprite.Cut.Height);
        mBatch.Use(sprite.Sheet);
        mBatch.Lay(sprite.Cut, corner(0, 0), corner(width, 0), corner(width, height), corner(0, height), color);
    }
}
