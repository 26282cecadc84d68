/*
 * Builds each prefab and scene template in a headless game and expects no error to be logged.
 */
using Engine;

namespace WordSort.Tests;

public class TemplateTests
{
    [Fact]
    public void Every_template_is_built_without_a_complaint()
    {
        // The program itself has components too.
        Assert.NotNull(typeof(DemoTile));
        using var game = new Headless();
        var paths = game.World.Assets.List("Prefabs/", Template.Kind).Concat(game.World.Assets.List("Scenes/", Template.Kind)).ToArray();
        // An empty list would let the loop pass without building anything.
        Assert.Contains("Scenes/Launch", paths);
        foreach (var path in paths) game.World.Assets.Template(path)!.Build();
        Assert.Empty(game.Errors);
    }
}
