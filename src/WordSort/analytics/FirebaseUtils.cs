using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;
using Engine;

namespace WordSort;

/// <summary>What the advert service tells of an advert that was paid.</summary>
/// <param name="Revenue">dollars</param>
public sealed record AdRevenueInfo(string AdUnitIdentifier, string NetworkName, string AdFormat, string Placement, double Revenue);

/// <summary>Usage, purchases and errors, as an analytics service with a crash log and push messages takes them.</summary>
public sealed partial class FirebaseUtils : Singleton<FirebaseUtils>
{
    /// <summary>Under which the service finds this device; empty without it.</summary>
    public sealed class CacheFirebaseInfo : CacheWithKey<string>
    {
        protected override string RawKey => PPDefine.FirebaseInfo;
        protected override string DefaultJson => "\"\"";
        protected override bool Secret => true;
        public override string GetKey() => RawKey;
    }

    readonly record struct LogItem(string messageString, string stackTrace, LogKind logType, DateTime time);

    public readonly CacheFirebaseInfo pushToken = new();
    readonly Queue<LogItem> m_vLogs = [];
    readonly World world = World.Current;

    /// <summary>Null until the start.</summary>
    ServiceDiary? diary;

    /// <summary>The lobby doesn't know the present token yet.</summary>
    public bool needUploadToken { get; set; }

    public string PushToken => pushToken.Value;

    public void Init()
    {
        if (diary != null) return;
        diary = new("analytics");
        world.Logged += OnLogMessage;
    }

    public void SetUserId(string userId) => diary?.Tell("SetUserId", new() { ["userId"] = userId });

    // --- Events

    /// <param name="price">cents</param>
    public void LogEvent(string name, IReadOnlyDictionary<string, string> parameters, long price, string orderId) => diary?.TellLater("LogEvent", () =>
    {
        var told = ServiceDiary.ToJson(parameters);
        if (name == TrackSDK.finish_pay) (told["value"], told["currency"], told["transaction_id"]) = (price / 100f, "USD", orderId);
        return new() { ["name"] = name, ["parameters"] = told };
    });

    /// <param name="dollars">what was paid</param>
    public void LogPurchaseRevenue(float dollars, string orderId) => diary?.Tell("LogEvent", new()
    {
        ["name"] = "purchase", ["parameters"] = new JsonObject { ["value"] = dollars, ["currency"] = "USD", ["transaction_id"] = orderId },
    });

    public void LogAdRevenue(string unitId, AdRevenueInfo paid)
    {
        var account = LoginMgr.Instance.LoginInfo.Value;
        diary?.Tell("LogEvent", new()
        {
            ["name"] = "ad_impression",
            ["parameters"] = new JsonObject
            {
                ["ad_platform"] = "mediation", ["ad_source"] = paid.NetworkName, ["ad_unit_name"] = unitId, ["ad_format"] = paid.AdFormat,
                ["value"] = paid.Revenue, ["currency"] = "USD",
                ["deviceId"] = LoginMgr.Instance.deviceId, ["country"] = account.area, ["userId"] = account.userId.ToString(),
            },
        });
    }

    // --- Errors

    /// <summary>On whatever thread wrote the line.</summary>
    void OnLogMessage(LogEntry entry)
    {
        if (entry.Kind >= LogKind.Warning) return;
        lock (m_vLogs) m_vLogs.Enqueue(new(entry.Text, entry.StackTrace, entry.Kind, world.Clock.LocalNow));
    }

    /// <summary>Called every frame: what went wrong in one becomes one report.</summary>
    public void FlushLogs()
    {
        if (m_vLogs.Count == 0) return;
        var report = new StringBuilder();
        lock (m_vLogs)
            while (m_vLogs.TryDequeue(out var item))
                report.Append(CultureInfo.InvariantCulture, $"{item.time:HH:mm:ss.ff}-[{item.logType}]{item.messageString}==>{item.stackTrace} \n");
        diary?.Tell("LogException", new() { ["text"] = report.ToString() });
    }
}
