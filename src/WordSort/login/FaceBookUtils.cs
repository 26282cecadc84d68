namespace WordSort;

/// <summary>Sign-in with a Facebook account.</summary>
public sealed class FaceBookUtils : Singleton<FaceBookUtils>
{
    public void Init() => Unavailable.Note("Facebook");
}
