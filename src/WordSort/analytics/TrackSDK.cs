namespace WordSort;

/// <summary>The events that the attribution service knows.</summary>
public static class TrackSDK
{
    public static void TrackSdkInit() => Unavailable.Note("attribution event sdk_init");
    public static void TrackRegisterSuccess() => Unavailable.Note("attribution event register_success");
}
