using System.Numerics;
using Engine;

namespace WordSort;

/// <param name="title">the key of a text</param>
public sealed record GetLifeData(string title, string timeDesc, Action? action = null);

/// <summary>The player plays without losing lives for some time. The heart flies to its counter.</summary>
public sealed class GetLifeUI : PopupUIBase
{
    Action? action;
    GetLifeEffect getLiftEffect = null!;

    public TextLocalize txtTitle = null!;
    public UIText txtTime = null!;
    public SceneObject imageLift = null!;

    protected override void InitComponents()
    {
        base.InitComponents();
        getLiftEffect = new(imageLift);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        if (arg.ToObject() is not GetLifeData data)
        {
            Debug.LogError("获取体力数据为空");
            return;
        }
        txtTitle.SetTextKey(data.title);
        (txtTime.Content, action) = (data.timeDesc, data.action);
    }

    public override void OnCloseBtnDown()
    {
        if (getLiftEffect.isPlaying) return;
        getLiftEffect.onComplete = () =>
        {
            DestroySelf();
            action?.Invoke();
        };
        getLiftEffect.Play();
    }
}

/// <summary>A heart flies to the home page's counter, which gives way when it arrives.</summary>
public abstract class LifeFlight : DotweenEffectBase
{
    const float FlightSeconds = 0.8f, Afterglow = 0.7f;

    readonly Vector3 startPosition, startScale;

    public Action? onIconArrived;

    protected LifeFlight(SceneObject icon) : base(icon) => (Icon, startPosition, startScale) = (icon, icon.Box.LocalPosition, icon.Box.Scale);

    protected SceneObject Icon { get; }

    /// <param name="at">seconds after the start</param>
    protected void Fly(Sequence show, float at, float scale, Ease ease) => show
        .Insert(at, Icon.Box.MoveWorld(HomeMgr.Instance.GetHomePropPos((long)PropId.LIFE), FlightSeconds).Ease(ease))
        .Insert(at, Icon.Box.ScaleTo(scale, FlightSeconds).Ease(ease))
        .InsertCallback(at + FlightSeconds, () =>
        {
            // To hide it would end the show.
            Icon.Box.Scale = Vector3.Zero;
            HomeMgr.Instance.GetLifeEffect()?.Play();
            Arrived();
            onIconArrived?.Invoke();
        })
        .InsertCallback(at + FlightSeconds + Afterglow, () => { });

    protected virtual void Arrived() { }

    protected override void Cleanup()
    {
        if (!Icon.Alive()) return;
        (Icon.Box.LocalPosition, Icon.Box.Scale) = (startPosition, startScale);
    }
}

/// <summary>All else of the window fades first.</summary>
public sealed class GetLifeEffect(SceneObject icon) : LifeFlight(icon)
{
    const float FadeSeconds = 0.23f;

    IEnumerable<Group> Others => Icon.Parent!.Children.Where(part => part != Icon).Select(part => part.GetOrAdd<Group>());

    public override void Play()
    {
        var show = Begin();
        Icon.ActiveSelf = true;
        foreach (var part in Others) show.Insert(0, part.FadeTo(0, FadeSeconds));
        Fly(show, 0, 0.6f, Ease.InBack);
    }

    protected override void Cleanup()
    {
        base.Cleanup();
        if (!Icon.Alive()) return;
        foreach (var part in Others) part.Alpha = 1;
    }
}

/// <summary>
/// Lives that were bought are seen first, with the motion that their <see cref="UITweenTool"/> gives them, and then fly. What is called
/// "Burst" on the icon is shown where they arrive.
/// </summary>
public sealed class BuyLifeEffect : LifeFlight
{
    const float LookSeconds = 0.5f, BurstSeconds = 0.7f;

    public BuyLifeEffect(SceneObject icon, int count) : base(icon)
    {
        if (icon.Find<UIText>("Count") is { } number) number.Content = PropAssetHelper.CountLabel(count);
    }

    public override void Play()
    {
        var show = Begin();
        Icon.ActiveSelf = true;
        Icon.Get<UITweenTool>()?.Play();
        var entrance = Icon.Components.OfType<UITweenBase>().Select(static track => track.delay + track.duration).DefaultIfEmpty().Max();
        Fly(show, entrance + LookSeconds, 1.2f, Ease.InOutQuad);
    }

    protected override void Arrived()
    {
        if (Icon.Find("Burst")?.Copy(Icon.Parent!) is not { } burst) return;
        (burst.Box.WorldPosition, burst.Box.Scale, burst.ActiveSelf) = (Icon.Box.WorldPosition, new(1), true);
        World.Current.Tweens.Call(BurstSeconds, burst.Destroy).TieTo(burst);
    }

    protected override void Cleanup()
    {
        base.Cleanup();
        if (Icon.Alive()) Icon.ActiveSelf = false;
    }
}
