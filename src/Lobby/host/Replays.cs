using System.Security.Cryptography;
using System.Text;
using Messages;

namespace Lobby;

/// <summary>
/// Remembers the answer to each nonce, for as long as its request would still be taken: who sends a request twice gets the same answer,
/// and nothing is done again. Answers that came with a change are stored with it.
/// </summary>
sealed class Replays
{
    /// <summary>A request may be made five minutes ahead and arrive again five minutes late.</summary>
    static readonly long kept = (long)TimeSpan.FromMinutes(10).TotalMilliseconds;

    sealed record Given(string Fingerprint, Reply Reply);

    /// <summary>Under the hash of its nonce, and enciphered with the nonce itself: an answer may hold a token.</summary>
    sealed record StoredAnswer(string Fingerprint, string Cipher, long Time);

    readonly Lobby lobby;
    readonly Dictionary<string, Given> given = [];
    readonly Queue<(string Nonce, long Time)> order = [];
    readonly Queue<(string Hash, long Time)> stored = [];

    public Replays(Lobby lobby)
    {
        this.lobby = lobby;
        foreach (var (hash, answer) in lobby.Store.All<StoredAnswer>().OrderBy(answer => answer.Record.Time)) stored.Enqueue((hash, answer.Time));
    }

    /// <returns>null for a new nonce</returns>
    public Reply? Find(string nonce, string fingerprint)
    {
        var (known, reply) = given.TryGetValue(nonce, out var answer) ? (answer.Fingerprint, answer.Reply)
            : lobby.Store.Find<StoredAnswer>(Hash(nonce)) is { } before && !IsOver(before.Time)
                ? (before.Fingerprint, new Reply(RequestCipher.Decrypt(before.Cipher, nonce, lobby.Settings.Salt)))
            : default;
        // The nonce of another request: nobody gets an answer that is not his.
        return reply == null || known == fingerprint ? reply : Reply.Failed(Reply.Refused, "nonce");
    }

    /// <summary>Inside the transaction of the request.</summary>
    public void Store(string nonce, string fingerprint, Reply reply)
    {
        if (!lobby.Store.Changed) return;
        while (stored.TryPeek(out var oldest) && IsOver(oldest.Time)) lobby.Store.Drop<StoredAnswer>(stored.Dequeue().Hash);
        var hash = Hash(nonce);
        lobby.Store.Put(hash, new StoredAnswer(fingerprint, RequestCipher.Encrypt(reply.Body, nonce, lobby.Settings.Salt), lobby.Now));
        stored.Enqueue((hash, lobby.Now));
    }

    /// <summary>After it.</summary>
    public void Remember(string nonce, string fingerprint, Reply reply)
    {
        while (order.TryPeek(out var oldest) && IsOver(oldest.Time)) given.Remove(order.Dequeue().Nonce);
        if (given.TryAdd(nonce, new Given(fingerprint, reply))) order.Enqueue((nonce, lobby.Now));
    }

    bool IsOver(long time) => Math.Abs(lobby.Now - time) > kept;
    static string Hash(string nonce) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(nonce)));
}
