using System.Numerics;

namespace Sandtable.Game;

/// <summary>What is told of things that have happened. What concerns one unit stands over it, where the player looks.</summary>
public sealed partial class Adviser
{
    private const float WarningSeconds = 1.6f;
    private const string Icons = "UI/common/battle/battle_supply_";
    private static readonly Vector4 Warning = new(1, 0.72f, 0.35f, 1), Alarm = new(1, 0.44f, 0.3f, 1);

    private void tellOfPlanes(BoardLogic board)
    {
        foreach (string warning in TurnWarnings.planesToLand(board)) voice.showMessage(warning);
    }

    /// <summary>Ammunition also goes when a unit answers attacks, in the enemy's turn.</summary>
    private void warnOfAmmunition(PiecesLogic unit, bool wasLow)
    {
        if (!unit.cheackAttackByBullet()) warn(unit, "key_bulletLimit", Alarm, "ammo");
        else if (unit.mLowBulletFlag && !wasLow) warn(unit, "key_ammoLow", Warning, "ammo");
    }

    private void warnOfFuel(PiecesLogic unit, bool wasLow)
    {
        if (unit.mLowOilFlag && !wasLow) warn(unit, "key_fuelLow", Warning, "oil");
    }

    private void tellOfAmbush(PiecesLogic unit, PiecesLogic attacker)
    {
        if (unit.IsAi()) return;
        if (attacker.isDiLei())
        {
            say("key_hitMine");
            return;
        }
        say("key_ambushed", UnitNames.of(attacker));
        alarm(unit, "key_ambushHere");
    }

    /// <summary>Before it has recovered somebody has to march in, and for that he must still have his attack.</summary>
    private void tellThatItLiesOpen(PiecesLogic building, PiecesLogic? attacker)
    {
        if (attacker?.IsAi() == false && building.isToBeTaken) say("key_liesOpen", PlaceNames.of(building));
    }

    private void tellWhatAlliesTook(PiecesLogic building, PiecesLogic occupier)
    {
        if (occupier.IsPlayerAi() && PlaceNames.of(building.mBoardTileLogic) is { } name) voice.tellLater(Msg.getMsgByKey("key_allyTook", name));
    }

    /// <summary>The player's own people are not lost with their unit.</summary>
    private void tellWhoReturns(PiecesLogic fallen)
    {
        if (fallen.getTroopData() is { } troop)
        {
            int level = fallen.mBoardLogic.troopTmpDic.GetValueOrDefault(troop.m_idx)?.m_level ?? troop.getLevel();
            string time = SpecialTroopRecover.words(SpecialTroopRecover.timeFromNothing(troop, level));
            voice.tellLater(Msg.getMsgByKey("key_troopBeaten", troop.m_name, time));
        }
        if (fallen.GeneralIdx >= 0 && PlayerData.getGeneralById(fallen.GeneralIdx) is { } general)
            voice.tellLater(Msg.getMsgByKey("key_generalOut", general.getGeneralName()));
    }

    private void warn(PiecesLogic unit, string key, Vector4 color, string icon) =>
        voice.toast(unit, Msg.getMsgByKey(key), color, 0, WarningSeconds, Icons + icon);

    private void alarm(PiecesLogic unit, string key) => voice.toast(unit, Msg.getMsgByKey(key), Alarm, 0, 2 * WarningSeconds, "");
}
