using Engine;

namespace WordSort;

public sealed partial class EventManager
{
    // Delegates do what events need: listeners are called in the order of their addition, a removal takes the latest equal one, and
    // neither changes a call that is under way. A listener that fails is logged, and the others are told all the same.

    public sealed partial class CustomAction
    {
        Action? action;

        /// <inheritdoc cref="CustomAction{T1}.MustSucceed"/>
        public bool MustSucceed { get; init; }

        public void AddListener(Action? listener) => action += listener;
        public void RemoveListener(Action? listener) => action -= listener;

        public void Invoke()
        {
            if (MustSucceed) action?.Invoke();
            else Signal.Raise(action);
        }
    }

    public sealed class CustomAction<T1>
    {
        Action<T1>? action;

        /// <summary>The first listener that fails ends the call, and the one who raised the event learns of it.</summary>
        public bool MustSucceed { get; init; }

        public void AddListener(Action<T1>? listener) => action += listener;
        public void RemoveListener(Action<T1>? listener) => action -= listener;

        public void Invoke(T1 first)
        {
            if (MustSucceed) action?.Invoke(first);
            else Signal.Raise(action, first);
        }
    }

    public sealed partial class CustomAction<T1, T2>
    {
        Action<T1, T2>? action;

        public void AddListener(Action<T1, T2>? listener) => action += listener;
        public void RemoveListener(Action<T1, T2>? listener) => action -= listener;
        public void Invoke(T1 first, T2 second) => Signal.Raise(action, first, second);
    }

    public sealed class CustomAction<T1, T2, T3>
    {
        Action<T1, T2, T3>? action;

        public void AddListener(Action<T1, T2, T3>? listener) => action += listener;
        public void RemoveListener(Action<T1, T2, T3>? listener) => action -= listener;
        public void Invoke(T1 first, T2 second, T3 third) => Signal.Raise(action, first, second, third);
    }
}
