namespace WordSort;

public sealed partial class UserStatisticsMgr
{
    public void AddValue(UserInfoType type, int count) => SetValue(type, Counter(type, cache.Value) + count);
}
