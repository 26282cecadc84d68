using Engine;
using Kestrow;

namespace WordSort;

/// <summary>Values and names for the records of the game's tracking.</summary>
public static class TrackValues
{
    static readonly PerWorld<Stack<AnyValue>> pool = new(() => []);

    public static AnyValue GetPooledValue() => pool.Value.TryPop(out var value) ? value : new();

    /// <summary>Nobody may use it any more.</summary>
    public static void ReturnPooledValue(AnyValue value)
    {
        value.ResetstringValue();
        value.ResetintValue();
        value.ResetboolValue();
        value.ResetdoubleValue();
        pool.Value.Push(value);
    }

    public static string MakeSessionHash() => Messages.MD5Helper.Md5Hex($"{Guid.NewGuid()}{UserMgr.Instance.UserId}{TimeHelper.GetServerTimeMs()}");
}

public sealed class FilteredLogHandler(Action<LogEntry> next)
{
    const string Noise = "no resolve target specified";

    /// <summary>Passes all on but an error of an outside service that means nothing.</summary>
    public void Handle(LogEntry entry)
    {
        if (entry.Kind != LogKind.Error || !entry.Text.Contains(Noise)) next(entry);
    }
}

/// <summary>How far a player has come, as each event tells it.</summary>
public sealed record ExtInfo(int last_level1, int live_num, int coin_num, string country, string user_group)
{
    public string Describe(string what) => what + JsonConvertUtils.ToJson(this);
}

public static partial class TrackSDK
{
    public const string buy_car = "buy_car", sell_car = "sell_car";

    public static void TrackBuyCar(long car) => AdjustUtils.Instance.TrackEvent(buy_car, CarSet(car));
    public static void TrackSellCar(long car) => AdjustUtils.Instance.TrackEvent(sell_car, CarSet(car));

    static Dictionary<string, string> CarSet(long car) => new(CommonSet()) { ["carId"] = car.ToString() };
}
