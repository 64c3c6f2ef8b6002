using System.Text;

namespace Sandtable.Game;

/// <summary>Names that others rely on; the game itself goes other ways.</summary>
public sealed partial class SupressData
{
    public static void reset() => Instance = null;

    public void exportSupressData()
    {
        if (m_piecesSupressData is not { Length: > 0 } old) return;
        string[] names = [.. GameConfigData.mTypechian.Values.Where(type => type.mSuppressIdx >= 0).OrderBy(type => type.mSuppressIdx)
            .Select(type => type.mName)];
        Files.Save(Path.Combine(Files.Own, FileName), Encoding.UTF8.GetBytes(write(names, old)));
    }

    public void ImportSupressData()
    {
        string path = Path.Combine(Files.Own, FileName);
        if (File.Exists(path)) import(File.ReadAllText(path));
    }
}
