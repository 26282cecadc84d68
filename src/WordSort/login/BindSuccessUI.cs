using Engine;

namespace WordSort;

/// <param name="continueAction">run once, however the popup is left</param>
public sealed record BindUIData(bool isFacebook, Action? continueAction);

/// <summary>The player is signed in with an outside account.</summary>
public class BindSuccessUI : PopupUIBase
{
    Action? onwards;

    public Button btnContinue = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnContinue, OnCloseBtnDown);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (!m_isPreload) onwards = (arg.ToObject() as BindUIData)?.continueAction;
    }

    public override void OnCloseBtnDown()
    {
        DestroySelf();
        var going = onwards;
        onwards = null;
        going?.Invoke();
    }
}

/// <summary>The player has signed out of an outside account.</summary>
public sealed class BindDisconnectedUI : BindSuccessUI;

/// <summary>A sign-in with an outside account has failed or was broken off.</summary>
public sealed class BindFailUI : PopupUIBase
{
    bool isFacebook;

    public Button btnTryAgain = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnTryAgain, () =>
        {
            CloseSelf();
            (isFacebook ? EventDefine.SigninFacebook : EventDefine.SigninApple).Invoke(true);
        });
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (!m_isPreload) isFacebook = arg.GetBool();
    }
}
