using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>The days of a month, in weeks from Monday on.</summary>
public sealed class DailyCalendar : Component
{
    const int Week = 7, MostDays = 31;

    /// <summary>From one row to the next: as much as there is room for. Where that is less, fewer rows are seen, and those whole.</summary>
    const float LeastStep = 116, MostStep = 160;

    /// <summary>Rows that are closer than this have smaller days.</summary>
    const float FullStep = 130, SmallScale = 0.88f;

    readonly List<CDailyItem> allDailyItems = [];

    /// <summary>One day, which is copied.</summary>
    public CDailyItem dailyItemOriGo = null!;
    public ScrollArea dailyScroll = null!;

    /// <summary>From Monday on.</summary>
    public List<UIText> weekdays = [];

    /// <summary>Told of each day that is chosen.</summary>
    public Action<DateTime>? onSelect;

    /// <summary>The day that is chosen; its month is the one that is shown.</summary>
    public DateTime currentDisplayDate { get; private set; }

    protected override void Created()
    {
        base.Created();
        foreach (var old in dailyItemOriGo.Owner.Parent!.Children.Where(child => child != dailyItemOriGo.Owner).ToArray()) old.DestroyNow();
        for (var day = 0; day < MostDays; day++)
        {
            var item = dailyItemOriGo.Owner.Copy(dailyItemOriGo.Owner.Parent!).Get<CDailyItem>()!;
            this.Listen(item.dailyBtn, () => Select(item.dateTime));
            allDailyItems.Add(item);
        }
    }

    /// <param name="selected">in the month to show</param>
    /// <param name="begun">the day whose level waits to be finished</param>
    public void Show(DateTime selected, DateTime today, DateTime? begun)
    {
        var first = new DateTime(selected.Year, selected.Month, 1);
        var (days, before) = (DateTime.DaysInMonth(first.Year, first.Month), ((int)first.DayOfWeek + Week - 1) % Week);
        var rows = (before + days + Week - 1) / Week;
        var (view, side) = (dailyScroll.ViewSize, LangMgr.Instance.IsArabic() ? -1 : 1);
        var seen = Math.Clamp((int)(view.Y / LeastStep), 1, rows);
        var step = Math.Min(view.Y / seen, MostStep);
        foreach (var (index, item) in allDailyItems.Index())
        {
            item.Owner.ActiveSelf = index < days;
            if (index >= days) continue;
            item.UpdateInfo(first.AddDays(index), today, begun);
            var (row, column) = Math.DivRem(before + index, Week);
            item.Box.AnchoredPosition = new((column - (Week - 1) / 2f) * view.X / Week * side, -(row + 0.5f) * step);
            item.Box.Scale = new(step < FullStep ? SmallScale : 1);
        }
        foreach (var (index, name) in weekdays.Index())
        {
            name.Content = LangMgr.Instance.Capitalize(LangMgr.Instance.Culture.DateTimeFormat.GetAbbreviatedDayName((DayOfWeek)((index + 1) % Week)).TrimEnd('.'));
            name.Box.AnchoredPosition = new((index - (Week - 1) / 2f) * view.X / Week * side, name.Box.AnchoredPosition.Y);
        }
        dailyScroll.Content!.Height = Math.Max(view.Y, rows * step);
        dailyScroll.Vertical = seen < rows;
        // The row of the day in the middle, as far as there are rows above and below.
        dailyScroll.Offset = new(0, Math.Clamp((before + selected.Day - 1) / Week - seen / 2, 0, rows - seen) * step);
        Select(selected);
    }

    /// <summary>In the world; the middle of the calendar for a day of another month.</summary>
    public Vector3 PlaceOf(DateTime day) => (allDailyItems.Find(item => item.dateTime == day && item.Owner.Active)?.Box ?? Box).WorldPosition;

    public void Select(DateTime day)
    {
        currentDisplayDate = day;
        foreach (var item in allDailyItems) item.select.ActiveSelf = item.dateTime == day;
        onSelect?.Invoke(day);
    }
}
