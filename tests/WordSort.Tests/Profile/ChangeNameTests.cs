/*
 * Drives the window for changing a name by taps and typed text, and compares the name in the game
 * with the one in the lobby's account. SignIn has to come first where the two are compared,
 * because it waits until the lobby has the drawn name. Open, Type and Save then act as the player
 * would, and the switches on the Rename route decide whether the lobby refuses the name or can't
 * be reached. Two tests restart the game to see what was kept.
 */
using Engine;
using Lobby;
using Messages;

namespace WordSort.Tests;

/// <summary>A player gives himself another name.</summary>
public sealed partial class ChangeNameTests : IDisposable
{
    const string Rename = "api/WordUserService/UpdateNickName", Panel = "Canvas/Layers/Popup/ChangeNameUI/Panel";

    readonly KeptGame kept = KeptGame.Played();

    public void Dispose() => kept.Dispose();

    static UserMgr Player => UserMgr.Instance;
    static bool IsOpen => UIManager.Instance.ExistUI(UIDataDefine.ChangeNameUI);

    string AtLobby => kept.Lobby.Alone(() => kept.Lobby.Get<Accounts>().Find(Player.UserId)!.Info.nickName);
    string Typed => Window.inputName.Content;

    /// <summary>What is wrong; "" = nothing.</summary>
    string Wrong => Window.wrong.ActiveSelf ? Window.txtWrong.Content : "";

    static ChangeNameUI Window => UIManager.Instance.GetUI<ChangeNameUI>(UIDataDefine.ChangeNameUI)!;
    static string Text(string key) => LangMgr.Instance.GetToastText(key);

    void ReachHome()
    {
        kept.Game.RunUntil(() => MainNavBar.Instance != null && LoginMgr.Instance.LoginFinish);
        kept.Game.Run(1);
    }

    /// <summary>The lobby has heard the name that the game drew.</summary>
    void SignIn()
    {
        _ = kept.Lobby;
        ReachHome();
        // Without this wait the rename of the first sign-in could still be under way and meet the
        // switches that a test sets next.
        kept.Game.RunUntil(() => AtLobby == Player.GetNickname());
    }

    void Open(ChangeNameData data)
    {
        UIManager.Instance.ShowUIForms(UIDataDefine.ChangeNameUI, SValue.FromObject(data));
        kept.Game.Run(1);
    }

    void Type(string text)
    {
        // The field opens with the present name, and typing adds to what is there, so it's cleared
        // first.
        kept.Game.Tap(Panel + "/InputNameNode/ClearBtn");
        kept.Game.Send(new TextInput(text));
        kept.Game.Step();
    }

    /// <summary>
    /// Either the normal or the grey button is shown; tapping the grey one is what brings up the
    /// reason.
    /// </summary>
    void Save() => kept.Game.Tap(Panel + (Window.btnContinue.Owner.Active ? "/BtnContinue" : "/BtnContinueGrey"));

    [Fact]
    public void A_click_into_the_field_lets_one_go_on_typing()
    {
        SignIn();
        Open(new());
        Type("mmm");
        kept.Game.Tap(Panel + "/InputNameNode");
        kept.Game.Send(new TextInput("m"));
        kept.Game.Step();
        Assert.Equal("mmmm", Typed);
    }

