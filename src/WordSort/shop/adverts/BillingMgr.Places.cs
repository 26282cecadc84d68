using System.Globalization;
using System.Text.Json;
using Engine;

namespace WordSort;

public enum ADRewardType { None, Step, Speed, Item }

/// <summary>What a place pays for an advert; of the values only that of its type counts.</summary>
public sealed record ADRewardData(ADRewardType RewardType, int Step, double Speed, IReadOnlyList<RewardItemClass> ItemList);

public sealed class RewardItemClass
{
    /// <summary>Which advert of the day pays it, counted from 0.</summary>
    public int Level;
    public int GoodType;
    public long GoodId;
    public int GoodNum, Duration;
    public string GoodName = "";
}

// What the lobby says of the places where adverts are offered.
public sealed partial class BillingMgr
{
    /// <summary>Players with this label have settings of their own, which come before those for everybody.</summary>
    const string PreferredLabel = "iaauser";

    public CacheBillingInfo BillingCache { get; } = new();

    BillingCacheData Kept => BillingCache.Value;

    public AdInfo? GetAdInfo(AdModule place) => Kept.ADConfigs?.Find(info => info.adModule == place);
    public int GetPlayCount(AdModule place) => Kept.PlayAdInfos.Find(played => played.adModule == place)?.count ?? 0;

    public void SetInInterstitialAd(bool on)
    {
        Kept.InInterstitialAd = on;
        BillingCache.Save();
    }

    /// <summary>Whether the network may load adverts.</summary>
    public bool CanLoadRewardAd() => true;
    public bool CanLoadAd() => true;

    // --- Rewards

    public ADRewardData GetAdReward(AdModule place)
    {
        if (GetAdInfo(place) is not { } info) return new(ADRewardType.None, 0, 0, []);
        var (type, text) = ((ADRewardType)info.adRewardType, info.adRewardValue);
        var reward = new ADRewardData(type, 0, 0, []);
        if (string.IsNullOrEmpty(text)) return Wrong(reward, "adRewardValue is null or empty for type: " + info.name);
        switch (type)
        {
            case ADRewardType.Step:
                return int.TryParse(text, CultureInfo.InvariantCulture, out var step) ? reward with { Step = step } : Wrong(reward, "Failed to parse Step value: " + text);
            case ADRewardType.Speed:
                return float.TryParse(text, CultureInfo.InvariantCulture, out var speed)
                    ? reward with { Speed = MathF.Round(speed * 10_000) / 10_000 }
                    : Wrong(reward, "Failed to parse Speed value: " + text);
            case ADRewardType.Item:
                try { return reward with { ItemList = JsonConvertUtils.FromJson<List<RewardItemClass>>(text) ?? [] }; }
                catch (JsonException failure) { return Wrong(reward, "Failed to deserialize ItemList: " + failure.Message); }
            default: return Wrong(reward, $"Unknown reward type: {info.adRewardType}");
        }
    }

    static ADRewardData Wrong(ADRewardData reward, string what)
    {
        Debuger.LogError(what);
        return reward;
    }

    /// <summary>What the next advert of today pays, or one of those after it.</summary>
    public RewardItemClass? GetRewardItem(ADRewardData reward, AdModule place, int offset) =>
        reward.ItemList.FirstOrDefault(item => item.Level == offset + GetPlayCount(place));

    public string RewardValueText(AdModule place, ADRewardData reward) => reward.RewardType switch
    {
        ADRewardType.Step => $"{reward.Step}",
        ADRewardType.Speed => reward.Speed.ToString("F2", CultureInfo.InvariantCulture),
        ADRewardType.Item when GetRewardItem(reward, place, 0) is { } item => JsonConvertUtils.ToJson(item),
        _ => "",
    };

    // --- From the lobby

    public void QueryAdConfig() => LoadConfig().Forget("asking for the places of adverts");

    async Task LoadConfig()
    {
        QueryAdTypeResponse? reply;
        try { reply = await LobbyApi.QueryAdConfig(new() { adModule = AdModule.AD_MODULE_UNKNOWN, iso = LangUtility.RegionName }).ToTask(); }
        catch (LobbyFailure failure)
        {
            Debuger.LogError($"QueryBillingConfig Error:{failure.Message}");
            return;
        }
        if (reply is not { success: true }) return;
        Kept.ADConfigs = FilterAdConfigs(reply.result);
        BillingCache.Save();
    }

    /// <summary>Those that are switched on and meant for this player. Who has no label has no places.</summary>
    public List<AdInfo>? FilterAdConfigs(IReadOnlyCollection<AdInfo>? configs)
    {
        if (configs is not { Count: > 0 }) return null;
        var takesAll = false;
        TakeAll(ref takesAll);
        var labels = UserMgr.Instance.UserLabelInfo.Value;
        return [.. configs.Where(info => info is { totalSwitch: true, androidSwitch: true }
                && (takesAll || labels.Count > 0 && (info.userTag == "" || labels.Exists(label => label.labelCode == info.userTag))))
            .OrderBy(static info => info.userTag != PreferredLabel)];
    }

    /// <param name="takesAll">also those for others</param>
    partial void TakeAll(ref bool takesAll);
}

public sealed partial class BillingCacheData
{
    public List<PlayAdInfo> PlayAdInfos = [];
    public List<AdInfo>? ADConfigs = [];
    public bool InInterstitialAd;
}

public sealed class CacheBillingInfo : CacheWithKey<BillingCacheData>
{
    protected override string RawKey => PPDefine.BillingInfo;
}
