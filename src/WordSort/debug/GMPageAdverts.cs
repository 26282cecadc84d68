/*
 * Rows that start adverts or decide how the test adverts misbehave. None is a toggle, so each acts
 * as soon as it is pressed, and Play takes the tools away before the advert starts.
 */
using System.Numerics;

namespace WordSort;

/// <summary>Adverts at once, and what the test adverts do wrong.</summary>
sealed class GMPageAdverts : IGMPage
{
    public string PageName => "Advert test";

    public IEnumerable<GMUIStyle> BuildStyles() =>
    [
        GMUIStyle.Button("Mediation test tool", () =>
        {
            AppLovinUtils.Instance.ShowMediationDebugger();
            GMUI.Tell("Test adverts have none");
        }),
        GMUIStyle.Button("Play rewarded advert", () => Play(eAdType.Reward)),
        GMUIStyle.Button("Play interstitial", () => Play(eAdType.Interstitial)),
        GMUIStyle.Input("Set banner position", text =>
        {
            var numbers = GMUIStyle.Numbers(text, 2);
            // Numbers has already made sure of exactly two values. A refusal by MoveBanner becomes
            // a FormatException, since GMUI.Use shows the bare message of that one and doesn't log
            // it.
            if (!TestAdverts.Instance.MoveBanner(new Vector2(numbers[0], numbers[1]))) throw new FormatException("No banner is shown");
        }, tip: "x,y from the lower left"),
        GMUIStyle.Choice("Test adverts", ["work", "none is available", "fail to load", "fail to show"],
            trouble => TestAdverts.Instance.Trouble = (AdvertTrouble)trouble, (int)TestAdverts.Instance.Trouble),
    ];

    static void Play(eAdType kind)
    {
        if (!AppLovinUtils.Instance.IsAdReady(kind)) GMUI.Tell("None is ready");
        GMUI.Close();
        AppLovinUtils.Instance.ShowAd(kind, null);
    }
}
