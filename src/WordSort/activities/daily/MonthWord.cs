using Engine;

namespace WordSort;

/// <summary>The word of the month: a plate that asks for it, and a ribbon with it once it is found.</summary>
public sealed class MonthWord : Component
{
    Sequence? show;
    SoundVoice? fanfare;

    public Button btn_monthWords = null!;

    /// <summary>The plate.</summary>
    public SceneObject monthWords_tips = null!;

    /// <summary>The ribbon.</summary>
    public Group monthWords_answer = null!;
    public UIText word = null!;
    public Image stroke = null!;
    public Box hand = null!;

    static UserDailyLevelAsset Days => UserAssetHub.DailyLevelAsset;

    public void Refresh()
    {
        show?.Kill();
        var found = Days.HasUnlockedMonthWord;
        (monthWords_tips.ActiveSelf, monthWords_answer.Owner.ActiveSelf) = (!found, found);
        (monthWords_answer.Alpha, monthWords_answer.Box.Scale, stroke.FillAmount) = (1, new(1), 1);
        (hand.Owner.ActiveSelf, hand.Scale) = (true, new(1));
        if (found) word.Content = Days.CurrentPicture.Word;
    }

    /// <summary>The word lands on its place, and a hand underlines it.</summary>
    /// <param name="seen">not called when the player leaves before</param>
    public void Reveal(Action? seen)
    {
        Refresh();
        var ribbon = monthWords_answer;
        (ribbon.Alpha, ribbon.Box.Scale, stroke.FillAmount, hand.Owner.ActiveSelf) = (0, new(3), 0, false);
        var end = hand.AnchoredPosition.X;
        var start = end - stroke.Box.Width * (LangMgr.Instance.IsArabic() ? -0.9f : 0.9f);
        show = new Sequence().TieTo(this).AppendInterval(0.2f)
            .Append(ribbon.Box.ScaleTo(0.8f, 0.2f)).Join(ribbon.FadeTo(1, 0.2f))
            .Append(ribbon.Box.ScaleTo(1, 0.1f))
            .AppendCallback(() => SoundManager.Instance.PlayTempSound(SoundDefine.Monthword_success))
            .AppendInterval(0.1f)
            .AppendCallback(() => hand.Owner.ActiveSelf = true)
            .Append(TweenTargets.To(static () => 0, share =>
            {
                stroke.FillAmount = share;
                hand.AnchoredPosition = hand.AnchoredPosition with { X = float.Lerp(start, end, share) };
            }, 1, 0.4f).Ease(Ease.InOutSine))
            .AppendCallback(() => fanfare = SoundManager.Instance.PlayTempSound(SoundDefine.wordtournament_success))
            .AppendInterval(0.8f).OnComplete(seen);
    }

    /// <summary>Whoever leaves has seen enough.</summary>
    protected override void Deactivated()
    {
        show?.Kill();
        fanfare?.Stop();
        base.Deactivated();
    }
}
