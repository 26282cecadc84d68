namespace WordSort;

/// <summary>The layer of the canvas that a window lives in.</summary>
public enum UIFormType { Normal, Fixed, PopUp, Transitions }

/// <summary>What a window does to those that are open already.</summary>
public enum UIFormShowMode
{
    /// <summary>Lies over them.</summary>
    Normal,

    /// <summary>Hides the one of its kind that was opened before it, until it closes. Only the latest can be closed.</summary>
    ReverseChange,

    /// <summary>Hides all of them until it closes.</summary>
    HideOther,
}

/// <summary>The mask behind a popup.</summary>
public enum UIFormLucenyType
{
    /// <summary>Not seen, but nothing behind it can be touched.</summary>
    Lucency,
    Translucence,
    ImPenetrable,

    /// <summary>None: what lies behind can be touched.</summary>
    Pentrate,

    /// <summary>As it was before, where it was.</summary>
    ImMask,
}

/// <summary>What leaving a window means.</summary>
public enum ExitUIType { None, ExitGame, CloseSelf }

/// <summary>As a window's argument: it is only made ready, not shown.</summary>
public enum DisplayType { Preload }

/// <summary>How a window is shown. Each has its own, and may change it while it lives.</summary>
public sealed partial class UIType
{
    /// <summary>When it is open, no stacked window comes back any more, and it isn't one itself.</summary>
    public bool IsClearPopUpStack;

    /// <summary>When it opens, the stacked windows before it don't come back any more.</summary>
    public bool IsClearStack;

    public UIFormType UIForms_Type;
    public UIFormShowMode UIForms_ShowMode;
    public UIFormLucenyType UIForm_LucencyType;
    public ExitUIType UIForm_ExitUIType;

    /// <summary>Each opening tells the player something else: one that is asked for while another is open comes after it.</summary>
    public bool IsQueued;

    /// <summary>While it is seen, there is no advert banner.</summary>
    public bool HidesBanner;

    /// <summary>While it is open only the first finger counts.</summary>
    public bool IgnoreMultiTouch;
}
