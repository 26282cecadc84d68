/*
 * Stores a push token that isn't empty and marks it for upload; received messages have no effect.
 */
namespace WordSort;

public sealed partial class FirebaseUtils
{
    public void OnMessageReceived(IReadOnlyDictionary<string, string> told) { }
    public void RemoveMessagingHandlers() { }

    public void OnTokenReceived(string token)
    {
        if (token == "") return;
        needUploadToken = true;
        pushToken.Value = token;
    }
}
