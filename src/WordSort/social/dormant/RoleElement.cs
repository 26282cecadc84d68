/*
 * Lets pooled parts of a role do work on a schedule of their own choosing. Role.AddElement gets
 * one through Create, which sets the host, then stores it and calls OnAdded. From then on
 * Role.Tick drives Tick, which runs at most one hook, chosen by m_IsUpdateType. Reset puts the
 * schedule back to its defaults, so a reused element must choose again.
 */
using Engine;

namespace WordSort;

/// <summary>A part of a <see cref="Role"/>.</summary>
public abstract class RoleElement
{
    public enum UpdateType { Not, Interval, Normal, Frame }

    /// <summary>Seconds.</summary>
    const float UsualInterval = 10;

    static readonly PerWorld<ObjectTypesPool<RoleElement>> m_Pools = new(() => new(onReset: element => element.Reset(), maxCount: 2000));

    float m_IntervalElapsedTime;
    int m_IntervalUpdateFrame = 1;

    public abstract eRoleEleType Type { get; }

    /// <summary>Null while it belongs to none.</summary>
    public Role? m_HostRole { get; private set; }

    public UpdateType m_IsUpdateType { get; set; }

    /// <summary>Seconds between two updates.</summary>
    public float m_IntervalUpdateTime { get; set; } = UsualInterval;

    public static T Create<T>(Role host) where T : RoleElement, new()
    {
        var element = m_Pools.Value.Take<T>()!;
        element.m_HostRole = host;
        return element;
    }

    public static void Release(ref RoleElement? element)
    {
        // The runtime type picks the pool, since the variable only says RoleElement.
        if (element != null) m_Pools.Value.Return(element.GetType(), ref element);
    }

    void Reset()
    {
        // Runs before the fields are cleared, so an override can still reach m_HostRole.
        OnRelease();
        (m_HostRole, m_IsUpdateType) = (null, UpdateType.Not);
        (m_IntervalUpdateTime, m_IntervalElapsedTime, m_IntervalUpdateFrame) = (UsualInterval, 0, 1);
    }

    /// <summary>Between two updates; at least 1.</summary>
    public void SetUpdateFrame(int frames) => m_IntervalUpdateFrame = Math.Max(1, frames);

    public void Tick()
    {
        var clock = World.Current.Clock;
        switch (m_IsUpdateType)
        {
            case UpdateType.Interval:
                m_IntervalElapsedTime += (float)clock.UnscaledDelta;
                // Exactly the interval is not enough. The overshoot is dropped: with 10 seconds, a
                // run at 10.3 starts again from 0, not 0.3.
                if (m_IntervalElapsedTime <= m_IntervalUpdateTime) break;
                OnIntervalTick();
                m_IntervalElapsedTime = 0;
                break;
            case UpdateType.Normal:
                OnTick();
                break;
            // Counts the clock's frames, not those since the element was added: 3 runs at frames
            // 3, 6 and 9.
            case UpdateType.Frame when clock.FrameCount % m_IntervalUpdateFrame == 0:
                OnFrameTick();
                break;
        }
    }

    public virtual void GetValue<T>(ref T value) { }
    public virtual void OnAdded() { }
    protected virtual void OnRelease() { }
    protected virtual void OnIntervalTick() { }
    protected virtual void OnTick() { }
    protected virtual void OnFrameTick() { }
}

/// <summary>What is known of the player.</summary>
public class RoleData : RoleElement
{
    public override eRoleEleType Type => eRoleEleType.Data;
}
