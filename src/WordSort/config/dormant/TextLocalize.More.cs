namespace WordSort;

// What shows only with the next refresh.
public sealed partial class TextLocalize
{
    public void SetKeyWithoutLangChange(string key) => this.key = key;

    public void SetState(bool changeAlign, bool forceAlign, bool fixLine, eTranslateType type) =>
        (isChangeAlign, isForceAlign, isFixLine, translateType) = (changeAlign, forceAlign, fixLine, type);
}
