using System.Buffers;
using System.Text;

namespace Engine;

/// <summary>
/// A folder of thousands of small texts kept as one file, so that builds and starts never touch them one by one.
/// "Level/Maps/12" is the line of "Level/Maps.pack" that begins with "12" and a tab.
/// </summary>
public static class TextPack
{
    public const string Extension = ".pack";

    /// <summary>Texts must not hold line breaks; names must not hold tabs.</summary>
    public static void Write(string file, IEnumerable<(string Name, string Text)> texts)
    {
        var lines = new StringBuilder("\n");
        foreach (var (name, text) in texts) lines.Append(name).Append('\t').Append(text).Append('\n');
        File.WriteAllText(file, lines.ToString());
    }

    /// <summary>The text of that name, or null. Searching the whole file costs less than keeping an index of it.</summary>
    public static string? Read(string file, string name)
    {
        using var handle = File.OpenHandle(file);
        var buffer = ArrayPool<byte>.Shared.Rent((int)RandomAccess.GetLength(handle));
        try
        {
            var bytes = buffer.AsSpan(0, RandomAccess.Read(handle, buffer, 0));
            var head = Encoding.UTF8.GetBytes($"\n{name}\t");
            var start = bytes.IndexOf(head);
            if (start < 0) return null;
            var text = bytes[(start + head.Length)..];
            return Encoding.UTF8.GetString(text[..text.IndexOf((byte)'\n')]);
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(buffer);
        }
    }
}
