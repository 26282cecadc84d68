using System.Text.Json;

namespace WordSort;

/// <summary>Keeps the level in progress, one of each type, so that it goes on after whatever ended the game.</summary>
public static partial class WordMatchArchive
{
    /// <summary>Null when there is none that can be read; one that can't is deleted.</summary>
    public static WordMatchArchiveData? LoadArchive(WordLevelType type)
    {
        if (PlayerPrefsUtils.GetString(GetArchiveKey(type)) is not { Length: > 0 } text) return null;
        try { return JsonConvertUtils.FromJson<WordMatchArchiveData>(text); }
        catch (JsonException)
        {
            DeleteArchive(type);
            return null;
        }
    }

    /// <summary>Left at the question whether to go on; null when there is none.</summary>
    public static WordMatchArchiveData? LastWithoutMistakes =>
        Enum.GetValues<WordLevelType>().Select(LoadArchive).OfType<WordMatchArchiveData>().Where(static kept => kept.tolerantUsed <= 0).MaxBy(static kept => kept.saveTimestamp);

    public static void Save(WordMatchArchiveData archive)
    {
        PlayerPrefsUtils.SetString(GetArchiveKey(archive.levelType), JsonConvertUtils.ToJson(archive));
        PlayerPrefsUtils.Save();
    }

    public static void DeleteArchive(WordLevelType type)
    {
        PlayerPrefsUtils.DeleteKey(GetArchiveKey(type));
        PlayerPrefsUtils.Save();
    }

    static string GetArchiveKey(WordLevelType type) => PPDefine.WordMatchArchive + (type == WordLevelType.Daily ? "_daily" : "_normal");
}
