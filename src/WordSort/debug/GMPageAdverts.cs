namespace WordSort;

/// <summary>Adverts, shown at once.</summary>
sealed class GMPageAdverts(Action close) : IGMPage
{
    public string PageName => "Advert test";

    public IEnumerable<GMUIStyle> BuildStyles() => [GMUIStyle.Text("Adverts don't stand yet")];
}