    [Fact]
    public void The_field_takes_only_what_can_be_a_name()
    {
        SignIn();
        Open(new());
        var name = Player.GetNickname();
        Save();
        // The name is still the old one, and saving it unchanged is answered with a tip.
        Assert.Equal(Text("setting_nick_tip9"), Wrong);
        // The second column is what the field keeps, the last the tip after a tap on the grey
        // button; null means that the name could be saved. Of 17 Latin letters 15 stay, of 8
        // Chinese characters 7, and a leading space is dropped.
        foreach (var (text, typed, wrong, saving) in new[]
        {
            ("", "", "", "setting_nick_tip4"),
            ("A", "A", "", "setting_nick_tip5"),
            (" Ada L", "Ada L", "", null),
            ("abcdefghijklmnopq", "abcdefghijklmno", "setting_nick_tip3", null),
            ("春夏秋冬春夏秋冬", "春夏秋冬春夏秋", "setting_nick_tip3", null),
        })
        {
            Type(text);
            Assert.Equal(typed, Typed);
            Assert.Equal(saving == null, Window.btnContinue.Owner.Active);
            // A name that could be saved isn't, so the player's name is still the old one at the
            // end.
            if (saving == null) continue;
            Save();
            Assert.Equal(Text(saving), Wrong);
        }
        // A lone space leaves the field empty but, unlike an empty text, gives a tip while typing.
        Type(" ");
        Assert.Equal(("", Text("setting_nick_tip1")), (Typed, Wrong));
        Assert.Equal(name, Player.GetNickname());
    }

    [Fact]
    public void A_name_is_the_players_unless_the_lobby_refuses_it()
    {
        SignIn();
        var before = Player.GetNickname();
        var told = new List<string>();
        EventManager.Instance.nicknameChanged.AddListener(told.Add);
        var answers = new List<bool>();
        Open(new(action: answers.Add));
        // NameRefused has its own tip; another code, here 77, gets the general one. After each
        // refusal the name is unchanged in the game and at the lobby.
        foreach (var (code, text) in new[] { (ErrorCode.NameRefused, "setting_nick_tip8"), (ErrorCode.NameRefused, "setting_nick_tip8"), (77, "setting_nick_tip7") })
        {
            kept.Lobby.Switches.Set(Rename, new Switch(Trouble.Refuse, code));
            // The same one again is asked for again.
            if (Typed != "Ida") Type("Ida");
            Save();
            kept.Game.RunUntil(() => Wrong != "");
            Assert.Equal((Text(text), before, before), (Wrong, Player.GetNickname(), AtLobby));
        }
        kept.Lobby.Switches.TakeAllBack();
        Save();
        kept.Game.RunUntil(() => !IsOpen);
        Assert.Equal(("Ida", "Ida"), (Player.GetNickname(), AtLobby));
        // The listeners were there during the three refusals too, so one entry each means that
        // only the accepted name was reported.
        Assert.Equal(["Ida"], told);
        Assert.Equal([true], answers);

        kept.Restart();
        ReachHome();
        Assert.Equal("Ida", Player.GetNickname());
    }

    [Fact]
    public void Who_is_refused_his_first_name_is_seen_with_another_one()
    {
        // Set before the game has run, so it meets the very first name that the game sends.
        kept.Lobby.Switches.Set(Rename, new Switch(Trouble.Refuse, ErrorCode.NameRefused));
        var (taken, shown) = ("", "");
        EventManager.Instance.nicknameChanged.AddListener(name => taken = name);
        EventDefine.NicknameRefresh.AddListener(name => shown = name);
        kept.Game.RunUntil(() => taken != "");
        // Both events must carry the same name, or parts of the screen would go on showing the
        // refused one.
        Assert.Equal(taken, shown);
    }

    [Fact]
    public void Without_the_lobby_a_name_changes_at_once_and_arrives_there_later()
    {
        SignIn();
        // The line breaks while the game takes itself for signed in.
        kept.Lobby.Switches.Set(Rename, new Switch(Trouble.CutBefore));
        Open(new());
        Type("Ida");
        Save();
        // The window closes although the request fails: a broken line, unlike a refusal, doesn't
        // hold up the change.
        kept.Game.RunUntil(() => !IsOpen);
        Assert.Equal("Ida", Player.GetNickname());
        Assert.NotEqual("Ida", AtLobby);
        // The route must work again before the restart, since the sign-in after it is what hands
        // the name in.
        kept.Lobby.Switches.TakeAllBack();
        kept.Restart();
        ReachHome();
        kept.Game.RunUntil(() => AtLobby == "Ida");
    }
}
