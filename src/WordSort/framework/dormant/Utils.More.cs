/*
 * Pools memory streams for reuse, hashes the text of encrypted files, and checks collections for
 * null and bounds.
 */
using System.Collections.Concurrent;

namespace WordSort;

public static partial class Utils
{
    const int MAX_QUEUE_SIZE = 10;

    static readonly ConcurrentQueue<MemoryStream> m_MemoryStreams = new();

    /// <summary>An empty one, for reuse.</summary>
    public static MemoryStream GetMemoryStream() => m_MemoryStreams.TryDequeue(out var stream) ? stream : new MemoryStream();

    /// <summary>
    /// The caller gives the stream up here: it is either disposed or handed to a later
    /// GetMemoryStream.
    /// </summary>
    public static void ReleaseMemoryStream(MemoryStream stream)
    {
        if (m_MemoryStreams.Count > MAX_QUEUE_SIZE)
        {
            stream.Dispose();
            return;
        }
        // This also moves the position back to 0, so the next user starts empty but keeps the
        // grown buffer.
        stream.SetLength(0);
        m_MemoryStreams.Enqueue(stream);
    }

    public static string Md5OfEncryptedFile(string path) =>
        ReadEncryptedFile(path) is { Length: > 0 } text ? EngineHelper.Md5Hex(text) : "";

    public static bool IsIndexOutOfRange<T>(IReadOnlyCollection<T>? items, int index) => items == null || index < 0 || index >= items.Count;
    public static bool IsNullOrEmpty<T>(IReadOnlyCollection<T>? items) => items is not { Count: > 0 };
}
