/*
 * Builds a column of home page buttons when the component is created, and afterwards shows, hides
 * and refills them. Created gathers the buttons of all features whose Side matches the subclass,
 * and Add pairs each with an instance of its template. Refresh and PlayResultAni then walk those
 * pairs.
 */
using Engine;

namespace WordSort;

/// <summary>A column of buttons at one side of the home page, one for each <see cref="HomeButton"/> that the parts of the game bring.</summary>
public abstract class TwoSidesBase : Component
{
    readonly List<(HomeButton Button, HomeBtnItem Item)> buttons = [];

    public VerticalGroup layoutGroup = null!;

    protected abstract SidesType GetSidesType();

    protected override void Created()
    {
        base.Created();
        // Instances are made in order of Kind, so PiggyBank (21) comes before RemoveAds (33).
        foreach (var button in Features.All.SelectMany(feature => feature.CreateHomeButtons()).Where(button => button.Side == GetSidesType()).OrderBy(button => button.Kind)) Add(button);
        this.Listen(EventManager.Instance.languageChanged, _ => Refresh(RefreshType.All));
    }

    public void Add(HomeButton button)
    {
        // Without a HomeBtnItem the button never enters the list, so later refreshes pass it by.
        if (ResourcesManager.Instance.LoadAndInstUI(button.Template, layoutGroup.Owner)?.Get<HomeBtnItem>() is not { } item) return;
        (item.Owner.Name, item.icon.Sprite) = ($"{button.Kind}", World.Current.Assets.Sprite(button.Icon));
        item.btnThis.Clicked += button.OnClick;
        // Stays hidden until a Refresh for its kind, or for All, finds it open.
        item.Owner.ActiveSelf = false;
        buttons.Add((button, item));
    }

    public void Refresh(RefreshType kind)
    {
        foreach (var (button, item) in buttons)
        {
            if (kind != RefreshType.All && kind != button.Kind) continue;
            item.Owner.ActiveSelf = button.IsOpen;
            if (button.IsOpen) button.Show(item);
        }
    }

    /// <summary>Lets the shares of a won level arrive, all at the same time.</summary>
    public void PlayResultAni(Sequence show, IReadOnlyList<ActivityCollectData> shares)
    {
        foreach (var (button, item) in buttons)
            if (item.Owner.Active && button.PlayResult(item, shares) is { } arrival) show.Insert(0, arrival);
    }

    /// <summary>What the buttons that are shown need.</summary>
    public float GetBtnHeight()
    {
        var shown = layoutGroup.Owner.Children.Where(button => button.ActiveSelf).ToArray();
        // Gaps lie only between buttons: three of height 100 with spacing -15 need 300 - 30 = 270.
        // Max keeps an empty column at 0.
        return shown.Sum(button => button.Box.Height) + layoutGroup.Spacing * Math.Max(0, shown.Length - 1);
    }

    public void SetBtnScale(float scale) => Box.Scale = new(scale);
}

public sealed class HomeLeft : TwoSidesBase
{
    protected override SidesType GetSidesType() => SidesType.Left;
}

public sealed class HomeRight : TwoSidesBase
{
    protected override SidesType GetSidesType() => SidesType.Right;
}
