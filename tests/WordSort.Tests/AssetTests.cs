/*
 * Opens a game without a window and checks that clips, prefabs and scenes can be built and that
 * what they refer to exists.
 */
using Engine;

namespace WordSort.Tests;

public class AssetTests
{
    [Fact]
    public void Every_template_and_animation_can_be_built_and_all_that_it_names_exists()
    {
        // The program has components of its own.
        Assert.NotNull(typeof(DemoLink));
        using var game = new Headless();
        // An empty list of scenes would let the check below pass without having looked at
        // anything.
        Assert.NotEmpty(game.World.Assets.List("Scenes/", Template.Kind));
        Assert.Empty(AssetCheck.Run("Clips", "Prefabs", "Scenes"));
    }
}
