/*
 * Fills a demo page with styled titles, emoji pictures and typed text in mixed scripts, and leaves
 * the game ready to be drawn.
 */
using Engine;

namespace WordSort;

/// <summary>Prepared states of the texts.</summary>
static class TextShots
{
    public static void Show(Headless game)
    {
        EmojiHelper.Init();
        game.World.Assets.Instantiate("Prefabs/Demo/Texts", Canvas(game));
        // The page was added last, so it is the canvas's last child.
        var page = game.World.Find("Canvas")!.Children[^1];
        var style = ComDoubleStyle.Default;
        // The style is raised before use, so the first title gets the one after Default and each
        // further title the next.
        foreach (var title in page.GetInChildren<ComDoubleText>()) title.SetText("1,280 coins", ++style);
        foreach (var name in (string[])["1f600", "1f389", "1f3c6", "1f468-200d-1f469-200d-1f467", "1f1ee-1f1f9", "2764"])
        {
            var image = SceneObject.Create(name, page.Find("Emoji")).Add<Image>();
            image.Sprite = EmojiHelper.GetSprite(name);
            // Takes the size from the sprite, so it must follow the assignment.
            image.SetNativeSize();
        }
        game.Run(0.4);
        game.Tap(page.Path + "/Comment");
        game.Send(new TextInput("Die Wörter 👍🏽 und\nأحب هذه اللعبة 25 مرة"));
        // The tap moves the typing from the comment to this field.
        game.Tap(page.Path + "/Name");
        game.Send(new TextInput("Zoé {1f600} 👩🏽‍🚀"));
        game.Step();
    }

    static SceneObject Canvas(Headless game)
    {
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        canvas.Add<TouchReceiver>();
        return canvas;
    }
}
