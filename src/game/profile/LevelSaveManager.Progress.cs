namespace Sandtable.Game;

/// <summary>
/// How far the profile has followed the battles beside it. Profile and battle are two files: whichever of them is older
/// after a crash or on a full disk, nothing is lost and nothing comes twice.
/// </summary>
public partial class LevelSaveManager
{
    /// <summary>What the waiting battle brought before this round is in the profile.</summary>
    public int handedOver;

    /// <summary>Cures spent when the battle was last saved.</summary>
    public int curesInSave;

    /// <summary>Saves of battles that are over, until they are deleted.</summary>
    private readonly List<string> m_decided = [];

    internal bool hasProgress => handedOver > 0 || m_decided.Count > 0;

    /// <summary>Whether there is a battle to go on with.</summary>
    public static bool exists(string path) => File.Exists(path) && !Instance.m_decided.Contains(Path.GetFileName(path));

    public void decide(string saveName)
    {
        if (File.Exists(Global.mWritePath + saveName)) m_decided.Add(saveName);
    }

    public void deleteDecided()
    {
        foreach (string name in m_decided) deleteSave(Global.mWritePath + name);
        m_decided.Clear();
    }

    internal void writeProgress(ByteWriter writer)
    {
        writer.Int((int)saveDiffcult);
        writer.Int(handedOver);
        writer.Int(curesInSave);
        writer.Int(m_decided.Count);
        foreach (string name in m_decided) writer.Text(name);
    }

    internal void readProgress(ByteReader reader)
    {
        saveDiffcult = (game_DiffcultMode)Math.Clamp(reader.Int(), 0, 2);
        handedOver = reader.Int();
        curesInSave = reader.Int();
        m_decided.Clear();
        for (int n = reader.Count(1); n > 0; n--)
            if (reader.Text() is var name && isSaveName(name)) m_decided.Add(name);
    }
}
