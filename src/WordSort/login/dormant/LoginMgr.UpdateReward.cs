using wordmsg;

namespace WordSort;

public sealed partial class LoginMgr
{
    /// <summary>Gold for who plays this version, as a lobby would offer it.</summary>
    public void OfferUpdateReward(int gold) =>
        _globalRewardConfigs = [new() { isOpen = true, openCondition = GameDefine.IntVersion, goodsId = (int)PropId.GOLD, count = gold }];
}
