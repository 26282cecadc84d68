/*
 * The window of tools. InitComponents asks each page for its rows and makes a tab button for it,
 * but a row gets its scene object only when SwitchTab first shows its tab. Buttons then call Use
 * directly, whereas toggles are read when Confirm goes through the rows that were made. Use
 * catches what an action throws and passes it to Tell, which pages also call themselves.
 */
using Engine;

namespace WordSort;

/// <summary>
/// CUSTOM must stay the highest value: the pages of GMMgr are numbered upwards from it, past the
/// named ones.
/// </summary>
public enum GMUITab { NONE = -1, COMMON = 0, LOG_LST = 7, AD = 12, ASSETSTEST = 14, HAPTIC = 15, CUSTOM = 16 }

/// <summary>
/// The tools: whatever is tedious to reach, in tabs of rows. Buttons act at once, toggles with "Confirm". Every opening builds it anew.
/// </summary>
public sealed class GMUI : TransitionsBase
{
    const float TabWidth = 250, TabMargin = 40, LowestToast = 300;

    /// <summary>
    /// Set when the window is built and not cleared in this class; IsOpen, Close and Tell rely on
    /// it reading null once the window is gone.
    /// </summary>
    static readonly PerWorldReference<GMUI> open = new();

    /// <summary>
    /// Holds the rows of every tab, shown or not. A key must exist before rows are added, as
    /// AddItem drops rows of unknown tabs.
    /// </summary>
    readonly Dictionary<GMUITab, List<GMUIStyle>> gmTemplates = [];
    GMUITab m_CurTab = GMUITab.NONE;
    SceneObject rowParent = null!, tabTemplate = null!;

    /// <summary>The screen's own lies behind this window.</summary>
    public CommonToast toast = null!;

    public static bool IsOpen => open.Value != null;

    /// <summary>For what opens something: the tools lie over it.</summary>
    public static void Close() => open.Value?.DestroySelf();

    protected override void InitComponents()
    {
        base.InitComponents();
        open.Value = this;
        rowParent = Owner.Find("Panel/ScrollView/Viewport/Content")!;
        tabTemplate = Owner.Find("Panel/TabView/Viewport/Content/TabChild")!;
        this.Listen(Owner.Find<Button>("Panel/BtnConfirm")!, Confirm);
        this.Listen(Owner.Find<Button>("Panel/PopBg/Close")!, DestroySelf);

        AddPage(GMUITab.COMMON, new GMPageCommon());
        AddPage(GMUITab.ASSETSTEST, new GMPageAssets());
        var own = GMUITab.CUSTOM;
        // The first page gets 16, the second 17. The latter has no name in the enum, so its button
        // is called "17", which still serves SwitchTab for comparison.
        foreach (var page in GMMgr.Instance.GetPages()) AddPage(own++, page);
        AddPage(GMUITab.LOG_LST, new GMPageLog(this));
        AddPage(GMUITab.AD, new GMPageAdverts());
        AddPage(GMUITab.HAPTIC, new GMPageHaptic());
    }

    public override void OnCloseBtnDown() => DestroySelf();
    public override void OnVirtualReturnButtonClick() => DestroySelf();

    // --- Tabs

    void AddPage(GMUITab tab, IGMPage page)
    {
        // The tab comes first, since it creates the list that AddItem fills.
        AddTab(tab, page.PageName);
        foreach (var row in page.BuildStyles()) AddItem(tab, row);
    }

    void AddTab(GMUITab tab, string label)
    {
        gmTemplates.TryAdd(tab, []);
        var button = tabTemplate.Copy(tabTemplate.Parent);
        button.Name = tab.ToString();
        var text = button.Find<Text>("Text")!;
        text.Content = label;
        // Short labels share one width, long ones get a margin: a text of 200 gives 250, one of
        // 300 gives 340.
        button.Box.Width = Math.Max(TabWidth, text.PreferredWidth > TabWidth ? text.PreferredWidth + TabMargin : 0);
        this.Listen(button.Get<Button>()!, () => SwitchTab(tab));
        button.ActiveSelf = true;
    }

    public void AddItem(GMUITab tab, GMUIStyle row) => gmTemplates.GetValueOrDefault(tab)?.Add(row);

