/*
 * Maps each kind to one source that knows whether something waits, and to the badges that show it.
 * Init fills the sources from the features, while badges register when created and leave when
 * destroyed. Badges pull their state through HasRedDot and GetRedDotCount, and Notify makes those
 * of one kind pull again.
 */
namespace WordSort;

/// <summary>Brings together what may wait for the player and the badges that show it.</summary>
public sealed class RedDotManager
{
    static readonly PerWorld<RedDotManager> _instance = new(() => new RedDotManager());

    readonly Dictionary<RedDotType, RedDotBase> RedDotConditionDict = [];
    readonly Dictionary<RedDotType, List<RedDotItem>> RedDotObjDict = [];

    public static RedDotManager Instance => _instance.Value;

    public void Init()
    {
        // Only the sources are replaced: registered badges stay, and aren't told to look again.
        RedDotConditionDict.Clear();
        foreach (var (type, source) in Features.All.SelectMany(feature => feature.CreateRedDots())) RedDotConditionDict[type] = source;
    }

    public void Register(RedDotType type, RedDotItem badge)
    {
        if (!RedDotObjDict.TryGetValue(type, out var badges)) RedDotObjDict[type] = badges = [];
        // A badge that lists a kind twice is still refreshed once per Notify.
        badges.Remove(badge);
        badges.Add(badge);
    }

    public void Register(List<RedDotType> types, RedDotItem badge)
    {
        foreach (var type in types) Register(type, badge);
    }

    public void Unregister(RedDotItem badge)
    {
        foreach (var badges in RedDotObjDict.Values) badges.Remove(badge);
    }

    public bool HasRedDot(RedDotType type, string tag, params object[] args) =>
        RedDotConditionDict.TryGetValue(type, out var source) && source.HasRedDot(tag, args);

    /// <summary>For any of the kinds.</summary>
    public bool HasRedDot(List<RedDotType> types, string tag, params object[] args) => types.Exists(type => HasRedDot(type, tag, args));

    public int GetRedDotCount(RedDotType type) => RedDotConditionDict.TryGetValue(type, out var source) ? source.GetRedDotCount() : 0;

    public int GetRedDotCount(List<RedDotType> types) => types.Sum(GetRedDotCount);

    /// <summary>Lets all badges of a kind look again.</summary>
    public void Notify(RedDotType type, params object[] args)
    {
        if (!RedDotObjDict.TryGetValue(type, out var badges)) return;
        // Loops over a copy, since a refresh switches objects on or off, and badges created by
        // that would change the list.
        foreach (var badge in badges.ToArray()) badge.Refresh(force: false, args);
    }
}
