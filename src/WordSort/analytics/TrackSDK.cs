namespace WordSort;

/// <summary>The events that the attribution service knows.</summary>
public static class TrackSDK
{
    /// <summary>Loads what was counted on this device.</summary>
    public static void Init() { }

    public static void TrackSdkInit() => Unavailable.Note("attribution event sdk_init");
    public static void TrackRegisterSuccess() => Unavailable.Note("attribution event register_success");
}
