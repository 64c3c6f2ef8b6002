namespace Sandtable.Game;

/// <summary>A special troop brings its strength from the player's profile and takes its experience and wounds home.</summary>
public sealed partial class PiecesLogic
{
    public SpecialTroop? getTroopData() => TroopId >= 0 ? PlayerData.getTroopData(TroopId) : null;

    /// <summary>The troop that supports this one once it is awakened.</summary>
    private SpecialTroop? followTroop()
    {
        if (TroopId < 0 || !AwakeningManager.Instance.IsTroopAwakening(TroopId)) return null;
        int follow = AwakeningManager.Instance.GetSupportingTroop(TroopId);
        return follow == -1 ? null : PlayerData.getTroopData(follow);
    }

    /// <summary>What the supporting troop adds of its own strength, rounded up.</summary>
    private static int awakenShare(float value) => (int)MathF.Ceiling(Global.GetScatterParamValue(ScatterParamType.awaken_attribute_add_troop) / 100 * value);

    /// <summary>The battle's note on the troop; made when it is first needed.</summary>
    private SpecialTroopTempData? troopNote()
    {
        if (TroopId < 0) return null;
        if (!mBoardLogic.troopTmpDic.ContainsKey(TroopId)) mBoardLogic.addLoadLevelSpecialTroopTempData(TroopId);
        return mBoardLogic.troopTmpDic.GetValueOrDefault(TroopId);
    }

    internal void noteTroopHp()
    {
        if (troopNote() is not { } note) return;
        note.m_hpPercent = mPiecesData.m_allHp > 0 ? mPiecesData.m_curHp / mPiecesData.m_allHp : 0;
    }
}
