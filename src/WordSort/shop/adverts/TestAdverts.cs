using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>What test adverts can be told to do wrong.</summary>
public enum AdvertTrouble
{
    None,

    /// <summary>The network has no advert for anybody, whatever it had.</summary>
    NoneAvailable,

    /// <summary>Those that are loaded still come; then there are no more.</summary>
    FailsToLoad,

    /// <summary>An advert that was there doesn't begin.</summary>
    FailsToShow,
}

/// <summary>
/// Stands in for an advert network: short scenes from the pottery, which say that they are test adverts. They are loaded, shown and closed
/// as real ones would be, and pay nothing.
/// </summary>
public sealed class TestAdverts : MonoSingleton<TestAdverts>
{
    public const float BannerHeight = 135;

    const float LoadSeconds = 0.2f;
    const string NetworkName = "Test adverts";

    /// <summary>Those for a reward take turns.</summary>
    static readonly string[] gifts = ["Wheel", "Glaze", "Kiln"];

    readonly HashSet<AppLovinAd> loading = [];

    /// <summary>Each with its film, which the banner has not.</summary>
    readonly Dictionary<AppLovinAd, TestFilm?> loaded = [];
    int nextGift;
    TestBanner? banner;

    public AdvertTrouble Trouble { get; set; }

    /// <summary>Begins to work, as a network does that has to be reached first.</summary>
    public void Open(Action ready)
    {
        nextGift = World.Current.Dice.Range(0, gifts.Length);
        TimerUtil.Instance.AddOnce(0, ready);
    }

    public void Load(AppLovinAd unit)
    {
        if (loaded.ContainsKey(unit) || !loading.Add(unit)) return;
        TimerUtil.Instance.AddOnce(LoadSeconds, () =>
        {
            loading.Remove(unit);
            if (Trouble is AdvertTrouble.NoneAvailable or AdvertTrouble.FailsToLoad || !World.Current.Device.Network.Available)
            {
                unit.OnLoadFailed();
                return;
            }
            loaded[unit] = unit.AdType switch
            {
                eAdType.Reward => TestFilm.Make(gifts[nextGift++ % gifts.Length], isGift: true),
                eAdType.Interstitial => TestFilm.Make("Boat", isGift: false),
                _ => null,
            };
            unit.OnLoaded();
        });
    }

    public bool IsReady(AppLovinAd unit) => loaded.ContainsKey(unit) && Trouble != AdvertTrouble.NoneAvailable;

    public void Show(AppLovinFilm unit)
    {
        loaded.Remove(unit, out var film);
        if (Trouble == AdvertTrouble.FailsToShow)
        {
            film!.Owner.Destroy();
            TimerUtil.Instance.AddOnce(0, unit.OnDisplayFailed);
            return;
        }
        film!.Play(unit.OnRewardReceived, unit.OnHidden);
        unit.OnDisplayed();
        unit.OnRevenuePaid(Seen(unit));
    }

    static AdRevenueInfo Seen(AppLovinAd unit) => new(unit.AdUnitId, NetworkName, $"{unit.AdType}", "", Revenue: 0);

    // --- The banner

    public void ShowBanner(AppLovinBannerAd unit)
    {
        if (banner is { Owner.ActiveSelf: true }) return;
        banner ??= TestBanner.Make();
        banner.Owner.ActiveSelf = true;
        unit.OnRevenuePaid(Seen(unit));
    }

    /// <param name="place">of the middle of its lower edge, in pixels from the lower left corner of the screen</param>
    /// <returns>false when none is seen</returns>
    public bool MoveBanner(Vector2 place)
    {
        if (banner is not { Owner.ActiveSelf: true }) return false;
        banner.Owner.Find("Strip")!.Box.WorldPosition = World.Current.Screen.ToWorld(place);
        return true;
    }

    public void HideBanner()
    {
        if (banner != null) banner.Owner.ActiveSelf = false;
    }
}
