using System.Collections;
using Engine;

namespace WordSort;

/// <summary>Now and then lets a light run over all texts of its kind, for as long as it is seen.</summary>
public sealed class LightWipeEvent : Component
{
    const float TaskDelay = 0.5f, Visible = 2.4f, Pause = 0.1f;

    /// <summary>Seconds between two of them.</summary>
    public float randomWipeMin = 2, randomWipMax = 3;
    public WipeType wipeType;

    protected override void Activated()
    {
        base.Activated();
        Run(Cycle());
    }

    IEnumerator Cycle()
    {
        while (true)
        {
            yield return Wait.Seconds(World.Current.Dice.Range(randomWipeMin, randomWipMax));
            var delay = wipeType == WipeType.Task ? TaskDelay : 0;
            if (delay > 0) yield return Wait.Seconds(delay);
            EventDefine.OnStartWipe.Invoke(wipeType);
            yield return Wait.Seconds(Visible - delay);
            EventDefine.OnStopWipe.Invoke(wipeType);
            yield return Wait.Seconds(Pause);
        }
    }
}

/// <summary>Runs a light over a text, in the direction in which it is read, whenever a <see cref="LightWipeEvent"/> of its kind says so.</summary>
public sealed partial class LightWipeAnim : Component
{
    float duration;
    Tween? wipe;

    public UIText text = null!;
    public WipeType wipeType;

    /// <summary>From where to where: 0 lies left of the text, 1 right of it.</summary>
    public float wipeMinPos, wipeMaxPos = 1, arabicWipeMinPos, arabicWipeMaxPos = 1;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(EventDefine.OnStartWipe, StartWipe);
        this.Listen(EventDefine.OnStopWipe, StopWipe);
        this.Listen(EventManager.Instance.languageChanged, _ => Rest());
    }

    protected override void Deactivated()
    {
        Rest();
        base.Deactivated();
    }

    /// <summary>Before the first one.</summary>
    /// <param name="duration">of a run, in seconds</param>
    public void InitWipe(float duration)
    {
        this.duration = duration;
        Rest();
    }

    void StartWipe(WipeType type)
    {
        if (type != wipeType || duration <= 0) return;
        Rest();
        wipe = TweenTargets.To(() => text.LightPosition, text.SetWipePos, LangMgr.Instance.IsArabic() ? arabicWipeMinPos : wipeMaxPos, duration).Ease(Ease.Linear).TieTo(Owner);
    }

    void StopWipe(WipeType type)
    {
        if (type == wipeType) Rest();
    }

    void Rest()
    {
        wipe?.Kill();
        text.SetWipePos(LangMgr.Instance.IsArabic() ? arabicWipeMaxPos : wipeMinPos);
    }
}
