/*
 * Passes the engine's frames and fixed steps on to plain delegates. OnInitialize puts a Pump on a
 * scene object of its own; the engine drives that component, which calls back through Instance to
 * raise the two events.
 */
using Engine;

namespace WordSort;

/// <summary>Frames and fixed steps for code that is no scene component. Listeners may come and go on every thread.</summary>
public sealed class MonoLifeMgr : Singleton<MonoLifeMgr>
{
    sealed class Pump : Component
    {
        protected override void Frame()
        {
            base.Frame();
            Instance.PumpFrame(World.Current.Clock.Delta);
        }

        protected override void FixedStep()
        {
            base.FixedStep();
            Instance.PumpFixedStep();
        }
    }

    event Action<float>? updateEventList;
    event Action? fixedUpdateEventList;

    protected override void OnInitialize()
    {
        // Pump is a component and needs a scene object to sit on, which this singleton is not.
        var place = new SceneObject(nameof(MonoLifeMgr));
        place.Add<Pump>();
        place.Persist();
    }

    /// <summary>Adding twice counts once.</summary>
    public void AddFrameListener(Action<float> listener)
    {
        // Removing an absent listener does nothing. Delegates match by target and method, so
        // RemoveFrameListener needs an equal one, not a lambda written anew.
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

    /// <summary>
    /// With no listeners the event is null, and that is what Signal.Raise receives.
    /// </summary>
    public void PumpFrame(float delta) => Signal.Raise(updateEventList, delta);
    public void PumpFixedStep() => Signal.Raise(fixedUpdateEventList);
}
