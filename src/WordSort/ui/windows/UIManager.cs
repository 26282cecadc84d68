namespace WordSort;

/// <summary>The windows of a scene.</summary>
public sealed class UIManager : MgrSingleton<UIManager>
{
    public void ShowUIForms(UIData uiData, SValue arg) => Unavailable.Note(uiData.path);
    public void DestroyUIForms(UIData uiData) { }
    public bool ExistUI(UIData uiData) => false;
}
