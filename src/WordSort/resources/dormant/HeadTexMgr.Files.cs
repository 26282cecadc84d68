/*
 * Deletes saved pictures from the folder on the device, sparing as many of the most recently
 * written as the caller asks for.
 */
using Engine;

namespace WordSort;

public sealed partial class HeadTexMgr
{
    static string Folder => $"{World.Current.Data.Root}/{ResourceEnum.Head}";

    /// <summary>
    /// Skips none, so all files go.
    /// </summary>
    public void DelAllCache() => DelPartialCache(0);

    /// <summary>Keeps the newest of the saved pictures.</summary>
    public void DelPartialCache(int count)
    {
        if (!Directory.Exists(Folder)) return;
        FileUtil.Try("DelPartialCache Fail:", () =>
        {
            foreach (var old in new DirectoryInfo(Folder).GetFiles().OrderByDescending(file => file.LastWriteTimeUtc).Skip(count)) old.Delete();
        });
    }
}
