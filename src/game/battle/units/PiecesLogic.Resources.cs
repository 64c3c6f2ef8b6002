using System.Numerics;

namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    private const float Low = 0.2f; // share of the full amount at which the warning marks show
    private static readonly Vector4 Gain = new(0, 1, 0, 1);

    public float getMaxHp() => mPiecesData.m_allHp;

    public float getCurHp() => mPiecesData.m_curHp;

    public void addHp(float delta) => setHp(Math.Clamp(mPiecesData.m_curHp + delta, 0, Math.Max(mPiecesData.m_allHp, 0)));

    /// <summary>Unlike <see cref="addHp"/> this keeps no bounds.</summary>
    public void setHp(float value)
    {
        mPiecesData.m_curHp = value;
        checkHurtEffect();
        noteTroopHp();
    }

    public int getCurOil() => mPiecesData.m_curOil;

    public int getAllOil() => mPiecesData.m_allOil;

    public int getOilBujiNum() => mPiecesData.m_allOil - mPiecesData.m_curOil;

    /// <summary>Fuel for one move.</summary>
    public int getCostOil()
    {
        int more = (int)chain(FormulaType.Formula_costOilNum);
        return (int)((1 + chain(FormulaType.Formula_costOilPercent)) * (ConfigData.mCostGongOil + more) + 0.5f);
    }

    public bool hasFuelToMove => !hasTank || mPiecesData.m_curOil >= getCostOil();

    /// <summary>Planes have paid when their turn began.</summary>
    public bool cheackMoveByOil() => isPlane() || hasFuelToMove;

    public int addOil(int num)
    {
        if (!hasTank) return 0;
        num = Math.Min(num, getOilBujiNum());
        mPiecesData.m_curOil += num;
        mLowOilFlag = needShowOil();
        return num;
    }

    public void fullOil()
    {
        if (!hasTank) return;
        mPiecesData.m_curOil = mPiecesData.m_allOil;
        mLowOilFlag = isPlane() && mPiecesData.m_allOil <= 2 * ConfigData.mCostGongOil;
    }

    public void setCurOil(int value)
    {
        mPiecesData.m_curOil = Math.Min(value, mPiecesData.m_allOil);
        if (isLow(value, mPiecesData.m_allOil) || isPlane() && 2 * getCostOil() >= mPiecesData.m_curOil) mLowOilFlag = true;
    }

    /// <summary>Charges one move; only the user's own units pay.</summary>
    public void costOil()
    {
        if (!canBattleAble() || IsAttack) setMoveFlagVisible(false);
        if (!hasTank || IsAi()) return;
        int cost = getCostOil();
        bool wasLow = mLowOilFlag;
        mPiecesData.m_curOil -= cost;
        if (isLow(mPiecesData.m_curOil, mPiecesData.m_allOil) || isPlane() && 3 * cost >= mPiecesData.m_curOil) mLowOilFlag = true;
        mBoardLogic.mShow.tell(new BattleNews.FuelUsed(this, wasLow));
    }

    /// <summary>Gives the fuel of one move back.</summary>
    public void resumeOil()
    {
        setMoveFlagVisible(true);
        if (!hasTank) return;
        mPiecesData.m_curOil += getCostOil();
        mLowOilFlag = isLow(mPiecesData.m_curOil, mPiecesData.m_allOil);
    }

    public void updateOil()
    {
        if (hasTank && getOilBujiNum() > 0 && needShowOil()) mLowOilFlag = true;
    }

    public bool needShowOil() => isLow(mPiecesData.m_curOil, mPiecesData.m_allOil) || isPlane() && 2 * ConfigData.mCostGongOil >= mPiecesData.m_curOil;

    public int getCurBullet() => mPiecesData.m_curBullet;

    public int getAllBullet() => mPiecesData.m_allBullet;

    public int getBulletBujiNum() => mPiecesData.m_allBullet - mPiecesData.m_curBullet;

    public int addBullet(int num)
    {
        num = Math.Min(num, getBulletBujiNum());
        mPiecesData.CurBullet += num;
        mLowBulletFlag = needShowBullet();
        return num;
    }

    public void fullBullet()
    {
        mPiecesData.m_curBullet = mPiecesData.m_allBullet;
        if (ConfigData.m_bulletCap > 0) mLowBulletFlag = needShowBullet();
    }

    public int GetAttackNeedBullet()
    {
        int more = (int)chain(FormulaType.Formula_costBulletNum);
        return (int)((1 + chain(FormulaType.Formula_costBulletPercent)) * (more + 1));
    }

    public bool cheackAttackByBullet() => mPiecesData.m_curBullet >= GetAttackNeedBullet();

    /// <summary>Pays for a strike; only the user's own units do.</summary>
    public void useButtle()
    {
        setMoveFlagVisible(false);
        if (IsAi()) return;
        justCostBullet(mMainSkillCostBullet);
        mMainSkillCostBullet = 0;
        if (mUnCostBullet) mUnCostBullet = false;
        else justCostBullet(GetAttackNeedBullet());
        bool wasLow = mLowBulletFlag;
        mLowBulletFlag = needShowBullet();
        mBoardLogic.mShow.tell(new BattleNews.AmmunitionUsed(this, wasLow));
    }

    public void justCostBullet(int num) => mPiecesData.CurBullet -= num;

    /// <summary>A strategy skill was used: the next strike pays for it.</summary>
    public void dealMainSkillReleasSuccess() => mMainSkillCostBullet = (int)chain(FormulaType.Formula_costBulletAddFireEnd);

    public void updateBullet()
    {
        if (ConfigData.m_bulletCap > 0 && canBattleAble() && getBulletBujiNum() > 0) mLowBulletFlag = needShowBullet();
    }

    public bool needShowBullet() => isLow(mPiecesData.m_curBullet, mPiecesData.m_allBullet);

    public bool needBuji() => getOilBujiNum() > 0 || getBulletBujiNum() > 0;

    /// <summary>Refills from the building or carrier on the unit's own tile, at its turn start.</summary>
    public void checkRecover()
    {
        if (mBoardTileLogic == null) return;
        List<PiecesLogic> stack = mBoardTileLogic.mPiecesLogic;
        if (stack.Count > 1)
        {
            (PiecesLogic top, PiecesLogic below) = (stack[0], stack[1]);
            if (top.PieceCampId != below.PieceCampId) return;
            bool isMobile = top.hasFunction(Pfunction.Pfunction_move); // also with too little fuel for a march
            if (below.hasFunction(Pfunction.Pfunction_supplyAuto) && (isMobile || mPiecesData.m_curOil <= 0)) refill(top);
        }
        foreach (PiecesLogic carrier in stack)
        {
            if (!carrier.hasFunction(Pfunction.Pfunction_supplyAuto) || !carrier.loadAble()) continue;
            foreach (PiecesLogic cargo in carrier.mLoaded)
            {
                cargo.fullBullet();
                cargo.fullOil();
                cargo.addHp(cargo.getMaxHp() * carrier.ConfigData.airRecover / 100);
            }
        }
        if (hasFunction(Pfunction.Pfunction_supplyAuto) && getSurroundEnemy(1, false).Count == 0)
            addHp(getMaxHp() * ConstantData.mSelfSupplyAutoHpPecent);
    }

    public int getKillNum() => mPiecesData.m_killNum;

    public void showToastText(string text, float r, float g, float b, float a, float delay, float duration, string icon) =>
        mBoardLogic.mShow.toast(this, text, new Vector4(r, g, b, a), delay, duration, icon);

    private bool hasTank => ConfigData.m_oilCap > 0;

    private static bool isLow(int now, int full) => (float)now / full <= Low;

    private void refill(PiecesLogic top)
    {
        int bullets = top.addBullet(top.getBulletBujiNum());
        int oil = top.addOil(top.getOilBujiNum());
        if (bullets > 0) mBoardLogic.mShow.toast(this, "+" + bullets, Gain, 0, 1, "UI/common/battle/battle_supply_ammo");
        if (oil > 0) mBoardLogic.mShow.toast(this, "+" + oil, Gain, bullets > 0 ? 0.5f : 0, 1, "UI/common/battle/battle_supply_oil");
    }
}
