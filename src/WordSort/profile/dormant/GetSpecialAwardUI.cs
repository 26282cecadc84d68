using Engine;

namespace WordSort;

/// <param name="action">run when the last one is seen</param>
/// <param name="delayCloseTime">seconds in which each press is ignored</param>
public sealed record GetSpecialAwardData(IReadOnlyList<UserFrameAward> frameAwards, Action? action = null, float delayCloseTime = 0);

/// <summary>Things to wear that the player has won, one after the other; the last one of the list comes first.</summary>
public sealed class GetSpecialAwardUI : PopupUIBase
{
    readonly Stack<UserFrameAward> _frameAwards = [];
    Action? _action;
    double _delayCloseTime;

    public TextLocalize subTitle = null!;
    public SpecialAwardShow show = null!;

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload || arg.ToObject() is not GetSpecialAwardData data) return;
        _frameAwards.Clear();
        // Badges have a window of their own.
        foreach (var award in data.frameAwards.Where(award => award._type != eFrameAwardType.HeadBadge)) _frameAwards.Push(award);
        (_action, _delayCloseTime) = (data.action, World.Current.Clock.RealTime + data.delayCloseTime);
        ShowNext();
    }

    void ShowNext()
    {
        if (!_frameAwards.TryPop(out var award))
        {
            CloseSelf();
            var next = _action;
            _action = null;
            next?.Invoke();
            return;
        }
        subTitle.SetTextKey(award._type == eFrameAwardType.NameFrame ? "getSpecialAwardUI_nameFacade" : "getSpecialAwardUI_headFrame");
        show.Show(award._type, award._id);
    }

    public override void OnCloseBtnDown()
    {
        if (World.Current.Clock.RealTime >= _delayCloseTime) ShowNext();
    }
}

/// <param name="action">run when it is closed</param>
public sealed record SpecialAwardDisplayData(string titleStr, string subStr, eFrameAwardType type, long id, Action? action = null);

/// <summary>A badge that can be won, and how the player would look with it.</summary>
public sealed class SpecialAwardDisplayUI : PopupUIBase
{
    Action? action;

    public UIText title = null!, subTitle = null!;
    public SpecialAwardShow show = null!;

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload || arg.ToObject() is not SpecialAwardDisplayData data) return;
        if (data.titleStr != "") title.Content = data.titleStr;
        (subTitle.Owner.ActiveSelf, subTitle.Content, action) = (data.subStr != "", data.subStr, data.action);
        show.Show(data.type, data.id);
    }

    public override void OnCloseBtnDown()
    {
        action?.Invoke();
        DestroySelf();
    }
}
