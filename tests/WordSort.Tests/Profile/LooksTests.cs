/*
 * Plays the profile and editor windows in a headless game by tapping scene paths, and compares the
 * places where looks can be read: the scene, the values UserMgr holds and the account at the
 * lobby. The constructor brings the game to the home page, from which OpenEditor goes through the
 * profile into the editor. Choose then picks an item there, and a tap on BtnSave makes it count.
 * Tests that count requests first wait until HttpRequestMgr is idle. Dispose fails a test that
 * left unexpected errors behind.
 */
using Engine;
using Lobby;
using Messages;
using wordmsg;
using wordmsg.user;

namespace WordSort.Tests;

/// <summary>The profile and the editor of one's looks, as a player uses them, with a lobby that tells others of it.</summary>
public sealed class LooksTests : IDisposable
{
    const string Popups = "Canvas/Layers/Popup/", Editor = Popups + "UserInfoUI/Panel/", Profile = Popups + "ProfileUI/Panel/", Question = Popups + "AgainSureUI/Panel/Buttons/";
    /// <summary>
    /// Timed is unlocked with an end in server time, Other with 0 in its place. Once unlocked,
    /// either stands at place 1 of the frame row, so the tests choose that place.
    /// </summary>
    const int Plain = HeadHelper.DefaultHeadBgId, Timed = 1015, Other = 10150002;

    readonly KeptGame kept = KeptGame.Played();

    public LooksTests() => kept.ReachHome(23);

    public void Dispose()
    {
        // Where another player signs in, the channel of the one before is closed.
        var errors = kept.Game.Errors.Where(error => !error.StartsWith("Socket->")).ToList();
        // Comes before the assertion, so that the game is disposed of even when errors are found;
        // ToList has copied them by then.
        kept.Dispose();
        Assert.Empty(errors);
    }

    Headless Game => kept.Game;
    static UserMgr Player => UserMgr.Instance;

    /// <summary>
    /// Reads what UserMgr holds, not what the editor previews, so a choice that isn't saved yet
    /// leaves it as it was.
    /// </summary>
    static (string Portrait, long Frame) Worn
    {
        get
        {
            Player.GetLocalHead(out var portrait, out _);
            Player.GetLocalHeadFrame(out var frame, out _);
            return (portrait, frame);
        }
    }

    /// <summary>
    /// Looks the account up inside Alone. The id must have an account at the lobby, or reading Info
    /// throws.
    /// </summary>
    LoginInfo AtLobby(long id) => kept.Lobby.Alone(() => kept.Lobby.Get<Accounts>().Find(id)!.Info);

    /// <summary>By the portrait of the home page and the profile, as everybody comes there.</summary>
    void OpenEditor()
    {
        // Gives the editor a known start. Place n of the first portrait row holds portrait n - 1,
        // so place 4 is this one and place 2 is "1". The change is uploaded too, so a test that
        // counts requests has to wait for it.
        Player.SetLocalHead("3", AvatarType.BUILT_IN, upload: true);
        Tap(LevelPlayer.Home + "/Top/Head");
        Tap(Profile + "UserInfoModel/NameNode/BtnEditName");
    }

    /// <summary>
    /// Runs half a second after the tap, so that a window it opens is there for the next path. A
    /// test that must look at the moment right after calls Game.Tap itself.
    /// </summary>
    void Tap(string path)
    {
        Game.Tap(path);
        Game.Run(0.5);
    }

    /// <param name="page">the number of its tab</param>
    /// <param name="place">in the first row</param>
    void Choose(int page, string list, int place)
    {
        // The tab comes first, as its list has to be showing before an item in it can be tapped.
        // Number and list name must fit: 1 goes with Head, 2 with HeadBg.
        Tap($"{Editor}TabNode/{page}");
        Tap($"{Editor}SeleNode/{list}/Content/Row(Clone)/{place}");
    }

    bool CanSave => Game.World.Find(Editor + "Buttom/BtnSave")!.Active;
    static bool IsOpen(UIData window) => UIManager.Instance.ExistUI(window);

