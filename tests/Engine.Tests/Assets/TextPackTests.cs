/*
 * Writes a pack beside the folder it stands for, and reads its texts through Assets under the
 * paths that single files would have.
 */
namespace Engine.Tests;

public sealed class TextPackTests
{
    [Fact]
    public void A_pack_stands_for_a_folder_of_texts()
    {
        using var folder = new TemporaryFolder();
        Directory.CreateDirectory(folder["Maps"]);
        TextPack.Write(folder["Maps"] + TextPack.Extension, [("1", "one"), ("12", "twelve: café"), ("2", "")]);
        File.WriteAllText(folder["Maps/13.json"], "a file of its own");
        using var assets = new Assets(folder.Path);

        Assert.Equal("one", assets.Text("Maps/1"));
        Assert.Equal("twelve: café", assets.Text("Maps/12"));
        // An empty text is found and comes back as "", whereas null means that there is none.
        Assert.Equal("", assets.Text("Maps/2"));
        Assert.Equal("a file of its own", assets.Text("Maps/13"));
        Assert.Null(assets.Text("Maps/3"));
        Assert.Null(assets.Text("Elsewhere/1"));
    }
}
