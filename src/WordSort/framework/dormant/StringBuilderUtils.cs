using System.Text;

namespace WordSort;

/// <summary>One builder that everybody on the main thread shares: take its text before anything else uses it.</summary>
public static class StringBuilderUtils
{
    public static StringBuilder Instance { get; } = new(1024);

    public static string GetText() => Instance.ToString();
    public static void Clear() => Instance.Clear();

    public static string Concat(params object?[] parts) => string.Concat(parts);
    public static StringBuilder Append(params object?[] parts) => Instance.AppendJoin("", parts);
    public static StringBuilder AppendLine(params object?[] parts) => Append(parts).Append('\n');

    /// <summary>As much of the wanted part as the text has.</summary>
    public static string Slice(string text, int start, int count) => new([.. text.Skip(start).Take(count)]);
}
