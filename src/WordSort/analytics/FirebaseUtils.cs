namespace WordSort;

/// <summary>Reports failures and usage to the outside analytics service.</summary>
public sealed class FirebaseUtils : Singleton<FirebaseUtils>
{
    public void Init() => Unavailable.Note("outside analytics");
    public void SetUserId(string userId) { }

    /// <summary>Under which the service finds this device; empty without it.</summary>
    public string PushToken => "";

    /// <summary>Called every frame.</summary>
    public void FlushLogsToCrashlytics() { }
}
