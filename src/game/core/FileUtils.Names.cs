using System.Security.Cryptography;
using System.Text;

namespace Sandtable.Game;

/// <summary>
/// Files and folders by full path. What is missing gives nothing or false; any other trouble reaches the caller.
/// Saves go through <see cref="Files.Save"/>, which never leaves half a file.
/// </summary>
public static class FileUtils
{
    public static bool dirExists(string path) => Directory.Exists(path);
    public static void createDir(string path) => Directory.CreateDirectory(path);
    public static bool fileExists(string path) => File.Exists(path);

    public static void WriteFileByStr(string path, string name, string info)
    {
        createDir(path);
        WriteFileByStr(path + "//" + name, info);
    }

    /// <summary>Writes a text with a line end behind it.</summary>
    public static void WriteFileByStr(string path, string info)
    {
        tellIfNew(path);
        File.WriteAllText(path, info + Environment.NewLine);
    }

    /// <summary>The caller writes and closes it.</summary>
    public static StreamWriter getFileStreamWriter(string path, string name)
    {
        createDir(path);
        tellIfNew(path + "//" + name);
        return new StreamWriter(path + "//" + name);
    }

    /// <summary>Names without the folder; none if there is no file.</summary>
    public static List<string>? GetFileListByPath(string path)
    {
        List<string> names = [.. filesIn(path).Select(file => Path.GetFileName(file))];
        return names.Count > 0 ? names : null;
    }

    /// <summary>Copies the files of a folder, not the folders in it. The destination ends with a slash.</summary>
    public static void CopyDirectory(string srcPath, string destPath)
    {
        foreach (string file in Directory.GetFiles(srcPath)) File.Copy(file, destPath + Path.GetFileName(file), overwrite: true);
    }

    public static string? GetTxtFileContent(string path) => getFileBinaryData(path) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    public static void DeleteFilesInDir(string path)
    {
        foreach (string file in filesIn(path)) File.Delete(file);
    }

    public static void DeleteFile(string path) => Files.Delete(path);

    /// <summary>Creates or empties the file; the caller closes the writer.</summary>
    public static BinaryWriter CreateFileWithBinary(string path) => new(File.Create(path));

    public static void DeleteDir(string path) => Directory.Delete(path, recursive: true);

    public static bool DeleteFileOrDir(string path)
    {
        if (dirExists(path)) DeleteDir(path);
        else if (fileExists(path)) DeleteFile(path);
        else
        {
            Log.Info("DeleteFileOrDir path is not exist");
            return false;
        }
        return true;
    }

    /// <summary>Empties a folder and keeps it.</summary>
    public static void clearFilesInDir(string path)
    {
        if (!dirExists(path)) return;
        DeleteFilesInDir(path);
        foreach (string folder in Directory.GetDirectories(path)) DeleteDir(folder);
    }

    public static bool copyDirData(string srcPath, string destPath)
    {
        if (!dirExists(srcPath)) return false;
        Directory.Move(srcPath, destPath);
        return true;
    }

    public static FileStream? getFileStream(string path) => fileExists(path) ? File.OpenRead(path) : null;

    public static bool fileMoveTo(string srcFile, string destFile)
    {
        if (!fileExists(srcFile)) return false;
        File.Move(srcFile, destFile);
        return true;
    }

    /// <summary>The whole file; one that is still being saved is waited for.</summary>
    public static byte[]? getFileBinaryData(string path)
    {
        Files.Finish();
        return fileExists(path) ? File.ReadAllBytes(path) : null;
    }

    /// <summary>Writes a block with its length, a 32-bit number, in front, and disposes the stream.</summary>
    public static void WriteDataToWriter(BinaryWriter writer, MemoryStream data)
    {
        writer.Write((int)data.Length);
        data.WriteTo(writer.BaseStream);
        data.Dispose();
    }

    private static string[] filesIn(string path) => dirExists(path) ? Directory.GetFiles(path) : [];

    private static void tellIfNew(string path)
    {
        if (!fileExists(path)) Log.Info("A new file was made");
    }
}

public static class FileMD5Helper
{
    /// <summary>32 digits; nothing for a missing file.</summary>
    public static string GenerateFileMD5Upper(string path)
    {
        if (!File.Exists(path)) return "";
        using FileStream file = File.OpenRead(path);
        return byteArrayToString(MD5.HashData(file));
    }

    public static string byteArrayToString(byte[] bytes) => Convert.ToHexString(bytes);
}
