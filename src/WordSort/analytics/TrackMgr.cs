using System.Text.Json.Nodes;
using Engine;

namespace WordSort;

public enum EventType { Click = 1, Nav, Show, Composite }

/// <summary>The events of the game's own tracking, numbered within one run of the game. Each tells how far the player has come.</summary>
public sealed class TrackMgr : Singleton<TrackMgr>
{
    /// <summary>Null until the start.</summary>
    ServiceDiary? diary;

    /// <summary>Of this run; empty until the start.</summary>
    public string sessionId { get; private set; } = "";

    /// <summary>The number of the next event.</summary>
    public long sessionStep { get; private set; }

    public bool isInited => diary != null;

    public void Init()
    {
        if (isInited) return;
        (sessionId, sessionStep) = (Guid.NewGuid().ToString(), 1);
        diary = new("events");
        diary.Tell("Init", new()
        {
            ["uuid"] = KestDefine.UUID, ["userId"] = KestDefine.UserId, ["os"] = KestDefine.OSVersion, ["app"] = KestDefine.AppName,
            ["version"] = KestDefine.AppVersion, ["channel"] = KestDefine.AppChannel, ["model"] = World.Current.Device.Info.Model,
            ["environment"] = (int)KestDefine.Env, ["session"] = sessionId,
        });
    }

    public void UpdateUser() => diary?.Tell("UpdateUser", new() { ["uuid"] = KestDefine.UUID, ["userId"] = KestDefine.UserId });

    public void SendEvent(TrackCfg row, string extra) => SendEvent(row.eventId, row.eventName, (EventType)row.eventType, row.url, extra);

    /// <param name="page">where it happened; may be empty</param>
    /// <param name="extra">a JSON object; empty for none</param>
    public void SendEvent(string id, string name, EventType kind, string page, string extra)
    {
        if (diary == null)
        {
            // No fault of a player's game: a test or a picture may show one screen alone.
            Debug.LogWarning("TrackEvent 未初始化");
            return;
        }
        var (time, network, step, player) = (TimeHelper.GetServerTimeMs(), GetNetworkType(), sessionStep++, GetPlayer());
        diary.TellLater("TrackEvent", () =>
        {
            var parameters = extra == "" ? [] : JsonNode.Parse(extra)!.AsObject();
            foreach (var (key, value) in player) parameters[key] = value;
            return new()
            {
                ["id"] = id, ["name"] = name, ["kind"] = (int)kind, ["time"] = time, ["page"] = page,
                ["network"] = network, ["step"] = step, ["parameters"] = parameters,
            };
        });
    }

    /// <summary>How far the player has come.</summary>
    static (string Name, JsonValue Value)[] GetPlayer()
    {
        try
        {
            return
            [
                ("last_level1", JsonValue.Create(UserAssetHub.LevelAsset.Level)),
                ("live_num", JsonValue.Create(UserAssetHub.PropAsset.GetPropCount(PropId.LIFE))),
                ("coin_num", JsonValue.Create(UserAssetHub.PropAsset.GetPropCount(PropId.GOLD))),
                ("country", JsonValue.Create(LangUtility.GetRegion())),
                ("user_group", JsonValue.Create(UserAssetHub.LevelAsset.LevelScheme.ToString())),
            ];
        }
        catch (Exception failure)
        {
            Debuger.LogError("TrackEvent填充通用ext失败:" + failure);
            return [];
        }
    }

    /// <summary>1 = a local one, 4 = a carrier's, 0 = none.</summary>
    public static int GetNetworkType() => World.Current.Device.Network.Kind switch
    {
        NetworkKind.Local => 1,
        NetworkKind.Mobile => 4,
        _ => 0,
    };
}
