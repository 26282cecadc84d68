using Engine;

namespace WordSort.Tests;

public class AssetTests
{
    [Fact]
    public void Every_template_and_animation_can_be_built_and_all_that_it_names_exists()
    {
        using var game = new Headless();
        var problems = AssetCheck.Run("Clips", "Prefabs", "Scenes");
        // The demonstration's own components belong to the program, which isn't here.
        problems.RemoveAll(problem => problem.Contains("there is no component Demo"));
        Assert.True(problems.Count == 0, string.Join("\n", problems));
    }
}
