using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace WordSort;

/// <summary>
/// What a page of support and the game say to each other, where a browser in the game shows it. Each message of the page is a path with
/// arguments; the game answers by a script.
/// </summary>
/// <param name="address">the page that was opened: others don't learn who plays</param>
/// <param name="run">runs a script in the page</param>
/// <param name="close">closes the window</param>
public sealed class WebBridge(string address, Action<string> run, Action close)
{
    const int NoAlbum = -1;

    /// <summary>The page has told that it is there.</summary>
    public bool IsLoaded { get; private set; }

    /// <param name="page">the address of the page that speaks</param>
    public void OnMessage(string page, string path, IReadOnlyDictionary<string, string> arguments)
    {
        switch (path)
        {
            case "successLoad":
                IsLoaded = true;
                run("onLoadSuccess()");
                break;
            case "getInfo" when IsSameOrigin(page):
                Answer("getInfo", PlayerInfo());
                break;
            case "getFaqUrl":
                Answer("getFaqUrl", new() { ["url"] = SupportMgr.Instance.GetFaqUrl() });
                break;
            case "openUrl" when arguments.GetValueOrDefault("url") is { Length: > 0 } link:
                LoomUtils.QueueOnMainThread(() => OSUtils.OpenUrl(link));
                break;
            case "arouseCamera":
                LoomUtils.QueueOnMainThread(() => Answer("backCameraPic", new() { ["status"] = NoAlbum, ["picUrl"] = "" }));
                break;
            case "close":
                close();
                SupportMgr.Instance.RefreshFeedback();
                break;
        }
    }

    /// <summary>The player is back in the game.</summary>
    public void OnResume() => run("moveTouch()");

    bool IsSameOrigin(string page) =>
        Uri.TryCreate(page, UriKind.Absolute, out var speaking) && Uri.TryCreate(address, UriKind.Absolute, out var opened)
        && Uri.Compare(speaking, opened, UriComponents.SchemeAndServer, UriFormat.SafeUnescaped, StringComparison.OrdinalIgnoreCase) == 0;

    /// <summary>The page gets JSON in a text, in which nothing can end the text.</summary>
    void Answer(string function, JsonObject told) => run($"{function}({JsonSerializer.Serialize(told.ToJsonString())})");

    static JsonObject PlayerInfo() => new()
    {
        ["token"] = HttpRequestMgr.Instance.token,
        ["serverTime"] = TimeHelper.GetServerTimeMs().ToString(CultureInfo.InvariantCulture),
        ["version"] = GameDefine.InsideVersion,
        ["accountId"] = UserMgr.Instance.UserId.ToString(CultureInfo.InvariantCulture),
        ["downloadChannel"] = LoginMgr.Instance.GetDownloadChannel(),
        ["regionCode"] = LangMgr.Instance.GetLanguageCode(LangMgr.Instance.CurLang),
        ["sourceCode"] = GameDefine.Build.SourceCode,
        ["deviceCode"] = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "MacOS" : "Linux",
    };
}
