using System.Numerics;

namespace Sandtable.Game;

/// <summary>Whoever speaks of a place has it in the picture, beside his words.</summary>
public partial class GameShow
{
    /// <summary>Free of a speaker above and of one below: from the left and below, from the right and above.</summary>
    private static readonly (Vector2 from, Vector2 to) m_besideUpper = (new(90, 70), new(90, 350)), m_besideLower = (new(90, 310), new(240, 155));

    private const float Slack = 20; // the ground is seen at a slant

    /// <summary>Where the story that is being told has led the eye.</summary>
    private Vector3? m_scene;

    private bool m_isOpened, m_hasNews;

    private bool isUnderWay => m_isOpened || screen?.mBoardLogic.RoundCount > 1;

    public override void storyBegins()
    {
        (m_scene, m_hasNews) = (null, false);
        if (isUnderWay) camera?.keepPlace();
    }

    /// <summary>
    /// The eye goes back to where the player was, with those who have come if they stand near enough. The opening of the
    /// battle leads it to where it begins.
    /// </summary>
    public override void storyEnds()
    {
        if (isUnderWay && !(screen?.mBoardLogic.isAiContral() ?? true))
            camera?.endStay([.. m_hasNews ? mArrived.Select(static unit => unit.Node.Position) : []], m_sightFrom, Stage.Current.CanvasSize - m_sightTo, Slack);
        m_isOpened = true;
    }

    /// <summary>Slides to the places of a line, and gives the side of the screen for its speaker: the wanted one if it can be.</summary>
    private bool makeRoomFor(string line, bool isBelow)
    {
        if (camera is not { } found) return isBelow;
        Vector3[] places = [.. m_scene is { } scene ? [scene] : Array.Empty<Vector3>(), .. placesIn(line)];
        for (int count = places.Length; count > 0; count--) // those that are too far away are left out
            foreach (bool side in (bool[])[isBelow, !isBelow])
            {
                (Vector2 from, Vector2 to) = side ? m_besideLower : m_besideUpper;
                if (found.bringAllInto(places.AsSpan(0, count), from, Stage.Current.CanvasSize - to, Slack)) return side;
            }
        return isBelow;
    }

    private IEnumerable<Vector3> placesIn(string line) => (mView?.Get<BoardLogic>()?.mDicBoard.Values ?? Enumerable.Empty<BoardTileLogic>())
        .Select(tile => (tile, at: PlaceNames.of(tile) is { } name ? line.IndexOf(name, StringComparison.Ordinal) : -1))
        .Where(one => one.at >= 0).OrderBy(one => one.at).Select(one => one.tile.Node.Position);
}