    [Fact]
    public void A_new_portrait_counts_when_it_is_saved_and_is_there_after_a_restart()
    {
        OpenEditor();
        Assert.False(CanSave);
        Choose(1, "Head", 2);
        // The preview shows the new portrait already, while the player still wears "3" until the
        // save.
        Assert.Equal(("3", "Head_1"), (Worn.Portrait, NameOf(Game.World.Find(Editor + "UserInfo/UserHead/HeadIcon")!)));
        Tap(Editor + "Buttom/BtnSave");
        Assert.Equal(("1", false), (Worn.Portrait, IsOpen(UIDataDefine.UserInfoUI)));
        Assert.Equal("Head_1", NameOf(Game.World.Find(Profile + "UserInfoModel/UserHead/HeadIcon")!));
        Assert.Equal("Head_1", NameOf(Game.World.Find(LevelPlayer.Home + "/Top/Head/UserHead/HeadIcon")!));
        kept.Restart();
        kept.ReachHome(23);
        Assert.Equal("Head_1", NameOf(Game.World.Find(LevelPlayer.Home + "/Top/Head/UserHead/HeadIcon")!));

        // Finds the name by comparing the sprite with Head_0 to Head_14; any other sprite makes
        // First throw and fails the test.
        static string NameOf(SceneObject portrait) => Enumerable.Range(0, 15).Select(id => "Head_" + id).First(name => Player.HeadAtlasSprite(name) == portrait.Get<Image>()!.Sprite);
    }

    [Fact]
    public void What_the_lobby_has_when_its_turn_comes_is_not_sent_again()
    {
        // The account gets its first portrait through a request of its own. Counting before that
        // is over would add it to the requests of this test.
        Game.RunUntil(() => AtLobby(Player.UserId).avatar != "" && HttpRequestMgr.Instance.IsIdle);
        Game.Run(0.5);
        var before = kept.Sent.Count();
        // Nothing is uploaded here, so the change is left for CheckAll to find. The second call
        // comes while the lobby may not have answered the first.
        Player.SetLocalHead("5", AvatarType.BUILT_IN, upload: false);
        Player.CheckAll();
        Player.CheckAll();
        Game.RunUntil(() => AtLobby(Player.UserId).avatar == "5" && HttpRequestMgr.Instance.IsIdle);
        Game.Run(0.5);
        // Counts the entries equal to this name: other requests may be among them, but a second
        // UpdateAvatar fails.
        Assert.Single(kept.Sent.Skip(before), "UpdateAvatar");
    }

    [Fact]
    public void A_picked_language_is_sent_at_once_and_not_again()
    {
        Game.RunUntil(static () => HttpRequestMgr.Instance.IsIdle);
        var before = kept.Sent.Count();
        LangMgr.Instance.SetLanguage(eLanguageType.German);
        Game.RunUntil(() => AtLobby(Player.UserId).language == (int)eLanguageType.German && HttpRequestMgr.Instance.IsIdle);
        Game.Run(0.5);
        LoginHelper.SyncPushSettings();
        // The count includes the sync just above, which must not send the language once more.
        Assert.Single(kept.Sent.Skip(before), "changeLanguage");
    }

