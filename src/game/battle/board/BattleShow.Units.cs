using System.Numerics;

namespace Sandtable.Game;

/// <summary>What the units of a shown battle ask for beyond their own state.</summary>
public partial class BattleShow
{
    /// <summary>Brings all places of a march or shot into view before it begins; the last is its aim.</summary>
    public virtual void lookAt(IReadOnlyList<Vector3> places, Action done) => done();

    /// <summary>A unit was made; its record is still to be filled.</summary>
    public virtual void unitMade(PiecesLogic unit) { }

    /// <summary>The attack clip has begun; the shot leaves after that many seconds.</summary>
    /// <returns>The seconds that the shot flies.</returns>
    public virtual float fire(PiecesLogic attacker, PiecesLogic target, float seconds) => 0;

    /// <summary>The shot has landed.</summary>
    public virtual void hit(PiecesLogic hurt, PiecesLogic firing) { }

    /// <param name="suppression">How well the striker's class does against this one; 1 is even.</param>
    public virtual void damage(PiecesLogic unit, int number, float suppression, bool critical) { }

    public virtual void miss(PiecesLogic unit) { }

    public virtual void slay(PiecesLogic unit) { }

    public virtual void destroyed(PiecesLogic unit) { }

    public virtual void rankUp(PiecesLogic holder, int rank) { }

    public virtual void morale(PiecesLogic unit, bool up) { }

    public virtual void healed(PiecesLogic unit) { }

    /// <summary>The command of a unit's general has reached its next medal.</summary>
    public virtual void commandMedal(PiecesLogic unit, pieces_type type) { }

    public virtual void captured(PiecesLogic building, PiecesLogic occupier) { }

    /// <summary>The battle has ended: the result follows.</summary>
    public virtual void gameOver(bool win) { }

    public virtual void updateTasks() { }

    /// <summary>A mine goes off.</summary>
    public virtual void mineWarning(PiecesLogic mine) { }

    /// <summary>The user's troops have found a hidden enemy.</summary>
    public virtual void found(PiecesLogic hidden) { }

    /// <summary>The same for a mine.</summary>
    public virtual void mineFound(PiecesLogic mine) { }

    public virtual void mineCleared(PiecesLogic mine) { }

    /// <summary>Enemies stand on two opposite sides of the unit now.</summary>
    public virtual void crossed(PiecesLogic unit) { }
}
