/*
 * Offers a pack to a player whose fail streak has reached the configured number, up to three times
 * a day. CanShow weighs level, mall item, streak and the day's count; OnPackBought raises that
 * count and lets the word match go on with the extra mistakes. The count is read through
 * TodayBuyCount, which first resets it when a new day has begun.
 */
using System.Text.Json.Nodes;
using wordmsg;

namespace WordSort;

public sealed class SetbackGiftCache : CacheWithKey<SetbackGiftUserData>
{
    protected override string RawKey => PPDefine.CacheSetbackGiftUserData;
}

public sealed partial class SetbackGiftUserData
{
    /// <summary>Purchases of one day.</summary>
    public int buyCount;

    /// <summary>Of this one, as <see cref="DayMgr.Renew"/> keeps it.</summary>
    public long payTime;

    public void StartDay()
    {
        buyCount = 0;
        OnNewDay();
    }

    partial void OnNewDay();
}

/// <summary>A pack for who fails again and again. It brings mistakes for the level that is played.</summary>
public sealed class SetbackGiftData : GameGiftDataBase
{
    const int maxBuyCount = 3;

    readonly SetbackGiftCache userData = new();

    static SetbackGiftConfig? Config => ConfigHub.GetSetbackGiftLoader().GetConfig();

    protected override ItemTypeEnum ItemType => ItemTypeEnum.ITEM_TYPE_ENUM_SPECIAL;
    protected override eTrackType TrackType => eTrackType.FRUSTRATION_PACK_ADD;

    public override MallItem? GetMallItem() => Config is { } table ? WordMallMgr.GetMallItem(table.giftPackId) : null;
    public bool IsGiftPack(long itemId) => Config?.giftPackId == itemId;

    /// <summary>Mistakes for the level.</summary>
    public int AddLife => Config?.addLife ?? 0;

    public int TodayBuyCount
    {
        get
        {
            var bought = userData.Value;
            // Reading may write: on a new day StartDay sets the count to 0, and that is saved at
            // once.
            if (DayMgr.Renew(ref bought.payTime, bought.StartDay)) userData.Save();
            return bought.buyCount;
        }
    }

    /// <summary>
    /// Counts what is left, not what was bought: after one purchase it reads "2 / 3".
    /// </summary>
    public string LimitText => $"{maxBuyCount - TodayBuyCount} / {maxBuyCount}";

    /// <summary>
    /// GetMallItem must be tested before Config! is read: it is null without a config table, and
    /// the chain then stops.
    /// </summary>
    public override bool CanShow => UserAssetHub.LevelAsset.Level >= WordGameDefine.PropConnetctUnlockLevel && GetMallItem() != null
        && UserAssetHub.LevelAsset.FailStreakCount >= Config!.failPopCondition && TodayBuyCount < maxBuyCount;

    protected override void OnPackBought()
    {
        // Goes through TodayBuyCount so that an old day's count is dropped first: 3 from yesterday
        // become 1, not 4.
        userData.Value.buyCount = TodayBuyCount + 1;
        userData.Save();
        if (AddLife <= 0) return;
        ModuleCenter.GetWordGameModule()?.GetGame<WordMatchGame>(WordGameType.WordMatch)?.ContinueForGift(AddLife);
        PlayerPrefsUtils.OnceSaved(static () => UIManager.GetInstance()?.DestroyUIForms(UIDataDefine.WordMistakeUI));
    }

    protected override void Track(JsonObject told)
    {
        // Without a game module the event still goes out, with level 0 and type Normal.
        var game = ModuleCenter.GetWordGameModule();
        (told["level_id"], told["level_type"]) = (game?.GetCurrentLevel() ?? 0, $"{game?.GetCurrentLevelType() ?? WordLevelType.Normal}");
        TrackMgr.Instance.SendEvent("101024", "continue_frustration_pack_click", EventType.Click, "", told.ToJsonString());
    }
}
