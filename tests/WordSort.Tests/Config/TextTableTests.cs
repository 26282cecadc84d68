/*
 * Holds the language tables against each other, against the templates and against the source code.
 * English is the yardstick: the other languages are compared with it key by key, and whatever a
 * template or a line of code asks for is looked up in it. The headless game serves for its assets
 * alone; no scene is played. The tests gather what they find before they assert, so that one run
 * names the faults together instead of stopping at the first.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Engine;

namespace WordSort.Tests;

/// <summary>Tells which text is missing in which language, and where it is asked for.</summary>
public sealed partial class TextTableTests : IDisposable
{
    /// <summary>
    /// Serves both the comparison of languages and the search through the code; a table that isn't
    /// named here is left out of both.
    /// </summary>
    static readonly string[] tables = ["UI", "Toast", "Episodes"];

    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Language and table are joined without a separator, so English and "UI" end in "EnglishUI". A
    /// table that can't be read ends the test at once and doesn't become a line among the faults.
    /// </summary>
    Dictionary<string, string> Read(eLanguageType lang, string table) =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(game.World.Assets.Text($"{LangMgr.ConfigPath}{lang}{table}")!)!;

    [Fact]
    public void Every_language_has_every_text_with_the_same_placeholders()
    {
        var faults = new List<string>();
        foreach (var table in tables)
        {
            var english = Read(eLanguageType.English, table);
            foreach (var lang in Enum.GetValues<eLanguageType>())
            {
                // English meets itself here too, where only the check for blank texts can find
                // something.
                var texts = Read(lang, table);
                faults.AddRange(english.Keys.Except(texts.Keys).Select(key => $"{lang} lacks {key}"));
                faults.AddRange(texts.Keys.Except(english.Keys).Select(key => $"English lacks {key}, which {lang} has"));
                // A key unknown to English is compared with an empty text, so if it has
                // placeholders it is reported here a second time.
                faults.AddRange(texts.Where(text => string.IsNullOrWhiteSpace(text.Value) || Placeholders(text.Value) != Placeholders(english.GetValueOrDefault(text.Key, "")))
                    .Select(text => $"{lang} {text.Key} is empty or has other placeholders than English: {text.Value}"));
            }
        }
        // The pattern holds an ordinary space, so "Bravo !" is a fault while the same text with a
        // no-break space passes.
        faults.AddRange(tables.SelectMany(table => Read(eLanguageType.French, table)).Where(text => LooseSign().IsMatch(text.Value))
            .Select(text => $"French {text.Key}: a line could begin with a sign, so the space before it must be one that doesn't break"));
        Assert.Empty(faults);

        // Sorted and without repeats, so a translation may change the order: "{1} of {0}, {0}"
        // gives "{0} {1}". The format counts, which makes "{0:D2}" differ from "{0}".
        static string Placeholders(string text) => string.Join(" ", Placeholder().Matches(text).Select(match => match.Value).Distinct().Order());
    }

    [Fact]
    public void Every_text_that_a_template_asks_for_is_there_and_no_mirror_writing()
    {
        var (faults, ui) = (new List<string>(), Read(eLanguageType.English, "UI"));
        foreach (var path in game.World.Assets.List("Prefabs/", Template.Kind).Concat(game.World.Assets.List("Scenes/", Template.Kind)))
        {
            var components = game.World.Assets.Template(path)!.Build().GetInChildren<Component>();
            foreach (var text in components.OfType<TextLocalize>())
            {
                // The name of translateType picks the table, so its values must be named like the
                // tables. An empty key asks for nothing.
                if (text.key != "" && !Read(eLanguageType.English, text.translateType.ToString()).ContainsKey(text.key)) faults.Add($"{path} asks for {text.key}");
                if (text.isReverseUI && !IsMirrored(text.Owner)) faults.Add($"{path}: set isReverseUI=\"false\" on {text.Owner.Path}, nothing above it is mirrored");
            }
            // Others look theirs up among those of the screens.
            var keys = components.SelectMany(component => component.GetType().GetFields().Where(field => KeyField().IsMatch(field.Name)).Select(field => field.GetValue(component)));
            // OfType drops nulls and fields of other types whose names happen to match.
            faults.AddRange(keys.OfType<string>().Where(key => key != "" && !ui.ContainsKey(key)).Select(key => $"{path} asks for {key}"));
        }
        Assert.Empty(faults);

        // By scale; these turn a whole part of a screen round.
        static bool IsMirrored(SceneObject? node) =>
            node != null && (node.Components.Any(component => component.GetType().Name is "ReverseUI" or "ScaleReverseHelper") || IsMirrored(node.Parent));
    }

    [Fact]
    public void Every_text_that_code_asks_for_is_there()
    {
        // One set for all the tables: a key passes even if it stands in another table than the one
        // the code asks.
        var known = tables.SelectMany(table => Read(eLanguageType.English, table).Keys).ToHashSet();
        // Climbs from the folder of the test binaries to the one with the solution. Without a
        // solution above, the parent of the root is null and Path.Combine throws.
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "WordSort.slnx"))) folder = Path.GetDirectoryName(folder)!;
        var asked = new HashSet<string>();
        foreach (var file in Directory.EnumerateFiles(Path.Combine(folder, "src"), "*.cs", SearchOption.AllDirectories))
        {
            // Works line by line, so a key is seen only if it stands on the same line as the
            // look-up or the constant.
            foreach (var line in File.ReadLines(file).Where(line => AsksForText().IsMatch(line)))
                asked.UnionWith(Key().Matches(line).Select(match => match.Groups[1].Value));
        }
        Assert.Empty(asked.Except(known));
    }

    /// <summary>
    /// Only the end of the name counts, in either case: "titleKey" matches, "keyTitle" doesn't.
    /// </summary>
    [GeneratedRegex("(title|tip|text)key$", RegexOptions.IgnoreCase)]
    private static partial Regex KeyField();

    [GeneratedRegex(@"\{\d+[^}]*\}")]
    private static partial Regex Placeholder();

    [GeneratedRegex(" [!?:;]")]
    private static partial Regex LooseSign();

    /// <summary>A look-up, or a constant that keeps a key for one.</summary>
    [GeneratedRegex(@"\b(Get(UI|Toast)Text|GetText|SetTextKey|SetTitleKey|ShowToastForKey)\(|const string \w*(Tip|Title|Content|Text|Desc)(Key)? =")]
    private static partial Regex AsksForText();

    /// <summary>
    /// Needs an underscore with a letter or digit somewhere after it: "Tip_1" is taken, "Tip" and
    /// "Tip_" are not. A key put together from "Tip_" and a number therefore goes unchecked.
    /// </summary>
    [GeneratedRegex("\"([A-Za-z][A-Za-z0-9]*_[A-Za-z0-9_]*[A-Za-z0-9])\"")]
    private static partial Regex Key();
}
