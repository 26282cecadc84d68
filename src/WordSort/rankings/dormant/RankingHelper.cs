using System.Text;
using Engine;

namespace WordSort;

/// <summary>Rankings as texts, in a file for each: so they were kept once.</summary>
public static class RankingHelper
{
    /// <returns>empty for a list that has no file</returns>
    public static string FileName(RankingTab tab, RankingType type) => (tab, type) switch
    {
        (RankingTab.Friends, _) => "fI1.a",
        (RankingTab.Players, RankingType.World) => "pI1.a",
        (RankingTab.Players, _) => "pIL1.a",
        (RankingTab.Guild, RankingType.World) => "gI1.a",
        (RankingTab.Guild, _) => "gIL1.a",
        (RankingTab.FirstWins, _) => "fWI1.a",
        _ => "",
    };

    public static string FileName(RankingType type) => type == RankingType.History ? "cIH.a" : "cIS.a";

    static string PathOf(string name) => PathDefine.Rank + PathDefine.PartOfFileName(LoginMgr.Instance.deviceId) + name;

    public static void Write(string name, string text)
    {
        if (name != "") FileUtil.Try("FileUtil.PasteFile() failed. exception = ", () => SafeFile.Write(PathOf(name), Encoding.UTF8.GetBytes(text)));
    }

    /// <returns>null when nothing is kept</returns>
    public static string? Read(string name) => name != "" && FileUtil.ReadAllBytesIfExists(PathOf(name)) is { Length: > 0 } kept ? Encoding.UTF8.GetString(kept) : null;
}
