/*
 * Sends messages to the bridge of a support page under different page addresses and reads the
 * scripts it answers with. Player details are given to the bridge's own origin, while the other
 * paths tried here are answered for a foreign page too. Answers are collected in scripts and
 * closing is counted in closed.
 */
using System.Text.Json;

namespace WordSort.Tests;

public sealed partial class SupportTests
{
    [Fact]
    public void A_page_of_support_hears_what_it_may_and_no_other_page_who_plays()
    {
        ReachHome();
        var (scripts, closed) = (new List<string>(), 0);
        var bridge = new WebBridge("https://help.example/chat?a=1", scripts.Add, () => closed++);
        // Same scheme, host and port as the bridge but another path, which is enough for an
        // answer.
        Say("https://help.example/other", "getInfo");
        var token = HttpRequestMgr.Instance.token;
        // The argument is JSON inside a JSON string, so after cutting off the call and its bracket
        // it is decoded twice.
        var told = JsonDocument.Parse(JsonSerializer.Deserialize<string>(scripts.Single()["getInfo(".Length..^1])!).RootElement;
        Assert.Equal(["token", "serverTime", "version", "accountId", "downloadChannel", "regionCode", "sourceCode", "deviceCode"], told.EnumerateObject().Select(value => value.Name));
        Assert.Equal((token, "wordsort"), (told.GetProperty("token").GetString(), told.GetProperty("sourceCode").GetString()));
        // Scheme, port and host differ in turn, and the last two name no host at all. The one
        // script left is the earlier answer.
        foreach (var page in new[] { "http://help.example/chat", "https://help.example:444/chat", "https://help.example.org/", "about:blank", "" }) Say(page, "getInfo");
        Assert.Single(scripts);

        // Nothing that is told can end the text that it stands in.
        SupportMgr.Instance.faqInfo = new() { ossUrl = "');alert(\"1\")</script>" };
        scripts.Clear();
        foreach (var path in new[] { "successLoad", "getFaqUrl", "arouseCamera", "openAlbumSetting", "dance" }) Say("https://elsewhere.example", path);
        kept.Game.Step();
        Assert.True(bridge.IsLoaded);
        // Five messages give three scripts: openAlbumSetting and dance answer nothing.
        Assert.Equal(["onLoadSuccess()", "getFaqUrl", "backCameraPic"], scripts.Select(script => script.EndsWith("()") ? script : script.Split('(')[0]));
        Assert.DoesNotMatch("['<]", scripts[1]);
        Assert.Contains("-1", scripts[2]);

        foreach (var (url, opened) in new[] { ("https://a.example/", true), ("file:///etc/passwd", false), ("", false), ("mailto:a@a.example", true) })
        {
            var before = kept.Game.World.Device.OpenedAddress;
            bridge.OnMessage("https://help.example", "openUrl", new Dictionary<string, string> { ["url"] = url });
            kept.Game.Step();
            // A refused address leaves the one opened before, which is why that is read ahead of
            // the message.
            Assert.Equal(opened ? url : before?.OriginalString, kept.Game.World.Device.OpenedAddress?.OriginalString);
        }
        // Without a "url" value the call must simply pass, with no exception.
        Say("https://help.example", "openUrl");
        Say("https://help.example", "close");
        Assert.Equal(1, closed);

        void Say(string page, string path) => bridge.OnMessage(page, path, new Dictionary<string, string>());
    }
}
