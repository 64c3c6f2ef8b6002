using System.Runtime.InteropServices;

namespace Sandtable.Desktop;

/// <summary>Memory outside .NET, where pictures lie.</summary>
internal static partial class NativeMemory
{
    private const int MapThreshold = -3, LargeBlock = 256 * 1024;

    /// <summary>
    /// Lets Linux have the memory of each large picture back as soon as it is freed. Left alone, the C library raises its
    /// threshold with the first large block and keeps what follows.
    /// </summary>
    public static void GiveBackPictures()
    {
        if (!OperatingSystem.IsLinux()) return;
        try { mallopt(MapThreshold, LargeBlock); }
        catch (Exception problem) when (problem is DllNotFoundException or EntryPointNotFoundException) { } // another C library, with ways of its own
    }

    [LibraryImport("libc.so.6")]
    private static partial int mallopt(int parameter, int value);
}
