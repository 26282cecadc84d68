using System.Security.Cryptography;
using System.Text;
using Engine;

namespace WordSort;

/// <summary>Where the game keeps its files. Folders end in "/"; whoever writes to one makes it.</summary>
public static partial class PathDefine
{
    static string Root => World.Current.Data.Root;

    /// <summary>What is in here outlives every clearing of caches.</summary>
    public static string NoDelete => Root + "/NoDelete/";

    // Files in there
    public const string DeviceId = "deviceId", RegTime = "regTime", Seed = "seed";

    public static string CDNConfigs => NoDelete + "CDNConfigs/";
    public static string Configs => NoDelete + "Configs/";

    /// <summary>A file in <see cref="Configs"/>.</summary>
    public const string ConfigVersionInfo = "ConfigVersionInfo";

    public static string Levels => NoDelete + "Levels/";
    public static string Events => NoDelete + "Events/";
    public static string Tracks => NoDelete + "Tracks/";
    public static string ServerTrack => NoDelete + "ServerTrack/";

    /// <summary>What outside services would be told.</summary>
    public static string Services => NoDelete + "Services/";

    public static string Cache => NoDelete + "Caches/";
    public static string CarPhoto => NoDelete + "CarPhoto/";
    public static string Rank => NoDelete + "Rank/";
    /// <summary>Belongs to the test store alone.</summary>
    public static string Store => NoDelete + "Store/";

    public static string Updates => NoDelete + "Updates/";

    /// <summary>The one folder without "/" at its end.</summary>
    public static string Cards => Updates + "card";

    /// <summary>Only development builds write logs.</summary>
    public static string LogFolder => Root + "/Log/";

    // --- Names from outside

    const int LongestName = 100;

    /// <summary>A file name for whatever a server or a player calls something: the name itself when every system takes it as a plain file, else its hash.</summary>
    public static string FileName(string outside) =>
        IsPlain(outside) ? outside : Hash(outside);

    /// <summary>The same for one part of a name whose parts are joined by dots, such as a device's id.</summary>
    public static string PartOfFileName(string outside) => outside.Contains('.') ? Hash(outside) : FileName(outside);

    static string Hash(string outside) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(outside)));

    /// <summary>Letters, digits, "-", "_" and dots between them, and no name that some system keeps for a device.</summary>
    public static bool IsPlain(string name)
    {
        if (name.Length is 0 or > LongestName || name[0] == '.' || name[^1] == '.') return false;
        if (!name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_' or '.')) return false;
        var stem = name.Split('.')[0].ToUpperInvariant();
        return stem is not ("CON" or "PRN" or "AUX" or "NUL") && !(stem.Length == 4 && stem[..3] is "COM" or "LPT" && char.IsAsciiDigit(stem[3]));
    }
}
