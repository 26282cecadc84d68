using Engine;
using wordmsg;

namespace WordSort;

/// <summary>Opens each window of ratings, offers and activities to which nothing in the game leads, with something in it.</summary>
static class OfferSamples
{
    /// <summary>Each activity would have its own.</summary>
    static readonly UIData start = new(eUIName.TrophyEnableUI, "Prefabs/Activity/UI/ActivityStart"), page = new(eUIName.TrophyUI, "Prefabs/Activity/UI/ActivityPage");

    public static readonly IReadOnlyList<(string Name, Action Open)> All =
    [
        ("rating", () => UIManager.Instance.ShowUIForms(UIDataDefine.AppRatingUI)),
        ("rating-comment", () => UIManager.Instance.ShowUIForms(UIDataDefine.AppCommentUI, 3)),
        ("daily-chest", () => DailyChest(2)),
        ("daily-chest-open", () => DailyChest(5)),
        ("gift-bag", () => UIManager.Instance.ShowUIForms(UIDataDefine.WordAdGiftBagUI)),
        ("rank-help", () => UIManager.Instance.ShowUIForms(UIDataDefine.RankHelpUI)),
        ("rank-cash", CashRows),
        ("activity-start", () => UIManager.Instance.ShowUIForms(start)),
        ("activity-page", () => UIManager.Instance.ShowUIForms(page)),
    ];

    /// <param name="watched">videos of five</param>
    static void DailyChest(int watched)
    {
        const AdModule place = AdModule.AD_MODULE_INCENTIVE_REWARD;
        var kept = BillingMgr.Instance.BillingCache.Value;
        kept.QueryAdPlayInfoTime = TimeHelper.GetServerTimeMs();
        (kept.ADConfigs ??= []).RemoveAll(info => info.adModule == place);
        kept.ADConfigs.Add(new()
        {
            adModule = place, adCount = 5, totalSwitch = true, androidSwitch = true, adRewardType = (int)ADRewardType.Item,
            adRewardValue = JsonConvertUtils.ToJson(new RewardItemClass[] { new() { GoodId = (long)PropId.GOLD, GoodNum = 100 }, new() { GoodId = (long)PropId.HINTPROP, GoodNum = 2 } }),
        });
        kept.PlayAdInfos.RemoveAll(played => played.adModule == place);
        kept.PlayAdInfos.Add(new() { adModule = place, count = watched });
        UIManager.Instance.ShowUIForms(UIDataDefine.IncentiveAdUI);
    }

    static void CashRows()
    {
        var sheet = DemoDormant.Sheet();
        for (var place = 1; place <= 4; place++)
        {
            var made = World.Current.Assets.Instantiate("Prefabs/Ranking/UI/CashRow", sheet)!;
            made.Box.AnchoredPosition = new(0, -400 - 166 * place);
            var content = made.Find("content")!;
            var row = new RoleInfo(content);
            row.BindCells(content);
            row.ShowRankIndex(place, place);
            row.ShowUserInfo(place, PlayerAt(place));
            row.SetRewardIconByProp(PropId.GOLD, $"{1000 / place}");
            if (place % 2 == 0) row.SetCashNumber($"${120 / place}");
            else
            {
                row.SetGuildCapacity(27 + place, 30);
                row.SetGuildScore(4210 / place);
            }
        }
    }

    public static UserInfoShowData PlayerAt(int place) =>
        new() { avatarId = $"{place}", avatarType = AvatarType.BUILT_IN, nickStr = ((string[])["Ida", "Kenji", "ليلى", "Zoe 🌊", "Jonas"])[place % 5], headFrameId = HeadHelper.DefaultHeadBgId };
}

/// <summary>An activity that has just been offered.</summary>
public sealed class ActivityStartSample : ActivityViewBase
{
    public ActivityStartBg frame = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(frame.btnPlay, CloseSelf);
        this.Listen(frame.btnHelp, static () => UIManager.Instance.ShowUIForms(UIDataDefine.RankHelpUI));
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        frame.SetTime(TimeHelper.GetServerTimeMs() + 90 * 60_000, CloseSelf);
        frame.SetPlayDesc(GetReverseString("game_btn_continue"));
        frame.SetFixLineDesc("rank_levels_help");
    }
}

/// <summary>One that runs. A tap on a player offers his card.</summary>
public sealed class ActivityPageSample : ActivityViewBase
{
    public ActivityBg frame = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(frame.btnContinue, CloseSelf);
        this.Listen(frame.btnClaim, CloseSelf);
        frame.scrollList.ItemCallback = ShowRow;
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        frame.SetTime(TimeHelper.GetServerTimeMs() + 90 * 60_000, CloseSelf);
        frame.ShowLoading(false);
        frame.ShowException(false);
        frame.ShowReward(3, 10, withBar: true);
        frame.scrollList.RowCount = 30;
    }

    void ShowRow(InfiniteListViewItem item, int row)
    {
        var shown = new RoleInfo(item.Owner.Find("content")!);
        shown.ShowRankIndex(row + 1, row + 1);
        shown.ShowUserInfo(row + 1, OfferSamples.PlayerAt(row + 1));
        shown.SetLevelText(300 - 7 * row);
    }
}
