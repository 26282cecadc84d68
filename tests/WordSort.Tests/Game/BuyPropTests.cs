/*
 * Checks that a purchase in BuyPropUI takes the price and gives the tools together or does
 * neither. Open sets the purse and shows the window, Buy taps its gold button, and Purse reads
 * gold and tools as one pair, so that half a purchase shows in a single comparison. KeptGame can
 * also be killed with only a part of its writing left.
 */
namespace WordSort.Tests;

/// <summary>Tools for gold, in the middle of a level.</summary>
public sealed class BuyPropTests : IDisposable
{
    readonly KeptGame kept = new();

    static LevelConfig Prices => ConfigHub.GetLevelConfigLoader().GetConfig()!;
    static (int Gold, int Tools) Purse(PropId prop) => (GoldMgr.Instance.Gold, UserAssetHub.PropAsset.GetPropCount(prop));

    public void Dispose() => kept.Dispose();

    void Open(PropId prop, int gold)
    {
        // Emptying the purse first makes the sum exact, whatever an earlier round has left.
        GoldMgr.Instance.SpendGold(GoldMgr.Instance.Gold);
        GoldMgr.Instance.AddGold(gold);
        kept.Game.World.Scenes.Load("Lobby");
        UIManager.Instance.ShowUIForms(UIDataDefine.BuyPropUI, SValue.FromEnum(prop));
        kept.Game.Run(0.5);
    }

    void Buy() => kept.Game.Tap("Canvas/Layers/Popup/BuyPropUI/Panel/Content/goldBtn");

    [Fact]
    public void Each_tool_has_its_price_and_the_last_coin_counts()
    {
        foreach (var (prop, price, count) in ((PropId, int, int)[])
                 [
                     (PropId.HINTPROP, Prices.payPropPhrase, Prices.propPhraseCount),
                     (PropId.CONNECTPROP, Prices.payPropCorrelation, Prices.propCorrelationCount),
                     (PropId.PASSPROP, Prices.payPropClon, Prices.propClonCount),
                 ])
        {
            var (_, tools) = Purse(prop);
            // One coin short changes nothing; the exact price leaves 0 gold.
            Open(prop, price - 1);
            Buy();
            Assert.Equal((price - 1, tools), Purse(prop));
            Open(prop, price);
            Buy();
            Assert.Equal((0, tools + count), Purse(prop));
            Assert.False(UIManager.Instance.ExistUI(UIDataDefine.BuyPropUI));
        }
    }

    [Fact]
    public void A_kill_in_the_middle_of_a_purchase_leaves_the_gold_or_the_tools()
    {
        Open(PropId.HINTPROP, 1000);
        var (before, written) = (Purse(PropId.HINTPROP), kept.Written);
        Buy();
        var after = Purse(PropId.HINTPROP);
        HashSet<(int, int)> found = [];
        // Each kill leaves 100 less, down to what was written before the purchase: had it written
        // 250, then 250, 150 and 50 of it would remain. Gold gone without tools would be a third
        // state and fail.
        for (var left = kept.Written; left >= written; left -= 100)
        {
            kept.Kill(left);
            found.Add(Purse(PropId.HINTPROP));
        }
        Assert.Equal([after, before], found);
    }
}
