namespace Sandtable.Game;

/// <summary>When ammunition or fuel begins to run short: early enough to do something about it.</summary>
public sealed partial class PiecesLogic
{
    private const float Short = 0.4f; // share of the full amount; the warning marks come later

    public bool isShortOfBullets => canBattleAble() && isShort(mPiecesData.m_curBullet, mPiecesData.m_allBullet);

    /// <summary>An attack and an answer in the enemy's turn may use up all.</summary>
    public bool isNearlyDry => mPiecesData.m_curBullet < 3 * GetAttackNeedBullet();

    public bool isShortOfOil => hasTank && isShort(mPiecesData.m_curOil, mPiecesData.m_allOil);

    private static bool isShort(int now, int full) => full > 0 && now <= full * Short;
}
