using System.Numerics;

namespace Sandtable.Game;

/// <summary>
/// Ammunition also goes when a unit answers attacks, in the enemy's turn. So the player is told over the unit when little is
/// left, and where more comes from while there still is some.
/// </summary>
public sealed partial class PiecesLogic
{
    private const float Short = 0.4f; // share of the full amount; the warning marks come later
    private const float Hurt = 0.6f; // share of the hit points
    private const float ToldSeconds = 1.6f;
    private static readonly Vector4 Warning = new(1, 0.72f, 0.35f, 1), Alarm = new(1, 0.44f, 0.3f, 1);

    public bool isShortOfBullets => canBattleAble() && isShort(mPiecesData.m_curBullet, mPiecesData.m_allBullet);

    /// <summary>An attack and an answer in the enemy's turn may use up all.</summary>
    public bool isNearlyDry => mPiecesData.m_curBullet < 3 * GetAttackNeedBullet();

    public bool isShortOfOil => hasTank && isShort(mPiecesData.m_curOil, mPiecesData.m_allOil);

    /// <summary>What to do against a shortage; none where the unit lacks nothing, or gets it where it stands.</summary>
    public string? supplyAdvice
    {
        get
        {
            if (IsAi() || getMoveDistance() == 0 || !isShortOfBullets && !isShortOfOil) return null;
            if (mBoardTileLogic is { } tile && isSuppliedOn(tile)) return null;
            string lack = !isShortOfBullets ? hasFuelToMove ? "key_fuelLow" : "key_mianskill_err_oilLimit" : cheackAttackByBullet() ? "key_ammoLow" : "key_bulletLimit";
            string where = isPlane() ? "key_refillAirfield" : isNavy() ? "key_refillPort" : "key_refillTown";
            return Msg.getMsgByKey("key_runsShort", Msg.getMsgByKey(lack), Msg.getMsgByKey(where));
        }
    }

    /// <summary>Where somebody with losses gets better; none for planes, and while little is missing.</summary>
    public string? recoveryAdvice
    {
        get
        {
            if (IsAi() || isPlane() || getMoveDistance() == 0 || getCurHp() > getMaxHp() * Hurt) return null;
            return isNavy() ? Msg.getMsgByKey("key_recoversPort", (int)Global.GetScatterParamValue(ScatterParamType.healnum_port))
                : Msg.getMsgByKey("key_recoversTown", (int)Global.GetScatterParamValue(ScatterParamType.healnum_city));
        }
    }

    private void tellOfBullets(bool wasLow)
    {
        if (!cheackAttackByBullet()) warn("key_bulletLimit", Alarm, "ammo");
        else if (mLowBulletFlag && !wasLow) warn("key_ammoLow", Warning, "ammo");
    }

    private void tellOfOil(bool wasLow)
    {
        if (mLowOilFlag && !wasLow) warn("key_fuelLow", Warning, "oil");
    }

    private void warn(string key, Vector4 color, string icon) =>
        mBoardLogic.mShow.toast(this, Msg.getMsgByKey(key), color, 0, ToldSeconds, "UI/common/battle/battle_supply_" + icon);

    /// <summary>Over the unit, where the player looks.</summary>
    internal void warn(string key) => mBoardLogic.mShow.toast(this, Msg.getMsgByKey(key), Alarm, 0, 2 * ToldSeconds, "");

    private static bool isShort(int now, int full) => full > 0 && now <= full * Short;
}
