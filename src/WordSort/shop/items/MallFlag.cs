using Engine;

namespace WordSort;

/// <summary>The red flag at a corner: what is saved or comes on top.</summary>
public sealed class MallFlag : Component
{
    public UIText txtDiscount = null!;

    /// <param name="key">of a text with a place for the number</param>
    /// <param name="percent">0 hides it</param>
    public void Show(string key, int percent)
    {
        Owner.ActiveSelf = percent > 0;
        txtDiscount.Content = LangMgr.Instance.GetUIText(key, percent);
    }
}
