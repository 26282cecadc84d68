using Engine;

namespace WordSort.Tests;

public class AssetTests
{
    [Fact]
    public void Every_template_and_animation_can_be_built_and_all_that_it_names_exists()
    {
        using var game = new Headless();
        // Brings the program with the demonstration's components.
        Assert.True(typeof(DemoTile).IsAssignableTo(typeof(Component)));
        var problems = AssetCheck.Run("Clips", "Prefabs", "Scenes");
        Assert.True(problems.Count == 0, string.Join("\n", problems));
    }
}
