using Engine;

namespace WordSort;

/// <summary>Files and folders. What replaces a file does it as a whole, and tells whether it did.</summary>
public static partial class FileUtil
{
    public static void DeleteFileIfExists(string path)
    {
        if (File.Exists(path)) File.Delete(path);
    }

    /// <summary>With all that is in it.</summary>
    public static void DeleteDirectory(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
    }

    public static void ClearDirectory(string folder)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var entry in new DirectoryInfo(folder).EnumerateFileSystemInfos())
        {
            entry.Attributes = FileAttributes.Normal;
            if (entry is DirectoryInfo inner) inner.Delete(recursive: true);
            else entry.Delete();
        }
    }

    public static void CreateDirectories(string path)
    {
        if (path != "") SafeFile.CreateFolder(path.Replace('\\', '/'));
    }

    public static byte[]? ReadAllBytesIfExists(string path) => File.Exists(path) ? File.ReadAllBytes(path) : null;

    /// <summary>For a write that must not stop its caller: false, with a line in the log, when it failed.</summary>
    internal static bool Try(string failed, Action write)
    {
        try
        {
            write();
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Debug.LogError(failed + failure);
            return false;
        }
    }
}
