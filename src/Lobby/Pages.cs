/*
 * Builds each page anew for every request from two embedded resources, the template "page.html"
 * and the text file of the chosen language. Serve ties each path to the number of its article,
 * LanguageOf chooses the language, and Write fills the gaps of the template with title, links,
 * article and footer. The text files must keep the order of the paths, because an article is found
 * by its position alone.
 */
using System.Net;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;
using Microsoft.Net.Http.Headers;

namespace Lobby;

/// <summary>
/// The pages for a browser: terms, privacy, deletion and help, in the language that the address names by its number in the game, or else in the
/// browser's. "pages/LANGUAGE.txt" holds the footer and then the articles, whose lines begin with what they are.
/// </summary>
sealed partial class Pages : Feature
{
    /// <summary>
    /// The order of both matters. A language's number in an address is its index plus one, so "en"
    /// is 1 and "pt" is 7; a path's index is also that of its article.
    /// </summary>
    static readonly string[] languages = ["en", "ar", "es", "it", "fr", "de", "pt"], paths = [LobbyPaths.Terms, LobbyPaths.Privacy, LobbyPaths.Deletion, LobbyPaths.Help];

    public override void Serve()
    {
        foreach (var (index, path) in paths.Index()) Page(path, http => Send(http, index), isForBrowsers: true);
    }

    static Task Send(HttpContext http, int article)
    {
        var response = http.Response;
        response.ContentType = "text/html; charset=utf-8";
        // The same address can give different languages, so a cache has to keep them apart by this
        // header.
        response.Headers.Vary = "Accept-Language";
        return response.WriteAsync(Write(LanguageOf(http.Request), article));
    }

    static string LanguageOf(HttpRequest request)
    {
        // A number outside 1 to 7, such as 0 or 8, gives null here and leaves the choice to the
        // browser's header.
        if (int.TryParse(request.Query["language"], out var number) && languages.ElementAtOrDefault(number - 1) is { } chosen) return chosen;
        if (!StringWithQualityHeaderValue.TryParseList(request.Headers.AcceptLanguage, out var wanted)) return languages[0];
        // A language without a quality counts as 1, and equal ones keep the browser's order. From
        // "nl, pt-BR;q=0.9, en;q=0.8" comes "pt": "nl" isn't on the list, and the region is cut
        // off.
        return wanted.OrderByDescending(language => language.Quality ?? 1).Select(language => language.Value.ToString().Split('-')[0].ToLowerInvariant())
            .FirstOrDefault(languages.Contains) ?? languages[0];
    }

    static string Write(string language, int article)
    {
        // Blank lines part the blocks. Block 0 is the footer, so article 0 is block 1, and a blank
        // line within an article would shift all that follow.
        var texts = Read(language + ".txt").Split("\n\n");
        var title = TitleOf(texts[article + 1]);
        var links = paths.Select((path, index) =>
            $"""<a href="/{path}?language={Array.IndexOf(languages, language) + 1}"{(index == article ? " aria-current=\"page\"" : "")}>{TitleOf(texts[index + 1])}</a>""");
        var parts = new Dictionary<string, string>
        {
            ["language"] = language, ["direction"] = language == "ar" ? "rtl" : "ltr", ["title"] = title,
            ["links"] = string.Concat(links), ["article"] = WriteArticle(texts[article + 1]), ["footer"] = WebUtility.HtmlEncode(texts[0]),
        };
        // A gap whose word is missing from the dictionary throws. Inserted text isn't searched
        // again, so braces in an article stay as they are.
        return Gap().Replace(Read("page.html"), gap => parts[gap.Groups[1].Value]);
    }

    /// <summary>
    /// The first line has to be the "# " heading, whose two characters are cut off here.
    /// </summary>
    static string TitleOf(string article) => WebUtility.HtmlEncode(article.Split('\n')[0][2..]);

    static string WriteArticle(string text)
    {
        var html = new StringBuilder();
        // The first answer shows that the others can be opened, too.
        var (list, open) = ("", " open");
        foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            // A line without a space, or with an unknown mark below, stops the page with an
            // exception instead of being left out.
            var (mark, words) = line.Split(' ', 2) is [var first, var rest] ? (first, WebUtility.HtmlEncode(rest)) : throw new InvalidDataException(line);
            // This has to come before the line itself is written, so that a list is opened before
            // its first item and closed before whatever follows it. Numbered items are all marked
            // "1."; the browser counts them.
            Continue(mark switch { "-" => "ul", "1." => "ol", _ => "" });
            html.Append(mark switch
            {
                "#" => $"<h1>{words}</h1>\n",
                "##" => $"<h2>{words}</h2>\n",
                ">" => $"<p class=\"lead\">{words}</p>\n",
                "!" => $"<p class=\"note\">{words}</p>\n",
                "?" => $"<details{Take(ref open)}><summary>{words}</summary>\n",
                "=" => $"<p>{words}</p></details>\n",
                "-" or "1." => $"<li>{words}</li>\n",
                _ => throw new InvalidDataException(line),
            });
        }
        // An article that ends with a list still needs its closing tag.
        Continue("");
        return html.ToString();

        static string Take(ref string once)
        {
            var taken = once;
            once = "";
            return taken;
        }

        void Continue(string wanted)
        {
            if (wanted == list) return;
            if (list != "") html.Append($"</{list}>\n");
            if (wanted != "") html.Append($"<{wanted}>\n");
            list = wanted;
        }
    }

    static string Read(string file)
    {
        using var text = new StreamReader(typeof(Pages).Assembly.GetManifestResourceStream(file)!);
        return text.ReadToEnd();
    }

    /// <summary>A word in braces; the braces of the style sheet hold more.</summary>
    [GeneratedRegex(@"\{([a-z]+)\}")]
    private static partial Regex Gap();
}
