/*
 * Tests how goods get their count texts and pictures, and that buying lives is stored as a whole.
 * Every test works on one KeptGame, whose saved data can be cut short with Kill to imitate a game
 * that ends in the middle of writing.
 */
using Engine;

namespace WordSort.Tests;

/// <summary>How goods are shown and paid for.</summary>
public sealed class GoodsTests : IDisposable
{
    readonly KeptGame kept = new();

    public void Dispose() => kept.Dispose();

    /// <summary>
    /// Gold shows the bare number, a prop gets an x, and a negative count reads as a question mark.
    /// Time goods go by their minutes: 43200 / 60 / 24 gives 30 days, while a single minute gives
    /// no text.
    /// </summary>
    [Theory]
    [InlineData(PropId.GOLD, 2500, 0, "2500")]
    [InlineData(PropId.HINTPROP, 3, 0, "x3")]
    [InlineData(PropId.HINTPROP, -1, 0, "?")]
    [InlineData(PropId.REMOVEADMONTH, 43200, 43200, "30d")]
    [InlineData(PropId.REMOVEADMONTH, 43200, 43200, "30 T", eLanguageType.German)]
    [InlineData(PropId.REMOVEADMONTH, 1, 1, "")]
    [InlineData(PropId.REMOVEADPERMANENT, 1, 0, "")]
    public void Counts_read_as_players_say_them(PropId prop, int count, int minutes, string expected, eLanguageType language = eLanguageType.English)
    {
        LangMgr.Instance.SetLanguage(language);
        Assert.Equal(expected, GoodsInfoHelper.GetCountText((int)prop, count, minutes));
    }

    [Fact]
    public void A_tip_says_how_many_goods_there_are()
    {
        LangMgr.Instance.SetLanguage(eLanguageType.Arabic);
        var item = ResourcesManager.Instance.LoadAndInstUI("Prefabs/GetReward/UI/ActivityPropItem", SceneObject.Create("Tip"))!.Get<ActivityPropItem>()!;
        item.Set(GoodsInfoHelper.CreateGoodsInfo((int)PropId.GOLD, 100));
        Assert.Equal(("100", GoodsInfoHelper.GetGoodsIcon(PropId.GOLD)), (item.txtNum.Content, item.icon.Sprite));
    }

    [Fact]
    public void Every_good_has_its_picture_and_an_unknown_one_a_question_mark()
    {
        Assert.All(Enum.GetValues<PropId>(), prop => Assert.NotNull(GoodsInfoHelper.GetGoodsIcon(prop)));
        Assert.Same(GoodsInfoHelper.GetPileIcon(1001, 4), GoodsInfoHelper.GetPileIcon(1001, 7));
        // Checked before the unknown id is asked for, so the single error below can only come from
        // 77.
        Assert.Empty(kept.Game.Errors);
        Assert.Same(World.Current.Assets.Sprite("parts-lobby/goods-unknown"), GoodsInfoHelper.GetGoodsIcon(77));
        Assert.Contains("propID:77", Assert.Single(kept.Game.Errors));
    }

    [Fact]
    public void A_kill_in_the_middle_of_buying_lives_leaves_the_gold_or_the_lives()
    {
        while (LifeMgr.Instance.HasLives) LifeMgr.Instance.ConsumeLife();
        // Lives are used up first and gold is added, so that the purchase is both possible and
        // visible in each of the two numbers.
        GoldMgr.Instance.AddGold(1000);
        kept.Game.World.Scenes.Load("Lobby");
        UIManager.Instance.ShowUIForms(UIDataDefine.MoreLifeUI);
        kept.Game.Run(0.5);
        var (before, written) = (Purse(), kept.Written);
        kept.Game.Tap("Canvas/Layers/Popup/MoreLifeUI/Panel/goldBtn");
        var after = Purse();
        HashSet<(int, int)> found = [];
        // Steps back by 100 from all that was written to the mark taken before the tap. Each kill
        // restores what that much data yields, and only the purse before or after the purchase may
        // turn up, never gold gone without lives.
        for (var left = kept.Written; left >= written; left -= 100)
        {
            kept.Kill(left);
            found.Add(Purse());
        }
        Assert.Equal([after, before], found);

        static (int, int) Purse() => (GoldMgr.Instance.Gold, LifeMgr.Instance.Lives);
    }
}
