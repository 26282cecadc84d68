namespace WordSort;

public sealed partial class EventManager
{
    // Delegates do what events need: listeners are called in the order of their addition, a removal takes the latest equal one, and
    // neither changes a call that is under way.

    public sealed class CustomAction
    {
        Action? action;

        public void AddListener(Action? listener) => action += listener;
        public void RemoveListener(Action? listener) => action -= listener;
        public void Invoke() => action?.Invoke();
    }

    public sealed class CustomAction<T1>
    {
        Action<T1>? action;

        public void AddListener(Action<T1>? listener) => action += listener;
        public void RemoveListener(Action<T1>? listener) => action -= listener;
        public void Invoke(T1 first) => action?.Invoke(first);
    }

    public sealed class CustomAction<T1, T2>
    {
        Action<T1, T2>? action;

        public void AddListener(Action<T1, T2>? listener) => action += listener;
        public void RemoveListener(Action<T1, T2>? listener) => action -= listener;
        public void Invoke(T1 first, T2 second) => action?.Invoke(first, second);
    }

    public sealed class CustomAction<T1, T2, T3>
    {
        Action<T1, T2, T3>? action;

        public void AddListener(Action<T1, T2, T3>? listener) => action += listener;
        public void RemoveListener(Action<T1, T2, T3>? listener) => action -= listener;
        public void Invoke(T1 first, T2 second, T3 third) => action?.Invoke(first, second, third);
    }
}
