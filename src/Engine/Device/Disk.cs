using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>What lies behind the memory in which the system keeps files for a while.</summary>
static class Disk
{
    /// <summary>Waits until what was written outlives a power cut.</summary>
    /// <exception cref="IOException">The disk refuses it.</exception>
    public static void Force(SafeFileHandle file)
    {
        // On Linux .NET 10 never tells that it failed.
        if (OperatingSystem.IsLinux()) Sync(file);
        else RandomAccess.FlushToDisk(file);
    }

    static void Sync(SafeFileHandle file)
    {
        const int interrupted = 4, invalid = 22, readOnly = 30, notSupported = 95;
        int error;
        do error = FSync(file) == 0 ? 0 : Marshal.GetLastPInvokeError();
        while (error == interrupted);
        // Some file systems know no such thing, and .NET lets them be, too.
        if (error is not (0 or invalid or readOnly or notSupported)) throw new IOException($"The disk refuses: {Marshal.GetPInvokeErrorMessage(error)}", error);
    }

    [DllImport("libc", EntryPoint = "fsync", SetLastError = true)]
    static extern int FSync(SafeFileHandle file);
}
