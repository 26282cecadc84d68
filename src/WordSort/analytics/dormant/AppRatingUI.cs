/*
 * Shows a strip of stars and turns a touch on it into a rating from 0 to the number of stars.
 * Clicks and drags both go through SetRatingFromPointer, which sets rating and calls RefreshStars
 * to bring the lights, the submit button and onRatingChanged in line with it. OnSubmit and
 * OnCloseBtnDown end the form: a rating goes to the comment form or to AppRatingMgr, a close goes
 * to AppRatingMgr as 0.
 */
using Engine;

namespace WordSort;

/// <summary>The player gives the game one to five stars: many lead to the store's page, few to a comment.</summary>
public sealed class AppRatingUI : PopupUIBase, IPointerClick, IDrag
{
    const float StarWidth = 150;

    int rating;

    /// <summary>Each has a lit star, "StarLight".</summary>
    public SceneObject[] starContainers = [];
    public Box starRectTransform = null!;
    public Button btnSubmmit = null!;

    public Action<int>? onRatingChanged { get; set; }

    public override void SetBasicInfo() => CurrentUIType.UIForms_ShowMode = UIFormShowMode.Normal;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnSubmmit, OnSubmit);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        rating = 0;
        RefreshStars();
    }

    public void OnClick(PointerEvent pointer) => SetRatingFromPointer(pointer);
    public void OnDrag(PointerEvent pointer) => SetRatingFromPointer(pointer);

    /// <summary>Only while the finger is on the strip.</summary>
    void SetRatingFromPointer(PointerEvent pointer)
    {
        if (pointer.Over != starRectTransform.Owner) return;
        var (x, strip) = (starRectTransform.PointFromWorld(pointer.WorldPosition).X, starRectTransform.Rect);
        // The first star stands where reading begins.
        var along = LangMgr.Instance.IsArabic() ? strip.X + strip.Width - x : x - strip.X;
        // Rounds up, so a touch within a star counts that star: 310 along the strip gives 310 /
        // 150 = 2.07, thus 3. Exactly 0 gives no star, and the clamp keeps a touch past the last
        // star at their number.
        rating = Math.Clamp((int)MathF.Ceiling(along / StarWidth), 0, starContainers.Length);
        RefreshStars();
    }

    void RefreshStars()
    {
        foreach (var (index, star) in starContainers.Index()) star.Find("StarLight")!.ActiveSelf = index < rating;
        btnSubmmit.Interactable = rating > 0;
        onRatingChanged?.Invoke(rating);
    }

    void OnSubmit()
    {
        DestroySelf();
        // A rating below the threshold isn't submitted here; it goes along as the argument of the
        // comment form.
        if (rating < AppRatingMgr.Instance.GetRedirectStar())
        {
            UIManager.Instance.ShowUIForms(UIDataDefine.AppCommentUI, rating);
            return;
        }
        AppRatingMgr.Instance.SubmitRating(rating, "");
        if (!OSUtils.OpenStorePage()) UIManager.Instance.ShowToastForKey("no_store");
    }

    public override void OnCloseBtnDown()
    {
        AppRatingMgr.Instance.SubmitRating(0, "");
        DestroySelf();
    }
}
