namespace WordSort;

/// <summary>What the lobby calls the player's habit of paying. Adverts are chosen by it.</summary>
public sealed partial class UserMgr
{
    /// <summary>At which hour of the server's day labels are asked for anew.</summary>
    const int LabelHour = 3;

    long _lastUserLabelTime;

    public CacheUserLabelInfo UserLabelInfo { get; } = new();

    /// <summary>Once a day, after they have come once.</summary>
    public void RefreshUserLabels()
    {
        if (_lastUserLabelTime == 0 || Login.IsOffline() || !IsLabelDue()) return;
        QueryUserLabels();
    }

    public void QueryUserLabels() => LobbyApi.QueryUserLabel(new()).Then(OnUserLabelResponse);

    bool IsLabelDue()
    {
        var mark = TimeHelper.GetDayStartMs(_lastUserLabelTime) + LabelHour * 3_600_000L;
        return _lastUserLabelTime < mark && TimeHelper.GetServerTimeMs() >= mark || TimeHelper.IsNewDaySince(_lastUserLabelTime, LabelHour);
    }

    public void OnUserLabelResponse(LabelResponse? reply)
    {
        if (reply?.success != true) return;
        UserLabelInfo.Value = reply.result;
        EnsureDefaultLabels();
        UserLabelInfo.Save();
        _lastUserLabelTime = TimeHelper.GetServerTimeMs();
        BillingMgr.Instance.QueryAdConfig();
    }

    /// <returns>whether there were none</returns>
    bool EnsureDefaultLabels()
    {
        if (UserLabelInfo.Value.Count > 0) return false;
        UserLabelInfo.Value.AddRange([new() { labelName = "0氪（周期内）", labelCode = "paylvz4" }, new() { labelName = "0氪", labelCode = "paylv4" }]);
        return true;
    }
}

public sealed class CacheUserLabelInfo : CacheWithKey<List<LabelInfo>>
{
    protected override string RawKey => PPDefine.UserLabelInfo;
    protected override string DefaultJson => "[]";
}
