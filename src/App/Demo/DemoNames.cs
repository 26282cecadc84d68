using Engine;

namespace WordSort;

/// <summary>A row for each kind of name that a player may have: plain, in gold and in the look of a festival.</summary>
public sealed class DemoNames : Component
{
    public static readonly string[] Names =
    [
        "Emilia",
        "Maximilian von Hohenstein",
        "عبدالرحمن الطويل",
        "ليلى 2024 Queen",
        "Zoe 👨‍👩‍👧‍👦 at home",
        "👩🏽‍🚀🏴‍☠️🇪🇬🇩🇪❤️‍🔥👍🏿",
        "👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦👨‍👩‍👧‍👦",
        "<color=red>Boss</color>",
        "<b>I</b> {1f600} <3 {you}",
        "{1f1fa-1f1f8} {2764} {31-20e3}",
        "Žofie Ångström",
        "Παύλος Иванов",
        "Iiiiiiiiiiiiiiiiiiiiiiiiiiiii",
    ];

    public SceneObject row = null!;

    protected override void Created()
    {
        base.Created();
        foreach (var name in Names)
        {
            var made = row.Copy(Owner);
            made.Find<CommonNickText>("Plain")!.ShowNick(name, 1);
            made.Find<CommonNickText>("Gold")!.ShowNick(name, 2);
            made.Find<CommonNickText>("Festive")!.ShowNick(name, 270001);
        }
        row.ActiveSelf = false;
    }
}
