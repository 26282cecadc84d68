using Engine;

namespace WordSort;

public sealed partial class Launcher
{
    /// <summary>While a match runs, low memory is left alone.</summary>
    public void SetInMatchGame(bool running)
    {
        World.Current.LowMemory -= OnLowMemory;
        if (!running) World.Current.LowMemory += OnLowMemory;
    }
}
