/*
 * Checks the path from recipe text to finished samples. Read feeds a string to RecipeReader as if
 * it were a file, Render passes the result to SoundRenderer, and the tests then measure the 16-bit
 * samples, in which left and right alternate. Pitch is judged by Strength, timing by peaks in
 * short windows. The last test sends the .sound files of the repository down the same path, so a
 * change to an asset can fail it too.
 */
using System.Text;
using Engine.Synthesis;

namespace Engine.Tests;

public class SoundRecipeTests
{
    const int Rate = SoundRenderer.Rate;

    [Theory]
    [InlineData("loudnes -18\nlayer a\npartial 1 0 1", 1, "'loudnes' is no setting of a sound")]
    [InlineData("# remark\n\nlayer a\nparti 1 0 1", 4, "'parti' is no setting of a layer")]
    [InlineData("layer a\npartial 1 loud 1", 2, "'loud' is no number for the level")]
    [InlineData("layer a\npartial 1 0", 2, "the decay is missing")]
    [InlineData("layer a\npartial 1 0 1 7", 2, "'7' is too much here")]
    [InlineData("layer a\npan 3\npartial 1 0 1", 2, "the side is 3, but must lie between -1 and 1")]
    [InlineData("layer a\nwave organ\ndecay 1", 2, "the waves are")]
    [InlineData("layer a\nwave sine", 1, "never ends")]
    [InlineData("layer a\npitch 300", 1, "nothing in layer 'a' sounds")]
    [InlineData("layer a trombone", 1, "there is no instrument 'trombone'")]
    [InlineData("layer a\npartial 1 0 1\nnotes: C4 H4", 3, "'H4' is no note")]
    [InlineData("layer a\npartial 1 0 1\nstep 1/4\nnotes: C4 C4 C4 C4 | C4 C4 C4 |", 4, "has 3 steps, not 4")]
    [InlineData("layer a\npartial 1 0 1\nB: C4", 3, "'B' is no section; the form is: notes")]
    [InlineData("loop\nlayer a\npartial 1 0 1", 1, "a loop needs a score")]
    [InlineData("", 1, "there is no layer")]
    public void Mistakes_are_named_with_file_line_and_reason(string text, int line, string reason)
    {
        var mistake = Assert.Throws<RecipeException>(() => Read(text));
        Assert.StartsWith($"Sound/test, line {line}: ", mistake.Message);
        Assert.Contains(reason, mistake.Message);
    }

    [Theory]
    [InlineData("partial 1 0 2")]
    [InlineData("string 0.5 2")]
    [InlineData("wave sine\ndecay 2")]
    [InlineData("wave triangle\nsustain 1")]
    [InlineData("wave saw\nsustain 1")]
    [InlineData("wave square\nsustain 1")]
    public void Every_kind_of_source_is_in_tune(string source)
    {
        foreach (var (note, hertz) in new[] { ("A3", 220.0), ("C5", 523.25), ("F#5", 739.99) })
        {
            // The first tenth of a second is skipped to leave out the attack. The half second
            // after it ends at 0.6, just where the sound does, so a shorter length would break the
            // slice.
            var samples = Left(Render($"layer a\n{source}\nlength 0.6\npitch {note}")).AsSpan(Rate / 10, Rate / 2);
            var right = Strength(samples, hertz);
            // Half a percent is about 9 cents. The right pitch has to beat both neighbours, so the
            // peak must lie nearer to it than to them: at 220 Hz within roughly 0.55 Hz.
            Assert.True(right > Strength(samples, hertz * 0.995) && right > Strength(samples, hertz * 1.005), $"{note} of '{source}' is out of tune");
        }
    }

    [Fact]
    public void Notes_sound_when_the_score_says()
    {
        // At 120 beats a minute a quarter is half a second: note, rest, soft chord, then the second section repeats its only word.
        var samples = Left(Render("tempo 120\nform A B\nlayer a\npartial 1 0 0.3\nstep 1/4\nA: C5 . c5+g5 .\nB: x *\nlayer b\nknock -80 0.01 500\nstep 1/4\nB: . ."));
        // Six beats are four steps of A and two of B. Each is judged by the highest sample in its
        // first tenth of a second, before the decay takes much away.
        var loud = Enumerable.Range(0, 6).Select(beat => samples.AsSpan(beat * Rate / 2, Rate / 10).ToArray().Max()).ToArray();
        Assert.True(loud[0] > loud[2] && loud[2] > 500, string.Join(' ', loud));
        Assert.True(loud[1] < 50 && loud[3] < 50, string.Join(' ', loud));
        Assert.InRange(loud[5], loud[4] * 0.9, loud[4] * 1.1);
    }

