using Engine;

namespace WordSort;

/// <summary>Windows as they lie in the scene "Lobby".</summary>
static class WindowShots
{
    public static void Show(Headless game, UIData window, SValue arg = default)
    {
        HomeShots.Reach(game, 23);
        UIManager.Instance.ShowUIForms(window, arg);
        game.Run(0.8);
    }

    /// <summary>Three over one another, and one mask.</summary>
    public static void Popups(Headless game)
    {
        HomeShots.Reach(game, 23);
        DemoWindow.OpenAll();
        game.Run(0.8);
    }

    public static void Notice(Headless game)
    {
        HomeShots.Reach(game, 23);
        UIManager.Instance.ShowNoNetworkWnd();
        game.Run(0.8);
        UIManager.Instance.ShowToast(LangMgr.Instance.GetToastText("no_net_tip"));
        game.Run(1);
    }

    /// <summary>None are left, and the next one is on its way.</summary>
    public static void Lives(Headless game)
    {
        HomeShots.Reach(game, 23);
        while (LifeMgr.Instance.HasLives) LifeMgr.Instance.ConsumeLife();
        LifeMgr.Instance.lifeRecovery.Value -= GameDefine.RecoveryMillSeconds * 2 / 5;
        UIManager.Instance.ShowUIForms(UIDataDefine.MoreLifeUI);
        game.Run(0.8);
    }

    /// <summary>What the player owns already, and still has to see arrive.</summary>
    public static void Reward(Headless game)
    {
        var props = PropAssetHelper.ToPropParams([
            GoodsInfoHelper.CreateGoodsInfo((int)PropId.GOLD, 150), GoodsInfoHelper.CreateGoodsInfo((int)PropId.HINTPROP, 2),
            GoodsInfoHelper.CreateGoodsInfo((int)PropId.LIFE, 2), GoodsInfoHelper.CreateGoodsInfo((int)PropId.CONNECTPROP, 1),
        ]);
        GetPropUI.Open(new() { propData = props, autoAddTemp = true });
        game.Run(1.6);
    }

    /// <summary>Rewards have been seen, and leave for their places.</summary>
    public static void Collect(Headless game, double seconds = 0)
    {
        HomeShots.Reach(game, 23);
        Reward(game);
        game.Tap("Canvas/Layers/Popup/GetPropUI/BtnClose");
        game.Run(seconds);
    }

    /// <summary>A title in the middle of popping up, and below it all of it.</summary>
    public static void Title(Headless game)
    {
        HomeShots.Reach(game, 23);
        var titles = new[] { 300, 0 }.Select(y =>
        {
            var title = new SceneObject("Title");
            title.SetParent(UIManager.Instance.GetPopupNode());
            title.Box.SizeDelta = new(1000, 200);
            title.Box.AnchoredPosition = new(0, y);
            var letters = title.Add<UIText>();
            (letters.Size, letters.Outline, letters.OutlineColor) = (130, 9, Color.Parse("#742c00"));
            (letters.ShadowOffset, letters.ShadowColor) = (new(0, -10), Color.Parse("#742c00"));
            var effect = title.Add<TitleEffect>();
            effect.PreLoad(LangMgr.Instance.GetUIText("Success_Title"));
            return effect;
        }).ToArray();
        titles[1].PlayAni();
        game.Run(1);
        titles[0].PlayAni();
        game.Run(0.25);
    }
}
