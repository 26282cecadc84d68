using System.Numerics;

namespace WordSort;

/// <summary>The side of a control on which the arrow stands.</summary>
public enum ArrowDirection { LEFT, RIGHT, TOP, BOTTOM }

/// <summary>
/// One step of a guide: what it points at, and what is shown with it. Places are measured from the middle of the screen, offsets from the
/// middle of the control; those for Arabic count when they are not zero.
/// </summary>
public sealed record LocalGuideStep
{
    /// <summary>Of a last step: no step has this number.</summary>
    public const int End = 9999;

    public LocalGuideType guideType { get; init; }
    public int guideStep { get; init; } = 1;
    public int nextStep { get; init; } = 1;

    /// <summary>The control that stays bright and can be used; null = none.</summary>
    public string? guideWidgetPath { get; init; }

    // --- The dark behind it

    public bool showMask { get; init; } = true;
    public float maskAlpha { get; init; } = 0.7f;

    /// <summary>A tap on the mask or on the box goes on, unless there is a button for that.</summary>
    public bool skippable { get; init; }

    // --- The box with the text

    public bool showDialog { get; init; }
    public string dialogTextKey { get; init; } = "";

    /// <summary>Without a control, or without an offset from it.</summary>
    public Vector2 dialogPos { get; init; }
    public Vector2 dialogOffset { get; init; }
    public Vector2 dialogArabicOffset { get; init; }

    /// <summary>The offset counts only upward.</summary>
    public bool dialogScreenMiddle { get; init; }

    public bool showTitle { get; init; }
    public string titleTextKey { get; init; } = "";

    /// <summary>A button in the box is the only way on.</summary>
    public bool showNext { get; init; }

    // --- A bubble with a face, in place of the box

    public bool showTalkDialog { get; init; }
    public string talkDialogIcon { get; init; } = "guide_icon_laugh";
    public Vector2 talkDialogPos { get; init; }
    public Vector2 talkDialogOffset { get; init; }
    public Vector2 talkDialogArabicOffset { get; init; }

    // --- What points at the control

    public bool showArrow { get; init; }
    public Vector2 arrowPos { get; init; }
    public Vector2 arrowOffset { get; init; }
    public Vector2 arrowArabicOffset { get; init; }
    public float arrowScale { get; init; } = 1;
    public ArrowDirection arrowDir { get; init; } = ArrowDirection.TOP;

    public bool showFingerClick { get; init; }
    public Vector2 fingerClickOffset { get; init; }
    public float fingerClickRotate { get; init; }
    public float fingerClickScale { get; init; } = 1;
    public bool mirrorFingerClick { get; init; }

    /// <summary>In seconds.</summary>
    public float showFingerClickDelay { get; init; } = 1;

    /// <summary>A finger that holds the control down.</summary>
    public bool showFingerPress { get; init; }
    public Vector2 fingerPressOffset { get; init; }
    public float fingerPressRotate { get; init; }

    // --- A frame around the control

    public bool showHollow { get; init; }
    public Vector2 hollowOffset { get; init; }
    public Vector2 hollowArabicOffset { get; init; }

    /// <summary>How much larger than the control it is.</summary>
    public Vector2 hollowSize { get; init; }

    /// <summary>In place of the control, which stays in the dark, the frame takes the tap: it ends the step's window.</summary>
    public bool hollowClick { get; init; }
    public Action? hollowClickEvent { get; init; }

    /// <summary>This takes the taps in place of the control.</summary>
    public bool highLightClick { get; init; }
    public Action? highLightClickEvent { get; init; }

    // --- Leaving it out

    public bool showSkipButton { get; init; }
    public Vector2 skipButtonOffset { get; init; }

    /// <summary>0 or less: the guide ends.</summary>
    public int skipToStep { get; init; }
}
