namespace WordSort;

/// <summary>Why the player is asked for a name, and who goes on afterwards.</summary>
/// <param name="title">above the field; empty = the usual one</param>
/// <param name="action">told whether the name has changed</param>
/// <param name="isGoOffline">take the name at once; the lobby hears of it later</param>
/// <param name="isShowToast">tell the player if the lobby refuses it then</param>
/// <param name="isPopWnd">ask before it is closed without a name</param>
/// <param name="popContent">that question; empty = the usual one</param>
public sealed record ChangeNameData(string title = "", Action<bool>? action = null, bool isGoOffline = false, bool isShowClose = true, bool isShowToast = true,
    bool isPopWnd = false, string popContent = "");
