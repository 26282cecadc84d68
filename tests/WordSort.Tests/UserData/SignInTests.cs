using Messages;
using Engine;
using Lobby;
using wordmsg;
using wordmsg.user;

namespace WordSort.Tests;

/// <summary>Signing in to the real lobby, as a player sees it, and what follows him.</summary>
public sealed class SignInTests : IDisposable
{
    const string DeviceLogin = "api/WordUserService/loginByDevice", Popups = "Canvas/Layers/Popup/";

    readonly KeptGame kept = KeptGame.Played();

    public void Dispose() => kept.Dispose();

    static LoginMgr Login => LoginMgr.Instance;
    static LoginInfo Account => Login.LoginInfo.Value;
    static UserMgr Player => UserMgr.Instance;
    static UserLevelAsset Levels => UserAssetHub.LevelAsset;

    static WordGameModule Words => ModuleCenter.GetWordGameModule()!;
    string LevelButton => kept.Game.Read(LevelPlayer.Home + "/Level/BtnLevel/Text");

    static (int Level, int Gold, string Name, string Portrait) Owned
    {
        get
        {
            Player.GetLocalHead(out var portrait, out _);
            return (Levels.Level, GoldMgr.Instance.Gold, Player.GetNickname(), portrait);
        }
    }

    Account AtLobby(long id) => kept.Lobby.Alone(() => kept.Lobby.Get<Accounts>().Find(id)!);
    Belongings BelongingsOf(long id) => kept.Lobby.Alone(() => kept.Lobby.Get<Archives>().Of(AtLobby(id)));

    /// <summary>A player whom the lobby knows well.</summary>
    void BecomeAda()
    {
        kept.ReachHome(passed: 23);
        GoldMgr.Instance.AddGold(777);
        LoginHelper.SaveCachedNickname("Ada");
        Player.SetLocalHead("7", AvatarType.BUILT_IN, upload: true);
        Player.CheckNickname(isShowToast: true);
        kept.Game.RunUntil(() => AtLobby(Account.userId).Info is { nickName: "Ada", avatar: "7" } && BelongingsOf(Account.userId).Props?.version == UserAssetHub.PropAsset.Archive.version);
        Assert.Empty(kept.Game.Errors);
    }

    /// <summary>Plays without the lobby, which is there again when both sign-ins have failed: that of the start and that of the home page.</summary>
    void ReachHomeAlone()
    {
        kept.Lobby.Switches.Set(DeviceLogin, new Switch(Trouble.CutBefore));
        kept.ReachHome(passed: 23);
        kept.Game.RunUntil(static () => IsHomeSettled);
        Assert.True(Login.IsOffline());
        kept.Lobby.Switches.TakeAllBack();
    }

    static bool IsHomeSettled => MainUI.Instance is { blockOperate: false } && Login.LoginFinish;

    void LosePreferences() => kept.Restart(() => File.Delete(kept.PreferencesFile));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_lost_the_preferences_finds_everything_back(bool playsWithoutLobbyFirst)
    {
        BecomeAda();
        var before = Owned;
        Assert.Equal((23, "Ada", "7"), (before.Level, before.Name, before.Portrait));
        if (playsWithoutLobbyFirst) kept.Lobby.Switches.Set(DeviceLogin, new Switch(Trouble.CutBefore));
        LosePreferences();
        if (playsWithoutLobbyFirst)
        {
            kept.ReachHome(passed: 2);
            // However often the game saves meanwhile.
            for (var i = 0; i < 200; i++) GoldMgr.Instance.AddGold(1);
            Assert.NotEqual("Ada", Player.GetNickname());
            kept.Lobby.Switches.TakeAllBack();
            kept.Restart();
        }
        kept.ReachHome();
        Assert.Equal(before, Owned);
        kept.Game.Run(5);
        Assert.Equal(("Ada", "7"), (AtLobby(Account.userId).Info.nickName, AtLobby(Account.userId).Info.avatar));
        Assert.Equal("Level 24", LevelButton);
    }

