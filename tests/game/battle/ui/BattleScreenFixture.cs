using System.Numerics;
using Sandtable.Engine;

namespace Sandtable.Game.Tests;

/// <summary>A game for each test, and a hand that moves over its board without bringing anything into view first.</summary>
public abstract class BattleScreenFixture : IDisposable
{
    protected readonly TestGame m_game = new();

    protected static MianCamera camera => Stage.Current.Find<MianCamera>()!;

    public void Dispose() => m_game.Dispose();

    protected void see(PiecesLogic unit, Vector2 at)
    {
        Vector2 way = new Vector2(unit.Node.Position.X, unit.Node.Position.Z) - camera.selfCamera!.GroundBelow(at);
        camera.Node.Position += new Vector3(way.X, 0, way.Y);
        m_game.run(0.1f);
    }

    protected void drag(Vector2 from, params Vector2[] way)
    {
        Touches.Tell(0, TouchPhase.Began, from);
        m_game.run(0.02f);
        foreach (Vector2 place in way)
        {
            Touches.Tell(0, TouchPhase.Moved, place);
            m_game.run(0.02f);
        }
        Touches.Tell(0, TouchPhase.Ended, way[^1]);
        m_game.run(0.04f);
    }

    protected void tap(BoardTileLogic tile) => tap(camera.selfCamera!.TouchAt(tile.Node.Position));

    protected void tap(Vector2 place)
    {
        Touches.Tell(0, TouchPhase.Began, place);
        Touches.Tell(0, TouchPhase.Ended, place);
        m_game.run(0.05f);
    }
}
