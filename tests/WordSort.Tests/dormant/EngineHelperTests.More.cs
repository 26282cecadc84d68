/*
 * Tests EngineHelper's text and number functions with fixed inputs and outputs. Most need no game;
 * fitting a text to its width works on a real UIText, because it has to be measured. Weighted
 * picking is the one random case and is checked by range.
 */
using Engine;

namespace WordSort.Tests;

public sealed partial class EngineHelperTests
{
    /// <summary>
    /// The cat takes two UTF-16 units, so cutting "ab🐈" at 3 would split it; the left-over half is
    /// dropped and "ab" remains. A text that is no longer than the limit gets no dots.
    /// </summary>
    [Theory]
    [InlineData("abcdef", 3, true, false, "abc...")]
    [InlineData("abcdef", 3, true, true, "...cdef")]
    [InlineData("abc", 3, true, false, "abc")]
    [InlineData("ab🐈", 3, false, false, "ab")]
    [InlineData("🐈ab", 2, false, true, "ab")]
    public void A_cut_leaves_no_half_character(string text, int length, bool dots, bool fromEnd, string kept) =>
        Assert.Equal(kept, EngineHelper.TruncateText(text, length, dots, fromEnd));

    /// <summary>
    /// Digits are cut off, not rounded, so 999999 stays 999.9K and doesn't become 1000.0K. 9999 and
    /// the negative number are written in full.
    /// </summary>
    [Theory]
    [InlineData(-12_345, "-12345")]
    [InlineData(9_999, "9999")]
    [InlineData(12_345, "12.3K")]
    [InlineData(999_999, "999.9K")]
    [InlineData(1_250_000, "1.2M")]
    [InlineData(7_000_000_000, "7.0B")]
    public void Large_numbers_are_shortened_downward(long number, string text) => Assert.Equal(text, EngineHelper.AbbreviateNumber(number));

    [Fact]
    public void A_text_is_cut_until_it_fits_its_widget()
    {
        var text = SceneObject.Create("text").Add<UIText>();
        text.Box.Width = 200;
        var shown = EngineHelper.FitTextToWidth(text, "Captain of the harbour", 30);
        Assert.EndsWith("...", shown);
        Assert.Equal(shown, text.Content);
        // The shortened text is also written to the widget. The lower bound makes sure that no
        // more was cut than the width of 200 demands.
        Assert.InRange(EngineHelper.MeasureTextWidth(text, shown), 150, 200);
        Assert.Equal("Cat", EngineHelper.FitTextToWidth(text, "Cat", 30));
    }

    [Fact]
    public void Texts_are_read_for_what_they_hold()
    {
        // An address that occurs twice is listed once.
        Assert.Equal(["https://potter.example/a?b=1"], EngineHelper.FindUrls("See https://potter.example/a?b=1 and again https://potter.example/a?b=1"));
        Assert.False(EngineHelper.HasUrl("no address here: http"));
        Assert.Equal("طين 🐈", EngineHelper.FromBitString(EngineHelper.ToBitString("طين 🐈")));
        Assert.Equal("Ü0", EngineHelper.DecryptAesEcb(Convert.ToBase64String(Encrypted("Ü0")), "0123456789abcdef"));
        // The weights 3, 0 and 1 let "often" expect 300 of 400 picks; 250 to 350 leaves room for
        // chance. Two keys in the count mean that a weight of zero was not drawn.
        var picks = Enumerable.Range(0, 400).CountBy(_ => EngineHelper.PickWeighted(new Dictionary<string, float> { ["often"] = 3, ["never"] = 0, ["rarely"] = 1 })).ToDictionary();
        Assert.Equal(2, picks.Count);
        Assert.InRange(picks["often"], 250, 350);

        // The counterpart to DecryptAesEcb: the same key, ECB mode and PKCS7 padding, or the text
        // would not come back.
        static byte[] Encrypted(string text)
        {
            using var aes = System.Security.Cryptography.Aes.Create();
            aes.Key = "0123456789abcdef"u8.ToArray();
            return aes.EncryptEcb(System.Text.Encoding.UTF8.GetBytes(text), System.Security.Cryptography.PaddingMode.PKCS7);
        }
    }

    [Fact]
    public void A_refusal_is_known_by_its_code()
    {
        // The code is read from the JSON in the exception's message and looked up in the set. A
        // message that isn't JSON gives false and doesn't throw.
        Assert.True(EngineHelper.ExplainException(new("{\"code\":2019,\"message\":\"taken\"}"), new HashSet<int> { 2019 }));
        Assert.False(EngineHelper.ExplainException(new("cut off"), new HashSet<int> { 2019 }));
    }
}
