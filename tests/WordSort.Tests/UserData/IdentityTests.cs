/*
 * Checks who the player is: the identity made on the first start, the account that replaces it
 * after a sign-in, and what is kept under either. Device id, registration time and seed are stored
 * as files, while the account is stored encrypted in the preferences and comes first as long as it
 * exists. KeptGame restarts the game over the same storage, so each restart shows which of the two
 * is found.
 */
using Messages;
using wordmsg.user;

namespace WordSort.Tests;

public sealed class IdentityTests : IDisposable
{
    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    static (string, long, long) Identity => (LoginMgr.Instance.deviceId, LoginMgr.Instance.regTime, LoginMgr.Instance.seed);

    [Fact]
    public void A_device_keeps_the_identity_of_its_first_start()
    {
        var first = Identity;
        // Holds to the millisecond because the game's clock stands still until a test moves it.
        Assert.Equal(TimeHelper.GetLocalTimeMs(), first.Item2);
        Assert.True(first.Item3 > 0 && LoginMgr.Instance.IsLocalDevice());
        kept.Restart();
        Assert.Equal(first, Identity);

        // The account of the last sign-in goes on without the lobby, and the device knows itself still.
        LoginMgr.Instance.Adopt(new LoginInfo { deviceId = "account", regTime = 5, seed = 6, token = "Token123" });
        kept.Restart();
        Assert.Equal(("account", 5, 6), Identity);
        Assert.Equal("Token123", LoginMgr.Instance.LoginInfo.Value.token);
        Assert.False(LoginMgr.Instance.IsLocalDevice());
        // Looks at the stored text itself: it must be Base64 of an AES cipher, so that the token
        // can't be read in the preferences.
        Assert.Equal(CryptoType.AES, CryptoUtil.DetectCryptoType(Convert.FromBase64String(kept.Game.World.Preferences.GetText("LoginInfo"))));
        // Without the account the next start falls back on the device's files, which the sign-in
        // must have left untouched.
        LoginMgr.Instance.LoginInfo.Delete();
        kept.Restart();
        Assert.Equal(first, Identity);
        Assert.Empty(kept.Game.Errors);
    }

    [Theory]
    [InlineData("deviceId", "")]
    [InlineData("regTime", "yesterday")]
    [InlineData("seed", "12x")]
    // The mark of AES, and no cipher after it.
    [InlineData("seed", "Q0E5bFAA")]
    public void An_identity_file_that_makes_no_sense_counts_as_missing(string damaged, string text)
    {
        var first = Identity;
        // One part of the identity is damaged per row and the other two stay. The restart must
        // notice it, work out the same value again and write it over the damaged file.
        Utils.WriteTextFile(PathDefine.NoDelete, damaged, text);
        // The same device at the same moment makes the same identity again.
        kept.Restart();
        Assert.Equal(first, Identity);
        Assert.NotEqual(text, File.ReadAllText(PathDefine.NoDelete + damaged));
        // The damaged text must not be quoted in an error. The empty text is left out, since every
        // string contains it.
        Assert.DoesNotContain(kept.Game.Errors, error => text != "" && error.Contains(text));
    }

    /// <summary>
    /// The seed is positive for an id of 6 characters with a time of 13 digits. With 5 characters
    /// or 12 digits there is none, and the result is not above zero.
    /// </summary>
    [Theory]
    [InlineData("", "1767000000000", false)]
    [InlineData("short", "1767000000000", false)]
    [InlineData("longer", "176700000000", false)]
    [InlineData("longer", "1767000000000", true)]
    public void The_seed_needs_a_full_id_and_time(string id, string time, bool given) => Assert.Equal(given, DeviceSeed.Compute(id, time) > 0);

    [Fact]
    public void Who_signs_in_finds_what_was_kept_under_the_same_identity()
    {
        KeptGame.SignIn("one");
        LoginHelper.SaveCachedNickname("Ada");
        LoginHelper.SetFirstPush(false);
        KeptGame.SignIn("two");
        // The nickname is empty for the second identity, which never saved one.
        Assert.Equal(("", false), (UserMgr.Instance.GetNickname(), LoginHelper.IsFirstPush));
        KeptGame.SignIn("one");
        Assert.Equal("Ada", UserMgr.Instance.GetNickname());
    }

    [Fact]
    public void Offline_is_whoever_the_lobby_does_not_know_or_cannot_reach()
    {
        var login = LoginMgr.Instance;
        Assert.True(login.IsOffline());
        login.isLogined = true;
        Assert.True(login.IsOnline());
        login.isTopped = true;
        Assert.True(login.IsOffline());
        login.isTopped = false;
        // The flags still say that the player is signed in, so the missing network alone must make
        // the answer offline.
        kept.Game.World.Device.Network.Kind = Engine.NetworkKind.None;
        Assert.True(login.IsOffline());
    }
}
