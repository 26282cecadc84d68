using System.Numerics;
using Engine;

namespace WordSort.Tests;

/// <summary>The day's five gifts, taken on the real screen.</summary>
public sealed class GiftTowerTests : IDisposable
{
    const string Popups = "Canvas/Layers/Popup/", Content = Popups + "AdsTowerUI/Panel/Content/";

    readonly KeptGame kept = KeptGame.Played();

    public void Dispose()
    {
        var errors = kept.Game.Errors.ToList();
        kept.Dispose();
        Assert.Empty(errors);
    }

    Headless Game => kept.Game;
    static AdsTowerData Tower => ModuleCenter.GetAdsModule()!.AdsTower;

    /// <summary>All that can be in a gift, each thing counted once.</summary>
    static int Owned => GoldMgr.Instance.Gold / 10 + new[] { PropId.HINTPROP, PropId.CONNECTPROP, PropId.PASSPROP }.Sum(UserAssetHub.PropAsset.GetPropCount);

    void OpenTower()
    {
        _ = kept.Lobby;
        Game.RunUntil(() => GameMain.Inst != null);
        if (UserAssetHub.LevelAsset.Level < 9) UserAssetHub.LevelAsset.SetLevel(9);
        GuideMgr.Instance.FinishAll();
        Game.RunUntil(() => MainNavBar.Instance != null && LoginMgr.Instance.LoginFinish && AppLovinUtils.Instance.IsAdReady(eAdType.Reward));
        PopUpMgr.Instance.StopPopUp();
        UIManager.Instance.DestroyAll(hideMask: true);
        Game.Run(0.5);
        Game.World.Find(LevelPlayer.Home)!.GetInChildren<HomeBtnItem>().Single(static button => button.icon.Sprite!.Name.EndsWith("icon-advert")).btnThis.Click();
        Game.Run(1);
    }

    /// <summary>Asks for the next one, and watches what has to be watched.</summary>
    void Take()
    {
        var isFree = Game.IsShown(Content + "freeBtn");
        Game.Tap(Content + (isFree ? "freeBtn" : "adBtn"));
        if (isFree) return;
        Game.Run(5.2);
        Game.Tap("TestFilm/Close");
    }

    [Fact]
    public void Who_waits_for_the_new_day_sees_its_gifts()
    {
        OpenTower();
        Take();
        Game.Run(3);
        UIManager.Instance.DestroyUIForms(UIDataDefine.GetPropUI);
        Game.Run(1);
        Assert.Equal(("Bonus Gifts left: 4", "4"), Seen());
        kept.LeapTo(TimeHelper.GetNextDayStartMs());
        Game.Run(6);
        Assert.Equal(("Bonus Gifts left: 5", "5"), Seen());

        (string, string) Seen() => (Game.Read(Content + "leftdesc"),
            Game.World.Find(LevelPlayer.Home)!.GetInChildren<HomeBtnItem>().Single(static button => button.objGreen.ActiveSelf).txtGreenNum.Content);
    }

    [Fact]
    public void A_gift_is_shown_although_another_window_came_and_went_while_it_was_unwrapped()
    {
        OpenTower();
        Take();
        UIManager.Instance.ShowUIForms(UIDataDefine.GuestPayTipUI);
        Game.Run(0.3);
        GoBack();
        Assert.True(Game.IsShown(Popups + "GetPropUI"));
        GoBack();
        Assert.True(Game.IsShown(Popups + "AdsTowerUI"));
        GoBack();
        Assert.False(Game.IsShown(Popups + "AdsTowerUI"));

        void GoBack()
        {
            Game.Send(new KeyInput(Key.Back, false, false));
            Game.Run(1);
        }
    }

