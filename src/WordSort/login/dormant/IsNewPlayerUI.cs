using Engine;

namespace WordSort;

/// <param name="nickname">takes the place of "{0}" in the content</param>
/// <param name="buttonReverse">"no" is the answer that agrees</param>
/// <param name="notCloseSelf">only an answer closes it</param>
/// <param name="notBtnCloseSelf">an answer doesn't</param>
public sealed record IsNewPlayerData(string content, Action<bool>? action, string nickname = "", bool buttonReverse = false, bool notCloseSelf = false, bool notBtnCloseSelf = false);

/// <summary>A question to a new player.</summary>
public sealed class IsNewPlayerUI : PopupUIBase
{
    /// <summary>The game knows no name for it.</summary>
    public static readonly UIData Window = new((eUIName)(-1), "Prefabs/Setting/UI/IsNewPlayerUI");

    IsNewPlayerData? argData;

    public Button btnYes = null!, btnNo = null!;
    public EmojiText txtContent = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnYes, () => Answer(yes: true));
        this.Listen(btnNo, () => Answer(yes: false));
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        argData = arg.ToObject() as IsNewPlayerData;
        if (argData == null) Debug.LogError("二次确认界面数据不能为 null");
        else txtContent.Content = argData.nickname == "" ? argData.content : argData.content.Replace("{0}", argData.nickname);
    }

    void Answer(bool yes)
    {
        var asked = argData;
        if (asked?.notBtnCloseSelf != true) DestroySelf();
        asked?.action?.Invoke(yes != asked.buttonReverse);
    }

    public override void OnCloseBtnDown()
    {
        var asked = argData;
        if (asked?.notCloseSelf == true) return;
        base.OnCloseBtnDown();
        asked?.action?.Invoke(false);
    }
}
