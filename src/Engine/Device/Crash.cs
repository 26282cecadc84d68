using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Ways in which a program ends without a last word.</summary>
public enum CrashKind { Abort, AccessViolation, FatalError, WorkerThreadException }

/// <summary>Ends this process for real, to see what the next start makes of it.</summary>
static class Crash
{
    [DllImport("libc", EntryPoint = "abort")]
    static extern void AbortUnix();

    [DllImport("ucrtbase", EntryPoint = "abort")]
    static extern void AbortWindows();

    public static void Now(CrashKind kind)
    {
        switch (kind)
        {
            case CrashKind.Abort when OperatingSystem.IsWindows(): AbortWindows(); break;
            case CrashKind.Abort: AbortUnix(); break;
            // Nobody has memory there; close to 0 it would be a mere exception.
            case CrashKind.AccessViolation: Marshal.WriteInt32(1 << 30, 1); break;
            case CrashKind.FatalError: Environment.FailFast("A test of a fatal error"); break;
            case CrashKind.WorkerThreadException:
                new Thread(static () => throw new InvalidOperationException("A test of an uncaught exception on a worker thread")) { Name = "GMCrashTestThread", IsBackground = true }.Start();
                break;
        }
    }
}
