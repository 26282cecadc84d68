using System.Security.Cryptography;
using Engine;

namespace WordSort;

/// <summary>Copies and moves files and whole folders.</summary>
public static partial class FileUtil
{
    /// <inheritdoc cref="Try(string, Action)"/>
    static bool Try(string failed, Action write, Action? onDiskFull) => Try(failed, () =>
    {
        try { write(); }
        catch (Exception failure)
        {
            CheckDiskFull(failure, onDiskFull);
            throw;
        }
    });

    /// <summary>Runs the callback when a failure means that the disk is full.</summary>
    public static void CheckDiskFull(Exception failure, Action? onDiskFull = null)
    {
        var text = failure.ToString();
        if (SafeFile.IsDiskFull(failure) || Says("disk full") || Says("no space left on device")) onDiskFull?.Invoke();

        bool Says(string words) => text.Contains(words, StringComparison.OrdinalIgnoreCase);
    }

    public static void EnsureParentDirectory(string path) => CreateDirectories(Path.GetDirectoryName(path.Replace('\\', '/')) ?? "");

    /// <summary>Null on any failure.</summary>
    public static byte[]? ReadAllBytes(string path)
    {
        try { return File.ReadAllBytes(path); }
        catch (Exception) { return null; }
    }

    /// <summary>The callback runs on the worker that reads.</summary>
    public static void ReadAllBytesAsync(string path, Action<byte[]?> callback) =>
        World.Current.Workers.Run(() => callback(ReadAllBytes(path))).Forget($"reading {path}");

    /// <summary>"-1" when there is no such file.</summary>
    public static string ReadText(string path) => File.Exists(path) ? File.ReadAllText(path) : "-1";

    public static bool PasteFile(string path, byte[] bytes, Action? onDiskFull = null) =>
        Try("FileUtil.PasteFile() failed. exception = ", () => SafeFile.Write(path, bytes), onDiskFull);

    /// <summary>Leaves an existing file as it is.</summary>
    public static bool CreatText(string path, string text, Action? onDiskFull = null) =>
        !File.Exists(path) && Try("FileUtil.CreatText() failed. exception = ", () => SafeFile.Write(path, text), onDiskFull);

    public static bool CopyFile(string destination, string source, Action? onDiskFull = null) =>
        File.Exists(source) && Try("FileUtil.CopyFile() failed. exception = ", () => SafeFile.Write(destination, File.ReadAllBytes(source)), onDiskFull);

    /// <summary>The source stays when the copy failed.</summary>
    public static bool MoveFile(string destination, string source)
    {
        if (!CopyFile(destination, source)) return false;
        File.Delete(source);
        return true;
    }

    /// <summary>Replaces the destination folder. False when a file could not be copied.</summary>
    public static bool CopyDirectory(string destination, string source, BoolDelegate<string>? skip = null)
    {
        DeleteDirectory(destination);
        CreateDirectories(destination);
        var copied = true;
        WalkFiles(source, path =>
        {
            if (skip?.Invoke(path) != true) copied &= CopyFile(Path.Combine(destination, Path.GetRelativePath(source, path)), path);
        });
        return copied;
    }

    /// <summary>The source stays when a file could not be copied.</summary>
    public static bool MoveDirectory(string destination, string source)
    {
        if (!Directory.Exists(source) || !CopyDirectory(destination, source)) return false;
        DeleteDirectory(source);
        return true;
    }

    /// <summary>Gives the full path of every file at any depth, with "/" between its parts.</summary>
    public static void WalkFiles(string folder, VoidDelegate<string>? visit)
    {
        if (visit != null && Directory.Exists(folder)) WalkEntries(folder, file => visit(file.FullName.Replace('\\', '/')));
    }

    /// <param name="enter">whether to go into a folder</param>
    public static void WalkEntries(string folder, VoidDelegate<FileSystemInfo>? visit, BoolDelegate<FileSystemInfo>? enter = null)
    {
        if (visit == null) return;
        foreach (var entry in new DirectoryInfo(folder).EnumerateFileSystemInfos())
        {
            if (entry is FileInfo) visit(entry);
            else if (enter?.Invoke(entry) != false) WalkEntries(entry.FullName, visit, enter);
        }
    }

    /// <summary>A file of this one line.</summary>
    public static void WriteTextLine(string path, string text) => SafeFile.Write(path, text + Environment.NewLine);

    public static string TrimLeadingSeparators(string path) => path.TrimStart('/', '\\');
    public static string ToFileUrlTriple(string path) => "file:///" + path;
    public static string ToFileUrlDouble(string path) => "file://" + path;
    public static string Sha1Hex(byte[] bytes) => Convert.ToHexString(SHA1.HashData(bytes));
    public static float BytesToKB(float bytes) => bytes / 1024;
    public static float BytesToMB(float bytes) => bytes / 1024 / 1024;
    public static string NewUniqueId() => Guid.NewGuid().ToString("n");
}
