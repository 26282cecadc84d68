using System.Globalization;

namespace Engine.Synthesis;

/// <summary>A recipe that can't be read: which file, which line, what is wrong.</summary>
public sealed class RecipeException(string file, int line, string what) : FormatException($"{file}, line {line}: {what}");

/// <summary>The words of one line, taken from left to right.</summary>
sealed class RecipeLine(string file, int number, string[] words)
{
    int next;

    public bool TryWord(out string word)
    {
        word = next < words.Length ? words[next] : "";
        return next++ < words.Length;
    }

    public string Word(string what) => TryWord(out var word) ? word : throw Fail($"{what} is missing");

    public double Number(string what, double min, double max)
    {
        var word = Word(what);
        if (!double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var value))
            throw Fail($"'{word}' is no number for {what}");
        return value >= min && value <= max ? value : throw Fail(string.Create(CultureInfo.InvariantCulture, $"{what} is {word}, but must lie between {min} and {max}"));
    }

    /// <summary>The number after <paramref name="name"/> when that is the next word.</summary>
    public double Option(string name, double otherwise, double min, double max)
    {
        if (next >= words.Length || words[next] != name) return otherwise;
        next++;
        return Number($"'{name}'", min, max);
    }

    public double Seconds(string what) => Number(what, 0, 60);

    public float Decibels(string what) => MathF.Pow(10, (float)Number(what, -90, 20) / 20);

    /// <summary>A note name or hertz.</summary>
    public double Hertz(string what)
    {
        if (AtEnd || Pitch.Parse(words[next]) is not { } pitch) return Number(what, 10, 20000);
        next++;
        return pitch;
    }

    public bool AtEnd => next >= words.Length;

    public void End()
    {
        if (!AtEnd) throw Fail($"'{words[next]}' is too much here");
    }

    public RecipeException Fail(string what) => new(file, number, what);
}
