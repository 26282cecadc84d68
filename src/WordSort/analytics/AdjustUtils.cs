/*
 * Writes attribution events to a ServiceDiary, filtered by a table from the game's configuration.
 * Init loads the table and then creates the diary; until that has worked, nothing is written.
 * Named events and purchases go through Send, which drops names that the table lacks, while advert
 * revenue goes straight to the diary.
 */
using System.Text.Json.Nodes;

namespace WordSort;

/// <summary>Tells where players come from and what they are worth, as an attribution service takes it: only events that its table names.</summary>
public sealed class AdjustUtils : Singleton<AdjustUtils>
{
    const string EventTable = "Config/androidAdjustEvent";

    /// <param name="token">under which the service knows the event</param>
    sealed record eventData(string token, string name);

    List<eventData> _eventDatas = [];

    /// <summary>Null until the start, and without the table.</summary>
    ServiceDiary? diary;

    public void Init()
    {
        if (diary != null) return;
        try
        {
            // A missing table is thrown into the catch below, before the diary exists. The service
            // then stays silent, and a later Init may try again.
            var table = ResourcesManager.Instance.LoadConfig(EventTable) ?? throw new FileNotFoundException("There is no such table");
            _eventDatas = JsonConvertUtils.FromJson<List<eventData>>(table) ?? [];
            diary = new("attribution");
            diary.Tell("Init", new() { ["environment"] = KestDefine.Env == EvnType.Pro ? "production" : "sandbox" });
        }
        catch (Exception failure) { Debuger.LogError("Attribution Init Fail:" + failure.Message); }
    }

    public void TrackEvent(string name, IReadOnlyDictionary<string, string> parameters) => Send(name, parameters);

    /// <param name="price">cents</param>
    public void TrackRevenue(string name, long price, IReadOnlyDictionary<string, string> parameters) => Send(name, parameters, price / 100f);

    /// <summary>
    /// Not checked against the event table. The revenue is already in dollars, so it isn't divided
    /// as in TrackRevenue.
    /// </summary>
    public void TrackAdRevenue(string unitId, AdRevenueInfo paid) => diary?.Tell("TrackAdRevenue", new()
    {
        ["revenue"] = paid.Revenue, ["currency"] = "USD", ["network"] = paid.NetworkName, ["unit"] = unitId, ["placement"] = paid.Placement,
    });

    public void TrackAppOpen(string userId) => Send("app_open", UserOnly(userId));
    /// <summary>
    /// Goes through Send like an ordinary event, so it is told only if the table has a row with
    /// this name.
    /// </summary>
    public void SetCustomerUserId(string userId) => Send("adjust_set_customer_user_id", UserOnly(userId));

    static Dictionary<string, string> UserOnly(string userId) => new() { ["userId"] = userId };

    void Send(string name, IReadOnlyDictionary<string, string> parameters, float? revenue = null)
    {
        if (!_eventDatas.Exists(row => row.name == name)) return;
        diary?.TellLater("TrackEvent", () =>
        {
            var told = new JsonObject { ["name"] = name, ["parameters"] = ServiceDiary.ToJson(parameters) };
            // Only TrackRevenue passes an amount: a price of 499 cents arrives here as 4.99
            // dollars. Other events get neither revenue nor currency.
            if (revenue is { } dollars) (told["revenue"], told["currency"]) = (dollars, "USD");
            return told;
        });
    }
}
