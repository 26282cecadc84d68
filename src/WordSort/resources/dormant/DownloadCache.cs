using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace WordSort;

/// <summary>Files that came before, each with the tag by which its server tells whether it has another one now. Safe on every thread.</summary>
static class DownloadCache
{
    const long Largest = 500 << 20;

    static readonly TimeSpan longest = TimeSpan.FromDays(2);

    static string Folder => World.Current.Data.Root + "/Downloads/";

    public static (EntityTagHeaderValue Tag, byte[] Bytes)? Find(string url)
    {
        if (FileUtil.ReadAllBytes(FileOf(url)) is not { } kept) return null;
        var end = Array.IndexOf(kept, (byte)'\n');
        return end >= 0 && EntityTagHeaderValue.TryParse(Encoding.ASCII.GetString(kept, 0, end), out var tag) ? (tag, kept[(end + 1)..]) : null;
    }

    public static void Keep(string url, EntityTagHeaderValue tag, byte[] bytes) =>
        FileUtil.Try("Keeping a download failed. exception = ", () => SafeFile.Write(FileOf(url), [.. Encoding.ASCII.GetBytes(tag + "\n"), .. bytes]));

    /// <summary>Lets go of what is old, and of the oldest when all takes too much room.</summary>
    public static void Maintain()
    {
        if (!Directory.Exists(Folder)) return;
        FileUtil.Try("MaintainCache failed. exception = ", () =>
        {
            long size = 0;
            foreach (var file in new DirectoryInfo(Folder).GetFiles().OrderByDescending(file => file.LastWriteTimeUtc))
                if ((size += file.Length) > Largest || World.Current.Clock.UtcNow - file.LastWriteTimeUtc > longest) file.Delete();
        });
    }

    static string FileOf(string url) => Folder + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(url)));
}
