namespace WordSort;

public enum eAdType { Reward, Interstitial, Banner }

/// <summary>What becomes of an advert.</summary>
public enum eAdState { None, DisplaySuccess, DisplayFail, Clicked, Close, CloseWithReward }

/// <summary>The network's name for each kind of advert.</summary>
/// <param name="Allowed">off: the player's answer rules out all of them, which only tests have</param>
public sealed record AdvertSettings(string Reward = "7e57ad0000000001", string Interstitial = "7e57ad0000000002", string Banner = "7e57ad0000000003", bool Allowed = true);
