using Engine;

namespace WordSort.Tests;

public sealed class PlayerPrefsTests : IDisposable
{
    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    static string Stored(string key) => World.Current.Preferences.GetText(key);

    [Theory]
    [InlineData("a name", false)]
    [InlineData("", false)]
    [InlineData("1000", false)]
    [InlineData("Q0E5bFBB", false)]
    [InlineData("{\"token\":\"abcd\"}", true)]
    [InlineData("token123", true)]
    public void A_text_comes_back_in_this_run_and_the_next(string text, bool secret)
    {
        PlayerPrefsUtils.SetString("key", text, secret);
        Assert.Equal(text, PlayerPrefsUtils.GetString("key", "absent"));
        if (secret) Assert.Equal(CryptoType.AES, CryptoUtil.DetectCryptoType(Convert.FromBase64String(Stored("key"))));
        kept.Restart();
        Assert.Equal(text, PlayerPrefsUtils.GetString("key", "absent"));
        PlayerPrefsUtils.DeleteKey("key");
        Assert.Equal((false, "absent"), (PlayerPrefsUtils.HasKey("key"), PlayerPrefsUtils.GetString("key", "absent")));
    }

    [Fact]
    public void Numbers_come_back_and_what_is_none_gives_the_default_without_being_quoted()
    {
        PlayerPrefsUtils.SetInt("int", -1000);
        PlayerPrefsUtils.SetLong("long", 1_767_000_000_000);
        PlayerPrefsUtils.SetString("text", "my secret");
        kept.Restart();
        Assert.Equal(-1000, PlayerPrefsUtils.GetInt("int"));
        Assert.Equal(1_767_000_000_000, PlayerPrefsUtils.GetLong("long"));
        Assert.Equal(5, PlayerPrefsUtils.GetInt("missing", 5));
        Assert.Empty(kept.Game.Errors);

        Assert.Equal(5, PlayerPrefsUtils.GetInt("long", 5));
        Assert.Equal(6, PlayerPrefsUtils.GetLong("text", 6));
        Assert.Collection(kept.Game.Errors,
            error => Assert.Contains("PlayerPrefs GetInt failed. exception = long", error),
            error => Assert.Contains("PlayerPrefs GetInt64 failed. exception = text holds 9", error));
        Assert.DoesNotContain(kept.Game.Errors, error => error.Contains("secret") || error.Contains("1767"));
    }

    [Fact]
    public void A_damaged_text_gives_the_default()
    {
        PlayerPrefsUtils.SetString("key", "text", secret: true);
        kept.Restart();
        World.Current.Preferences.Set("key", Stored("key")[..^8] + "AAAAAAA=");
        Assert.Equal("absent", PlayerPrefsUtils.GetString("key", "absent"));
        Assert.Contains("PlayerPrefs GetString failed. exception = key", Assert.Single(kept.Game.Errors));
    }
}
