using Engine;

namespace WordSort;

/// <summary>Free space where the game keeps its files. When it can't be found out, there is plenty.</summary>
public static class StorageUtil
{
    const long Megabyte = 1 << 20;
    const long Plenty = 512000 * Megabyte;

    /// <summary>0 when it can't be found out.</summary>
    public static long GetAndroidFreeSpaceBytes()
    {
        try { return new DriveInfo(World.Current.Data.Root).AvailableFreeSpace; }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Debug.LogError("[StorageUtil] GetAndroidFreeSpaceBytes error: " + failure);
            return 0;
        }
    }

    public static long GetFreeSpaceBytesOrDefault() => GetAndroidFreeSpaceBytes() is > 0 and var bytes ? bytes : Plenty;
    public static long GetFreeSpaceMB() => GetFreeSpaceBytesOrDefault() / Megabyte;
    public static bool HasFreeBytes(long needed) => GetFreeSpaceBytesOrDefault() > needed;
    public static bool HasFreeMB(long needed) => GetFreeSpaceMB() > needed;
    public static bool HasMoreThan300MB() => HasFreeMB(300);
}