    [Fact]
    public void A_frame_saved_alone_is_all_that_changes_and_others_see_it()
    {
        Player.UnlockHeadFrame(Other, 0);
        Game.Step();
        OpenEditor();
        // Noted now, because Player.UserId is somebody else's after the second sign-in below.
        var me = Player.UserId;
        // The next request waits for this one's answer.
        Game.RunUntil(() => AtLobby(me).avatar == "3" && HttpRequestMgr.Instance.IsIdle);
        var before = kept.Sent.Count();
        Choose(2, "HeadBg", 1);
        Tap(Editor + "Buttom/BtnSave");
        Assert.Equal(("3", Other), Worn);
        Assert.Equal(["UpdateAvatar"], kept.Sent.Skip(before).Where(route => route.StartsWith("save") || route.StartsWith("Update")));
        // The name facade wasn't touched, so saving must not store a value for it on this device.
        Assert.False(PlayerPrefsUtils.HasKey(PPDefine.int_nameFacade + LoginMgr.Instance.deviceId));

        Game.RunUntil(() => AtLobby(me).avatarFrame == Other);
        Tap(Profile + "PopBg/Close");
        var since = TimeHelper.GetServerTimeMs();
        // A second device signs in, so that the first player's profile is seen through another's
        // eyes. The seed is computed from the same time that is sent as regTime; the two must
        // agree.
        KeptGame.SignIn(kept.Await(LobbyApi.LoginByDevice(new() { deviceId = "another", seed = DeviceSeed.Compute("another", since), regTime = since })).result!);
        UIManager.Instance.ShowUIForms(UIDataDefine.ProfileUI, SValue.FromObject(new ProfileUIData(me)));
        var card = Game.World.Find(Profile + "UserInfoModel")!.Get<UserInfoModel>()!;
        // The number appears once the profile has its data, so the card isn't read before.
        Game.RunUntil(() => card.txtUserId.Owner.Active);
        Assert.Equal(("HeadFrameEffects_2_150002(Clone)", false), (card.headCtr.Owner.GetInChildren<EffectsRectClip>().Single(effect => effect.Owner.Active).Owner.Name, card.nameEditBtn.Owner.Active));
        // What the one who looks changes is his own affair.
        Player.SetLocalHead("9", AvatarType.BUILT_IN, upload: false);
        Assert.Same(Player.GetBuiltInHeadSprite("3"), card.headCtr.headIcon.Sprite);
    }

    /// <summary>
    /// Page 2 stays on the frames while the time runs out. Page 1 turns to the portraits, so the
    /// frame ends while its row is out of sight.
    /// </summary>
    [Theory]
    [InlineData(2)]
    [InlineData(1)]
    public void A_frame_that_runs_out_while_it_is_chosen_is_chosen_no_more(int page)
    {
        Player.UnlockHeadFrame(Timed, TimeHelper.GetServerTimeMs() + 8000);
        OpenEditor();
        Choose(2, "HeadBg", 1);
        var item = Game.World.Find(Editor + "SeleNode/HeadBg/Content/Row(Clone)/1")!.Get<HeadBgItem>()!;
        Assert.Equal((true, true, true, false), (CanSave, item._checkObj.Active, item.timeNode.Active, item._lockNode.Active));
        Tap($"{Editor}TabNode/{page}");
        // The frame lasts 8 seconds. The five taps so far took about 2.5 of them, so these 7.5
        // lead to about 10, past the end.
        Game.Run(7.5);
        Assert.False(CanSave);
        Tap(Editor + "TabNode/2");
        Game.Run(1);
        Assert.Equal((false, false, false, true), (CanSave, item._checkObj.Active, item.timeNode.Active, item._lockNode.Active));
        Assert.True(Game.World.Find(Editor + "UserInfo/UserHead/HeadIcon/HeadFrame")!.Active);
        // Now it tells how it can be had.
        Tap(Editor + "SeleNode/HeadBg/Content/Row(Clone)/1");
        Assert.True(UIManager.Instance.GetFixedPopupNode().GetInChildren<ComFlowItemTips>().Single().Owner.Active);
        // The frame was chosen but not saved, so the player has worn the plain one throughout.
        Assert.Equal(Plain, Worn.Frame);
    }

    /// <summary>
    /// Yes saves the waiting choice, portrait "1"; No drops it and leaves the "3" that OpenEditor
    /// has set.
    /// </summary>
    [Theory]
    [InlineData("BtnYes", "1")]
    [InlineData("BtnNo", "3")]
    public void Who_leaves_is_asked_only_about_changes(string answer, string portrait)
    {
        OpenEditor();
        Tap(Editor + "PopBg/Close");
        Assert.Equal((false, false), (IsOpen(UIDataDefine.UserInfoUI), IsOpen(UIDataDefine.AgainSureUI)));
        Tap(Profile + "UserInfoModel/NameNode/BtnEditName");
        // There and back again is no change.
        Choose(1, "Head", 2);
        Choose(1, "Head", 4);
        Assert.False(CanSave);
        Choose(1, "Head", 2);
        Tap(Editor + "PopBg/Close");
        Assert.True(IsOpen(UIDataDefine.AgainSureUI));
        // Not the Tap of this class: its half second would hide an editor that shows up again for
        // a moment.
        Game.Tap(Question + answer);
        Game.Step();
        // The editor doesn't come back for a moment.
        Assert.Null(Game.World.Find(Popups + "UserInfoUI"));
        Game.Run(1);
        Assert.True(Game.World.Find(Popups + "ProfileUI")!.Active);
        Assert.Equal((portrait, false), (Worn.Portrait, IsOpen(UIDataDefine.UserInfoUI)));
    }

