using Engine;

namespace WordSort;

/// <summary>Each of the <see cref="DemoDormant"/> windows over the home page, by its name.</summary>
static partial class Shots
{
    static partial void FindDormant(string screen, ref Action<Headless>? show)
    {
        if (DemoDormant.All.FirstOrDefault(window => window.Name == screen) is not { Open: { } open }) return;
        show = game =>
        {
            HomeShots.Reach(game, 23);
            // What the home page offers by itself would lie below it.
            PopUpMgr.Instance.StopPopUp();
            foreach (var offer in UIManager.Instance.GetShowedUI().ToArray()) UIManager.Instance.DestroyUIForms(offer.OwnerUIData!);
            game.Run(0.5);
            open();
            game.Run(2);
        };
    }
}
