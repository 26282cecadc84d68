/*
 * Keeps at most one gift for each type and leads it through its life. RegisterGift drops the
 * earlier gift, lets the new one set itself up and load its cache, and only then makes it visible
 * to GetGift. Failures there and in OnInitialize are logged and not passed on. Gifts derive from
 * ActivityGiftBase, which also gives them a timer for their end.
 */
namespace WordSort;

public enum ActivityGiftType { None, LuckyGift = 1000, GuildGift, ValueGift }

/// <summary>Gifts of the activities.</summary>
public sealed class ActivityGiftMgr : Singleton<ActivityGiftMgr>
{
    readonly Dictionary<ActivityGiftType, ActivityGiftBase> m_activityGiftDict = [];

    protected override void OnInitialize()
    {
        // Each gift has its own try, so one that fails doesn't keep the rest from loading.
        foreach (var gift in m_activityGiftDict.Values) Try("OnInitialize", gift.ReloadCache);
    }

    /// <summary>In place of an earlier one of its type.</summary>
    public void RegisterGift(ActivityGiftType type, ActivityGiftBase gift) => Try("RegisterGift", () =>
    {
        // The old gift goes first. If a later step throws, the type is left without any gift.
        UnregisterGift(type);
        gift.OnRegister();
        gift.ReloadCache();
        m_activityGiftDict[type] = gift;
    });

    public void UnregisterGift(ActivityGiftType type)
    {
        // Already out of the dictionary when OnUnregister runs, so GetGift no longer finds it
        // there.
        if (m_activityGiftDict.Remove(type, out var gift)) gift.OnUnregister();
    }

    public ActivityGiftBase? GetGift(ActivityGiftType type) => m_activityGiftDict.GetValueOrDefault(type);
    /// <summary>
    /// Null also when the registered gift is of another class.
    /// </summary>
    public T? GetGift<T>(ActivityGiftType type) where T : ActivityGiftBase => GetGift(type) as T;

    public void Refresh() { }

    static void Try(string what, Action action)
    {
        try { action(); }
        catch (Exception failure) { Debuger.LogError($"ActivityGiftMgr {what} Error: {failure}"); }
    }
}

/// <summary>A gift that is offered for a time.</summary>
public abstract class ActivityGiftBase
{
    protected const string RewardPrefix = "vornik.ActivityGiftReward", FileName = "ActivityGift/";

    public abstract ActivityGiftType GiftType { get; }
    public abstract long ActivityId { get; }
    public abstract bool IsOpen { get; }
    public abstract bool IsLevelReached { get; }
    public virtual bool IsRunning => false;
    public virtual bool IsEnded => false;

    /// <summary>In milliseconds since 1970.</summary>
    public virtual long EndTime => 0;

    public abstract void ReloadCache();
    public abstract Task QueryActivity();
    public virtual void OnRegister() { }
    public virtual void OnUnregister() { }
    protected virtual void OnCountDownEnd() { }

    protected void StartEndTimer(long end)
    {
        // Named after the concrete class, so gifts of different classes don't cancel each other's
        // timers; a new end replaces the earlier one.
        var name = GetType().Name + ".StartCountDown";
        ActivityHelper.CancelTask(name);
        ActivityHelper.ScheduleTask(name, end, OnCountDownEnd);
    }
}
