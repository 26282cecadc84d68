namespace Engine;

/// <summary>Everything that the game keeps on this computer. One running game owns it at a time.</summary>
public sealed class DataFolder : IDisposable
{
    readonly FileStream ownership;

    /// <exception cref="IOException">Another running game has the folder open, or a file can't be used.</exception>
    /// <exception cref="UnauthorizedAccessException">The same, in the system's other words.</exception>
    public DataFolder(string root)
    {
        Root = Path.GetFullPath(root);
        SafeFile.CreateFolder(Root);
        ownership = SafeFile.Open(Path.Combine(Root, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite);
        try
        {
            var everywhere = new EnumerationOptions { RecurseSubdirectories = true };
            foreach (var left in Directory.EnumerateFiles(Root, "*" + SafeFile.Unfinished, everywhere)) File.Delete(left);
            Preferences = new Preferences(PathOf("preferences"));
        }
        catch
        {
            ownership.Dispose();
            throw;
        }
    }

    public string Root { get; }

    public Preferences Preferences { get; }

    /// <summary>The folder that the desktop gives to programs for a user's data, such as ~/.local/share on Linux. It may be missing.</summary>
    public static string DefaultRoot(string game) =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), game);

    /// <summary>The full path of a file or folder in here. Names may come from a server, so none leads out.</summary>
    public string PathOf(string name)
    {
        var path = Path.GetFullPath(Path.Combine(Root, name));
        return path == Root || path.StartsWith(Root + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? path
            : throw new ArgumentException($"'{name}' leads out of the data folder");
    }

    /// <summary>Full paths of the files directly in a folder, by name; none when it is missing.</summary>
    public IReadOnlyList<string> Files(string folder = "", string pattern = "*")
    {
        var path = PathOf(folder);
        if (!Directory.Exists(path)) return [];
        return [.. Directory.EnumerateFiles(path, pattern).Where(file => !file.EndsWith(SafeFile.Unfinished)).Order(StringComparer.Ordinal)];
    }

    /// <summary>When the file was last written, or null when it is missing.</summary>
    public DateTime? LastWriteUtc(string name) => File.Exists(PathOf(name)) ? File.GetLastWriteTimeUtc(PathOf(name)) : null;

    public void Dispose()
    {
        Preferences.Dispose();
        ownership.Dispose();
    }
}
