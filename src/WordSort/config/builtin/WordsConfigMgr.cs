namespace WordSort;

/// <summary>Words that levels name by a code. Any other text is itself.</summary>
public sealed partial class WordsConfigMgr : Singleton<WordsConfigMgr>
{
    sealed record LanguageTable(List<LanguageConfigData> Language);
    sealed record LanguageConfigData(string? Code_lang, string? en);

    readonly Dictionary<string, string> languageConfigs = [];

    public void Init() => Initialize();

    /// <summary>Of two rows with the same code the first one counts.</summary>
    protected override void OnInitialize()
    {
        try
        {
            var text = ResourcesManager.Instance.LoadConfig("WordConfig/Json/Language") ?? throw new FileNotFoundException("There is no such table");
            foreach (var row in JsonConvertUtils.FromJson<LanguageTable>(text)!.Language)
                if (row.Code_lang is { } code) languageConfigs.TryAdd(code, row.en ?? code);
        }
        catch (Exception failure) { Debug.LogError("处理 LanguageConfig 失败: " + failure.Message); }
    }

    public static string GetEnglishText(string code) => Instance.languageConfigs.GetValueOrDefault(code, code);
}
