using Engine;

namespace WordSort;

/// <summary>Each window to which nothing in the game leads over the home page, by its name.</summary>
static partial class Shots
{
    static partial void FindDormant(string screen, ref Action<Headless>? show)
    {
        if (DormantWindows.All.Concat(SocialSamples.All).FirstOrDefault(window => window.Name == screen) is not { Open: { } open }) return;
        show = game =>
        {
            HomeShots.Reach(game, 23);
            open();
            game.Run(1.2);
        };
    }
}
