using System.Net.NetworkInformation;

namespace Engine;

/// <summary>Whether this computer has a network at all. It stands still until <see cref="Follow"/>, so a test can set it.</summary>
public sealed class Network : IDisposable
{
    volatile bool available = true;

    /// <summary>Told of each change, on the thread that found it.</summary>
    public event Action<bool>? Changed;

    public bool Available
    {
        get => available;
        set
        {
            if (available == value) return;
            available = value;
            Changed?.Invoke(value);
        }
    }

    /// <summary>From now on the value is the system's.</summary>
    public void Follow()
    {
        NetworkChange.NetworkAvailabilityChanged += Take;
        // Asking takes some milliseconds the first time.
        Task.Run(() => Available = NetworkInterface.GetIsNetworkAvailable());
    }

    public void Dispose() => NetworkChange.NetworkAvailabilityChanged -= Take;

    void Take(object? sender, NetworkAvailabilityEventArgs change) => Available = change.IsAvailable;
}
