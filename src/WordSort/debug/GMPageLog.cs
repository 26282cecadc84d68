/*
 * Rows that open the log of this run or copy a log file to the clipboard. The page holds the
 * window because Refresh replaces its own rows there, while the other pages only hand rows over.
 */
using Engine;

namespace WordSort;

/// <summary>The log of this run, and the files of all.</summary>
sealed class GMPageLog(GMUI window) : IGMPage
{
    public string PageName => "Log list";

    public IEnumerable<GMUIStyle> BuildStyles() =>
    [
        GMUIStyle.Button("Show the log of this run", () =>
        {
            GMUI.Close();
            Reporter.Instance?.Open();
        }),
        GMUIStyle.Button("Refresh log list", Refresh),
        .. Files().Select(file => GMUIStyle.Button(Path.GetFileName(file), "copy", () => Copy(file))),
    ];

    /// <summary>The latest first.</summary>
    static IEnumerable<string> Files() => !Directory.Exists(PathDefine.LogFolder) ? []
        : Directory.GetFiles(PathDefine.LogFolder).Where(file => !file.Contains(".DS_Store")).OrderDescending();

    void Refresh()
    {
        // Clearing also forgets the current tab. Otherwise SwitchTab would take the tab for
        // already shown, return early, and leave it empty.
        window.ClearTab(GMUITab.LOG_LST);
        foreach (var row in BuildStyles()) window.AddItem(GMUITab.LOG_LST, row);
        window.SwitchTab(GMUITab.LOG_LST);
    }

    static void Copy(string file)
    {
        try
        {
            // The list may be older than the folder, so the file can be gone by now.
            if (File.Exists(file)) World.Current.Device.Clipboard = File.ReadAllText(file);
            GMUI.Tell(File.Exists(file) ? "Copy Success" : "Copy Failed");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { GMUI.Tell("Copy Failed : " + failure.Message); }
    }
}
