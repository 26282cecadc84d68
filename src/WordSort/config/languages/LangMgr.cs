using System.Globalization;
using System.Text.Json.Nodes;
using Engine;

namespace WordSort;

public enum eLanguageType { English = 1, Arabic, Spanish, Italian, French, German, Portuguese }

/// <summary>The tables of texts.</summary>
public enum eTranslateType { UI = 1, Country, Toast, Modify, Episodes }

/// <summary>The game's texts in the player's language, by key. Letters are joined and ordered where a text is drawn, so no text here is shaped.</summary>
public sealed partial class LangMgr : Singleton<LangMgr>
{
    public const string ConfigPath = "Config/Language/";

    const string LanguageKey = PPDefine.int_language;
    const string NicknamePrefix = "random_user_nickname_";
    const string NamelessPlayer = "Mechanic";

    Dictionary<string, string> uiData = [], toastData = [], episodesData = [];
    List<string> nickNameLists = [];

    /// <summary>English until the player picks another one, whatever the device speaks.</summary>
    public eLanguageType CurLang { get; private set; } = eLanguageType.English;

    public void Init() => Initialize();

    protected override void OnInitialize()
    {
        var picked = (eLanguageType)PlayerPrefsUtils.GetInt(LanguageKey);
        if (Enum.IsDefined(picked)) CurLang = picked;
        LoadTextTables();
        EventManager.Instance.languageChanged.Invoke(CurLang);
    }

    /// <summary>Changes every text on the screen at once, and the lobby's letters to the player.</summary>
    public void SetLanguage(eLanguageType lang)
    {
        if (lang == CurLang) return;
        CurLang = lang;
        PlayerPrefsUtils.SetInt(LanguageKey, (int)lang);
        PlayerPrefsUtils.Save();
        LoadTextTables();
        EventManager.Instance.languageChanged.Invoke(lang);
        // Otherwise the next sign-in tells it.
        if (LoginMgr.Instance.IsOnline()) UserMgr.Instance.UploadLanguage();
    }

    public bool IsArabic() => IsRightToLeft(CurLang);

    public bool IsRightToLeft(eLanguageType lang) => lang == eLanguageType.Arabic;

    public string GetLanguageCode(eLanguageType lang) => lang switch
    {
        eLanguageType.English => "En",
        eLanguageType.Arabic => "Ar",
        eLanguageType.Spanish => "ES",
        eLanguageType.Italian => "IT",
        eLanguageType.French => "FR",
        eLanguageType.German => "DE",
        eLanguageType.Portuguese => "PT",
        _ => "",
    };

    /// <summary>Names months and days as the player does, by the calendar of the game.</summary>
    public CultureInfo Culture => CultureInfo.GetCultureInfo(CurLang switch
    {
        eLanguageType.Arabic => "ar-EG",
        eLanguageType.Spanish => "es-ES",
        eLanguageType.Italian => "it-IT",
        eLanguageType.French => "fr-FR",
        eLanguageType.German => "de-DE",
        eLanguageType.Portuguese => "pt-BR",
        _ => "en-US",
    });

    /// <summary>"x1.4", with the comma where the player writes one. That of Arabic belongs to digits which the game doesn't use.</summary>
    public string GetMultiplier(float value) => "x" + value.ToString("0.#", CurLang == eLanguageType.Arabic ? CultureInfo.InvariantCulture : Culture);

    /// <summary>For a name or a word that stands alone.</summary>
    public string Capitalize(string text) => text == "" ? "" : char.ToUpper(text[0], Culture) + text[1..];

    // --- Texts. An unknown key gives an empty text.

    public string GetUIText(string? key, bool shape = false) => GetText(uiData, key, shape);

    public string GetToastText(string? key, bool shape = false) => GetText(toastData, key, shape);

    /// <summary>With its placeholders {0}, {1}... filled.</summary>
    public string GetUIText(string? key, params object?[]? args) => Format(GetUIText(key), args);

    /// <inheritdoc cref="GetUIText(string?, object?[])"/>
    public string GetToastText(string? key, params object?[]? args) => Format(GetToastText(key), args);

    public string GetText(eTranslateType type, string? key, bool shape = false, params object?[]? args) => Format(type switch
    {
        eTranslateType.UI => GetUIText(key, shape),
        eTranslateType.Toast => GetToastText(key, shape),
        eTranslateType.Episodes => GetText(episodesData, key, shape),
        _ => GetText(null, key, shape),
    }, args);

    public string GetText(IReadOnlyDictionary<string, string>? table, string? key, bool shape = false)
    {
        if (table != null && !string.IsNullOrEmpty(key)) return table.GetValueOrDefault(key, "");
        Debug.LogError("GetLangString Error! Key is null or empty!");
        return "";
    }

    /// <summary>A text whose placeholders don't fit the values stays as it is.</summary>
    internal static string Format(string text, object?[]? args)
    {
        if (args is not { Length: > 0 }) return text;
        try { return string.Format(text, args); }
        catch (FormatException)
        {
            Debug.LogError("Wrong placeholder: " + text);
            return text;
        }
    }

    /// <summary>A name for somebody who has none.</summary>
    /// <param name="seed">the same one gives the same name, 0 any</param>
    public string GetRandomNickname(long seed, bool shape = false)
    {
        if (nickNameLists.Count == 0) return NamelessPlayer;
        var dice = seed == 0 ? World.Current.Dice : new Dice((int)(seed ^ seed >> 32));
        var name = GetText(episodesData, dice.Pick(nickNameLists), shape);
        return name != "" ? name : NamelessPlayer;
    }

    // --- Tables

    void LoadTextTables()
    {
        uiData = LoadLangConfig("UI");
        toastData = LoadLangConfig("Toast");
        episodesData = LoadLangConfig("Episodes");
        nickNameLists = [.. episodesData.Keys.Where(key => key.StartsWith(NicknamePrefix, StringComparison.Ordinal))];
    }

    Dictionary<string, string> LoadLangConfig(string table)
    {
        var path = ConfigPath + CurLang + table;
        try
        {
            var json = ResourcesManager.Instance.LoadConfig(path) ?? throw new FileNotFoundException("There is no such table");
            return JsonConvertUtils.FromJson<Dictionary<string, JsonNode?>>(json)!.ToDictionary(text => text.Key, text => $"{text.Value}");
        }
        catch (Exception failure)
        {
            Debuger.LogError($"LoadLangConfig Error! Path:{path}, Exception:{failure}");
            return [];
        }
    }
}
