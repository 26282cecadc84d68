namespace Engine.Synthesis;

/// <summary>A written note: place and length in beats, one pitch or a chord (0 stands for the layer's own pitch).</summary>
readonly record struct ScoreNote(double Beat, double Beats, double[] Pitches, float Gain);

/// <summary>What one layer plays in one section of the form.</summary>
sealed class ScorePart
{
    const float Soft = 0.45f;

    public List<ScoreNote> Notes { get; } = [];
    public double Beats { get; private set; }

    /// <summary>Ends with "*": played again until the section is over.</summary>
    public bool Repeats { get; private set; }

    double barStart;

    /// <summary>
    /// Appends words like "C4 - . e4+g4 x |": a note, its continuation, a rest, a soft chord, the layer's own pitch, a bar line.
    /// </summary>
    public void Read(RecipeLine line, double step, double bar)
    {
        while (line.TryWord(out var word))
        {
            if (Repeats) throw line.Fail("nothing can follow '*'");
            switch (word)
            {
                case "|":
                    if (Beats != barStart && Math.Abs(Beats - barStart - bar) > 1e-6)
                        throw line.Fail($"the bar before this '|' has {(Beats - barStart) / step:0.##} steps, not {bar / step:0.##}");
                    barStart = Beats;
                    continue;
                case "*":
                    if (Beats == 0) throw line.Fail("'*' repeats nothing");
                    Repeats = true;
                    continue;
                case ".":
                    break;
                case "-":
                    if (Notes.Count == 0) throw line.Fail("'-' holds a note, but there is none before it");
                    Notes[^1] = Notes[^1] with { Beats = Beats + step - Notes[^1].Beat };
                    break;
                default:
                    var pitches = word is "x" or "X" ? [0] : word.Split('+').Select(note => Pitch.Parse(note) ?? throw line.Fail($"'{note}' is no note; write C4, F#3, Bb5, x, '.' or '-'")).ToArray();
                    Notes.Add(new ScoreNote(Beats, step, pitches, char.IsLower(word[0]) ? Soft : 1));
                    break;
            }
            Beats += step;
        }
    }
}

static class Pitch
{
    /// <summary>Hertz of a note name, A4 = 440; null for anything else.</summary>
    public static double? Parse(string name)
    {
        var semitone = name.Length < 2 ? -1 : "c d ef g a b".IndexOf(char.ToLowerInvariant(name[0]));
        if (semitone < 0 || name[0] == ' ') return null;
        var digit = 1;
        if (name[1] is '#' or 'b') semitone += name[digit++] == '#' ? 1 : -1;
        if (name.Length != digit + 1 || !char.IsAsciiDigit(name[digit])) return null;
        return 440 * Math.Pow(2, (semitone - 9) / 12.0 + name[digit] - '4');
    }
}
