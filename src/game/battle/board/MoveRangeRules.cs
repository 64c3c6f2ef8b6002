namespace Sandtable.Game;

/// <summary>What entering a tile means for the unit that moves.</summary>
/// <param name="open">It may pass through.</param>
/// <param name="cost">Points for the step.</param>
/// <param name="held">An enemy beside the tile stops whoever enters it.</param>
/// <param name="stand">It may stop there.</param>
public readonly record struct MoveStep(bool open, int cost, bool held, bool stand);

/// <summary>
/// Where a unit gets with its move points. The search runs depth first, because the order in which tiles are found
/// decides between equally short paths. Over ground where nobody may stop (a plane above the sea) it would look at the
/// same tiles again and again; when it has looked too often, a search by the best remaining points gives the same
/// tiles in another order.
/// </summary>
/// <param name="around">For each tile the positions of its neighbours row by row, -1 off the board.</param>
public sealed class MoveRangeRules(int[][] around, Func<int, MoveStep> look)
{
    private readonly MoveStep?[] mSteps = new MoveStep?[around.Length];
    private readonly bool[] mEntered = new bool[around.Length];
    private readonly bool[] mListed = new bool[around.Length];
    private readonly int[] mBest = new int[around.Length];
    private int mLooks;

    /// <summary>How often the first search may look around before the second takes over.</summary>
    public int patience { get; init; } = 20_000;

    /// <summary>Tiles that can be entered and those of them to stop on, in the order of discovery.</summary>
    public List<int> passable { get; } = [];
    public List<int> standable { get; } = [];

    public void search(int start, int points)
    {
        if (deeper(start, points, [], true)) return;
        passable.Clear();
        standable.Clear();
        Array.Clear(mEntered);
        Array.Clear(mListed);
        searchByPoints(start, points);
    }

    /// <summary>False when patience has run out.</summary>
    private bool deeper(int tile, int points, ReadOnlySpan<int> ignored, bool first)
    {
        if (points <= 0) return true;
        if (++mLooks > patience) return false;

        // Behind the first step, tiles that were a step away before are not worth a detour.
        Span<int> next = stackalloc int[7];
        around[tile].CopyTo(next);
        next[6] = tile;
        for (int i = 0; i < 6; i++)
        {
            if (ignored.Contains(next[i])) next[i] = -1;
            int to = next[i];
            if (to < 0) continue;
            MoveStep step = stepTo(to);
            if (!step.open || step.cost > points) continue;
            int left = step.held ? 0 : points - step.cost;
            enter(to);
            if (!mListed[to])
            {
                mBest[to] = left;
                if (step.stand) list(to);
                if (!deeper(to, left, next, false)) return false;
            }
            else if (mBest[to] < points && (left > 0 || first))
            {
                mBest[to] = points;
                if (!deeper(to, left, next, false)) return false;
            }
        }
        return true;
    }

    private void searchByPoints(int start, int points)
    {
        Array.Fill(mBest, -1);
        mBest[start] = points;
        PriorityQueue<int, (int, int)> open = new();
        int serial = 0;
        open.Enqueue(start, (-points, serial));
        while (open.TryDequeue(out int tile, out (int points, int) rank))
        {
            int have = -rank.points;
            if (have < mBest[tile] || have <= 0) continue;
            foreach (int to in around[tile])
            {
                if (to < 0 || to == start) continue;
                MoveStep step = stepTo(to);
                if (!step.open || step.cost > have) continue;
                int left = step.held ? 0 : have - step.cost;
                if (left <= mBest[to]) continue;
                mBest[to] = left;
                if (!mEntered[to] && step.stand) list(to);
                enter(to);
                open.Enqueue(to, (-left, ++serial));
            }
        }
    }

    private MoveStep stepTo(int tile) => mSteps[tile] ??= look(tile);

    private void enter(int tile)
    {
        if (mEntered[tile]) return;
        mEntered[tile] = true;
        passable.Add(tile);
    }

    private void list(int tile)
    {
        mListed[tile] = true;
        standable.Add(tile);
    }
}
