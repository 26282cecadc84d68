using Engine;

namespace WordSort;

/// <summary>A day of the calendar: won, today, missed, begun or yet to come.</summary>
public sealed class CDailyItem : Component
{
    static readonly Color missed = Color.Parse("#204857"), toCome = Color.Parse("#7a5b38");

    public Button dailyBtn = null!;
    public Image look = null!;
    public SceneObject select = null!;

    /// <summary>The number of today, and that of another day.</summary>
    public UIText txt_today = null!, txt_other = null!;

    public DateTime dateTime { get; private set; }

    /// <param name="begun">the day whose level waits to be finished</param>
    public void UpdateInfo(DateTime date, DateTime today, DateTime? begun)
    {
        dateTime = date;
        var (isToday, isWon, isPast) = (date == today, UserAssetHub.DailyLevelAsset.IsDayWon(date), date < today);
        var name = isWon ? isToday ? "parts-daily-more/day-today-won" : "parts/day-won"
            : isToday ? "parts/day-today" : date == begun ? "parts-daily-more/day-started" : isPast ? "parts/day-open" : null;
        look.Owner.ActiveSelf = name != null;
        if (name != null) look.Sprite = World.Current.Assets.Sprite(name);
        (txt_today.Owner.ActiveSelf, txt_other.Owner.ActiveSelf) = (isToday && !isWon, !isToday && !isWon);
        txt_today.Content = txt_other.Content = $"{date.Day}";
        (txt_other.Color, txt_other.Size, txt_other.Weight) = isPast ? (missed, 46, 700) : (toCome, 44, 600);
    }
}
