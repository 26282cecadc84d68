using ProtoBuf;

namespace WordSort;

/// <summary>Reads messages away from the main thread.</summary>
public static class LobbyThread
{
    /// <param name="action">runs on the main thread; not at all when the bytes are no such message</param>
    public static void Enqueue<T>(byte[] bytes, Action<T> action) where T : class, IExtensible, new() => LoomUtils.RunAsync(() =>
    {
        var message = Utils.DeserializeProto<T>(bytes);
        LoomUtils.QueueOnMainThread(() => action(message));
    });
}
