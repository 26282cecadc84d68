using System.Collections;
using Engine;

namespace WordSort;

/// <summary>Lets adverts begin, once the player has been asked about them where that is the law.</summary>
public sealed class AdMobUMP : Component
{
    /// <summary>The home page comes first.</summary>
    const float StartDelay = 3;

    /// <summary>For so long the player has done nothing else on the home page.</summary>
    const float RestSeconds = 1;

    static readonly PerWorldReference<AdMobUMP> instance = new();

    public static AdMobUMP? Instance => instance.Value;

    /// <summary>The player may change his answer.</summary>
    public bool IsOpenUMP => AdConsent.IsRequired;

    static bool IsResting => MainNavBar.Instance != null && PopUpMgr.Instance is { IsRunning: false } popups && popups.CanPopUp() && !GuideMgr.Instance.IsGuideRunning(includeWeak: true);

    protected override void Created()
    {
        base.Created();
        // "Loading" comes back after a change of account; the first one goes on.
        if (Instance != null)
        {
            Owner.Destroy();
            return;
        }
        instance.Value = this;
        Owner.Persist();
    }

    protected override void Started()
    {
        base.Started();
        if (Instance == this) Run(Ask());
    }

    IEnumerator Ask()
    {
        // A change of scene may take the question away: then it comes again. While it is open nobody rests.
        for (var rested = 0f; !AdConsent.IsAnswered;)
        {
            yield return null;
            rested = IsResting ? rested + World.Current.Clock.Delta : 0;
            if (rested < RestSeconds || AdConsent.IsAnswered) continue;
            AdConsent.Ask();
            rested = 0;
        }
        if (AdConsent.CanRequestAds) StartAdverts();
        else Debug.LogError("Adverts may not be requested");
    }

    public void StartAdverts() => Run(BeginInLobby());

    static IEnumerator BeginInLobby()
    {
        yield return Wait.For(static () => MainNavBar.Instance != null);
        yield return Wait.Seconds(StartDelay);
        AppLovinUtils.Instance.Init();
    }

    public void ShowPrivacyOptionsForm() => AdConsent.Ask();
}
