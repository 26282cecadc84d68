/*
 * Lets the game report purchases, adverts, errors, events and popups, then reads the JSON lines it
 * wrote for each service. Read restarts the game before it opens a file, so whatever a test needs
 * from the running game must be taken before that. It keeps the lines whose "call" matches and
 * hands back their "with" part, in the order of the file.
 */
using System.Text.Json.Nodes;
using Engine;
using static WordSort.TrackEvent;

namespace WordSort.Tests;

/// <summary>What stands in the files in place of outside services.</summary>
public sealed class ServiceDiaryTests : IDisposable
{
    readonly KeptGame kept = new();

    public ServiceDiaryTests() => Start();

    public void Dispose() => kept.Dispose();

    /// <summary>
    /// Runs again after a restart within a test, because the new game has to set up its services
    /// before it tracks anything more.
    /// </summary>
    static void Start()
    {
        FaceBookUtils.Instance.Init();
        FirebaseUtils.Instance.Init();
        AdjustUtils.Instance.Init();
    }

    /// <summary>All calls of one kind that the file holds, once the workers have written them.</summary>
    List<JsonNode> Read(string service, string call)
    {
        kept.Restart();
        var lines = File.ReadLines($"{PathDefine.Services}{service}.jsonl").Select(line => JsonNode.Parse(line)!);
        return [.. lines.Where(line => (string)line["call"]! == call).Select(line => line["with"]!)];
    }

    /// <summary>
    /// Prices are in cents: 499 becomes 4.99 USD. 999 still counts as small and 1000 as big, and
    /// first_pay comes once even across a restart. Of 21 adverts only the nine listed numbers are
    /// told, so the 21st adds nothing.
    /// </summary>
    [Theory]
    [InlineData(new[] { 499L }, 0, "finish_pay 4.99 USD, pay_count, pay_count_small 4.99 USD, first_pay")]
    [InlineData(new[] { 1000L, 999 }, 0, "finish_pay 10 USD, pay_count, pay_count_big, first_pay, finish_pay 9.99 USD, pay_count, pay_count_small 9.99 USD")]
    [InlineData(new long[0], 21, "ad_reward_01, ad_reward_02, ad_reward_03, ad_reward_05, ad_reward_07, ad_reward_10, ad_reward_13, ad_reward_15, ad_reward_20")]
    public void Purchases_and_adverts_tell_what_they_are_worth(long[] purchases, int adverts, string told)
    {
        foreach (var price in purchases)
        {
            TrackSDK.TrackFinishPay(7, price, "");
            // The first purchase ever, not that of a run.
            kept.Restart();
            Start();
        }
        for (; adverts > 0; adverts--) TrackSDK.CountAdReward();

        // A missing revenue or currency becomes an empty text, and Trim removes the spaces left
        // over, so "pay_count" stands alone.
        Assert.Equal(told, string.Join(", ", Read("attribution", "TrackEvent").Select(sent => $"{sent["name"]} {sent["revenue"]} {sent["currency"]}".Trim())));
        // The second service gets the same purchase events in the same order; only their names are
        // compared, and advert events are left out.
        var others = told.Split(", ").Select(name => name.Split(' ')[0]).Where(name => !name.StartsWith("ad_"));
        if (purchases.Length > 0) Assert.Equal(others, Read("facebook", "LogAppEvent").Select(sent => (string)sent["name"]!));
    }

    [Fact]
    public void The_errors_of_a_frame_are_one_report_and_a_warning_is_none()
    {
        Log.Error("one");
        Log.Warning("two");
        Log.Error("three");
        FirebaseUtils.Instance.FlushLogs();
        // The first flush has already sent what was gathered, so this one must not make a second
        // report.
        FirebaseUtils.Instance.FlushLogs();
        var report = (string)Assert.Single(Read("analytics", "LogException"))["text"]!;
        // With (?s) the dot also matches line breaks, so whatever follows "==>" may run over
        // several lines. The two errors must stand in their order, each with its time.
        Assert.Matches(@"(?s)^\d\d:\d\d:\d\d\.\d\d-\[Error\]one==>.* \n\d\d:\d\d:\d\d\.\d\d-\[Error\]three==>.* \n$", report);
    }

    [Fact]
    public void Events_of_the_catalogue_are_numbered_and_name_the_player_s_state()
    {
        GoldMgr.Instance.AddGold(40);
        TrackLogon(LogonEventType.LogonBtn, LogonType.FaceBook);
        TrackLogon(LogonEventType.LogonResult, LogonType.Apple, 2);
        // Called twice with the same type, but only one activity_entrance_show is expected below.
        for (var i = 0; i < 2; i++) TrackActivityOncePerType(5, ActivityCfgType.ActivityDesigner, 1);
        // Delays are held between 0 and 15,000: -3 is told as 0, 20 as it is, and 20,000 as
        // 15,000.
        foreach (var delay in new[] { -3, 20, 20_000 }) TrackRequestDelay("a route", 1, 2, delay);
        // The event brings a coin_num of its own, -1, which must give way to the player's real
        // gold.
        TrackMgr.Instance.SendEvent("1", "mine", EventType.Click, "a page", """{"coin_num": -1}""");
        var gold = GoldMgr.Instance.Gold;

        var events = Read("events", "TrackEvent");
        Assert.Equal(["logon_button_click", "logon_result", "activity_entrance_show", "delay_time", "delay_time", "delay_time", "mine"], events.Select(sent => (string)sent["name"]!));
        // The steps run on through events of different kinds, from 1 to 7, without a gap.
        Assert.Equal(Enumerable.Range(1, 7), events.Select(sent => (int)sent["step"]!));
        Assert.All(events, sent => Assert.Equal(gold, (int)sent["parameters"]!["coin_num"]!));
        Assert.Equal((2, 2), ((int)events[1]["parameters"]!["type"]!, (int)events[1]["parameters"]!["status"]!));
        Assert.Equal([0.0, 20, 15_000], events[3..6].Select(sent => (double)sent["parameters"]!["loading_time"]!));
    }

    [Fact]
    public void Every_popup_of_the_home_page_tells_how_it_was_left()
    {
        new LevelPlayer(kept.Game).Launch();
        kept.Game.RunUntil(() => MainUI.Instance is { blockOperate: false });
        // Stops the home page from opening popups by itself, which would mix with those shown
        // below.
        PopUpMgr.Instance.StopPopUp();
        var popups = Features.All.SelectMany(feature => feature.CreatePopUps()).ToList();
        foreach (var popup in popups)
        {
            popup.ShowPopUp(() => { });
            kept.Game.Run(0.5);
            // The last form in the list is the popup just shown. Closing it by its button is what
            // is told as status 2.
            UIManager.Instance.GetShowedUI()[^1].OnCloseBtnDown();
            kept.Game.Run(0.5);
        }
        UIManager.Instance.ShowUIForms(UIDataDefine.CSettingUI);

        // The popup events fill popup_type and the page event refer_page_name. The one that is
        // missing adds nothing, so one pattern serves both.
        var told = Read("events", "TrackEvent").Select(sent => $"{sent["name"]} {sent["parameters"]!["popup_type"]}{sent["parameters"]!["refer_page_name"]} {sent["parameters"]!["status"]}".Trim())
            .Where(line => line.StartsWith("popup") || line.StartsWith("page_enter"));
        Assert.Equal([.. popups.SelectMany(popup => new[] { $"popup_show {(int)popup.popId}", $"popup_click {(int)popup.popId} 2" }), "page_enter setting_page"], told);
    }
}
