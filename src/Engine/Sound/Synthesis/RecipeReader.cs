/*
 * Turns the text of a recipe into a SoundRecipe, line by line. Read makes a fresh reader for each
 * call, so calls share nothing but the open function. ReadLines splits a line into words and hands
 * it to the header, the current layer or a score section; a layer line may first pull in an
 * instrument through the same method. Order matters: header settings stand before the first layer,
 * and form, bar and step before the score lines that use them. Whether a layer can sound and come
 * to an end is checked only after the last line.
 */
using System.Globalization;

namespace Engine.Synthesis;

/// <summary>Reads the recipe language; assets/Sound/README.md describes it for those who write it.</summary>
sealed class RecipeReader(Func<string, Stream?> open)
{
    const string Instruments = "Sound/Instruments/";

    readonly SoundRecipe recipe = new();
    /// <summary>
    /// Layers with the line that began them, so that a check made after reading can still name the
    /// place.
    /// </summary>
    readonly List<(Layer, RecipeLine)> begun = [];

    /// <summary>The recipe at a path, or null when there is none.</summary>
    public static SoundRecipe? Read(string path, Func<string, Stream?> open)
    {
        if (open(path) is not { } stream) return null;
        var reader = new RecipeReader(open);
        reader.ReadLines(path, stream, null);
        var recipe = reader.recipe;
        foreach (var (layer, line) in reader.begun) Check(layer, line);
        if (recipe.Layers.Count == 0) throw new RecipeException(path, 1, "there is no layer, so nothing to hear");
        // Written as a negation, this also refuses a length that is NaN.
        if (recipe.Loops && !(recipe.Length() > 0)) throw new RecipeException(path, 1, "a loop needs a score that gives it a length");
        return recipe;
    }

    /// <summary>
    /// Without a layer the text is a recipe, and 'layer' lines change the current layer. With one
    /// it is an instrument whose settings go to that layer; 'layer' is then an unknown setting, so
    /// instruments can't nest or call themselves.
    /// </summary>
    void ReadLines(string path, Stream stream, Layer? layer)
    {
        var header = layer is null;
        // Closes the stream too, also when a line throws.
        using var text = new StreamReader(stream);
        for (var number = 1; text.ReadLine() is { } written; number++)
        {
            var words = written.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
            // '#' alone begins a remark: in "F#4" it is a sharp.
            var remark = Array.FindIndex(words, word => word[0] == '#');
            // "pitch F#4 #high" keeps "pitch F#4". A line that is only a remark becomes empty and
            // is skipped, but still counts for the line numbers in errors.
            if (remark >= 0) words = words[..remark];
            if (words.Length == 0) continue;
            var line = new RecipeLine(path, number, words);
            var setting = line.Word("a setting");
            if (setting == "layer" && header) layer = AddLayer(line);
            else if (layer is null) ReadHeader(setting, line);
            else if (setting.EndsWith(':')) ReadScore(setting[..^1], layer, line);
            else ReadLayer(setting, layer, line);
            // The methods above take only the words they know, so a leftover word is reported
            // here.
            line.End();
        }
    }

    Layer AddLayer(RecipeLine line)
    {
        var layer = new Layer(line.Word("the layer's name"));
        // The instrument is read before the recipe's next lines, which therefore override its
        // single values, while partials, knocks and filters add to its own.
        if (line.TryWord(out var instrument))
            ReadLines(Instruments + instrument, open(Instruments + instrument) ?? throw line.Fail($"there is no instrument '{instrument}'"), layer);
        recipe.Layers.Add(layer);
        begun.Add((layer, line));
        return layer;
    }

    static void Check(Layer layer, RecipeLine line)
    {
        if (layer.Wave == Wave.None && layer.String.Decay == 0 && layer.Partials.Count + layer.Knocks.Count == 0)
            throw line.Fail($"nothing in layer '{layer.Name}' sounds; give it a wave, a string, partials or a knock");
        // With neither, Layer.Duration would be infinite for a wave. Partials, strings and knocks
        // are bounded by their own decays.
        if (layer.Wave != Wave.None && layer.Decay is null && layer.Sustain == 0)
            throw line.Fail($"the wave of layer '{layer.Name}' never ends; give it a decay or a sustain");
    }

