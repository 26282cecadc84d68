using Messages;
using ProtoBuf;

namespace Lobby;

/// <summary>One request that the lobby answers.</summary>
/// <param name="Open">also to who isn't signed in</param>
abstract record Route(string Path, bool Open)
{
    /// <summary>Requests come as the tracking gateway takes them: enciphered in their own way, and with one header more.</summary>
    public bool IsTracking { get; init; }

    public abstract byte[] Answer(Account? player, byte[] request);
    public abstract byte[] Refuse(int code, string text);

    /// <summary>Without telling anything.</summary>
    public abstract byte[] Agree();
}

sealed record Route<TRequest, TReply>(string Path, bool Open, Func<Account?, TRequest, TReply> Work) : Route(Path, Open)
    where TRequest : class, IExtensible, new() where TReply : class, IExtensible, IReply, new()
{
    /// <summary>What the game sends when it has nothing to say: the text "{}", as a message.</summary>
    static ReadOnlySpan<byte> Nothing => [0x0A, 0x02, 0x7B, 0x7D];

    public override byte[] Answer(Account? player, byte[] request)
    {
        var reply = Work(player, request.AsSpan().SequenceEqual(Nothing) ? new TRequest() : MessageBytes.Read<TRequest>(request));
        reply.success = true;
        return MessageBytes.Write(reply);
    }

    public override byte[] Refuse(int code, string text)
    {
        var reply = new TReply();
        reply.Refuse(code, text);
        return MessageBytes.Write(reply);
    }

    public override byte[] Agree() => MessageBytes.Write(new TReply { success = true });
}
