namespace WordSort;

/// <summary>The shop's window.</summary>
public sealed class WordMallUI : BaseUI
{
    /// <summary>The way in from everywhere.</summary>
    /// <param name="isMoveToRemoveAdPos">at the offers that remove adverts</param>
    /// <param name="toast">what the player is told while there is no shop</param>
    public static void Open(TrackEvent.MallEntranceType entrance, bool isMoveToRemoveAdPos = false, string toast = "coming_soon") =>
        Unavailable.OpenOrTell(UIDataDefine.MallUI, SValue.FromObject(new WordMallUIData(entrance, isMoveToRemoveAdPos)), toast);

    /// <summary>Shows what is sold now.</summary>
    public void Refresh() { }
}