    [Fact]
    public void Who_has_no_portrait_yet_has_changed_nothing_and_a_row_forgets_what_it_showed_before()
    {
        Player.UnlockHeadFrame(Timed, TimeHelper.GetServerTimeMs() + 1_000_000);
        OpenEditor();
        // Done with the editor open. Without a portrait the first one counts as worn, so choosing
        // place 1 is no change.
        Player.SetLocalHead("", AvatarType.DEFAULT, upload: false);
        Choose(1, "Head", 1);
        Assert.False(CanSave);

        Tap(Editor + "TabNode/4");
        var item = Game.World.Find(Editor + "SeleNode/Badge/Content/Row(Clone)/1")!.Get<BadgeItem>()!;
        Player.UnlockBadge(Player.BadgeSortList[0].badgeId, TimeHelper.GetServerTimeMs() + 1_000_000);
        // The same item shows two badges in turn, as a row does when it is used again. Badge 0 has
        // an end and badge 1 is locked, so a time node left over from the first would be seen.
        item.Show(0);
        Assert.Equal((true, false), (item.timeNode.Active, item._lockNode.Active));
        item.Show(1);
        Assert.Equal((false, true), (item.timeNode.Active, item._lockNode.Active));
    }

    [Fact]
    public void A_late_answer_about_one_player_does_not_show_on_the_profile_of_another()
    {
        const string Route = "api/WordUserService/ProfileQuery";
        var (late, shown) = (PlayerNumbers.FirstComputer + 5, PlayerNumbers.FirstComputer + 6);
        // Once makes the first query late and lets the second through. Met completes when the
        // first has run into it, so the profile is closed with its answer still due.
        var met = kept.Lobby.Switches.Set(Route, new(Trouble.Late, Once: true)).Met;
        Open(late);
        Game.RunUntil(() => met.IsCompleted);
        Game.Run(0.5);
        Game.Tap(Profile + "PopBg/Close");
        Open(shown);
        var number = Game.World.Find(Profile + "UserInfoModel")!.Get<UserInfoModel>()!.txtUserId;
        Game.RunUntil(() => number.Owner.Active);
        // The late answer gets a second to arrive before the number is read again.
        kept.Lobby.Switches.TakeBack(Route);
        Game.Run(1);
        Assert.Equal(UserInfoModel.FormatId(shown), number.Content);

        static void Open(long player) => UIManager.Instance.ShowUIForms(UIDataDefine.ProfileUI, SValue.FromObject(new ProfileUIData(player)));
    }

    [Fact]
    public void A_profile_that_cannot_be_had_says_so_and_closes()
    {
        kept.Lobby.Switches.Set("api/WordUserService/ProfileQuery", new Switch(Trouble.Refuse, 1001));
        // The window named in closeUiData gives way to the profile and must be open again once the
        // profile has closed itself.
        UIManager.Instance.ShowUIForms(UIDataDefine.ProfileUI, SValue.FromObject(new ProfileUIData(150_000, closeUiData: UIDataDefine.CSettingUI)));
        Assert.True(Game.World.Find(Profile + "Loading")!.Active);
        Game.RunUntil(() => !IsOpen(UIDataDefine.ProfileUI));
        // What has given way to it is back.
        Assert.True(IsOpen(UIDataDefine.CSettingUI));
        Game.Run(1);
        // The refusal was wanted, so its traces are cleared before Dispose looks for errors.
        Game.Logged.Clear();
    }
}
