namespace Sandtable.Game;

/// <summary>Whether the condition of a frame holds, and how often.</summary>
public sealed partial class SkillManager
{
    /// <summary>How often a frame's condition holds for the user, less one; -1 when it does not.</summary>
    public int isSkillTriggerCmpt(SkillFramConfig frame, PiecesLogic user, PiecesLogic? target, int level)
    {
        int threshold(string key) => frame.threshold(key, level);
        float share(string key) => threshold(key) / 100f;
        return frame.m_effectCondition switch
        {
            SkillTrigger.skillTrigger_none => 0,
            SkillTrigger.skillTrigger_targetTerrainType => holds(standsOn(user, listOf(frame, "terrain"))),
            SkillTrigger.skillTrigger_moraleHighThan => holds(hasValues(frame) && user.getShiqi() >= threshold("moraleThreshold")),
            SkillTrigger.skillTrigger_frientType => !hasValues(frame) ? -1 : countOf(user.getSurroundFriend(1, false), listOf(frame, "friendType")),
            SkillTrigger.skillTrigger_surroundMorale => !hasValues(frame) ? -1
                : user.getSurroundFriend(threshold("range"), false).Count(friend => friend.getShiqi() >= threshold("moraleThreshold")) - 1,
            SkillTrigger.skillTrigger_surroundLight => !hasValues(frame) ? -1
                : user.getSurroundEnemy(threshold("range"), false).Count(enemy => enemy.isBurning()) - 1,
            SkillTrigger.skillTrigger_hurtInTurn => exchanges(0, info => info.attacker == user.real
                ? info.fightbackSuccess && info.fightbackDamage > 0 : info.defender == user.real && info.atksuccess && info.atkDamage > 0),
            SkillTrigger.skillTrigger_moveInTurn => holds(user.IsMoved && user.PreTileId != -1),
            SkillTrigger.skillTrigger_unMoveInTurn => holds(!user.IsMoved || user.PreTileId == -1 || user.PreTileId == user.getTileId()),
            SkillTrigger.skillTrigger_hurtInEnemyTurn => exchanges(1, info => info.defender == user.real && info.atksuccess && info.atkDamage > 0),
            SkillTrigger.skillTrigger_targetLighting => holds(target?.isBurning() == true),
            SkillTrigger.skillTrigger_moraleThanMe => holds(target != null && target.getShiqi() < user.getShiqi()
                && (frame.m_conditionValue?.ContainsKey("range") != true || distance(user, target) <= threshold("range"))),
            SkillTrigger.skillTrigger_surrounMoreThanTwoPiece => holds(countOf(user.getSurroundFriend(1, false), listOf(frame, "friendType")) >= 1),
            SkillTrigger.skillTrigger_targetOverBuilding => holds(target?.mBoardTileLogic?.mPiecesLogic.Exists(unit => unit.isBuildPiece()) == true),
            SkillTrigger.skillTrigger_HPMoreThenTaregt => holds(target != null && user.getCurHp() > target.getCurHp()),
            SkillTrigger.skillTrigger_HPLessThenTaregt => holds(target != null && user.getCurHp() < target.getCurHp()),
            SkillTrigger.skillTrigger_HPLessThenVal =>
                holds(isPercent(frame) ? hpShare(user) < share("hpThreshold") : user.getCurHp() < threshold("hpThreshold")),
            SkillTrigger.skillTrigger_targetHasGeneral => holds(target is { GeneralIdx: >= 0 } || frame.m_targetCamp is 0 or 1 && user.GeneralIdx >= 0),
            SkillTrigger.skillTrigger_surroundTargetPiece =>
                countOf(user.getSurroundFriend(listOf(frame, "range") is [var range, ..] ? range : 1, false), listOf(frame, "friendType")),
            SkillTrigger.skillTrigger_surrounEnemyPiece => target == null ? -1 : target.getSurroundFriend(1, false).Count - 1,
            SkillTrigger.skillTrigger_calcuWithDis => target == null ? -1 : Math.Max(distance(user, target) - 1, 0),
            SkillTrigger.skillTrigger_targetMoreLessThenVal => holds(target != null && target.getShiqi() < threshold("moraleThreshold")),
            SkillTrigger.skillTrigger_bulletPecentLessThenVal => holds(user.getAllBullet() != 0 && bulletPercent(user) < threshold("ammoThreshold")),
            SkillTrigger.skillTrigger_stealth => holds(user.mPiecesData.mInStealth),
            SkillTrigger.skillTrigger_enemyHpPecentLessThenVal => holds(target != null && hpShare(target) < share("hpThreshold")),
            SkillTrigger.skillTrigger_missDamageInTurn =>
                exchanges(0, info => info.defender == user.real ? info.atkDamage <= 0 : info.attacker == user.real && info.fightbackDamage <= 0),
            SkillTrigger.skillTrigger_targetHaveNoNearByEnemy => holds(target != null && target.getSurroundFriend(1, false).Count == 0),
            SkillTrigger.skillTrigger_targerNearByWithMyFriend =>
                target == null ? -1 : anyOrCount(target.getSurroundEnemy(1, false), listOf(frame, "friendType")),
            SkillTrigger.skillTrigger_onMyFriendBuilding => holds(user.mBoardTileLogic is { PiecesCount: >= 2 } tile && tile.mPiecesLogic[1] is var building
                && building.canOccupied() && building.PieceCampId == mBoardLogic.getUserCamp() && matches(building, listOf(frame, "buildingType"))),
            SkillTrigger.skillTrigger_weather => holds((int)PlayerData.CurWeatherType == threshold("weatherType")),
            SkillTrigger.skillTrigger_enemyInTerrain => target?.mBoardTileLogic is not { mTile.mPieces: { Count: > 1 } records } ? -1
                : records.Count(record => record != target.mPiecesData && SkillFrameRules.isOneOf(record.config.mType, listOf(frame, "terrain"))) - 1,
            SkillTrigger.skillTrigger_calcWithMyNearByGeneral => user.getSurroundFriend(1, false).Count(friend => friend.GeneralIdx != -1) - 1,
            SkillTrigger.skillTrigger_reachMaxPieces => holds(user.getCurHp() >= user.getMaxHp()),
            SkillTrigger.skillTrigger_maxBullet => holds(user.getCurBullet() >= user.getAllBullet()),
            SkillTrigger.skillTrigger_HPHigherThenVal =>
                holds(isPercent(frame) ? hpShare(user) >= share("hpThreshold") : user.getCurHp() >= threshold("hpThreshold")),
            SkillTrigger.skillTrigger_bulletPecentMoreThenVal => holds(user.getAllBullet() != 0 && bulletPercent(user) > threshold("ammoThreshold")),
            SkillTrigger.skillTrigger_enemyHpPecentMoreThenVal => holds(target != null && hpShare(target) > share("hpThreshold")),
            SkillTrigger.skillTrigger_moraleMax => holds(user.getShiqi() >= 100),
            SkillTrigger.skillTrigger_targerNearByFriend => target == null ? -1 : anyOrCount(target.getSurroundFriend(1, false), listOf(frame, "friendType")),
            SkillTrigger.skillTrigger_moraleLessThan => holds(hasValues(frame) && user.getShiqi() <= threshold("moraleThreshold")),
            SkillTrigger.skillTrigger_HPPercentLessThenTarget => holds(target != null && hpShare(target) > hpShare(user)),
            _ => -1,
        };
    }

