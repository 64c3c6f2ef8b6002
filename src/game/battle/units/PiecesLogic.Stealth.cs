namespace Sandtable.Game;

/// <summary>Some units hide on some ground until an enemy beside them, or one with an eye for them, gives them away.</summary>
public sealed partial class PiecesLogic
{
    private const int FarthestDetector = 7;

    public bool ignoreZOC() => mPiecesData.mInStealth;

    public bool isInMiwu() => mPiecesData.m_ishide && (mBoardTileLogic == null || mBoardTileLogic.isInFog());

    public bool stealthAble(pieces_type ground) => isOneOf(ground, ConfigData.mStealthAbleType) || isOneOf(ground, mDynamicStealthAbleType);

    public void addDynamicStealType(int ground)
    {
        if (!mDynamicStealthAbleType.Contains(ground)) mDynamicStealthAbleType.Add(ground);
    }

    public void addDynamicAntiStealth(int type)
    {
        if (!mDynamicAntiStealth.Contains(type)) mDynamicAntiStealth.Add(type);
    }

    public bool isInStealthArea()
    {
        if (ConfigData.mStealthAbleType is not { Count: > 0 } grounds || mBoardTileLogic == null) return false;
        List<PiecesData> records = mBoardTileLogic.mTile.mPieces;
        if (records.Count == 1 && grounds.Contains(-1)) return true;
        return records.Exists(record => record != mPiecesData && stealthAble(record.config.mType));
    }

    public bool antiStealthAble(PiecesLogic hidden) => antiStealthAble(hidden.getPieceType());

    public bool antiStealthAble(pieces_type type) => isOneOf(type, ConfigData.mAntiStealth) || isOneOf(type, mDynamicAntiStealth);

    public bool hasAntiStealthAbility() => ConfigData.mAntiStealth is { Count: > 0 } || mDynamicAntiStealth.Count > 0;

    public bool hasAntiStealthSurround() => getSurroundEnemy(FarthestDetector, false).Exists(enemy => enemy.antiStealthAble(this)
        && enemy.getShiyeVal() >= mBoardLogic.getDistanceByTile(enemy.mBoardTileLogic!.mTile, mBoardTileLogic!.mTile));

    public void checkSelfStealth()
    {
        if (mBoardTileLogic == null) return;
        bool foreign = IsAi() && !IsPlayerAi();
        if (foreign && isInMiwu())
        {
            mPiecesData.mInStealth = true;
            return;
        }
        bool hidden = mPiecesData.mInStealth, area = isInStealthArea();
        if (hidden && area)
        {
            if (hasAntiStealthSurround()) giveAway();
            else toStealth();
        }
        else if (!hidden && area && getSurroundEnemy(1, false).Count == 0) toStealth();
        else existStealth();
    }

    /// <summary>Shows the hidden enemies that this unit has an eye for; they stay in stealth.</summary>
    public void checkAntiStealth()
    {
        if (!hasAntiStealthAbility()) return;
        int user = mBoardLogic.getUserCamp(); // what others find out about each other, the user does not see
        foreach (PiecesLogic enemy in getSurroundEnemy(getShiyeVal(), true))
            if (enemy.mPiecesData.mInStealth && antiStealthAble(enemy) && (PieceCampId == user || enemy.PieceCampId == user)) enemy.giveAway();
    }

    /// <summary>An enemy has seen it where it hides; the player hears of what his own side finds.</summary>
    private void giveAway()
    {
        bool isNews = !isShow() && PieceCampId != mBoardLogic.getUserCamp() && !EffectsSkipped;
        stealthDetected();
        if (isNews && isDiLei()) mBoardLogic.mShow.mineFound(this);
        else if (isNews) mBoardLogic.mShow.found(this);
    }

    public void toStealth()
    {
        mPiecesData.mInStealth = true;
        if (IsAi() && !IsPlayerAi())
        {
            hide();
            return;
        }
        stealthDetected();
    }

    public void existStealth()
    {
        mPiecesData.mInStealth = false;
        show();
        setPiecesAlpha(1);
    }

    internal void resumeStealth((bool hidden, bool inStealth) saved)
    {
        mPiecesData.mInStealth = saved.inStealth;
        if (saved.hidden) hide();
        else if (saved.inStealth) stealthDetected();
        else existStealth();
    }

    public void stealthDetected()
    {
        show();
        setPiecesAlpha(InStealthAlpha);
    }

    private static bool isOneOf(pieces_type type, List<int>? kinds)
    {
        foreach (int kind in kinds ?? [])
            if (GameConfigData.isPieceTypeOf(type, (pieces_type)kind)) return true;
        return false;
    }
}
