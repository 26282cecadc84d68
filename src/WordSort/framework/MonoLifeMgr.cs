using Engine;

namespace WordSort;

/// <summary>Frames and fixed steps for code that is no scene component. Listeners may come and go on every thread.</summary>
public sealed class MonoLifeMgr
{
    static readonly PerWorld<MonoLifeMgr> instance = new(() => new MonoLifeMgr());

    event Action<float>? updateEventList;
    event Action? fixedUpdateEventList;

    public static MonoLifeMgr Instance => instance.Value;

    /// <summary>Adding twice counts once.</summary>
    public void AddFrameListener(Action<float> listener)
    {
        updateEventList -= listener;
        updateEventList += listener;
    }

    public void RemoveFrameListener(Action<float> listener) => updateEventList -= listener;

    public void AddFixedStepListener(Action listener)
    {
        fixedUpdateEventList -= listener;
        fixedUpdateEventList += listener;
    }

    public void RemoveFixedStepListener(Action listener) => fixedUpdateEventList -= listener;

    public void PumpFrame(float delta) => Signal.Raise(updateEventList, delta);
    public void PumpFixedStep() => Signal.Raise(fixedUpdateEventList);
}
