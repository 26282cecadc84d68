using Engine;

namespace WordSort;

/// <summary>A page of the garage: the player's cars, a row for each, and the free places after them.</summary>
public abstract class GarageTabBase : Component
{
    public InfiniteListView _loopGridView = null!;

    public IReadOnlyList<UserCarInfo> Cars { get; private set; } = [];

    /// <param name="places">how many rows there are</param>
    public void Display(IReadOnlyList<UserCarInfo> cars, int places)
    {
        Cars = cars;
        Owner.ActiveSelf = true;
        _loopGridView.ItemCallback = (item, row) => ((NormalTabUIItem)item).Show(Cars.ElementAtOrDefault(row));
        _loopGridView.RowCount = Math.Max(places, cars.Count);
    }

    public virtual void Close() => Owner.ActiveSelf = false;
}

public sealed class NormalTabUI : GarageTabBase;

/// <summary>Here some cars can be marked.</summary>
public sealed class GarageTabUI : GarageTabBase
{
    public HashSet<int> IdxList { get; } = [];

    public override void Close()
    {
        base.Close();
        IdxList.Clear();
    }
}

public sealed class NormalTabUIItem : InfiniteListViewItem
{
    public Image icon = null!;
    public UIText title = null!;

    /// <param name="car">null = a free place</param>
    public void Show(UserCarInfo? car)
    {
        icon.Alpha = car == null ? 0.35f : 1;
        title.Content = car == null ? LangMgr.Instance.GetUIText("garage_empty") : LangMgr.Instance.GetUIText("garage_car", car.carId);
    }
}

/// <summary>The player's cars.</summary>
public sealed class GarageUI : PopupUIBase
{
    const int Places = 5;

    public GarageTabUI tab = null!;

    /// <param name="arg">the cars; nothing = none</param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        tab.Display(arg.ToObject() as IReadOnlyList<UserCarInfo> ?? [], Places);
    }
}
