/*
 * Rows that set the player's progress and props. A typed row goes from Row through
 * GMUIStyle.Numbers into Change, which applies the new values, uploads them, redraws the home
 * screen and confirms. Input that can't be used is thrown as a FormatException on the way and ends
 * as a toast in GMUI.Use.
 */
namespace WordSort;

/// <summary>What the player has and how far he has come, changed as a level or a reward would change it.</summary>
sealed class GMPageAssets : IGMPage
{
    public string PageName => "Asset test";

    public IEnumerable<GMUIStyle> BuildStyles() =>
    [
        Row("Passed levels (the next one is played)", "199 leads to level 200", 1, numbers => UserAssetHub.LevelAsset.SetLevel(Within(numbers[0], GameDefine.InsideLevelCount))),
        .. new[] { 10, 50, 200, 500, GameDefine.InsideLevelCount }.Select(level => GMUIStyle.Button($"Level {level} is next", () => Change(() => UserAssetHub.LevelAsset.SetLevel(level - 1)))),
        GMUIStyle.Button("Three of each tool", () => Change(() =>
        {
            // One Change surrounds the whole loop, so the three tools cost one upload and one
            // redraw.
            foreach (var tool in new[] { PropId.HINTPROP, PropId.CONNECTPROP, PropId.PASSPROP }) UserAssetHub.PropAsset.AddProp(tool, 3);
        })),
        Row("Add props", "id,count", 2, numbers => AddProp((PropId)numbers[0], numbers[1])),
        Row("Passed daily levels", "enter here", 1, numbers => UserAssetHub.DailyLevelAsset.SetLevel(Within(numbers[0], GameDefine.InsideDailyLevelCount))),
        GMUIStyle.Button("Fill the piggy bank", static () =>
        {
            if (!PiggyBankMgr.Instance.IsOpen()) GMUI.Tell("There is no piggy bank now");
            else if (PiggyBankMgr.Instance.Bank is { } bank) PiggyBankMgr.Instance.Collect(new() { activityId = bank.Period, collectNum = bank.Most });
        }),
        GMUIStyle.Toggle("All frames, names and badges may be worn", UserMgr.Instance.GMUNLOCKSTATE, UserMgr.Instance.SetGmUnlockAll),
        GMUIStyle.Text("Props: " + string.Join(", ", Enum.GetValues<PropId>().Select(prop => $"{(int)prop} {prop}"))),
    ];

    static GMUIStyle Row(string desc, string tip, int count, Action<int[]> change) => GMUIStyle.Input(desc, text =>
    {
        // Read before Change begins, so that text with the wrong count of numbers touches nothing.
        var numbers = GMUIStyle.Numbers(text, count);
        Change(() => change(numbers));
    }, tip: tip);

    /// <summary>
    /// Both ends are allowed: 0 means that no level is passed, and the last level means that all
    /// are.
    /// </summary>
    static int Within(int level, int last) => level >= 0 && level <= last ? level : throw new FormatException($"Levels go from 0 to {last}");

    static void AddProp(PropId prop, int count)
    {
        // The cast from int accepts any number, so undefined ids have to be stopped here. The sign
        // then picks the direction: "2,-3" spends three of prop 2.
        if (!Enum.IsDefined(prop)) throw new FormatException($"There is no prop {(int)prop}");
        if (count < 0) UserAssetHub.PropAsset.SpendProp(prop, -count);
        else UserAssetHub.PropAsset.AddProp(prop, count);
    }

    static void Change(Action change)
    {
        // Comes first, because a throw here skips the upload, the redraw and "Done".
        change();
        ModuleCenter.GetUserAssetsModule()!.UploadAll();
        MainNavBar.RefreshHome(RefreshType.All);
        GMUI.Tell("Done");
    }
}