    [Fact]
    public void A_lobby_that_has_lost_the_account_gets_name_and_portrait_back()
    {
        BecomeAda();
        var id = Account.userId;
        kept.Lobby.Alone(() =>
        {
            kept.Lobby.Store.Drop<Account>(id);
            return true;
        });
        kept.Restart();
        kept.ReachHome();
        Assert.Equal((id, "Ada", "7"), (Account.userId, Owned.Name, Owned.Portrait));
        kept.Game.RunUntil(() => AtLobby(id).Info is { nickName: "Ada", avatar: "7" }, longest: 20);
    }

    [Fact]
    public void One_wrong_answer_does_not_keep_the_player_out_for_ever()
    {
        BecomeAda();
        var id = Account.userId;
        foreach (var wrong in new[] { 1, 0 })
        {
            kept.Lobby.Alone(() =>
            {
                var player = AtLobby(id);
                player.Info.seed = Login.seed + wrong;
                kept.Lobby.Store.Put(id, player);
                return true;
            });
            kept.Restart();
            kept.ReachHome();
            Assert.Equal((id, wrong == 0), (Account.userId, Login.IsOnline()));
        }
    }

    [Fact]
    public void A_name_and_looks_changed_without_the_lobby_arrive_with_the_next_sign_in()
    {
        BecomeAda();
        kept.Lobby.Switches.Set(DeviceLogin, new Switch(Trouble.CutBefore));
        kept.Restart();
        kept.ReachHome();
        Assert.Equal("Ada", Player.GetNickname());
        LoginHelper.SaveCachedNickname("Grace");
        Player.UnlockHeadFrame(1015, 0);
        Player.SetLocalHeadFrame(3, 1015, upload: true);
        kept.Lobby.Switches.TakeAllBack();
        kept.Restart();
        kept.ReachHome();
        // What the lobby has, but hasn't confirmed yet, would be told again.
        kept.Game.RunUntil(() => AtLobby(Account.userId).Info is { nickName: "Grace", avatarFrame: 1015 } && HttpRequestMgr.Instance.IsIdle);

        // Changed on another computer since: what this one once had is not the newer.
        kept.Lobby.Alone(() =>
        {
            var player = AtLobby(Account.userId);
            (player.Info.nickName, player.Info.avatar) = ("Hedy", "4");
            kept.Lobby.Store.Put(player.Id, player);
            return true;
        });
        kept.Restart();
        kept.ReachHome();
        Assert.Equal(("Hedy", "4"), (Owned.Name, Owned.Portrait));

        LoginHelper.SaveCachedNickname(new string('x', 31));
        Player.CheckNickname(isShowToast: true);
        kept.Game.RunUntil(() => Player.GetNickname() == "Hedy");
    }

