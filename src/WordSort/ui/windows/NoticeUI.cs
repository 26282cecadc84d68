/*
 * Shows a title and a text in a popup with one button to go on. Callers hand a NoticeData to
 * UIManager.ShowUIForms, or let Open build one from text keys. Display fills in the texts and
 * keeps the action, which OnContinueClick runs.
 */
using Engine;

namespace WordSort;

/// <param name="action">run when the player goes on; not when the notice is only closed</param>
/// <param name="lineSpacing">0 = as drawn</param>
public readonly record struct NoticeData(string title, string content, Action? action = null, int fontSize = 0, float lineSpacing = 0);

/// <summary>Tells the player something, with one way on.</summary>
public sealed class NoticeUI : PopupUIBase
{
    /// <summary>
    /// A lineSpacing closer to 0 than this counts as 0.
    /// </summary>
    const float NoSpacing = 0.0001f;

    Action? action;
    /// <summary>
    /// Display scales from this and not from the current height, so factors don't pile up when a
    /// kept window opens again.
    /// </summary>
    float drawnLineHeight;

    public Button btnContinue = null!;
    public UIText txtTitle = null!, txtContent = null!;

    /// <summary>With texts by their keys.</summary>
    public static void Open(string title, string content) => UIManager.Instance.ShowUIForms(UIDataDefine.NoticeUI,
        SValue.FromObject(new NoticeData(LangMgr.Instance.GetUIText(title), LangMgr.Instance.GetUIText(content))));

    public override void SetBasicInfo()
    {
        base.SetBasicInfo();
        // A second notice waits until this one is closed and inactive; shown at once, it would
        // overwrite the texts and the action.
        CurrentUIType.IsQueued = true;
    }

    protected override void InitComponents()
    {
        base.InitComponents();
        drawnLineHeight = txtContent.LineHeight;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnContinue, OnContinueClick);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        // A preload passes a DisplayType, on which the cast below would fail.
        if (m_isPreload) return;
        if (arg.Type == SValue.eType.Nil)
        {
            Debug.LogError("通告界面数据不能为 null");
            return;
        }
        var data = (NoticeData)arg.ToObject()!;
        (txtTitle.Content, txtContent.Content, action) = (data.title, data.content, data.action);
        // 1.5 gives one and a half times the drawn height, 0 gives the drawn height itself.
        txtContent.LineHeight = drawnLineHeight * (Math.Abs(data.lineSpacing) < NoSpacing ? 1 : data.lineSpacing);
    }

    void OnContinueClick()
    {
        DestroySelf();
        // Taken out of the field first, so that a second click finds null and runs nothing.
        var going = action;
        action = null;
        going?.Invoke();
    }
}
