/*
 * Maps names of shots to actions that drive a headless game to the scene to be pictured. Each
 * entry goes through Reach, which starts the shot lobby, brings up the home page with 24 levels
 * passed and puts gold in the piggy bank. Show, Bank, Open and Fail then add a window on top, and
 * the last Run decides the moment at which the game is left.
 */
using Engine;

namespace WordSort;

/// <summary>The piggy bank, and the packs that are offered to players in a certain situation.</summary>
static class GiftShots
{
    public static Dictionary<string, Action<Headless>> All { get; } = new()
    {
        ["piggy-bank"] = game => Bank(game, 2640, UIDataDefine.PiggyBankUI),
        ["piggy-bank-low"] = game => Bank(game, 840, UIDataDefine.PiggyBankUI),
        ["piggy-bank-full"] = game => Bank(game, 3000, UIDataDefine.PiggyBankUI),
        ["piggy-help"] = game => Bank(game, 840, UIDataDefine.PiggyBankHelpUI),
        ["piggy-reward"] = game => Open(game, 4),
        ["home-offers"] = game => Reach(game, 2640),
        ["home-offers-full"] = game => Reach(game, 3000),
        ["new-user-gift"] = game => Show(game, UIDataDefine.NewUserGiftUI),
        ["remove-ads"] = game => Show(game, UIDataDefine.RemoveAdsGiftUI),
        ["remove-ads-forever"] = game =>
        {
            Show(game, UIDataDefine.RemoveAdsGiftUI);
            game.Tap("Canvas/Layers/Popup/RemoveAdsGiftUI/Panel/Tabs/Forever");
            game.Run(1);
        },
        ["continue-setback"] = game => Fail(game),
        ["continue-welcome"] = game =>
        {
            // Fail stops 2 seconds after it asks for the mistake window, so this is the same
            // window as in "continue-setback", seen at 7 seconds.
            Fail(game);
            game.Run(5);
        },
    };

    static void Show(Headless game, UIData window)
    {
        Reach(game, 840);
        UIManager.Instance.ShowUIForms(window);
        game.Run(2);
    }

    static void Bank(Headless game, int gold, UIData window)
    {
        Reach(game, gold);
        UIManager.Instance.ShowUIForms(window);
        game.Run(3);
    }

    /// <summary>The home page with all offers, and so much in the bank.</summary>
    public static void Reach(Headless game, int gold)
    {
        ShotLobby.Start(game);
        HomeShots.Reach(game, 24);
        // Collect passes the bank's ActivityId, so the bank has to be open first. Waiting for idle
        // requests too keeps the amount from being set while an answer is still under way.
        game.RunUntil(() => PiggyBankMgr.Instance.IsOpen() && HttpRequestMgr.Instance.IsIdle);
        PiggyBankMgr.Instance.Collect(new() { activityId = PiggyBankMgr.Instance.ActivityId, collectNum = gold });
        game.Run(1);
    }

    /// <summary>The bank was bought.</summary>
    public static void Open(Headless game, double seconds)
    {
        Reach(game, 2640);
        // The same 2640 is put in the bank, added to the player's gold and listed in the window,
        // so the three numbers have to change together.
        GoldMgr.Instance.AddGold(2640);
        UIManager.Instance.ShowUIForms(UIDataDefine.GetPiggyBankRewardUI, SValue.FromObject(new GetPropData { propData = [new(PropId.GOLD, 2640)] }));
        game.Run(seconds);
    }

    /// <summary>The last mistake of a player who has lost twice in a row.</summary>
    static void Fail(Headless game)
    {
        Reach(game, 840);
        // Both losses are recorded before the level is entered, so they count as the streak before
        // it. Reach left 24 levels passed, which makes 25 the next one.
        for (var i = 0; i < 2; i++) UserAssetHub.LevelAsset.FinishLevel(false);
        ModuleCenter.GetWordGameModule()!.EnterGame(WordGameEnterData.CreateNormal(WordGameType.WordMatch, 25));
        game.Run(2);
        UIManager.Instance.ShowUIForms(UIDataDefine.WordMistakeUI);
        game.Run(2);
    }
}
