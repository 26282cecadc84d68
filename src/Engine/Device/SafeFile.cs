using System.Text;

namespace Engine;

/// <summary>Files that are whole at every moment, old or new, and readable by their owner only.</summary>
public static class SafeFile
{
    /// <summary>Ends the names of files that are being written.</summary>
    internal const string Unfinished = ".unfinished";

    const UnixFileMode OwnerFile = UnixFileMode.UserRead | UnixFileMode.UserWrite;
    const UnixFileMode OwnerFolder = OwnerFile | UnixFileMode.UserExecute;

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Replaces the file, and makes its folder when missing.</summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        CreateFolder(Path.GetDirectoryName(Path.GetFullPath(path))!);
        // Two threads may write the same file: the last one wins.
        var beside = $"{path}.{Guid.NewGuid():n}{Unfinished}";
        try
        {
            using (var file = Open(beside, FileMode.CreateNew, FileAccess.Write))
            {
                file.Write(bytes);
                Disk.Force(file.SafeFileHandle);
            }
            File.Move(beside, path, overwrite: true);
        }
        catch
        {
            File.Delete(beside);
            throw;
        }
    }

    public static void CreateFolder(string path)
    {
        if (Directory.Exists(path)) return;
        if (OperatingSystem.IsWindows())
        {
            Directory.CreateDirectory(path);
            return;
        }
        // The system gives these rights to the last folder only.
        if (Path.GetDirectoryName(path) is { Length: > 0 } parent) CreateFolder(parent);
        Directory.CreateDirectory(path, OwnerFolder);
    }

    public static bool IsDiskFull(Exception failure)
    {
        if (failure is not IOException) return failure.InnerException is { } cause && IsDiskFull(cause);
        var code = failure.HResult & 0xffff;
        // No space left, or the owner's quota used up; other systems use the same numbers for other things.
        return OperatingSystem.IsWindows() ? code is 112 or 39 : code == 28 || code == (OperatingSystem.IsMacOS() ? 69 : 122);
    }

    /// <summary>Opens a file, as a rule for no one else meanwhile; a new one belongs to its owner only.</summary>
    internal static FileStream Open(string path, FileMode mode, FileAccess access, FileShare share = FileShare.None)
    {
        var options = new FileStreamOptions { Mode = mode, Access = access, Share = share, BufferSize = 0 };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = OwnerFile;
        return new FileStream(path, options);
    }
}
