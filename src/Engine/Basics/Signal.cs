namespace Engine;

/// <summary>Raises events so that a failing listener is logged and the others are still told.</summary>
public static class Signal
{
    public static void Raise(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(); }
            catch (Exception failure) { Report(failure, listener); }
        }
    }

    public static void Raise<T>(Action<T>? listeners, T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(value); }
            catch (Exception failure) { Report(failure, listener); }
        }
    }

    public static void Raise<T1, T2>(Action<T1, T2>? listeners, T1 first, T2 second)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(first, second); }
            catch (Exception failure) { Report(failure, listener); }
        }
    }

    public static void Raise<T1, T2, T3>(Action<T1, T2, T3>? listeners, T1 first, T2 second, T3 third)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try { listener(first, second, third); }
            catch (Exception failure) { Report(failure, listener); }
        }
    }

    static void Report(Exception failure, Delegate listener) =>
        Log.Exception(failure, $"listener {listener.Method.DeclaringType?.Name}.{listener.Method.Name}");
}
