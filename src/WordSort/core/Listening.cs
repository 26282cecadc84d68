/*
 * Ties a subscription to the life of a component. Each overload adds the handler at once, then
 * hands TakeBack a closure that removes the same handler from the same source, so callers need no
 * removal of their own. The overloads differ only in the source: events with up to three values, a
 * GameEvent, a button or an input field.
 */
using Engine;
using static WordSort.EventManager;

namespace WordSort;

/// <summary>Listeners that end by themselves: when their component is deactivated, or destroyed if it began to listen in its creation.</summary>
public static class Listening
{
    public static void Listen(this Component listener, CustomAction slot, Action handler)
    {
        slot.AddListener(handler);
        listener.TakeBack(() => slot.RemoveListener(handler));
    }

    public static void Listen<T>(this Component listener, CustomAction<T> slot, Action<T> handler)
    {
        slot.AddListener(handler);
        listener.TakeBack(() => slot.RemoveListener(handler));
    }

    public static void Listen<T1, T2>(this Component listener, CustomAction<T1, T2> slot, Action<T1, T2> handler)
    {
        slot.AddListener(handler);
        listener.TakeBack(() => slot.RemoveListener(handler));
    }

    public static void Listen<T1, T2, T3>(this Component listener, CustomAction<T1, T2, T3> slot, Action<T1, T2, T3> handler)
    {
        slot.AddListener(handler);
        listener.TakeBack(() => slot.RemoveListener(handler));
    }

    public static void Listen<T>(this Component listener, GameEvent<T> slot, Action<T> handler)
    {
        slot.AddListener(handler);
        listener.TakeBack(() => slot.RemoveListener(handler));
    }

    public static void Listen(this Component listener, Button button, Action onClick)
    {
        button.Clicked += onClick;
        listener.TakeBack(() => button.Clicked -= onClick);
    }

    /// <param name="onSubmit">the player has pressed Enter</param>
    public static void Listen(this Component listener, InputField field, Action<string> onChange, Action onSubmit)
    {
        // The wrapper drops the submitted text and is kept in a local, because removal needs this
        // very delegate. A second lambda written at the removal would not equal it and would take
        // nothing away.
        Action<string> submitted = _ => onSubmit();
        field.Changed += onChange;
        field.Submitted += submitted;
        // One closure ends both subscriptions, so the field can't be left with half of them.
        listener.TakeBack(() =>
        {
            field.Changed -= onChange;
            field.Submitted -= submitted;
        });
    }
}
