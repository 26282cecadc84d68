using Engine;

namespace WordSort;

/// <summary>The pictures of the months that are whole, two in a row.</summary>
public sealed class DailyChallengeAlbumUI : PopupUIBase
{
    IReadOnlyList<string> _numJigsaw = [];

    public RecyclingList scroll = null!;
    public SceneObject emptyTips = null!;

    protected override void InitComponents()
    {
        base.InitComponents();
        scroll.Bind = (row, shown) =>
        {
            foreach (var (side, card) in shown.GetInChildren<DCAlbumItem>().Index()) card.SetData(_numJigsaw.ElementAtOrDefault(2 * row + side));
        };
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        _numJigsaw = UserAssetHub.DailyLevelAsset.RecordedMonths;
        emptyTips.ActiveSelf = _numJigsaw.Count == 0;
        scroll.Count = (_numJigsaw.Count + 1) / 2;
        scroll.Refresh();
    }
}

/// <summary>The picture of a month on its card, with its word.</summary>
public sealed class DCAlbumItem : Component
{
    public Image icon = null!;
    public UIText txt_name = null!;

    /// <param name="month">as "202604"; null for a place that is still free</param>
    public void SetData(string? month)
    {
        Owner.ActiveSelf = month != null;
        if (month == null) return;
        var picture = new MonthPicture(month);
        (icon.Sprite, txt_name.Content) = (picture.Sprite, picture.Word);
    }
}
