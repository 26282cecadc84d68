/*
 * Takes one popup through opening, closing, being reopened halfway and closing for good. Open
 * copies a template into the layer, sets it up, hides the shop and leaves the rest to Show, which
 * raises mask and window and starts the opening tween. Close runs the opposite tween, and only its
 * end switches the object off. Hooks and extra words meet in the static Witness list, which the
 * constructor empties once the shop has started.
 */
namespace Engine.Tests;

/// <summary>A small window stack as games write it, to prove the order of everything that happens around one popup.</summary>
public sealed class PopupOrderTests : IDisposable
{
    const float CloseTime = 0.2f;

    sealed class Popup : Witness
    {
        public string Setting = "";
        Tween? tween;

        protected override void Started() => Note($"started with {Setting}");
        protected override void Frame() { }
        protected override void LateFrame() { }

        public void Open()
        {
            // A killed tween does not call its OnComplete, so a closing still under way can no
            // longer switch the window off.
            tween?.Kill();
            Owner.ActiveSelf = true;
            tween = Box.ScaleTo(1, CloseTime);
        }

        public void Close()
        {
            tween?.Kill();
            tween = Box.ScaleTo(0, CloseTime).OnComplete(() => Owner.ActiveSelf = false);
            Note("closing");
        }
    }

    readonly Headless game = new();
    readonly SceneObject layer = SceneObject.Create("layer");
    readonly SceneObject mask, shop;

    public PopupOrderTests()
    {
        mask = SceneObject.Create("mask", layer);
        shop = SceneObject.Create("shop", layer);
        shop.Add<Popup>();
        game.Step();
        Witness.Take();
    }

    public void Dispose() => game.Dispose();

    string Order => string.Join(" ", layer.Children.Select(child => child.Name));

    SceneObject Open(SceneObject template)
    {
        var window = template.Copy(layer);
        // Copy has already run the created and activated hooks, under the name of the copy.
        // Started waits for the next frame, so it sees both this setting and the new name.
        window.Get<Popup>()!.Setting = "gold";
        window.Name = "pay";
        shop.ActiveSelf = false;
        Show(window);
        return window;
    }

    void Show(SceneObject window)
    {
        // The mask goes last first and the window after it, which leaves the mask directly below
        // the window and above everything else.
        mask.ToLast();
        window.ToLast();
        window.Get<Popup>()!.Open();
        Witness.Seen.Add("told");
    }

    [Fact]
    public void One_popup_opens_and_closes_in_order()
    {
        var template = new SceneObject("template");
        template.Add<Popup>();
        var pay = Open(template);
        Assert.Equal("template(Clone).created template(Clone).activated shop.deactivated told", Witness.Take());
        Assert.Equal("shop mask pay", Order);
        game.Step();
        Assert.Equal("pay.started with gold", Witness.Take());
        game.Run(0.5);

        pay.Get<Popup>()!.Close();
        shop.ActiveSelf = true;
        Assert.Equal("pay.closing shop.activated", Witness.Take());
        game.Run(0.1);
        Assert.True(pay.Active);
        // Opened again before it has closed: the window stays, and the end of the closing never comes.
        Show(pay);
        game.Run(1);
        Assert.Equal(("told", true, 1f), (Witness.Take(), pay.Active, pay.Box.Scale.X));

        pay.Get<Popup>()!.Close();
        // The closing takes 0.2 s: after 0.15 s the window is still active, after 0.25 s it is
        // off.
        game.Run(0.15);
        Assert.True(pay.Active);
        game.Run(0.1);
        Assert.Equal("pay.closing pay.deactivated", Witness.Take());
        Assert.Empty(game.Errors);
    }
}
