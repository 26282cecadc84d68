/*
 * Builds two shots for each value of eLanguageType, plus one that switches to Arabic and back to
 * English. Show puts up a screen of phrases and then lets Pick change the language through the
 * real window, so the screen has to follow a change while it is open.
 */
using Engine;

namespace WordSort;

/// <summary>The same screen in each language: "phrases-german"; and the window in which that was picked: "language-german".</summary>
static class LanguageShots
{
    /// <summary>
    /// The names are in lower case, and ToDictionary throws if two of them become equal.
    /// </summary>
    public static Dictionary<string, Action<Headless>> All { get; } = Enum.GetValues<eLanguageType>()
        .SelectMany(lang => new Dictionary<string, Action<Headless>>
        {
            [$"phrases-{lang}".ToLowerInvariant()] = game => Show(game, lang),
            [$"language-{lang}".ToLowerInvariant()] = game => Pick(game, lang),
        })
        .Append(new("phrases-english-again", game => Show(game, eLanguageType.Arabic, eLanguageType.English)))
        .ToDictionary();

    static void Show(Headless game, params eLanguageType[] picks)
    {
        var screen = Add(game, "Demo/Phrases");
        screen.Find<TextLocalize>("Level")!.SetArgs(24);
        // Each pick gets a window of its own, destroyed at once so that it does not cover the
        // phrases.
        foreach (var lang in picks) Pick(game, lang).Owner.DestroyNow();
        game.Step(2);
    }

    static ChangeLanguageUI Pick(Headless game, eLanguageType lang)
    {
        var window = Add(game, "Setting/UI/ChangeLanguageUI").Get<ChangeLanguageUI>()!;
        window.Display(default);
        window.Owner.Find<Button>($"Panel/Buttons/{lang}")!.Click();
        // Displayed a second time so that the window is filled again with the new language in
        // force.
        window.Display(default);
        game.Run(0.5);
        return window;
    }

    static SceneObject Add(Headless game, string template)
    {
        var place = SceneObject.Create(template);
        place.Add<Canvas>();
        return game.World.Assets.Instantiate("Prefabs/" + template, place)!;
    }
}
