using Engine;

namespace WordSort;

public interface IGameEvent
{
    void Clear();
}

/// <summary>An event whose listeners can all be dropped at once.</summary>
public sealed class GameEvent<T> : IGameEvent
{
    Action<T>? listeners;

    public void AddListener(Action<T> listener) => listeners += listener;
    public void RemoveListener(Action<T> listener) => listeners -= listener;
    public void Invoke(T value) => Signal.Raise(listeners, value);
    public void Clear() => listeners = null;
}
