using System.Net.Http.Headers;
using System.Text.RegularExpressions;

namespace Lobby.Tests;

public sealed partial class PageTests
{
    [Fact]
    public async Task Each_page_says_the_same_in_every_language()
    {
        await using var test = await TestLobby.Start();
        using var http = new HttpClient();
        foreach (var page in new[] { LobbyPaths.Terms, LobbyPaths.Privacy, LobbyPaths.Deletion, LobbyPaths.Help })
        {
            var english = await Read(1);
            Assert.DoesNotMatch("[{][a-z]+[}]", english);
            for (var language = 2; language <= 7; language++)
            {
                var other = await Read(language);
                Assert.Equal(Tags(english), Tags(other));
                Assert.NotEqual(english, other);
                Assert.Equal(language == 2, other.Contains("dir=\"rtl\""));
            }

            Task<string> Read(int language) => http.GetStringAsync($"{test.Host.Address}{page}?language={language}");
        }

        static IEnumerable<string> Tags(string html) => Tag().Matches(html).Select(tag => tag.Groups[1].Value);
    }

    [Theory]
    [InlineData("", "", "en")]
    [InlineData("", "da, fr-CA;q=0.5, de;q=0.7", "de")]
    [InlineData("", "ja", "en")]
    [InlineData("?language=3", "de", "es")]
    [InlineData("?language=99", "de", "de")]
    public async Task The_address_chooses_the_language_and_then_the_browser(string query, string browser, string language)
    {
        await using var test = await TestLobby.Start();
        using var http = new HttpClient();
        foreach (var wanted in browser.Split(',', StringSplitOptions.RemoveEmptyEntries)) http.DefaultRequestHeaders.AcceptLanguage.Add(StringWithQualityHeaderValue.Parse(wanted));
        Assert.Contains($"<html lang=\"{language}\"", await http.GetStringAsync(test.Host.Address + LobbyPaths.Terms + query));
    }

    [GeneratedRegex("<([a-z0-9]+)")]
    private static partial Regex Tag();
}
