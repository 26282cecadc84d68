namespace Lobby;

/// <summary>The player gets this answer, and nothing that was changed on the way to it stays.</summary>
public sealed class Refusal(int code, string text) : Exception(text)
{
    public int Code { get; } = code;
}
