using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

public sealed class WalkthroughTests
{
    [Fact]
    public void A_new_player_gets_from_the_title_through_a_battle()
    {
        using var game = new TestGame();
        List<string> seen = [];
        IEnumerator<Wait> road = new Walkthrough(Tap, seen.Add).Walk();
        bool ended = false;
        Node walker = Stage.Current.Add(new Node("walker"));
        walker.Keep();
        walker.Add(new Walker()).StartRoutine(Walk());
        game.runUntil(() => ended, longest: 10_000);
        Assert.Equal("10-map", seen[^1]);

        IEnumerator<Wait> Walk()
        {
            while (road.MoveNext()) yield return road.Current;
            ended = true;
        }
    }

    private static void Tap(Vector2 place)
    {
        Touches.Tell(0, TouchPhase.Began, place);
        Touches.Tell(0, TouchPhase.Ended, place);
    }

    private sealed class Walker : Component;
}
