/*
 * Makes events on demand and keeps them under the names of their properties. A property passes its
 * own name through Event to Find, which looks it up in one dictionary and creates the event if the
 * name is new. Later reads return the same object, so a listener added through one read is reached
 * by an Invoke through another. Even a read can write to the dictionary, so it belongs on the main
 * thread, as with EventManager.
 */
using System.Runtime.CompilerServices;
using static WordSort.EventManager;

namespace WordSort;

/// <summary>More events of the kind that <see cref="EventManager"/> has.</summary>
public static partial class EventDefine
{
    /// <summary>
    /// Values are plain objects because the events differ in their type arguments; Find casts them
    /// back.
    /// </summary>
    static readonly PerWorld<Dictionary<string, object>> events = new(() => []);

    public static CustomAction<bool> OnGMFloat => Event<bool>();
    public static CustomAction PolicyOK => Event();
    public static CustomAction<bool> SigninFacebook => Event<bool>();
    public static CustomAction<bool> SigninApple => Event<bool>();
    public static CustomAction MainNavFinish => Event();
    public static CustomAction<LocalGuideStep> OnTriggerGuide => Event<LocalGuideStep>();
    public static CustomAction OnGuideUIRefresh => Event();
    public static CustomAction<WipeType> OnStartWipe => Event<WipeType>();
    public static CustomAction<WipeType> OnStopWipe => Event<WipeType>();
    public static CustomAction<LocalGuideStep> OnNextStep => Event<LocalGuideStep>();
    public static CustomAction RefreshHomeHead => Event();
    public static CustomAction LoginByFBState => Event();
    public static CustomAction UserInfoRedDotRefresh => Event();
    public static CustomAction MallRedDotRefresh => Event();
    public static CustomAction RankRedDot => Event();

    /// <summary>The season that the player sees is another one, or the lobby has told more about it: its list is to be asked for anew.</summary>
    public static CustomAction OnWinSteakSeasonChange => Event();

    public static CustomAction<bool> RankTips => Event<bool>();
    public static CustomAction OnRankTopThreeChange => Event();
    public static CustomAction OnRankTabClose => Event();
    public static CustomAction<RankingTab, RankingType, bool> OnRankPageRefresh => Event<RankingTab, RankingType, bool>();
    public static CustomAction<string> NicknameRefresh => Event<string>();
    public static CustomAction<eAdState, BillingMgr.AdShowData> AdPlayCallBack => Event<eAdState, BillingMgr.AdShowData>();
    public static CustomAction<MainNav> PlayNavItemUnLockAnim => Event<MainNav>();

    /// <summary>Its listeners hand out what was bought: whoever raises it must know when one can't.</summary>
    public static CustomAction<BuyResultEventData> BuyResultEvent => Find(nameof(BuyResultEvent), static () => new CustomAction<BuyResultEventData> { MustSucceed = true });

    public static CustomAction DailyChallengeRedDot => Event();
    public static CustomAction BannerAdStateChange => Event();
    public static CustomAction BannerLoadedAndShow => Event();

    /// <summary>A purchase has brought tools.</summary>
    public static CustomAction GamePropRefresh => Event();
    public static CustomAction LevelContinueGift => Event();

    /// <summary>The player has got lives, for gold or for an advert.</summary>
    public static CustomAction MoreLifeBuyResult => Event();
    public static CustomAction NewUserGiftBuy => Event();
    public static CustomAction RefreshAdsTowerRed => Event();

    /// <summary>
    /// The compiler fills in the calling property's name: RankTips =&gt; Event&lt;bool&gt;() ends
    /// as Find&lt;CustomAction&lt;bool&gt;&gt;("RankTips"). Call these without an argument, or two
    /// properties could share one entry.
    /// </summary>
    static CustomAction Event([CallerMemberName] string name = "") => Find<CustomAction>(name);
    static CustomAction<T> Event<T>([CallerMemberName] string name = "") => Find<CustomAction<T>>(name);
    /// <summary>
    /// Each number of arguments is a CustomAction type of its own and needs its own overload; an
    /// event with four would need another here.
    /// </summary>
    static CustomAction<T1, T2> Event<T1, T2>([CallerMemberName] string name = "") => Find<CustomAction<T1, T2>>(name);
    static CustomAction<T1, T2, T3> Event<T1, T2, T3>([CallerMemberName] string name = "") => Find<CustomAction<T1, T2, T3>>(name);

    static T Find<T>(string name) where T : class, new() => Find(name, static () => new T());

    /// <summary>
    /// Takes a factory so that BuyResultEvent can set MustSucceed before anyone sees the event. The
    /// factory runs only while the name is unknown.
    /// </summary>
    static T Find<T>(string name, Func<T> make) where T : class
    {
        if (!events.Value.TryGetValue(name, out var known)) events.Value[name] = known = make();
        // Throws InvalidCastException if a name is asked for with another type than it was first
        // stored with, so one name must keep one type.
        return (T)known;
    }
}
