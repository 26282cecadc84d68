/*
 * Lets hints at the level button take turns: each waits hidden for its Interval, shows for Exist
 * seconds, then hands over to the next type in enum order. The first Register starts the cycle,
 * and Frame feeds the clock into Tick, which switches between waiting and showing. Clear forgets
 * the arrows as well as hiding them, so after a stop or a deactivation they must be registered
 * again.
 */
using Engine;

namespace WordSort;

public enum eHomeArrowType { HomeLevel = 1, RoundLevel, Count }

public static class HomeLevelArrows
{
    public static HomeLevelArrow GetLevelArrow(this HomeLevel level) => level.Owner.GetOrAdd<HomeLevelArrow>();

    public static void StopArrow(this HomeLevel level) => level.Get<HomeLevelArrow>()?.Clear();
}

/// <summary>Something that points at the level button now and then.</summary>
/// <param name="interval">seconds hidden</param>
/// <param name="exist">seconds shown</param>
public class HomeArrow(SceneObject? obj, float interval, float exist)
{
    public float Interval => interval;
    public float Exist => exist;

    public virtual void Show() => Set(true);
    public virtual void Hide() => Set(false);

    void Set(bool shown)
    {
        if (obj.Alive()) obj.ActiveSelf = shown;
    }
}

/// <summary>Lets the arrows at the level button take turns, until the page is left.</summary>
public sealed class HomeLevelArrow : Component
{
    readonly SortedList<eHomeArrowType, HomeArrow> _arrowDic = [];
    /// <summary>
    /// Count means that no arrow has its turn. While any arrow is registered, this is the key of
    /// one of them, and Tick's lookup relies on that.
    /// </summary>
    eHomeArrowType _nowShowArrowType = eHomeArrowType.Count;
    float _time, _awaitTime;
    bool showState;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(EventDefine.StopLevelArrow, Clear);
    }

    protected override void Frame()
    {
        base.Frame();
        Tick(World.Current.Clock.Delta);
    }

    protected override void Deactivated()
    {
        Clear();
        base.Deactivated();
    }

    public void Register(eHomeArrowType type, HomeArrow? arrow)
    {
        if (arrow == null) return;
        // Must run before the arrow is stored, because the empty list is what marks it as the
        // first.
        if (_arrowDic.Count == 0) Await(type, arrow);
        if (_arrowDic.TryGetValue(type, out var old)) old.Hide();
        _arrowDic[type] = arrow;
    }

    public void Unregister(eHomeArrowType type)
    {
        if (!_arrowDic.Remove(type, out var arrow)) return;
        arrow.Hide();
        // Next works although the key is gone, since it only looks for a greater one.
        if (type == _nowShowArrowType) Next();
    }

    public void Clear()
    {
        foreach (var arrow in _arrowDic.Values) arrow.Hide();
        _arrowDic.Clear();
        (_time, _awaitTime, showState, _nowShowArrowType) = (0, 0, false, eHomeArrowType.Count);
    }

    public void Tick(float seconds)
    {
        // With Interval 5 and Exist 2, an arrow alone appears at 5, hides at 7 and returns at 12.
        if (_arrowDic.Count == 0 || (_time += seconds) < _awaitTime) return;
        if (showState) Next();
        else ShowCurrent(_arrowDic[_nowShowArrowType]);
    }

    void ShowCurrent(HomeArrow arrow)
    {
        (_time, _awaitTime, showState) = (0, arrow.Exist, true);
        arrow.Show();
    }

    /// <summary>The one after it, or the first again.</summary>
    void Next()
    {
        if (_arrowDic.Count == 0)
        {
            Clear();
            return;
        }
        if (_arrowDic.TryGetValue(_nowShowArrowType, out var shown)) shown.Hide();
        // After the greatest key the search finds nothing and wraps to the first. First() is
        // evaluated every time and throws on an empty list, hence the check above.
        var (type, arrow) = _arrowDic.FirstOrDefault(each => each.Key > _nowShowArrowType, _arrowDic.First());
        Await(type, arrow);
    }

    void Await(eHomeArrowType type, HomeArrow arrow) => (_nowShowArrowType, _time, _awaitTime, showState) = (type, 0, arrow.Interval, false);
}
