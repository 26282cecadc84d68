namespace WordSort;

/// <summary>What the player has done so far, in numbers.</summary>
public sealed class StatisticalUI : PopupUIBase
{
    public Engine.SceneObject items = null!;

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        foreach (var item in items.GetInChildren<ProfileItem>()) item.SetData(UserStatisticsMgr.Instance.GetValue(item.infoType));
    }
}
