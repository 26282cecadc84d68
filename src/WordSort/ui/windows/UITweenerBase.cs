using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Moves a part of a window in, and out again, when the window plays its tweeners. Times are seconds.</summary>
public abstract class UITweenerBase : Component
{
    Tween? running;

    /// <summary>Null = the window around it.</summary>
    public BaseUI? baseUI;

    public float delay, duration;

    protected override void Created()
    {
        base.Created();
        baseUI ??= Owner.GetInParents<BaseUI>();
        baseUI?.AddTweener(this);
    }

    /// <returns>when it has ended</returns>
    public float Play() => Play(forward: true);

    public float ReversePlay() => Play(forward: false);

    float Play(bool forward)
    {
        running?.Kill();
        running = Start(forward).Delay(delay);
        return delay + duration;
    }

    /// <summary>Sets the start value at once and gives the way to the end value.</summary>
    protected abstract Tween Start(bool forward);
}

/// <summary>Fades.</summary>
public sealed class UITweenerShow : UITweenerBase
{
    Group m_Group = null!;

    /// <summary>When it is hidden.</summary>
    public float alpha;
    public Ease alphaEase = Ease.OutQuad;

    protected override void Created()
    {
        base.Created();
        m_Group = Owner.GetOrAdd<Group>();
    }

    protected override Tween Start(bool forward)
    {
        m_Group.Alpha = forward ? alpha : 1;
        return m_Group.FadeTo(forward ? 1 : alpha, duration).Ease(alphaEase);
    }
}

/// <summary>Moves away from its place.</summary>
public sealed class UITweenerMove : UITweenerBase
{
    Vector2 m_Pos;
    public Vector2 moveOffset;
    public Ease ease = Ease.OutQuad;

    protected override void Created()
    {
        base.Created();
        ReadPlace();
        if (Get<RectReverseHelper>() is { } mirror) mirror.OnRectChange += ReadPlace;
    }

    protected override void Destroyed()
    {
        if (Get<RectReverseHelper>() is { } mirror) mirror.OnRectChange -= ReadPlace;
        base.Destroyed();
    }

    void ReadPlace() => m_Pos = Box.AnchoredPosition;

    protected override Tween Start(bool forward)
    {
        Box.AnchoredPosition = forward ? m_Pos : m_Pos + moveOffset;
        return Box.MoveAnchored(forward ? m_Pos + moveOffset : m_Pos, duration).Ease(ease);
    }
}

/// <summary>Grows.</summary>
public sealed class UITweenerPopup : UITweenerBase
{
    /// <summary>When it is hidden.</summary>
    public float size;
    public Ease sizeEase = Ease.OutQuad;

    protected override Tween Start(bool forward)
    {
        Box.Scale = new(forward ? size : 1);
        return Box.ScaleTo(forward ? 1 : size, duration).Ease(sizeEase);
    }
}
