namespace WordSort;

/// <summary>A good in a row of others, such as a bubble that tells what is in a chest.</summary>
public partial class IntegratedItem : RewardItemBase
{
    /// <summary>The bubble is mirrored in Arabic: its icons are turned back.</summary>
    public bool isReverseUI;

    public override void ShowReward(long id, int count, int duration)
    {
        base.ShowReward(id, count, duration);
        var side = isReverseUI && LangMgr.Instance.IsArabic() ? -1 : 1;
        icon.Box.Scale = icon.Box.Scale with { X = side * Math.Abs(icon.Box.Scale.X) };
    }
}
