namespace WordSort;

/// <summary>The popups of the home page, one record of each kind for the whole run.</summary>
public static partial class PopUpDataFactory
{
    static readonly PerWorld<SortedList<PopUpType, PopUpData>> _popUpMap = new(() =>
        new(Features.All.SelectMany(feature => feature.CreatePopUps()).ToDictionary(record => record.popUpType)));

    /// <summary>In the order in which they are offered.</summary>
    public static IList<PopUpData> GetPopUpList() => _popUpMap.Value.Values;

    public static PopUpData? Get(PopUpType type) => _popUpMap.Value.GetValueOrDefault(type);

    /// <summary>Takes the place of the record of its kind.</summary>
    public static void Register(PopUpData record) => _popUpMap.Value[record.popUpType] = record;
}
