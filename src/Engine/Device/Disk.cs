using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>What lies behind the memory in which the system keeps files for a while.</summary>
static class Disk
{
    /// <summary>macOS: down to what the disk keeps without power.</summary>
    const int FullSync = 51;

    /// <summary>Waits until what was written outlives a power cut.</summary>
    /// <exception cref="IOException">The disk refuses it.</exception>
    public static void Force(SafeFileHandle file)
    {
        // Elsewhere .NET 10 never tells that it failed.
        if (OperatingSystem.IsWindows()) RandomAccess.FlushToDisk(file);
        // A Mac's fsync alone leaves it in the disk's own memory.
        else if (!OperatingSystem.IsMacOS() || !Try(() => FControl(file, FullSync))) Try(() => FSync(file));
    }

    /// <returns>false where the file system knows no such thing, which .NET lets be, too</returns>
    static bool Try(Func<int> sync)
    {
        const int interrupted = 4, invalid = 22, noDevice = 25, readOnly = 30, notSupported = 95, notSupportedOnMac = 45;
        int error;
        do error = sync() == 0 ? 0 : Marshal.GetLastPInvokeError();
        while (error == interrupted);
        return error switch
        {
            0 => true,
            invalid or noDevice or readOnly or notSupported or notSupportedOnMac => false,
            _ => throw new IOException($"The disk refuses: {Marshal.GetPInvokeErrorMessage(error)}", error),
        };
    }

    [DllImport("libc", EntryPoint = "fcntl", SetLastError = true)]
    static extern int FControl(SafeFileHandle file, int command);

    [DllImport("libc", EntryPoint = "fsync", SetLastError = true)]
    static extern int FSync(SafeFileHandle file);
}