    void ReadHeader(string setting, RecipeLine line)
    {
        switch (setting)
        {
            case "loudness": recipe.Loudness = line.Number("the loudness", -60, -6); break;
            case "takes": recipe.Takes = (int)line.Number("the number of takes", 1, 16); break;
            case "loop": recipe.Loops = true; break;
            case "tempo": recipe.Tempo = line.Number("the tempo", 20, 2000); break;
            case "bar": recipe.BarBeats = line.Number("the beats of a bar", 1, 16); break;
            case "form":
                var form = new List<string>();
                while (line.TryWord(out var section)) form.Add(section);
                recipe.Form = form.Count > 0 ? [.. form] : throw line.Fail("the form names no section");
                break;
            case "room":
                recipe.Room = (float)line.Number("the share of the room", 0, 1);
                // Without the word the recipe keeps the decay it had.
                recipe.RoomDecay = line.Option("decay", recipe.RoomDecay, 0.1, 10);
                break;
            case "drive": recipe.Drive = line.Number("the drive", 0, 24); break;
            default: throw line.Fail($"'{setting}' is no setting of a sound; before the first layer stand: loudness, takes, loop, tempo, bar, form, room, drive");
        }
    }

    static void ReadLayer(string setting, Layer layer, RecipeLine line)
    {
        switch (setting)
        {
            // Arguments are evaluated from left to right, so the words are taken in written order:
            // "partial 2 -6 1.5" is ratio 2, gain 10^(-6/20) = 0.5 and a decay of 1.5 seconds.
            case "partial": layer.Partials.Add(new Partial(line.Number("the ratio", 0.05, 40), line.Decibels("the level"), line.Seconds("the decay"))); break;
            case "knock": layer.Knocks.Add(new Knock(line.Decibels("the level"), line.Seconds("the decay"), line.Hertz("the tone"))); break;
            case "string": layer.String = (line.Number("the brightness", 0, 1), line.Seconds("the decay")); break;
            case "wave": layer.Wave = Enum.TryParse<Wave>(line.Word("the wave"), true, out var wave) && wave > Wave.None ? wave : throw line.Fail("the waves are: sine, triangle, saw, square, noise"); break;
            // NoteMaker applies this to sine waves only; a decay of 0 keeps the depth steady.
            case "fm": layer.Modulation = (line.Number("the ratio", 0.05, 40), line.Number("the depth", 0, 20), line.Seconds("the decay")); break;
            case "lowpass": AddFilter(FilterKind.Lowpass); break;
            case "highpass": AddFilter(FilterKind.Highpass); break;
            case "bandpass": AddFilter(FilterKind.Bandpass); break;
            case "pitch": layer.Pitch = line.Hertz("the pitch"); break;
            // The bend shrinks with the square of the time left: "glide 12 in 0.2" starts 12
            // semitones off and is 3 off after 0.1 seconds.
            case "glide": layer.Glide = (line.Number("the semitones", -60, 60), line.Option("in", 0.1, 0.001, 60)); break;
            case "vibrato": layer.Vibrato = (line.Number("the rate", 0.1, 30), line.Number("the semitones", 0, 12)); break;
            case "attack": layer.Attack = Math.Max(0.0005, line.Seconds("the attack")); break;
            case "decay": layer.Decay = line.Seconds("the decay"); break;
            // Above 0 a note is held for its length and then released; at 0 it dies away by its
            // decay, and the release has no effect.
            case "sustain": layer.Sustain = (float)line.Number("the sustain", 0, 1); break;
            case "release": layer.Release = line.Seconds("the release"); break;
            case "length": layer.Length = line.Seconds("the length"); break;
            // Multiplies, so levels add up in decibels: -6 in an instrument and -3 in the recipe
            // give -9.
            case "level": layer.Gain *= line.Decibels("the level"); break;
            case "pan": layer.Pan = (float)line.Number("the side", -1, 1); break;
            case "room": layer.Room = (float)line.Number("the share of the room", 0, 1); break;
            case "double": layer.DoubledBy = line.Number("the cents", 0, 100); break;
            // Option looks only at the next word, so 'every' must precede 'times'; the other way
            // round 'every' is left over and refused.
            case "echo": layer.Echo = (line.Decibels("the level"), line.Option("every", 0.25, 0.01, 5), (int)line.Option("times", 2, 1, 12)); break;
            case "strum": layer.Strum = line.Seconds("the strum"); break;
            case "vary":
                while (!line.AtEnd)
                    switch (line.Word("what varies"))
                    {
                        case "pitch": layer.VaryPitch = line.Number("the semitones", 0, 24); break;
                        case "level": layer.VaryLevel = line.Number("the decibels", 0, 24); break;
                        case "time": layer.VaryTime = line.Number("the seconds", 0, 1); break;
                        case "pan": layer.VaryPan = (float)line.Number("the width", 0, 1); break;
                        default: throw line.Fail("what can vary is: pitch, level, time, pan");
                    }
                break;
            case "hit":
                var time = line.Seconds("the time");
                // 0 marks a pitch that wasn't written, as in a scatter without pitches. A level
                // can only follow a pitch.
                var pitch = line.AtEnd ? 0 : line.Hertz("the pitch");
                layer.Hits.Add(new Strike(time, 0, pitch, line.AtEnd ? 1 : line.Decibels("the level")));
                break;
            case "scatter":
                var (count, from, to) = ((int)line.Number("the count", 1, 500), line.Seconds("the start"), line.Seconds("the end"));
                var pitches = new List<double>();
                while (!line.AtEnd) pitches.Add(line.Hertz("a pitch"));
                layer.Scatters.Add((count, from, to, pitches.Count > 0 ? [.. pitches] : [0]));
                break;
            case "step":
                var parts = line.Word("the step").Split('/');
                // Counted in beats, four to a whole note: 1/8 gives 4.0 * 1 / 8 = 0.5. Whole
                // answers 0 for anything but plain digits, so bad text and zero fail the same
                // test.
                layer.Step = parts.Length == 2 && Whole(parts[0]) is > 0 and var over && Whole(parts[1]) is > 0 and var under ? 4.0 * over / under : throw line.Fail("a step is a part of a whole note, like 1/8");
                break;
            default:
                throw line.Fail($"'{setting}' is no setting of a layer; there are: partial, knock, string, wave, fm, lowpass, highpass, bandpass, pitch, glide, vibrato, attack, decay, sustain, release, length, level, pan, room, double, echo, strum, vary, hit, scatter, step, and score lines like 'notes: C4 E4'");
        }

        void AddFilter(FilterKind kind)
        {
            // Read first because it is also the default target, which leaves the filter still.
            // "lowpass 800 to 200 in 0.5" passes 400 hertz halfway, at 0.25 seconds. The target
            // takes hertz only, no note name.
            var from = line.Hertz("the frequency");
            layer.Filters.Add(new Filter(kind, from, line.Option("to", from, 10, 20000), line.Option("in", 0.1, 0.001, 60), line.Option("q", 0.707, 0.3, 30)));
        }
    }

    void ReadScore(string section, Layer layer, RecipeLine line)
    {
        if (!recipe.Form.Contains(section)) throw line.Fail($"'{section}' is no section; the form is: {string.Join(' ', recipe.Form)}");
        // Further lines for a section go to the same part, each with the step in force where it
        // stands.
        if (!layer.Score.TryGetValue(section, out var part)) layer.Score[section] = part = new ScorePart();
        part.Read(line, layer.Step, recipe.BarBeats);
    }

    static int Whole(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var value) ? value : 0;
}
