namespace WordSort;

public static partial class TimeBreakPoint
{
    const string StateKey = "TimeBreakPointTest";

    /// <summary>A wish of the person at work, kept on the device. The marks are written whatever it says.</summary>
    public static bool IsLogTimeBreakPoint
    {
        get => PlayerPrefsUtils.GetInt(StateKey) != 0;
        set => PlayerPrefsUtils.SetInt(StateKey, value ? 1 : 0);
    }
}
