using System.Globalization;

namespace WordSort;

/// <summary>Durations with short names for their units.</summary>
public static partial class TimeHelper2
{
    sealed record Labels(string Day = "", string Hour = "", string Minute = "", string Second = "");

    static readonly PerWorld<System.Runtime.CompilerServices.StrongBox<Labels>> labels = new(() => new(new Labels()));

    public static string dayLabel => labels.Value.Value!.Day;
    public static string hourLabel => labels.Value.Value!.Hour;
    public static string minuteLabel => labels.Value.Value!.Minute;
    public static string secondLabel => labels.Value.Value!.Second;

    /// <summary>Names the units in the player's language; where there are no names for it, those before stay.</summary>
    public static void SetLabels() => labels.Value.Value = LangMgr.Instance.CurLang switch
    {
        eLanguageType.Arabic => new("ي", "س", "د", "ث"),
        eLanguageType.English => new("D", "H", "M", "S"),
        _ => labels.Value.Value!,
    };

    /// <summary>"2D 5H": the largest unit that there is and the next one, when that isn't 0.</summary>
    public static string FormatLabelled(long seconds)
    {
        var span = TimeSpan.FromSeconds(seconds);
        return span switch
        {
            { Days: > 0 } => Pair(span.Days, dayLabel, span.Hours, hourLabel),
            { Hours: > 0 } => Pair(span.Hours, hourLabel, span.Minutes, minuteLabel),
            { Minutes: > 0 } => Pair(span.Minutes, minuteLabel, span.Seconds, secondLabel),
            _ => Pair(span.Seconds, secondLabel, 0, ""),
        };

        static string Pair(int large, string largeLabel, int small, string smallLabel) =>
            small == 0 ? $"{large}{largeLabel}" : $"{large}{largeLabel} {small}{smallLabel}";
    }

    /// <summary>"02d05h", "05h04m03s", "04m03s", "03s".</summary>
    public static string FormatPadded(long seconds)
    {
        var span = TimeSpan.FromSeconds(seconds);
        return span switch
        {
            { Days: > 0 } => $"{span.Days:00}d{span.Hours:00}h",
            { Hours: > 0 } => $"{span.Hours:00}h{span.Minutes:00}m{span.Seconds:00}s",
            { Minutes: > 0 } => $"{span.Minutes:00}m{span.Seconds:00}s",
            _ => $"{span.Seconds:00}s",
        };
    }

    /// <summary>Milliseconds since 1970 as a text; 1970 itself where that is no number.</summary>
    public static DateTime ParseMilliseconds(string text) =>
        DateTime.UnixEpoch.AddMilliseconds(long.TryParse(text, CultureInfo.InvariantCulture, out var time) ? time : 0);
}
