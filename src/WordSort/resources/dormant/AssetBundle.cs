using System.IO.Compression;
using System.Text;
using Engine;

namespace WordSort;

/// <summary>
/// Assets from outside: a zip laid out like the folder "assets", held in memory. Templates and clips are not taken from it, for they name code.
/// </summary>
public sealed class AssetBundle
{
    const int LargestAsset = 16 << 20, LargestSide = 4096;

    readonly ZipArchive zip;
    readonly Dictionary<string, ZipArchiveEntry> entries = new(StringComparer.OrdinalIgnoreCase);

    AssetBundle(byte[] bytes)
    {
        zip = new ZipArchive(new MemoryStream(bytes));
        foreach (var entry in zip.Entries) entries[Path.ChangeExtension(entry.FullName, null)] = entry;
    }

    /// <summary>Null when the bytes are no bundle.</summary>
    public static AssetBundle? Read(byte[] bytes)
    {
        try { return new AssetBundle(bytes); }
        catch (InvalidDataException) { return null; }
    }

    /// <summary>A picture, a sound or a text by its path without extension, in any case; null when there is none that can be read.</summary>
    public object? Load(string path)
    {
        // A bundle may be read by several workers.
        lock (zip)
        {
            if (!entries.TryGetValue(path, out var entry)) return null;
            try
            {
                return Path.GetExtension(entry.Name).ToLowerInvariant() switch
                {
                    ".png" or ".jpg" or ".jpeg" or ".webp" => LoadManager.Decode(Bytes(entry), LargestSide),
                    ".txt" or ".json" => Encoding.UTF8.GetString(Bytes(entry)),
                    ".sound" => new SoundPlayer(Open, World.Current.Clock, null).Load(path),
                    _ => null,
                };
            }
            catch (Exception failure) when (failure is InvalidDataException or EndOfStreamException)
            {
                Debug.LogError($"The bundle's {entry.FullName} can't be read: {failure.Message}");
                return null;
            }
        }
    }

    /// <summary>Its sounds may use the game's instruments.</summary>
    Stream? Open(string path) => entries.TryGetValue(path, out var entry) ? new MemoryStream(Bytes(entry)) : World.Current.Assets.Open(path);

    static byte[] Bytes(ZipArchiveEntry entry)
    {
        if (entry.Length > LargestAsset) throw new InvalidDataException($"{entry.Length} bytes are too many");
        var bytes = new byte[entry.Length];
        using var stream = entry.Open();
        stream.ReadExactly(bytes);
        return bytes;
    }
}
