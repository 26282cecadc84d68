using static WordSort.UserInfoType;

namespace WordSort;

/// <summary>What the player has done so far, in numbers.</summary>
public sealed class StatisticalUI : PopupUIBase
{
    public Engine.SceneObject items = null!;

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        SingleInfoNode.Fill(items, [FirstTryWin, HelpNum, BeHelpedNum, WinninStreak, SaleCars], UserStatisticsMgr.Instance.GetValue);
    }
}
