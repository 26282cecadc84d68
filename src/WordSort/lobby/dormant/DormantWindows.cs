/*
 * Opens windows and effects on demand, with sample data where they need it, built here or read
 * from the game's config tables. `All` pairs a name with an action that takes nothing, so a caller
 * can list the entries and run one without knowing its argument. Windows go through `Show`, which
 * wraps the argument for the UI manager, while the tip, the stars and the floating rewards are put
 * straight on the fixed popup layer. The actions work on the game's live managers, so these must
 * be ready before one runs.
 */
using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Every window that nothing in the game opens, each with something to show.</summary>
public static class DormantWindows
{
    public static readonly IReadOnlyList<(string Name, Action Open)> All =
    [
        (nameof(GetBoxUI), GetBox),
        (nameof(GetLifeUI), GetLife),
        (nameof(GetSpecialAwardUI), GetSpecialAward),
        (nameof(SpecialAwardDisplayUI), SpecialAwardDisplay),
        (nameof(ClientUpdateGiftUI), ClientUpdateGift),
        (nameof(SettingUI), Setting),
        (nameof(StatisticalUI), Statistical),
        (nameof(ChangeRoleUI), ChangeRole),
        (nameof(IsNewPlayerUI), IsNewPlayer),
        (nameof(UsePropUI), UseProp),
        (nameof(VoucherHelpUI), VoucherHelp),
        (nameof(GarageTabHelpUI), GarageTabHelp),
        (nameof(ComFlowTips), FlowTips),
        (nameof(LargeKgEffect), Stars),
        (nameof(RewardHelper), FloatUp),
    ];

    /// <summary>
    /// A window without an argument gets the default `SValue`, not one that wraps null.
    /// </summary>
    static void Show(UIData window, object? arg = null) => UIManager.Instance.ShowUIForms(window, arg == null ? default : SValue.FromObject(arg));

    static string Text(string key) => LangMgr.Instance.GetUIText(key);

    public static void GetBox() => Show(UIDataDefine.GetBoxUI, new GetRewardBoxData
    {
        boxUIPos = new Vector3(0, -600, 0), getPropData = new() { propData = [new(PropId.HINTPROP, 2), new(PropId.CONNECTPROP, 1)] },
    });

    public static void GetLife() => Show(UIDataDefine.GetLifeUI, new GetLifeData("getlife_title", TimeHelper.FormatCountdown(30 * 60)));

    /// <summary>
    /// Shows the last row of both tables, so neither may be empty: `[^1]` throws on an empty one.
    /// </summary>
    public static void GetSpecialAward() => Show(UIDataDefine.GetSpecialAwardUI, new GetSpecialAwardData(
    [
        new(eFrameAwardType.NameFrame, (int)NameFacadeCfgLoader.Instance.GetConfig()[^1].nameFacadeId),
        new(eFrameAwardType.HeadFrame, (int)HeadBgCfgLoader.Instance.GetConfig()[^1].headFrameId),
    ]));

    public static void SpecialAwardDisplay()
    {
        var badge = BadgeCfgLoader.Instance.GetConfig()[0];
        Show(UIDataDefine.SpecialAwardDisplayUI, new SpecialAwardDisplayData(Text(badge.nameKey), Text("badge_wear_text"), eFrameAwardType.HeadBadge, badge.badgeId));
    }

    public static void ClientUpdateGift()
    {
        // The window opens without an argument, so the offer is made to `LoginMgr` beforehand;
        // keep this order.
        LoginMgr.Instance.OfferUpdateReward(100);
        Show(UIDataDefine.ClientUpdateGiftUI);
    }

    public static void Setting() => Show(UIDataDefine.SettingUI);
    public static void Statistical() => Show(UIDataDefine.StatisticalUI);
    public static void ChangeRole() => Show(ChangeRoleUI.Window);
    public static void IsNewPlayer() => Show(IsNewPlayerUI.Window, new IsNewPlayerData(Text("newplayer_text"), null, UserMgr.Instance.GetNickname()));
    public static void UseProp() => Show(UsePropUI.Window, new UsePropData(PropId.HINTPROP));
    public static void VoucherHelp() => Show(UIDataDefine.VoucherHelpUI);
    public static void GarageTabHelp() => Show(UIDataDefine.GarageTabHelpUI);

    // --- What flies over a page

    static GoodsInfo[] Goods => [.. new[] { PropId.GOLD, PropId.HINTPROP, PropId.CONNECTPROP }.Select(prop => GoodsInfoHelper.CreateGoodsInfo((long)prop, 3))];

    /// <summary>
    /// Asked for anew at each use, so no node is kept between calls.
    /// </summary>
    static SceneObject Layer => UIManager.Instance.GetFixedPopupNode();

    /// <summary>A few seconds, because nobody is there to close it.</summary>
    public static void FlowTips()
    {
        // Without a tip there is nothing to fill, place or destroy later.
        if (ComFlowTips.Create(Layer) is not { } tip) return;
        tip.SetProp(Goods);
        tip.ShowPos(Vector3.Zero, ComFlowTipArrowDirectional.Down);
        // Tied to the object it destroys, so the pending call belongs to the tip and not to the
        // page beneath.
        World.Current.Tweens.Call(3, tip.Owner.Destroy).TieTo(tip.Owner);
    }

    public static void Stars() => new LargeKgEffect(Layer).NewPlay(new(0, -700, 0), Vector3.Zero, HomeMgr.Instance.GetHomePropPos((long)PropId.GOLD), 50);

    public static void FloatUp() => RewardHelper.FloatUpRewards(Layer, Goods, Vector3.Zero);
}
