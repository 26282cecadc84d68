/*
 * Covers what the game hears from its support services: notices of newer versions, the lobby's
 * consent to crash reports, and the help page. ReachHome brings the kept game to its home screen
 * and past its first push, and only then do the tests count windows and requests. For versions,
 * Announce changes what the lobby says and waits until SupportMgr has it, Act tries something that
 * a notice may hold up, and Answer presses a button on the notice. The restarts show what was
 * saved or written to file.
 */
using System.Text.Json;
using Lobby;
using wordmsg.game;

namespace WordSort.Tests;

/// <summary>Newer versions, pages of support, and what these hear from the game.</summary>
public sealed partial class SupportTests : IDisposable
{
    const string Notice = "Canvas/Layers/Popup/TopAgainSureUI/Panel/";

    readonly KeptGame kept = KeptGame.Played();

    public void Dispose() => kept.Dispose();

    static bool IsAsked => UIManager.Instance.ExistUI(UIDataDefine.TopAgainSureUI);

    void ReachHome()
    {
        kept.ReachHome(23);
        kept.Game.RunUntil(() => !LoginHelper.IsFirstPush);
    }

    void Answer(string button)
    {
        kept.Game.Tap(Notice + button);
        kept.Game.Run(1);
    }

    [Fact]
    public void A_newer_version_is_told_as_often_as_it_matters()
    {
        ReachHome();
        Assert.False(IsAsked);
        // Counts how often the action behind the check was really let through, apart from whether
        // a notice was shown.
        var acted = 0;

        Announce("1.0.0.0", 3);
        // Level 1 asks once, then lets actions pass for the day. A day later the next action is
        // held back behind a new notice, and closing that lets it through, so acted goes from 1 to
        // 2.
        Announce("2.0.0.0", 1);
        kept.Game.RunUntil(() => IsAsked);
        kept.Game.Run(1);
        Answer("BtnContinue");
        Act();
        Assert.Equal((1, false), (acted, IsAsked));
        kept.Game.Time.Advance(TimeSpan.FromDays(1));
        Act();
        Assert.Equal((1, true), (acted, IsAsked));
        Answer("PopBg/Close");
        Assert.Equal((2, false), (acted, IsAsked));

        Announce("2.0.0.0", 2);
        kept.Game.RunUntil(() => IsAsked);
        kept.Game.Run(1);
        Answer("BtnContinue");
        // At level 2 each action asks again, but Continue lets it go on: two rounds take acted
        // from 2 to 4.
        for (var i = 0; i < 2; i++)
        {
            Act();
            Answer("BtnContinue");
        }
        Assert.Equal(4, acted);

        Announce("2.0.0.0", 3);
        kept.Game.RunUntil(() => IsAsked);
        kept.Game.Run(1);
        // There is no store, and the window stays until it is closed.
        Answer("BtnContinue");
        Assert.True(IsAsked);
        Answer("PopBg/Close");
        Act();
        // At level 3 the notice is back at the next action, and closing it let nothing through, so
        // acted is still 4.
        Assert.Equal((4, true), (acted, IsAsked));

        // Known before the lobby has said anything.
        kept.EndLobby();
        kept.Restart();
        // With the lobby ended the list can only come from what the game itself has kept.
        kept.Game.RunUntil(() => SupportMgr.Instance.versionInfos.Value is [{ version: "2.0.0.0" }]);

        void Act()
        {
            SupportMgr.Instance.CheckModuleUpdate(Module.MODULE_ALL, () => acted++);
            kept.Game.Run(1);
        }

        void Announce(string version, int level)
        {
            kept.Lobby.Get<Support>().Announce(version, level);
            SupportMgr.Instance.ReqVersionConfig();
            kept.Game.RunUntil(() => SupportMgr.Instance.versionInfos.Value is [{ } info] && (info.version, info.tipLevel) == (version, level));
        }
    }

