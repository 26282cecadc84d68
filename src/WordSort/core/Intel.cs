/*
 * Polls the network kind and raises lostNet or haveNet when it changes to or from None. Started
 * takes a first reading and starts Probe, which calls Look after one second and then repeatedly
 * until Deactivated stops it.
 */
using System.Collections;
using Engine;

namespace WordSort;

/// <summary>Looks every five seconds whether there is a network, and tells of changes.</summary>
public sealed class Intel : Component
{
    static readonly PerWorld<System.Runtime.CompilerServices.StrongBox<NetworkKind>> last = new(() => new());

    Routine? m_onRefresh;

    /// <summary>What was seen last.</summary>
    public static NetworkKind curNetwork { get => last.Value.Value; private set => last.Value.Value = value; }

    static NetworkKind Now => World.Current.Device.Network.Kind;

    protected override void Started()
    {
        base.Started();
        // Stored without raising an event, so a start without a network is not told as a loss.
        curNetwork = Now;
        m_onRefresh = Run(Probe());
    }

    protected override void Deactivated()
    {
        m_onRefresh?.Stop();
        base.Deactivated();
    }

    IEnumerator Probe()
    {
        yield return Wait.Seconds(1);
        while (true)
        {
            // Carries the failure out of the catch block, where C# allows no yield.
            var failed = false;
            try { Look(); }
            catch (Exception failure)
            {
                Debug.LogException(failure);
                failed = true;
            }
            // After a listener's failure the same change is told again soon.
            yield return Wait.Seconds(failed ? 1 : 5);
        }
    }

    static void Look()
    {
        var (before, now) = (curNetwork, Now);
        if (now == NetworkKind.None && before != now) EventManager.Instance.lostNet.Invoke();
        if (before == NetworkKind.None && before != now) EventManager.Instance.haveNet.Invoke();
        // Stored last: if a listener's exception leaves Invoke, the old kind stays and the next
        // look finds the change again.
        curNetwork = now;
    }
}
