using System.Numerics;
using Engine;

namespace WordSort;

public sealed partial class DailyChallengeUI
{
    /// <summary>Of the bar and its chosen button.</summary>
    const float BarHeight = 254;

    /// <summary>How much smaller the picture is on the lowest screen.</summary>
    const float PictureLoss = 0.27f;

    const float Gap = 26, PictureTop = 432, Lift = 26;

    /// <summary>From top to bottom: tools, picture, calendar and the way into a level.</summary>
    public Box part1 = null!, part2 = null!, part3 = null!, part4 = null!;

    Sequence? entering;

    /// <summary>Where there is less room than on the design's screen, the picture shrinks a little and the calendar scrolls.</summary>
    void Arrange()
    {
        entering?.Kill();
        var banner = ModuleCenter.GetAdsModule()?.BannerRoom ?? 0;
        var missing = Math.Clamp((FitDefine.PhoneHeight - Box.Height + banner) / (FitDefine.PhoneHeight - FitDefine.PhoneMinHeight), 0, 1);
        var (scale, gap) = (1 - PictureLoss * missing, Gap * (1 - missing / 3));
        part1.AnchoredPosition = new(0, Lift * missing);
        (part2.AnchoredPosition, part2.Scale) = (new(0, -PictureTop + Lift * missing), new(scale));
        var top = PictureTop - Lift * missing + part2.Height * scale + gap;
        var bottom = BarHeight + banner + 45 - 17 * missing;
        part4.AnchoredPosition = new(0, bottom);
        (part3.AnchoredPosition, part3.Height) = (new(0, -top), Box.Height - top - bottom - part4.Height - 46 + 20 * missing);
        (part4.Scale, part4.Owner.GetOrAdd<Group>().Alpha) = (Vector3.One, 1);
    }

    /// <summary>The parts slide in one after another from where reading begins.</summary>
    void PlayEnterAni()
    {
        const float away = 1314, over = 34;
        var side = LangMgr.Instance.IsArabic() ? 1 : -1;
        entering = new Sequence().TieTo(this);
        foreach (var (index, part) in new[] { part1, part2, part3 }.Index())
        {
            part.AnchoredPosition = part.AnchoredPosition with { X = side * away };
            entering.Insert(index * 0.1f, part.MoveAnchored(0, -side * over, 0.3f)).Insert(index * 0.1f + 0.3f, part.MoveAnchored(0, 0, 0.25f));
        }
        var button = part4.Owner.GetOrAdd<Group>();
        (button.Alpha, part4.Scale) = (0, new(0.3f));
        entering.Insert(0.3f, part4.ScaleTo(1.1f, 0.15f)).Insert(0.3f, button.FadeTo(1, 0.1f)).Insert(0.45f, part4.ScaleTo(1, 0.1f));
    }
}
