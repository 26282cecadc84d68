namespace WordSort;

/// <summary>The events that the attribution service knows.</summary>
public static class TrackSDK
{
    /// <summary>Loads what was counted on this device.</summary>
    public static void Init() { }

    public static void TrackSdkInit() => Unavailable.Note("attribution event sdk_init");
    public static void TrackRegisterSuccess() => Unavailable.Note("attribution event register_success");
    public static void TrackLevelReached(int level) => Unavailable.Note($"attribution event of level {level}");
    public static void TrackTutorialCompleted() => Unavailable.Note("attribution event tutorial_completed");
    public static void TrackClickPay(long itemId, long price, string orderId) => Unavailable.Note($"attribution event click_pay of {itemId}");
    public static void TrackCancelPay(long itemId, long price, string orderId) => Unavailable.Note($"attribution event cancel_pay of {itemId}");
    public static void TrackFinishPay(long itemId, long price, string orderId) => Unavailable.Note($"attribution event of a purchase of {itemId}");
    public static void TrackLevelFail(int failures) => Unavailable.Note($"attribution event of failure {failures}");
}