    [Fact]
    public void A_guest_and_the_account_that_he_signs_in_to_both_keep_what_is_theirs()
    {
        BecomeAda();
        var (ada, guest) = (Account.userId, Owned);
        // Somebody with little, and older copies, has bound his account on another computer.
        var accounts = kept.Lobby.Get<Accounts>();
        accounts.Announce(ThirdType.FACEBOOK, "ben", "proof");
        var other = kept.Await(LobbyApi.LoginByFacebook(new() { deviceId = "Ben's computer", regTime = 1780000000000, seed = DeviceSeed.Compute("Ben's computer", "1780000000000"), facebookId = "ben", token = "proof" })).result!;
        kept.Lobby.Alone(() =>
        {
            kept.Lobby.Store.Put(other.userId, new Belongings { Levels = new() { version = 2, data = new() { level = 5 } } });
            var player = AtLobby(other.userId);
            player.Info.nickName = "Ben";
            kept.Lobby.Store.Put(player.Id, player);
            return true;
        });

        FaceBookUtils.Instance.Dialog = () => Task.FromResult<OutsideIdentity?>(new("ben", "proof"));
        UIManager.Instance.ShowUIForms(UIDataDefine.AccountLoginUI);
        kept.Game.Run(0.5);
        kept.Game.Tap(Popups + "AccountLoginUI/Panel/BtnFb");
        kept.Game.Run(0.5);
        kept.Game.Tap(Popups + "AgainSureUI/Panel/Buttons/BtnYes");
        kept.Game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.BindSuccessUI));
        Assert.Equal((other.userId, 5, "Ben"), (Account.userId, Owned.Level, Owned.Name));
        kept.Game.Run(0.5);
        kept.Game.Tap(Popups + "BindSuccessUI/Panel/BtnContinue");
        kept.ReachHome();

        // It goes on at the next start, and what was the guest's is where he left it.
        kept.Restart();
        kept.ReachHome();
        Assert.Equal((other.userId, 5), (Account.userId, Owned.Level));
        Assert.Equal(23, BelongingsOf(ada).Levels!.data!.level);
        kept.Game.RunUntil(() => BelongingsOf(other.userId).Levels!.version > 2);
        Assert.Equal(5, BelongingsOf(other.userId).Levels!.data!.level);

        FaceBookUtils.Instance.Logout();
        kept.Game.Run(0.5);
        kept.Game.Tap(Popups + "BindDisconnectedUI/Panel/BtnContinue");
        kept.ReachHome();
        Assert.Equal((ada, guest), (Account.userId, Owned));
        Assert.True(Login.IsOnline());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_deleted_account_waits_is_woken_and_welcomed(bool isToldInLevel)
    {
        BecomeAda();
        var before = Owned;
        if (isToldInLevel)
        {
            // On another computer.
            kept.Await(LobbyApi.DeleteAccount(new()));
            PlayUntilTheNetworkComes();
            kept.Game.RunUntil(() => Login.IsDeletionPending() && Login.LoginFinish);
            kept.Game.Run(1);
            Assert.True(Words.IsPlaying());
            Words.LeaveGame();
            kept.Game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.ActivateUI));
            kept.Game.Run(1);
        }
        else
        {
            Login.DeleteAccount([DelType.OTHER], "", ThirdType.FACEBOOK).Forget("deleting");
            kept.Game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.DeleteAccountSuccessUI));
            kept.Restart();
            kept.ReachHome();
        }
        Assert.True(Login.IsOffline() && Login.IsDeletionPending());
        kept.Game.Tap(Popups + "ActivateUI/Panel/Buttons/BtnYes");
        kept.Game.RunUntil(() => UIManager.GetInstance()?.ExistUI(UIDataDefine.AgainSureUI) == true);
        Assert.Equal((before, true, false), (Owned, Login.IsOnline(), Login.IsDeletionPending()));
        Assert.Equal("Welcome back!", kept.Game.Read(Popups + "AgainSureUI/Panel/PopBg/TitleBg/Title"));
    }

    [Fact]
    public void The_way_out_has_many_doors_and_begins_at_the_first_each_time()
    {
        const string Delete = Popups + "DeleteAccountUI/Panel/";
        BecomeAda();
        OpenAccount();
        // Nobody signs in where there is no dialog, and a guest reads where his data lie.
        Assert.False(kept.Game.World.Find(Popups + "AccountLoginUI/Panel/BtnFb")!.Active);
        Tap(Popups + "AccountLoginUI/Panel/BtnDelAccount");
        Assert.Equal(GameDefine.GetAccountDeletionUrl(), $"{kept.Game.World.Device.OpenedAddress}");
        Account.bindType = 1;
        Tap(Popups + "AccountLoginUI/Panel/BtnDelAccount");
        Tap(Popups + "PopWebUI/Panel/Buttons/BtnAgree");
        Tap(Delete + "SelectPage/BtnCenterGray");
        Tap(Delete + "SelectPage/BtnTick2");
        Tap(Delete + "SelectPage/BtnTick4");
        UIManager.Instance.GetUI<DeleteAccountUI>(UIDataDefine.DeleteAccountUI)!.InputText.Content = "Too many cats";
        Tap(Delete + "SelectPage/BtnCenter");
        Assert.Equal("23", kept.Game.Read(Delete + "SubmitPage/Levels/Count"));

        // Changed his mind, and back again.
        Tap(Delete + "PopBg/Close");
        UIManager.Instance.ShowUIForms(UIDataDefine.DeleteAccountUI);
        kept.Game.Run(0.5);
        Tap(Delete + "SelectPage/BtnTick4");
        Tap(Delete + "SelectPage/BtnCenter");
        Tap(Delete + "SubmitPage/BtnDelete");
        Tap(Popups + "AgainSureUI/Panel/Buttons/BtnNo");
        Assert.False(Login.IsDeletionPending());

        kept.Lobby.Switches.Set("api/WordUserService/del", new Switch(Trouble.Refuse, 100015, Once: true));
        Leave();
        kept.Game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.NoticeUI));
        kept.Game.Run(0.5);
        Assert.Equal("Your account can’t be deleted yet: Trouble", UIManager.Instance.GetUI<NoticeUI>(UIDataDefine.NoticeUI)!.txtContent.Content);
        Tap(Popups + "NoticeUI/Panel/BtnContinue");
        UIManager.Instance.ShowUIForms(UIDataDefine.DeleteAccountUI);
        kept.Game.Run(0.5);
        Tap(Delete + "SelectPage/BtnTick1");
        Tap(Delete + "SelectPage/BtnCenter");
        Leave();
        kept.Game.RunUntil(() => UIManager.Instance.ExistUI(UIDataDefine.DeleteAccountSuccessUI));
        Assert.Equal(1, Account.userStatus);
        Assert.Equal(AtLobby(Account.userId).Info.delTime, Account.delTime);

        void Leave()
        {
            Tap(Delete + "SubmitPage/BtnDelete");
            Tap(Popups + "AgainSureUI/Panel/Buttons/BtnYes");
        }

        void OpenAccount()
        {
            UIManager.Instance.ShowUIForms(UIDataDefine.AccountLoginUI);
            kept.Game.Run(0.5);
        }
    }

    /// <summary>And lets what it opened grow in.</summary>
    void Tap(string path)
    {
        kept.Game.Tap(path);
        kept.Game.Run(1.1);
    }

    [Theory]
    [InlineData(LoginType.DEVICE)]
    [InlineData(LoginType.FACEBOOK)]
    public void Who_comes_back_to_an_account_that_is_gone_begins_anew(LoginType kind)
    {
        BecomeAda();
        var gone = Account.userId;
        LangMgr.Instance.SetLanguage(eLanguageType.German);
        SoundManager.Instance.SetSoundMute(true);
        Login.SDKLoginInfo.Value.LastLoginType = kind;
        Login.SDKLoginInfo.Save();
        Login.DeleteAccount([], "", ThirdType.FACEBOOK).Forget("deleting");
        kept.Game.RunUntil(() => Login.IsDeletionPending());

        kept.Restart(time: kept.Game.Time.GetUtcNow().AddDays(31));
        kept.Game.RunUntil(() => Login.isLogined && Login.LoginFinish);
        Assert.Equal((0, true), (Levels.Level, Account.userId != 0 && Account.userId != gone));
        Assert.NotEqual("Ada", Player.GetNickname());
        Assert.Equal((eLanguageType.German, true), (LangMgr.Instance.CurLang, SoundManager.Instance.m_SoundMute));
        kept.Restart();
        kept.Game.RunUntil(() => Login.isLogined && Login.LoginFinish);
        Assert.NotEqual(gone, Account.userId);
        Assert.Equal((eLanguageType.German, true), (LangMgr.Instance.CurLang, SoundManager.Instance.m_SoundMute));
    }

    [Fact]
    public void Who_gets_his_levels_back_while_he_is_in_the_lobby_finds_its_pages_open()
    {
        BecomeAda();
        kept.Lobby.Switches.Set(DeviceLogin, new Switch(Trouble.CutBefore));
        LosePreferences();
        kept.Game.RunUntil(() => GameMain.Inst != null);
        Levels.SetLevel(2);
        kept.Game.RunUntil(static () => IsHomeSettled);
        kept.Lobby.Switches.TakeAllBack();
        EventManager.Instance.haveNet.Invoke();
        kept.Game.RunUntil(() => Levels.Level == 23 && Login.LoginFinish);
        Assert.DoesNotContain(MainNavBar.Instance!.navItems, static page => page.lockObj.ActiveSelf);
    }

    [Fact]
    public void The_first_computer_learns_that_the_account_is_played_on_another_one()
    {
        BecomeAda();
        kept.Lobby.Alone(() =>
        {
            var player = AtLobby(Account.userId);
            player.Computer = "another one";
            kept.Lobby.Store.Put(player.Id, player);
            return true;
        });
        GoldMgr.Instance.AddGold(1);
        kept.Game.RunUntil(() => Login.isTopped);
        Assert.True(Login.IsOffline());
        kept.Restart();
        kept.ReachHome();
        Assert.True(Login.IsOnline());
    }

    [Fact]
    public void Nobody_waits_for_a_lobby_that_is_slow_or_off()
    {
        _ = kept.Lobby;
        kept.Lobby.Switches.Set(DeviceLogin, new Switch(Trouble.Late));
        Assert.InRange(SecondsToLobby(), 4, 4.6);
        Assert.False(Login.LoginFinish);
        // The answer comes all the same.
        kept.Lobby.Switches.TakeAllBack();
        kept.Game.RunUntil(() => Login.isLogined && Login.LoginFinish);

        kept.Restart(kept.EndLobby, kept.Game.Time.GetUtcNow());
        Assert.InRange(SecondsToLobby(), 0, 3.9);
        Assert.True(Login.LoginFinish && Login.IsOffline());

        double SecondsToLobby()
        {
            kept.Game.RunUntil(() => GameMain.Inst != null);
            Levels.SetLevel(23);
            var start = kept.Game.World.Clock.Time;
            kept.Game.RunUntil(() => ConfigMgr.Instance.LoadedPart >= 1);
            kept.Game.RunUntil(() => SceneLoadManager.Instance.curScene == SceneType.Lobby);
            return kept.Game.World.Clock.Time - start;
        }
    }

    [Fact]
    public void The_home_page_signs_in_again_if_the_start_failed_to()
    {
        kept.Lobby.Switches.Set(DeviceLogin, new Switch(Trouble.CutBefore, Once: true));
        kept.ReachHome(passed: 23);
        kept.Game.RunUntil(() => Login.IsOnline() && Login.LoginFinish);
    }

    [Fact]
    public void Who_comes_back_to_the_game_is_signed_in_if_the_home_page_failed_to()
    {
        ReachHomeAlone();
        EventManager.Instance.onApplicationResume.Invoke(60);
        kept.Game.RunUntil(() => Login.IsOnline() && Login.LoginFinish);
        Assert.False(Login.IsReturn);

        kept.Restart(time: kept.Game.Time.GetUtcNow().AddDays(7));
        kept.ReachHome();
        Assert.True(Login.IsReturn);
    }

    [Theory]
    [InlineData("loginByFacebook")]
    [InlineData("active")]
    public void A_sign_in_whose_answer_names_nobody_blocks_no_other(string route)
    {
        ReachHomeAlone();
        kept.Lobby.Switches.Set("api/WordUserService/" + route, new Switch(Trouble.Empty, Once: true));
        var asked = route == "active" ? Login.ReactivateAccount(LoginType.DEVICE) : Login.LoginByFacebook("ben", "proof");
        kept.Game.RunUntil(() => asked.IsCompleted);
        Assert.True(Login.IsOffline());
        EventManager.Instance.onApplicationResume.Invoke(60);
        kept.Game.RunUntil(() => Login.IsOnline() && Login.LoginFinish);
    }

    [Fact]
    public void An_answer_that_comes_late_finds_the_player_in_a_level_that_is_not_his()
    {
        BecomeAda();
        kept.Lobby.Switches.Set(DeviceLogin, new Switch(Trouble.Late));
        LosePreferences();
        // To a game that knows nobody he is new.
        kept.Game.RunUntil(() => GameMain.Inst != null && Words.IsPlaying());
        Assert.Equal(1, Words.GetCurrentLevel());
        kept.Lobby.Switches.TakeAllBack();
        kept.Game.RunUntil(() => Login.LoginFinish);
        kept.Game.Run(2);
        Assert.Equal((false, 23, "Level 24"), (Words.IsPlaying(), Levels.Level, LevelButton));
    }

    /// <summary>Starts without a network, which comes when the player is in a level.</summary>
    LevelPlayer PlayUntilTheNetworkComes(string? withName = null)
    {
        kept.Restart();
        kept.Game.World.Device.Network.Kind = Engine.NetworkKind.None;
        kept.Game.RunUntil(() => GameMain.Inst != null);
        if (withName != null) LoginHelper.SaveCachedNickname(withName);
        var player = new LevelPlayer(kept.Game);
        player.Enter();
        kept.Game.World.Device.Network.Kind = Engine.NetworkKind.Local;
        return player;
    }

    void ChangeOnAnotherComputer(Action<Belongings> change) => kept.Lobby.Alone(() =>
    {
        var owned = BelongingsOf(Account.userId);
        change(owned);
        kept.Lobby.Store.Put(Account.userId, owned);
        return true;
    });

    [Fact]
    public void Who_is_in_a_level_when_the_network_comes_is_signed_in_and_hears_the_rest_at_home()
    {
        BecomeAda();
        kept.Lobby.Get<Support>().Announce("2.0.0.0", 3);
        ChangeOnAnotherComputer(static owned =>
        {
            owned.Props!.version += 100;
            owned.Props.data.Find(static prop => prop.prop_id == (int)PropId.HINTPROP)!.count = 42;
        });
        var player = PlayUntilTheNetworkComes(withName: new string('x', 31));
        kept.Game.RunUntil(() => Login.IsOnline() && Login.LoginFinish && Player.GetNickname() == "Ada" && HttpRequestMgr.Instance.IsIdle);
        kept.Game.Run(1);
        Assert.Equal(["WordMatchUI"], UIManager.Instance.GetShowedUI().Select(window => window.Owner.Name));
        Assert.Equal((24, null, "42"), (Words.GetCurrentLevel(), player.Toast, kept.Game.Read(LevelPlayer.PathOf("prop/hintButton/Count/Number"))));
        Assert.Empty(AskedForHome());

        Words.LeaveGame();
        kept.Game.RunUntil(() => player.Toast != null);
        kept.Game.RunUntil(() => AskedForHome().Count() >= 2);
        kept.Game.Run(3);
        Assert.Equal(["UserGoldBank", "UserLevelRank"], AskedForHome());

        // The bank speaks for the activities, and the ranking of the world for all.
        IEnumerable<string> AskedForHome() => kept.Sent.Where(route => route is "UserGoldBank" or "UserLevelRank").Order();
    }

    [Fact]
    public void Who_has_passed_his_level_on_another_computer_is_taken_out_of_it_and_has_not_lost()
    {
        BecomeAda();
        for (var win = 0; win < 3; win++) CountWin();
        ChangeOnAnotherComputer(static owned =>
        {
            owned.Levels!.version += 100;
            owned.Levels.data!.level = 30;
        });
        PlayUntilTheNetworkComes();
        kept.Game.RunUntil(() => Levels.Level == 30 && Login.LoginFinish);
        kept.Game.Run(1);
        Assert.False(Words.IsPlaying());
        CountWin();
        Assert.Equal(4, WinSteakActivityMgr.Instance.CurrentStreak());

        static void CountWin() => WinSteakActivityMgr.Instance.UploadLevelResult(isWin: true, keepWinCount: false);
    }

    [Fact]
    public void The_desktop_tells_when_all_lives_are_back_also_after_a_restart()
    {
        for (var run = 1; run <= 2; run++)
        {
            kept.ReachHome(passed: 2);
            if (run == 1) LifeMgr.Instance.ConsumeLife();
            Assert.Contains("lives are full", Assert.Single(kept.Game.World.Device.Notices.Planned).Value.Text);
            kept.Restart();
        }
    }

    [Fact]
    public void A_logout_in_the_middle_of_a_level_leaves_nothing_of_it()
    {
        BecomeAda();
        new LevelPlayer(kept.Game).Enter();
        Assert.True(Words.IsPlaying());
        SoundManager.Instance.SetBgMusicMute(true);
        Login.Logout();
        // It belongs to whoever sits here.
        Assert.Equal(1, PlayerPrefsUtils.GetInt(PPDefine.int_Music));
        kept.ReachHome();
        kept.Game.Run(2);
        Assert.Equal((false, 23, "Level 24"), (Words.IsPlaying(), Levels.Level, LevelButton));
        Assert.Null(WordMatchArchive.LoadArchive(WordLevelType.Normal));
    }

    [Fact]
    public void A_logout_ends_the_sign_in_that_is_on_its_way_and_begins_another()
    {
        BecomeAda();
        var late = kept.Lobby.Switches.Set(DeviceLogin, new Switch(Trouble.Late, Once: true));
        kept.Restart();
        kept.Game.RunUntil(() => GameMain.Inst != null && late.Met.IsCompleted);
        Login.Logout();
        kept.Game.RunUntil(() => Login.isLogined && Login.LoginFinish);
        kept.Lobby.Switches.TakeAllBack();
        Assert.Equal("Ada", Player.GetNickname());
    }

    [Fact]
    public void New_terms_hold_the_game_back_until_they_are_accepted()
    {
        BecomeAda();
        kept.Lobby.Get<Accounts>().ChangeTerms();
        kept.Restart();
        kept.Game.RunUntil(() => UIManager.GetInstance()?.ExistUI(UIDataDefine.PolicyUI) == true);
        kept.Game.Run(10);
        Assert.Equal(SceneType.Loading, SceneLoadManager.Instance.curScene);

        // Who doesn't want them leaves, and is asked again.
        kept.Game.Tap(Popups + "PolicyUI/Panel/PopBg/Close");
        Assert.True(kept.Game.World.QuitAsked);
        kept.Restart();
        kept.Game.RunUntil(() => UIManager.GetInstance()?.ExistUI(UIDataDefine.PolicyUI) == true);
        kept.Game.Run(0.5);
        kept.Game.Tap(Popups + "PolicyUI/Panel/BtnPlay");
        kept.ReachHome();
        kept.Game.RunUntil(() => AtLobby(Account.userId).Accepted > 0 && !LoginHelper.IsPolicyAccepting);
        kept.Restart();
        kept.ReachHome();
        Assert.False(LoginHelper.IsPolicyUpdate);
    }

    [Fact]
    public void A_clock_that_is_known_outlives_a_lobby_that_does_not_answer()
    {
        _ = kept.Lobby;
        kept.Lobby.ClockShift = TimeSpan.FromHours(3);
        kept.ReachHome(passed: 23);
        Assert.True(IsAhead());
        kept.Lobby.Switches.Set("getTime", new Switch(Trouble.CutBefore));
        Assert.False(kept.Await(Login.SyncServerTime()));
        Assert.True(IsAhead());

        static bool IsAhead() => TimeHelper.GetServerTimeMs() - TimeHelper.GetLocalTimeMs() > 10_000_000;
    }
}
