namespace WordSort;

/// <summary>How the shop opens.</summary>
/// <param name="isMoveToRemoveAdPos">at the offers that remove adverts</param>
public sealed record WordMallUIData(TrackEvent.MallEntranceType entranceType, bool isMoveToRemoveAdPos = false);
