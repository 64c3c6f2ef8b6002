namespace Sandtable.Game;

public sealed partial class PiecesLogic
{
    /// <summary>Kills of the unit's general by unit class, for the command medals.</summary>
    public Dictionary<pieces_type, int> m_commandKillDic = ConstantData.PIECES_TYPE.ToDictionary(type => type, _ => 0);

    public void setGeneral(int generalId) => GeneralIdx = generalId;

    public void SetGeneralLevel(int level) => GeneralLevel = level;

    public int getCommandKillNum(pieces_type type)
    {
        if (m_commandKillDic.TryGetValue(type, out int num)) return num;
        Log.Info("pt=" + type);
        return 0;
    }

    /// <summary>The command medal that the general has earned against a class, 0 to 4.</summary>
    public int getCommandAddLevel(pieces_type type)
    {
        int kills = m_commandKillDic.GetValueOrDefault(type);
        return Array.FindLastIndex(ConstantData.GENERAL_MEDAL_KILL, needed => needed <= kills);
    }
}