    [Fact]
    public void Each_gift_comes_out_of_its_own_box_however_quickly_the_player_taps()
    {
        OpenTower();
        UserAssetHub.PropAsset.AddProp(PropId.REMOVEADPERMANENT, 1);
        var boxes = UIManager.Instance.GetUI<AdsTowerUI>(UIDataDefine.AdsTowerUI)!.tower.boxes;
        var (places, button, opened) = (Places(), Game.PointAt(Content + "freeBtn"), new List<int>());
        while (Tower.RemainingAds > 0)
        {
            var left = Tower.RemainingAds;
            // Always on one spot: it also takes the rewards.
            Game.Press(button);
            Game.Release(button);
            if (Tower.RemainingAds < left) opened.Add(boxes.FindIndex(static box => box.ActiveSelf));
            Game.Step(8);
        }
        Assert.Equal([0, 1, 2, 3, 4], opened);
        Game.Run(1);
        Game.Tap(Popups + "GetPropUI/BtnClose");
        // The last box is on its way out when something is told.
        Game.Run(0.35);
        Assert.NotEqual(places, Places());
        AdsTowerData.Tell();
        Assert.Equal(places, Places());

        Vector2[] Places() => [.. boxes.Select(static box => box.Box.AnchoredPosition)];
    }

    [Fact]
    public void Each_gift_is_given_and_counted_or_neither_wherever_the_game_is_killed()
    {
        for (var left = 5; left > 0; left--)
        {
            OpenTower();
            Assert.Equal(($"Bonus Gifts left: {left}", left == 5), (Game.Read(Content + "leftdesc"), Game.IsShown(Content + "freeBtn")));
            var (owned, written) = (Owned, kept.Written);
            // The lobby hears only of what is kept here.
            if (left == 5) LoginMgr.Instance.isLogined = false;
            Take();
            Assert.Equal((left - 1, true), (Tower.RemainingAds, Owned > owned));
            if (left == 5)
            {
                // In the middle of writing: nothing was taken, and it can be taken again.
                kept.Kill(written + 1);
                OpenTower();
                Assert.Equal((left, owned), (Tower.RemainingAds, Owned));
                Take();
            }
            owned = Owned;
            kept.Kill();
            Game.RunUntil(() => GameMain.Inst != null);
            Assert.Equal((left - 1, owned), (Tower.RemainingAds, Owned));
        }
        OpenTower();
        Assert.True(Game.IsShown(Content + "adBtnGray"));
        Assert.False(Tower.TryWatch(null));
    }

    [Fact]
    public void An_advert_across_midnight_counts_for_the_day_before_and_a_wrong_clock_costs_no_gifts()
    {
        OpenTower();
        Tower.Claim();
        Game.Run(1);
        Game.Tap(Popups + "GetPropUI/BtnClose");
        Game.Run(1);
        kept.LeapTo(TimeHelper.GetNextDayStartMs() - 20_000);
        Game.RunUntil(() => TimeHelper.GetNextDayStartMs() - TimeHelper.GetServerTimeMs() <= 3000);
        var owned = Owned;
        Take();
        Assert.Equal((5, true), (Tower.RemainingAds, Owned > owned));

        while (Tower.RemainingAds > 0) Tower.Claim();
        Assert.Equal(0, Tower.RemainingAds);
        // The clock was three days ahead, and is set right.
        kept.Restart(time: Game.Time.GetUtcNow().AddDays(-3));
        OpenTower();
        Assert.Equal(0, Tower.RemainingAds);
        kept.LeapTo(TimeHelper.GetServerTimeMs() + 86_400_000);
        Game.Step();
        Assert.Equal(5, Tower.RemainingAds);
    }

    [Fact]
    public void What_was_taken_on_one_computer_is_gone_on_the_next()
    {
        OpenTower();
        Take();
        Game.Run(3);
        Game.RunUntil(static () => HttpRequestMgr.Instance.IsIdle);
        var version = Tower.Archive.version;
        kept.Restart(() => File.Delete(kept.PreferencesFile));
        OpenTower();
        Game.RunUntil(() => Tower.Archive.version >= version);
        Assert.Equal((4, false), (Tower.RemainingAds, Tower.CanClaimFree));
    }
}
