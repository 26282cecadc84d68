namespace WordSort;

public sealed partial class FirebaseUtils
{
    public void OnTokenReceived(string token)
    {
        if (token == "") return;
        needUploadToken = true;
        pushToken.Value = token;
    }
}
