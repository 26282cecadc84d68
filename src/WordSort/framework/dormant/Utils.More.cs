namespace WordSort;

public static partial class Utils
{
    public static string Md5OfEncryptedFile(string path) =>
        ReadEncryptedFile(path) is { Length: > 0 } text ? EngineHelper.Md5Hex(text) : "";

    public static bool IsIndexOutOfRange<T>(IReadOnlyCollection<T>? items, int index) => items == null || index < 0 || index >= items.Count;
    public static bool IsNullOrEmpty<T>(IReadOnlyCollection<T>? items) => items is not { Count: > 0 };
}
