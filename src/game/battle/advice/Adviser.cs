using static Sandtable.Game.BattleNews;

namespace Sandtable.Game;

/// <summary>
/// Hears what the rules of one battle report, weighs what of it the player should know, and puts that into words. It changes
/// nothing on the board, so a battle runs the same without it.
/// </summary>
public sealed partial class Adviser(IAdviceVoice voice)
{
    /// <summary>What is said only once in a battle.</summary>
    private enum Hint { Walls, WhoOccupies, HeldUp, Ammunition, Fuel, Recovery }

    private readonly HashSet<Hint> m_told = []; // no rule hangs on it, so no save holds it

    /// <summary>The exercise, and the first two missions of a campaign.</summary>
    private static bool isFirstBattles => Global.m_curSelectCamp == CampType.campType_teach || PlayerData.getOpenLevel(Global.m_curSelectCamp) <= 1;

    public void hear(BattleNews news)
    {
        switch (news)
        {
            case TurnBegun(var board): tellOfPlanes(board); break;
            case Chosen(var unit, var before): weighChoice(unit, before); break;
            case TappedAgain(var tile): tellWhatStandsBelow(tile); break;
            case MarchPlanned(var unit, var destination): weighMarch(unit, destination); break;
            case LandingOffered: say("key_landedNextRound"); break;
            case Refused(var why): say(why); break;
            case TapRefused(var unit, var refusal): voice.showMessage(RefusalWords.of(refusal, unit)); break;
            case CureRefused(var board): say("key_cureOnlyTroops", OrderWords.patients(board)); break;
            case AmmunitionUsed(var unit, var wasLow): warnOfAmmunition(unit, wasLow); break;
            case FuelUsed(var unit, var wasLow): warnOfFuel(unit, wasLow); break;
            case Ambushed(var unit, var attacker): tellOfAmbush(unit, attacker); break;
            case ShotDown(var building, var attacker): tellThatItLiesOpen(building, attacker); break;
            case Taken(var building, var occupier): tellWhatAlliesTook(building, occupier); break;
            case Lost(var unit): tellWhoReturns(unit); break;
            case TargetHidden(var unit): say("key_targetUnseen", unit.properName); break;
        }
    }

    /// <summary>True the first time that it is asked about a hint.</summary>
    private bool isNew(Hint hint) => m_told.Add(hint);

    private void say(string key) => voice.showMessage(Msg.getMsgByKey(key));

    private void say(string key, params object[] values) => voice.showMessage(Msg.getMsgByKey(key, values));

    private void say(Refusal why) => voice.showMessage(RefusalWords.of(why));
}