    /// <summary>
    /// Parts count as numbers, so 1.1 is above 1.0.10. Missing parts make nothing newer, while a
    /// further part above zero does. An empty text, a letter, a negative part or one too large for
    /// an int gives false, so a garbled version never raises a notice.
    /// </summary>
    [Theory]
    [InlineData("1.1.0.0", "1.0.10.0", true)]
    [InlineData("1.0.10.0", "1.1.0.0", false)]
    [InlineData("0.9.10.0", "1.0.0.0", false)]
    [InlineData("1.0.0.0", "1.0.0.0", false)]
    [InlineData("1.1", "1.0.10.0", true)]
    [InlineData("1.0", "1.0.0.0", false)]
    [InlineData("1.0", "1.0.0.1", false)]
    [InlineData("1.0.0.0.1", "1.0.0.0", true)]
    [InlineData("", "1.0.0.0", false)]
    [InlineData("2.x.0.0", "1.0.0.0", false)]
    [InlineData("2.-1.0.0", "1.0.0.0", false)]
    [InlineData("99999999999.0.0.0", "1.0.0.0", false)]
    public void Versions_are_compared_part_by_part(string version, string than, bool isNewer) => Assert.Equal(isNewer, SupportMgr.IsNewer(version, than));

    [Fact]
    public void Failures_may_be_reported_once_the_lobby_has_agreed()
    {
        kept.Lobby.Switches.Set("api/WordUserService/CrashTracking", new Switch(Trouble.CutBefore));
        ReachHome();
        // The request was cut, which is neither yes nor no: nothing is stored, and the default of
        // -1 comes back.
        Assert.Equal(-1, Consent());
        kept.Lobby.Switches.TakeAllBack();
        SupportMgr.Instance.CheckCrashReportAllowed();
        kept.Game.RunUntil(() => Consent() == 1);
        SupportMgr.Instance.CheckCrashReportAllowed();
        // One request was cut and one was answered. The check after the consent adds none, because
        // the answer is kept.
        Assert.Equal(2, kept.Sent.Count(route => route == "CrashTracking"));

        // The workers have written when the game is ended.
        var player = UserMgr.Instance.UserId;
        kept.Restart();
        var told = File.ReadLines(PathDefine.Services + "crashes.jsonl").Select(line => JsonDocument.Parse(line).RootElement).Take(2).ToList();
        Assert.Equal(["Init", "SetUserId"], told.Select(line => line.GetProperty("call").GetString()));
        Assert.Equal($"{player}", told[1].GetProperty("with").GetProperty("userId").GetString());

        static int Consent() => PlayerPrefsUtils.GetInt(PPDefine.int_CrashReport, -1);
    }

    [Fact]
    public void Support_opens_in_the_browser_or_tells_its_address()
    {
        ReachHome();
        // Puts an earlier address in place, so the check below shows that the help page has
        // replaced it.
        kept.Game.World.Device.OpenAddress("https://elsewhere.example");
        UIManager.Instance.ShowUIForms(UIDataDefine.WebUI, GameDefine.GetCustomerServiceUrl() + "?notch=0");
        kept.Game.Run(1);
        Assert.Equal("/help?notch=0", kept.Game.World.Device.OpenedAddress!.PathAndQuery);
        Assert.False(UIManager.Instance.ExistUI(UIDataDefine.WebUI));
        // What no browser opens.
        UIManager.Instance.ShowUIForms(UIDataDefine.WebUI, "page://localhost:81/help?notch=0");
        kept.Game.Run(1);
        // When no browser takes the address, the window shows it for the player to copy by hand,
        // without scheme and query.
        Assert.Equal("localhost:81/help", kept.Game.Read("Canvas/Layers/Popup/WebUI/Panel/Address/Text"));
        kept.Game.Tap("Canvas/Layers/Popup/WebUI/Panel/BtnClose");
        Assert.False(UIManager.Instance.ExistUI(UIDataDefine.WebUI));
    }
}
