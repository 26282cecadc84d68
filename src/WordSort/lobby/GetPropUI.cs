/*
 * Presents won props as plates that pop up one after the other, and holds them back from the home
 * page's counters until the player has seen them. Display takes a GetPropData, lays out the plates
 * and starts their animation. Closing leads to ClearInfo, which first releases the held props
 * under tempId and then runs the opener's action. Destroyed releases them too, for a window that
 * goes away without being closed.
 */
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Shows the player what there was to win, each thing on its golden plate.</summary>
public sealed class GetPropUI : PopupUIBase
{
    const string Plate = "Prefabs/GetReward/UI/RewardPlate";

    Action? action;
    int tempId;

    public Button btnClose = null!;
    public TextLocalize mainTitle = null!;
    public UIText subTitle = null!;

    /// <summary>Where the plates stand.</summary>
    public SceneObject items = null!;
    public Box sun = null!;

    public override void SetBasicInfo()
    {
        base.SetBasicInfo();
        // Set before the window is shown, as part of its basic type information.
        CurrentUIType.IsQueued = true;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(btnClose, CloseSelf);
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        // The argument must hold a GetPropData; another type throws here.
        var data = (GetPropData)arg.ToObject()!;
        (action, tempId) = (data.action, data.autoAddTemp ? TempPropHelp.Instance.AddTempProps(data.propData) : data.tempId);
        mainTitle.SetTextKey(data.mainTitleKey);
        subTitle.Content = data.subTitle;
        // Copied to an array first, because destroying a child changes the list being walked.
        foreach (var old in items.Children.ToArray()) old.DestroyNow();
        if (data.propData.Count == 0)
        {
            // Leaves before places[0] below, which would fail on an empty list. The action is left
            // to the closing, as for a full window.
            CloseSelf();
            return;
        }
        var (places, scale) = Places(data.propData.Count);
        // Its rays come from behind the first plate, or from the middle of a row.
        sun.AnchoredPosition = items.Box.AnchoredPosition + new Vector2(0, places[0].Y);
        // Props beyond the number of places get no plate, though they are still in the held
        // amount. Each plate starts a twelfth of a second after the one before, so the fourth
        // waits 0.25 s more than the first.
        foreach (var (index, prop) in data.propData.Take(places.Count).Index()) ShowReward(prop, places[index], scale, index / 12f);
        SoundManager.Instance.PlayTempSound("Sound/reward_show");
        SoundManager.Instance.PlayTempSound("Sound/level_hammer_appear");
    }

    void ShowReward(PropParam prop, Vector2 place, float scale, float delay)
    {
        var plate = ResourcesManager.Instance.LoadAndInstUI(Plate, items)!;
        plate.Box.AnchoredPosition = place;
        var icon = plate.Find<Image>("Icon")!;
        icon.Sprite = World.Current.Assets.Sprite(PictureOf(prop.PropId));
        icon.SetNativeSize();
        if (PropAssetHelper.IsGold(prop.PropId)) icon.Box.Scale = new(1.22f);
        plate.Find<UIText>("Count")!.Content = PropAssetHelper.IsGold(prop.PropId) ? $"{prop.CountOrDuration}" : PropAssetHelper.CountLabel(prop.CountOrDuration);
        plate.Box.Scale = Vector3.Zero;
        // From nothing to half size, past the final size to 1.2 times, then back. With a scale of
        // 0.66 the peak is about 0.79.
        new Sequence().TieTo(plate).AppendInterval(0.1f + delay)
            .Append(plate.Box.ScaleTo(0.5f * scale, 0.05f)).Append(plate.Box.ScaleTo(1.2f * scale, 0.08f)).Append(plate.Box.ScaleTo(scale, 0.1f));
    }

    /// <summary>One row for three, two for six with the fuller one below, rows of five for more.</summary>
    static (List<Vector2> Places, float Scale) Places(int count)
    {
        const int most = 14;
        if (count <= 3) return ([.. Line(count, 0, 334)], 1);
        // Four props give one above and three below; five give two above.
        if (count <= 6) return ([.. Line(count - 3, 200, 334), .. Line(3, -200, 334)], 1);
        // Twelve props make rows of 5, 5 and 2 at heights 270, 0 and -270. More than 14 are cut to
        // 14, so there are at most three rows.
        var rows = Enumerable.Range(0, Math.Min(count, most)).Chunk(5).ToArray();
        return ([.. rows.SelectMany((row, index) => Line(row.Length, ((rows.Length - 1) / 2f - index) * 270, 204))], 0.66f);

        // Centres the row on x = 0: two items with a step of 334 stand at -167 and 167, three at
        // -334, 0 and 334.
        static IEnumerable<Vector2> Line(int count, float y, float step) => Enumerable.Range(0, count).Select(index => new Vector2((index - (count - 1) / 2f) * step, y));
    }

    static string PictureOf(PropId prop) => "parts-lobby/" + prop switch
    {
        PropId.GOLD => "gold-pile-2",
        PropId.LIFE => "goods-life",
        PropId.Jigsaw => "goods-jigsaw",
        PropId.HINTPROP => "goods-hint",
        PropId.CONNECTPROP => "goods-connect",
        PropId.PASSPROP => "goods-pass",
        PropId.MATCHSTARTHINTPROP => "goods-start-hint",
        PropId.REMOVEADMONTH => "goods-no-ads-month",
        PropId.REMOVEADPERMANENT => "goods-no-ads-forever",
        PropId.RANDOMBOX => "goods-surprise-box",
        _ => "goods-unknown",
    };

    protected override void FinalOptBeforeTween()
    {
        base.FinalOptBeforeTween();
        SoundManager.Instance.PlayTempSound("Sound/lobby_rewards_cheer");
    }

    protected override void ClearInfo()
    {
        base.ClearInfo();
        // Another popup lies over it: the player will see it again.
        if (IsCovered) return;
        // Released before the action runs, so whatever the action does next finds the counters
        // without this hold.
        TempPropHelp.Instance.RemoveTempProps(tempId);
        var next = action;
        // Emptied before the call, so a second ClearInfo, even one caused by the action itself,
        // doesn't run it again.
        action = null;
        next?.Invoke();
    }

    /// <summary>Also when nobody has closed it: what the player owns is counted again.</summary>
    protected override void Destroyed()
    {
        base.Destroyed();
        TempPropHelp.Instance.RemoveTempProps(tempId);
    }
}
