/*
 * Finds a name's look by its id in a short list written in the code.
 */
namespace WordSort;

public sealed class NameFacadeCfgLoader : CfgSingleton<NameFacadeCfgLoader>
{
    readonly List<NameFacadeCfg> nameFacadeCfgs =
    [
        new(1, eNameFacadeType.Default, 0),
        new(2, eNameFacadeType.Pass, 2, "Prefabs/Common/TextCommon/GoldName", "season_title"),
        new(270001, eNameFacadeType.Activity, 1, "Prefabs/Common/TextCommon/GoldName_270001", "sevendays_signin_title"),
    ];

    /// <summary>
    /// Null for an unlisted id; with duplicates the first entry would win.
    /// </summary>
    public NameFacadeCfg? GetCfg(long id) => nameFacadeCfgs.Find(facade => facade.nameFacadeId == id);
}
