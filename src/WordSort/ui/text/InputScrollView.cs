using Engine;

namespace WordSort;

/// <summary>A field for several lines with a hint in the player's language. It scrolls by itself to where the player types.</summary>
public sealed partial class InputScrollView : Component
{
    public InputFieldPro inputDesc = null!;
    public Text placeholder = null!;
    public bool IsShowTip = true;

    /// <summary>The key of the hint.</summary>
    public string TipKey = "";

    /// <summary>Asked for each letter with the text so far and its place in it; without an answerer every letter is taken.</summary>
    public Func<string, int, string, bool>? OnValidate { get; set; }
    public Action<string>? OnValueChangedCall { get; set; }
    public Action? SelectCall { get; set; }
    public Action? DeselectCall { get; set; }
    public Action? OnSubmitCall { get; set; }

    protected override void Created()
    {
        base.Created();
        inputDesc.Validate = (text, at, letter) => OnValidate?.Invoke(text, at, letter) ?? true ? letter : "";
        inputDesc.Changed += text => OnValueChangedCall?.Invoke(text);
        inputDesc.AddEventTrigger(EventTriggerType.Select, () => SelectCall?.Invoke());
        inputDesc.AddEventTrigger(EventTriggerType.Deselect, () => DeselectCall?.Invoke());
        inputDesc.AddEventTrigger(EventTriggerType.Submit, () => OnSubmitCall?.Invoke());
        this.Listen(EventManager.Instance.languageChanged, OnLanguageChanged);
        OnLanguageChanged(LangMgr.Instance.CurLang);
    }

    void OnLanguageChanged(eLanguageType language)
    {
        var side = LangMgr.Instance.IsRightToLeft(language) ? Anchor.UpperRight : Anchor.UpperLeft;
        placeholder.Anchor = side;
        placeholder.Content = IsShowTip && TipKey != "" ? LangMgr.Instance.GetUIText(TipKey) : "";
        if (inputDesc.Label != null) inputDesc.Label.Anchor = side;
    }
}
