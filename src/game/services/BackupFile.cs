using System.Security.Cryptography;
using System.Text;

namespace Sandtable.Game;

/// <summary>What travels to the backup service: the player's save with its length before it and a version behind it.</summary>
public static class BackupFile
{
    public static byte[] pack(byte[] save)
    {
        ByteWriter writer = new(save.Length + 32);
        writer.Long(save.Length);
        writer.Bytes(save);
        writer.Text("version," + Preferences.Text("version"));
        return writer.ToArray();
    }

    /// <summary>None if the reply is cut short, or is something else than a backup.</summary>
    public static byte[]? unpack(byte[] body)
    {
        try
        {
            ByteReader reader = new(body);
            long length = reader.Long();
            if (length < 0 || length > reader.Remaining) return null;
            byte[] save = reader.Bytes((int)length);
            reader.Text();
            return save;
        }
        catch (InvalidDataException) { return null; }
    }

    /// <summary>Names the copy of an account. Signs that mean something in paths are left out.</summary>
    public static string nameOf(string accountId, string game) =>
        Convert.ToBase64String(MD5.HashData(Encoding.UTF8.GetBytes(accountId + game))).Replace("/", "").Replace("\\", "");
}
