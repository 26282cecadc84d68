namespace WordSort;

/// <summary>The events that the game's own tracking knows.</summary>
public static class TrackEvent
{
    public static void TrackAppStart() => Unavailable.Note("tracking event app_start");
}
