namespace Messages;

/// <summary>The lobby's answer to a request: every message that has the members "success" and "error".</summary>
public interface IReply
{
    bool success { get; set; }

    /// <summary>Null unless the lobby has refused.</summary>
    (int Code, string Text)? Reason { get; }

    void Refuse(int code, string text);
}
