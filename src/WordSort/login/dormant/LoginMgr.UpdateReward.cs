/*
 * Works out whether a player who moved to a newer version still has a reward to claim.
 * OfferUpdateReward fills the list of offers, AddGlobalRewardRecord the list of received ones, and
 * ForceUpdateQuery resets both. The two lists are matched by position, so their order matters.
 */
namespace WordSort;

// The reward for a newer game.
public sealed partial class LoginMgr
{
    List<GlobalRewardConfigQueryInfo> _globalRewardConfigs = [];
    List<UserGlobalRewardQueryInfo>? _globalUserRewards;

    /// <summary>The lobby offers none to this game.</summary>
    public void ForceUpdateQuery() => (_globalRewardConfigs, _globalUserRewards) = ([], null);

    static bool IsForThisGame(GlobalRewardConfigQueryInfo reward) => reward.isOpen && reward.openCondition == GameDefine.IntVersion;

    /// <summary>
    /// A lastVersion of 0 means there is none to compare: 0 to 12 gives false, 11 to 12 true.
    /// </summary>
    public bool IsClientUpdated() => Account.lastVersion != 0 && Account.lastVersion < Account.currentVersion;

    public GlobalRewardConfigQueryInfo? FindOpenGlobalReward() =>
        _globalRewardConfigs.Find(reward => reward.goodsId == (int)PropId.GOLD) is { } gold && IsForThisGame(gold) ? gold : null;

    /// <summary>
    /// A null record list gives false, an empty one true. Otherwise an open offer counts as
    /// unclaimed if no record stands at its index.
    /// </summary>
    public bool HasUnclaimedGlobalReward()
    {
        if (!IsClientUpdated() || _globalUserRewards == null || !_globalRewardConfigs.Exists(IsForThisGame)) return false;
        return _globalUserRewards.Count == 0 || _globalRewardConfigs.Index().Any(reward => IsForThisGame(reward.Item)
            && (reward.Index >= _globalUserRewards.Count || _globalUserRewards[reward.Index] is { achieveCondition: <= 0 } had && had.type == reward.Item.type));
    }

    /// <summary>It counts as received.</summary>
    public void AddGlobalRewardRecord(GlobalRewardType type) => (_globalUserRewards ??= []).Add(new() { type = type, achieveCondition = GameDefine.IntVersion });

    /// <summary>Gold for who plays this version, as a lobby would offer it.</summary>
    public void OfferUpdateReward(int gold) =>
        _globalRewardConfigs = [new() { isOpen = true, openCondition = GameDefine.IntVersion, goodsId = (int)PropId.GOLD, count = gold }];
}