    /// <summary>Steps between two units; far beyond any range when one of them is not on the board.</summary>
    private static int distance(PiecesLogic one, PiecesLogic other) => one.mBoardTileLogic is { } from && other.mBoardTileLogic is { } to
        ? HexRules.distance(from.mTile.mIdx, to.mTile.mIdx) : int.MaxValue;

    private static int holds(bool condition) => condition ? 0 : -1;

    private static bool hasValues(SkillFramConfig frame) => frame.m_conditionValue is { Count: > 0 };

    private static bool isPercent(SkillFramConfig frame) => frame.m_conditionValue?.GetValueOrDefault("valueType").asInt is not (null or 0);

    private static List<int> listOf(SkillFramConfig frame, string key) => listOf(frame.m_conditionValue, key);

    private static List<int> listOf(Dictionary<string, SkillValue>? values, string key) =>
        values != null && values.TryGetValue(key, out SkillValue value) ? value.asList ?? [value.asInt] : [];

    private static float hpShare(PiecesLogic unit) => unit.getMaxHp() > 0 ? unit.getCurHp() / unit.getMaxHp() : 0;

    private static int bulletPercent(PiecesLogic unit) => unit.getCurBullet() * 100 / unit.getAllBullet();

    private static bool matches(PiecesLogic unit, List<int> types) => SkillFrameRules.isOneOf(unit.getPieceType(), types);

    private static int countOf(List<PiecesLogic> units, List<int> types) =>
        (SkillFrameRules.isAny(types) ? units.Count : units.Count(unit => matches(unit, types))) - 1;

    /// <summary>One match for "any kind", however many there are.</summary>
    private static int anyOrCount(List<PiecesLogic> units, List<int> types) =>
        units.Count == 0 ? -1 : SkillFrameRules.isAny(types) ? 0 : countOf(units, types);

    /// <summary>Exchanges of some round before this one in which something held, less one.</summary>
    private int exchanges(int roundsAgo, Predicate<atkInfo> happened)
    {
        int round = mBoardLogic.RoundCount - roundsAgo, count = -1;
        foreach (atkInfo info in mAtkInfos)
            if (info.turnNum == round && happened(info)) count++;
        return count;
    }

    /// <summary>The lowest record of a tile is its ground, when it has any.</summary>
    private static bool standsOn(PiecesLogic user, List<int> grounds)
    {
        if (user.mBoardTileLogic is not { } tile) return false;
        if (tile.mTile.mPieces is not [.., var lowest]) return grounds.Contains(-1);
        return lowest.isTerrain() ? SkillFrameRules.isOneOf(lowest.config.mType, grounds) : grounds is [-1, ..];
    }
}
