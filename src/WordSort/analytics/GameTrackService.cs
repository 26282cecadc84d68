namespace WordSort;

/// <summary>Keeps tracking records on the device until they are sent.</summary>
public sealed class GameTrackService : IBaseService
{
    public void Initialize() => Unavailable.Note("tracking records");
}
