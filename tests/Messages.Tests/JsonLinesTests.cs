/*
 * Exercises JsonLines, which takes JSON objects from callers through Add and appends them as lines
 * to a file. Add gets a function that makes the object, and Written is awaited before the file is
 * read, since the lines need not be there earlier. The tests cover concurrent callers, the change
 * to a second file at JsonLines.Limit, and lines that cannot be written. xUnit makes a new
 * instance for each test, so no two tests share a folder.
 */
using System.Text;
using System.Text.Json.Nodes;

namespace Messages.Tests;

public sealed class JsonLinesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("json-lines-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task LinesOfManyThreadsStandThereOnceAndWhole()
    {
        // The folder "made" does not exist yet, so the writer has to create it.
        var path = Path.Combine(folder, "made", "lines");
        var lines = new JsonLines();
        await Task.WhenAll(Enumerable.Range(0, 4).Select(thread => Task.Run(() =>
        {
            // The text holds a line break and quotes: unless they are escaped, one object would
            // spread over two lines and the parse below would fail.
            foreach (var count in Enumerable.Range(0, 250)) lines.Add(path, () => new() { ["thread"] = thread, ["count"] = count, ["text"] = "مرحبا\n\"A\"" });
        })));
        await lines.Written;

        var read = File.ReadAllLines(path).Select(line => JsonNode.Parse(line)!).ToList();
        // Lines of different threads may mix, but those of one thread must keep the order in which
        // it added them: Where keeps the file's order, so 0 to 249 must come out ascending.
        for (var thread = 0; thread < 4; thread++)
            Assert.Equal(Enumerable.Range(0, 250), read.Where(line => (int)line["thread"]! == thread).Select(line => (int)line["count"]!));
        Assert.All(read, line => Assert.Equal("مرحبا\n\"A\"", (string)line["text"]!));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));
    }

    [Fact]
    public async Task AFullFileBecomesTheOneOlder()
    {
        var path = Path.Combine(folder, "lines");
        // An older file is already there. It must be replaced, not extended, or its text would
        // fail to parse as JSON below.
        File.WriteAllText(path + ".old", "the oldest\n");
        // The second writer is the next run of the program.
        foreach (var half in new[] { 0, 60 })
        {
            var lines = new JsonLines();
            foreach (var count in Enumerable.Range(half, 60)) lines.Add(path, () => new() { ["count"] = count, ["text"] = new string('x', 10_000) });
            // The text alone has as many characters as a file may have bytes, so with its braces
            // the line fits nowhere and must be dropped. It has no count and would break the last
            // check if it were written.
            lines.Add(path, () => new() { ["text"] = new string('x', JsonLines.Limit) });
            await lines.Written;
        }

        string[] files = [path + ".old", path];
        Assert.All(files, file => Assert.InRange(new FileInfo(file).Length, 1, JsonLines.Limit));
        // The older file is read first, so 0 to 119 in order shows that nothing was lost or
        // doubled when the files changed places or the second writer took over.
        Assert.Equal(Enumerable.Range(0, 120), files.SelectMany(file => File.ReadLines(file)).Select(line => (int)JsonNode.Parse(line)!["count"]!));
    }

    [Fact]
    public async Task WhatHasNoPlaceIsLostWithoutAWordAndTheNextIsWritten()
    {
        var place = Path.Combine(folder, "place");
        // An empty file stands where the path needs a folder, so the first line cannot be written.
        File.WriteAllText(place, "");
        var path = Path.Combine(place, "lines");
        var lines = new JsonLines();
        lines.Add(path, () => new() { ["count"] = 1 });
        await lines.Written;
        File.Delete(place);
        // A function that throws costs only its own line; the one added after it must still
        // arrive.
        lines.Add(path, () => throw new FormatException());
        lines.Add(path, () => new() { ["count"] = 2 });
        await lines.Written;

        Assert.Equal("{\"count\":2}\n", File.ReadAllText(path, Encoding.UTF8));
    }
}