    [Fact]
    public void A_loop_goes_on_where_it_ends()
    {
        // The last note still rings when the loop begins again, so the beginning has to hold its tail.
        var samples = Left(Render("loop\ntempo 120\nroom 0.3\nlayer a\npartial 1 0 3\nstep 1/4\nnotes: . . . A4"));
        // Four quarters at tempo 120 are exactly two seconds; a tail added behind them would leave
        // a gap on repeating.
        Assert.Equal(2 * Rate, samples.Length);
        var steepest = samples.Zip(samples.Skip(1), (a, b) => Math.Abs(b - a)).Max();
        // The step from the last sample back to the first may be no larger than the steepest step
        // inside the sound, or the seam would click.
        Assert.InRange(Math.Abs(samples[0] - samples[^1]), 0, steepest);
        // The first quarter second holds only a rest, so its 440 Hz can come only from the tail
        // carried over. A second later that tail has faded further.
        Assert.True(Strength(samples.AsSpan(0, Rate / 4), 440) > Strength(samples.AsSpan(Rate, Rate / 4), 440));
    }

    [Fact]
    public void A_recipe_always_gives_the_same_samples_and_its_takes_differ()
    {
        const string Text = "takes 2\nlayer a\nstring 0.5 0.3\nknock 0 0.02 900\nvary pitch 0.5";
        // The text is read and rendered twice from scratch, so chance in the string, the knock or
        // the varied pitch must come out alike on each run.
        var (first, second) = (Render(Text), Render(Text));
        Assert.Equal(first[0], second[0]);
        Assert.Equal(first[1], second[1]);
        Assert.NotEqual(first[0], first[1]);
    }

    [Fact]
    public void The_sounds_of_the_game_are_clean_and_equally_loud()
    {
        var assets = Path.Combine(Root(), "assets");
        // Turns a recipe's name into a file below assets and answers null where there is none.
        Stream? Open(string path) => File.Exists(Path.Combine(assets, path + ".sound")) ? File.OpenRead(Path.Combine(assets, path + ".sound")) : null;
        // Instruments are building blocks for layers and not sounds of their own, so they are not
        // measured.
        var files = Directory.GetFiles(Path.Combine(assets, "Sound"), "*.sound", SearchOption.AllDirectories).Where(file => !file.Contains("Instruments")).ToArray();
        Assert.NotEmpty(files);
        // Files are rendered side by side, so reader and renderer must not share state that
        // changes.
        Parallel.ForEach(files, file =>
        {
            var path = Path.ChangeExtension(Path.GetRelativePath(assets, file), null).Replace('\\', '/');
            var recipe = RecipeReader.Read(path, Open)!;
            foreach (var take in SoundRenderer.Render(recipe))
            {
                // The cast to int comes first because Math.Abs throws for -32768 as a short. The
                // limit is about 29490.
                Assert.True(take.Max(sample => Math.Abs((int)sample)) < 0.9 * short.MaxValue, $"{path} is cut at its peaks");
                Assert.True(Math.Abs(take.Average(sample => sample)) < 20, $"{path} has an offset");
                // A sound must begin and end near silence. A loop is exempt because its end runs
                // on into its beginning.
                Assert.True(recipe.Loops || Math.Abs((int)take[0]) + Math.Abs((int)take[^1]) < 40, $"{path} clicks");
                var (left, right) = (Floats(take, 0), Floats(take, 1));
                // Rounded peaks cost a little.
                Assert.InRange(Loudness.Of(left, right), recipe.Loudness - 0.7, recipe.Loudness + 0.1);
            }
        });
    }

    /// <summary>
    /// Any other path gives null, which is how 'trombone' becomes an unknown instrument.
    /// </summary>
    static SoundRecipe? Read(string text) =>
        RecipeReader.Read("Sound/test", path => path == "Sound/test" ? new MemoryStream(Encoding.UTF8.GetBytes(text)) : null);

    static short[][] Render(string text) => SoundRenderer.Render(Read(text)!);

    /// <summary>
    /// Takes only the first take, and from it the even places, which are the left side.
    /// </summary>
    static short[] Left(short[][] takes) => [.. takes[0].Where((_, i) => i % 2 == 0)];

    static float[] Floats(short[] samples, int side) => [.. samples.Where((_, i) => i % 2 == side).Select(sample => sample / (float)short.MaxValue)];

    /// <summary>How much of one frequency is in the samples.</summary>
    static double Strength(ReadOnlySpan<short> samples, double hertz)
    {
        // Correlates the samples with a cosine and a sine, so the phase of the tone does not
        // matter. The sum is not divided by the length; compare only spans of equal length.
        double real = 0, imaginary = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            // Fades the span in and out, so that its cut ends do not smear other frequencies into
            // this one.
            var window = 1 - Math.Cos(Math.Tau * i / samples.Length);
            real += samples[i] * window * Math.Cos(Math.Tau * hertz * i / Rate);
            imaginary += samples[i] * window * Math.Sin(Math.Tau * hertz * i / Rate);
        }
        return Math.Sqrt(real * real + imaginary * imaginary);
    }

    static string Root()
    {
        // Climbs from the folder of the test binaries until the solution file appears; above the
        // topmost folder there is no parent, and it throws.
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "WordSort.slnx"))) folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The tests lie outside the repository");
        return folder;
    }
}
