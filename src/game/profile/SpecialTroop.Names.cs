namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public partial class SpecialTroop
{
    public int getLevel(int piecesId) => m_useablePiecesData.GetValueOrDefault(piecesId)?.m_lv ?? 0;

    /// <summary>Levels rise elsewhere: when the player pays, and after a battle.</summary>
    public void addExp(int exp)
    {
        if (isAtBarrier) return;
        foreach (TroopItem item in m_useablePiecesData.Values) item.m_exp += exp;
    }

    public void ResetCurLevelExp(int level)
    {
        if (GameConfigData.mTroopExpData.TryGetValue(level, out TroopExpInfo? row)) current.m_exp = row.m_totalExp;
    }

    public float getHpPercent(int piecesId) => m_useablePiecesData.GetValueOrDefault(piecesId)?.m_hpPercent ?? 0;
    public static float getAtkBufferValue(int level) => getBufferValue(level);
    public static float getDefBufferValue(int level) => getBufferValue(level);
    public float getAtkBufferValue() => getBufferValue(getLevel());
    public float getDefBufferValue() => getBufferValue(getLevel());
    public float getHpBufferValue() => getBufferValue(getLevel());
    public static float getHpBufferValue(int level) => getBufferValue(level);
    public int RankExp { get => m_rankExp; set => m_rankExp = value; }
    public int Exp { get => getExp(); set => setExp(value); }
}