    public void SwitchTab(GMUITab tab)
    {
        // A second press on the same tab changes nothing, not even the scroll position.
        if (tab == m_CurTab) return;
        // At first the current tab is NONE, which has no list, hence the empty fallback.
        foreach (var row in gmTemplates.GetValueOrDefault(m_CurTab) ?? [])
            if (row.go != null) row.go.ActiveSelf = false;
        m_CurTab = tab;
        foreach (var row in gmTemplates[tab])
        {
            // Made once and then only hidden and shown, so a toggle or a typed text survives a
            // change of tabs until the window closes.
            row.go ??= MakeRow(row);
            row.go.ActiveSelf = true;
        }
        // The button's name is the link to its tab, so AddTab and this line must build it alike.
        // The template is among these children too, and matches no tab.
        foreach (var button in tabTemplate.Parent!.Children) button.Find("Chosen")!.ActiveSelf = button.Name == tab.ToString();
        Owner.Find<ScrollArea>("Panel/ScrollView")!.Offset = default;
    }

    /// <summary>Its next showing finds other rows.</summary>
    public void ClearTab(GMUITab tab)
    {
        foreach (var row in gmTemplates[tab]) row.go?.Destroy();
        gmTemplates[tab].Clear();
        // Lets SwitchTab show the same tab again after new rows were added.
        if (m_CurTab == tab) m_CurTab = GMUITab.NONE;
    }

    // --- Rows

    SceneObject MakeRow(GMUIStyle row)
    {
        // The templates lie in the same parent as the rows copied from them.
        var made = rowParent.Find(row.type switch
        {
            GMUIType.INPUT => "InputObj",
            GMUIType.TOGGLE => "ToggleObj",
            GMUIType.TEXT => "TextObj",
            GMUIType.INPUTBUTTON => "InputButtonObj",
            GMUIType.BUTTON => "ButtonObj",
            _ => "TextButtonObj",
        })!.Copy(rowParent);
        // Differs from every template's name, so the search above finds the template and not an
        // earlier row.
        made.Name = row.type.ToString();
        switch (row.type)
        {
            case GMUIType.TOGGLE:
                made.Find<Text>("Toggle/Label")!.Content = row.desc;
                made.Find<Toggle>("Toggle")!.IsOn = row.value is true;
                return made;
            case GMUIType.INPUT:
                SetField(made, row);
                return made;
            case GMUIType.INPUTBUTTON:
                var input = made.Find("Input")!;
                var field = SetField(input, row);
                // The field is read at the press, not now, so the action gets what was typed last.
                made.Find<Button>("BtnShow")!.Clicked += () => Use(row, field.Content);
                return made;
        }
        made.Find<Text>("Text")!.Content = row.desc;
        if (row.type == GMUIType.BUTTON) made.Get<Button>()!.Clicked += () => Use(row, row.desc);
        if (row.type != GMUIType.TEXTANDBUTTON) return made;
        made.Find<Text>("BtnShow/Text")!.Content = $"{row.value}";
        made.Find<Button>("BtnShow")!.Clicked += () => Use(row, row.desc);
        return made;
    }

    static InputField SetField(SceneObject parts, GMUIStyle row)
    {
        parts.Find<Text>("Text")!.Content = row.desc;
        var field = parts.Find<InputField>("InputField")!;
        field.Content = $"{row.value}";
        ((Text)field.Placeholder!).Content = row.tip;
        return field;
    }

    /// <summary>Rows of tabs that nobody has looked at stay as they are.</summary>
    void Confirm()
    {
        // Copied first, because an action may add or clear rows while this loop runs.
        foreach (var row in gmTemplates.Values.SelectMany(rows => rows).ToArray())
        {
            if (row.go == null) continue;
            // Applied even if unchanged, so a toggle's action has to bear being given the value it
            // already has.
            if (row.type == GMUIType.TOGGLE) Use(row, row.go.Find<Toggle>("Toggle")!.IsOn);
            if (row.type == GMUIType.INPUT) Use(row, row.go.Find<InputField>("InputField")!.Content);
        }
        DestroySelf();
    }

    static void Use(GMUIStyle row, object value)
    {
        // One failing row must not keep Confirm from reaching the others. Only what is thrown
        // during the call is caught; work that goes on afterwards reports for itself.
        try { row.valueSet?.Invoke(value); }
        catch (FormatException unread) { Tell(unread.Message); }
        catch (Exception failure)
        {
            Log.Exception(failure, row.desc);
            Tell($"{row.desc}: {failure.Message}");
        }
    }

    public static void Tell(string text)
    {
        // Counted from the middle of the screen: with a height of 1920 it is 300 - 960 = -660,
        // which is 300 above the lower edge. Without an open window the game's own toast is used.
        if (open.Value is { } tools) tools.toast.Toast(text, 0, LowestToast - World.Current.Screen.Height / 2f, eToastAnimType.Convention);
        else UIManager.GetInstance()?.ShowToast(text);
    }
}
