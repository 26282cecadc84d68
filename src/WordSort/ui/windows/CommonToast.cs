using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Where a message is wanted. What one reads lies in the middle and below: all of them come at the top.</summary>
public enum ToastPos { Top, Center, Bottom }

/// <summary>Mild ones have no plate and go sooner.</summary>
public enum eToastAnimType { Convention, Mild }

/// <summary>A message that pops up over everything, rises and fades away. A new one takes the place of the last.</summary>
public sealed class CommonToast : Component
{
    /// <summary>From the upper edge of the design to the middle of the plate: above the words of a level.</summary>
    const float FromTop = 503;

    const float Raised = 100, Rise = 100, PlateMargin = 70, LowestPlate = 123;
    const float GrowTime = 0.3f, LeaveTime = 1;

    Sequence? sequence;

    public UIText content = null!;
    public Image bg1 = null!;

    /// <summary>The part that grows, rises and fades.</summary>
    public Group group = null!;

    public void Toast(string text, ToastPos position, eToastAnimType animation) => Toast(text, 0, FitDefine.ScreenHeight * (0.5f - FromTop / FitDefine.PhoneHeight) - Raised, animation);

    public void Toast(string text, float x, float y, eToastAnimType animation)
    {
        Owner.ActiveSelf = true;
        content.Content = text;
        bg1.Owner.ActiveSelf = animation != eToastAnimType.Mild;
        bg1.Box.Height = content.PreferredHeight + PlateMargin;
        // More lines make it grow upward: below are the words that one reads.
        Play(x, y + Raised + (bg1.Box.Height - LowestPlate) / 2, restsUntil: animation == eToastAnimType.Mild ? 0.5f : 2);
    }

    void Play(float x, float y, float restsUntil)
    {
        var node = group.Box;
        sequence?.Kill();
        (group.Alpha, node.Scale, node.LocalPosition) = (1, Vector3.Zero, new(x, y, 0));
        sequence = new Sequence().TieTo(Owner)
            .Append(node.ScaleTo(1, GrowTime))
            .Insert(restsUntil, node.MoveLocal(axis: 1, y + Rise, LeaveTime))
            .Insert(restsUntil, group.FadeTo(0, LeaveTime))
            .OnComplete(() => Owner.ActiveSelf = false);
    }
}
