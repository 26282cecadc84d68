using System.Numerics;
using Engine;

namespace WordSort;

// A ring that fills, and a line of text: for templates that have them.
public sealed partial class HomeBtnItem
{
    Sequence? tweenerAni;

    /// <summary>How far something has come.</summary>
    public Image? circlePro;

    public UIText? txtDesc;

    /// <summary>Behind that.</summary>
    public Image? imgDes;

    public void SetOpenDes() => SetTimeStr(LangMgr.Instance.GetUIText("activity_open"));
    public void SetCompletedDes() => SetTimeStr(LangMgr.Instance.GetUIText("activity_completed"));

    public Vector3 GetPos() => Box.WorldPosition;
    public void SetIcon(Sprite sprite) => icon.Sprite = sprite;

    public void SetPro(float share)
    {
        if (circlePro != null) circlePro.FillAmount = Math.Clamp(share, 0, 1);
    }

    /// <summary>The ring fills, and before that as often as it was full.</summary>
    /// <param name="laps">how often it reaches its end or the last value</param>
    /// <param name="seconds">for each time</param>
    public void SetProAni(float from, float to, int laps, float seconds, Action? onDone = null)
    {
        tweenerAni?.Kill();
        SetPro(from);
        tweenerAni = new Sequence().TieTo(Owner);
        for (var lap = Math.Max(1, laps); lap > 0; lap--)
        {
            var (begin, end) = (from, lap > 1 ? 1 : to);
            tweenerAni.Append(TweenTargets.To(() => begin, SetPro, end, seconds));
            from = 0;
        }
        tweenerAni.OnComplete(onDone);
    }

    public void SetDesc(string text)
    {
        if (txtDesc != null) txtDesc.Content = text;
    }

    /// <summary>As wide as the text needs.</summary>
    public void ResetDescBgWidth(float margin)
    {
        if (txtDesc != null && imgDes != null) imgDes.Box.Width = Math.Min(txtDesc.PreferredWidth, txtDesc.Box.Width) + margin;
    }

    public void SetCountStr(int count)
    {
        SetGreen(1);
        txtGreenNum.Content = $"{count}";
    }

    public void ClearCountStr() => SetGreen(0);
}
