namespace WordSort;

public sealed partial class EventManager
{
    /// <summary>A bundle that <see cref="AssetBundleManager.LoadBundle"/> was asked for is there.</summary>
    public readonly CustomAction<BaseBundle> onLoadBundle = new();

    public sealed class CustomAction<T1, T2, T3, T4>
    {
        Action<T1, T2, T3, T4>? action;

        public void AddListener(Action<T1, T2, T3, T4>? listener) => action += listener;
        public void RemoveListener(Action<T1, T2, T3, T4>? listener) => action -= listener;
        public void Invoke(T1 first, T2 second, T3 third, T4 fourth) => action?.Invoke(first, second, third, fourth);
    }

    public sealed class CustomAction<T1, T2, T3, T4, T5>
    {
        Action<T1, T2, T3, T4, T5>? action;

        public void AddListener(Action<T1, T2, T3, T4, T5>? listener) => action += listener;
        public void RemoveListener(Action<T1, T2, T3, T4, T5>? listener) => action -= listener;
        public void Invoke(T1 first, T2 second, T3 third, T4 fourth, T5 fifth) => action?.Invoke(first, second, third, fourth, fifth);
    }
}
