namespace Engine.Synthesis;

/// <summary>A sound as it is written down: layers of notes, the room they stand in, how loud the whole shall be.</summary>
sealed class SoundRecipe
{
    /// <summary>Decibels below full scale of the loudest moment, as the ear weighs it.</summary>
    public double Loudness { get; set; } = -18;

    /// <summary>How many versions are made, each a little different, so that a sound heard often stays alive.</summary>
    public int Takes { get; set; } = 1;

    public bool Loops { get; set; }
    public double Tempo { get; set; } = 120;
    public double BarBeats { get; set; } = 4;
    public string[] Form { get; set; } = ["notes"];
    public float Room { get; set; }
    public double RoomDecay { get; set; } = 0.8;
    public double Drive { get; set; }
    public List<Layer> Layers { get; } = [];

    double Beat => 60 / Tempo;

    /// <summary>Seconds of each take; of a loop, the time after which it starts again.</summary>
    public double Length()
    {
        if (Loops) return Form.Sum(SectionBeats) * Beat;
        var end = 0.0;
        for (var take = 0; take < Takes; take++)
            foreach (var layer in Layers)
                foreach (var strike in Strikes(layer, take))
                    end = Math.Max(end, strike.Time + layer.Duration(strike));
        return end + (Room > 0 ? RoomDecay * 0.4 : 0);
    }

    /// <summary>Every note of a layer in one take, the small differences included.</summary>
    public IEnumerable<Strike> Strikes(Layer layer, int take)
    {
        var dice = new Dice(Layers.IndexOf(layer) * 1000 + take);
        foreach (var strike in Written(layer, dice))
        {
            var played = strike with
            {
                Time = Math.Max(0, strike.Time + layer.VaryTime * dice.Signed()),
                Pitch = strike.Pitch * Semitones(layer.VaryPitch * dice.Signed()),
                Gain = strike.Gain * layer.Gain * MathF.Pow(10, (float)(layer.VaryLevel * dice.Signed() / 20)),
                Pan = Math.Clamp(strike.Pan + layer.Pan + layer.VaryPan * dice.Signed(), -1, 1),
            };
            yield return played;
            var side = 0.5f;
            for (var i = 1; i <= layer.Echo.Times; i++, side = -side)
                yield return played with { Time = played.Time + i * layer.Echo.Every, Gain = played.Gain * MathF.Pow(layer.Echo.Gain, i), Pan = Math.Clamp(played.Pan + side, -1, 1) };
        }
    }

    public static double Semitones(double steps) => Math.Pow(2, steps / 12);

    IEnumerable<Strike> Written(Layer layer, Dice dice)
    {
        if (layer.Hits.Count + layer.Scatters.Count + layer.Score.Count == 0) yield return new Strike(0, layer.Length, layer.Pitch);
        foreach (var hit in layer.Hits) yield return hit with { Length = layer.Length, Pitch = Own(hit.Pitch) };
        foreach (var (count, from, to, pitches) in layer.Scatters)
            for (var i = 0; i < count; i++)
                yield return new Strike(from + (to - from) * (i + dice.Next()) / count, layer.Length, Own(pitches[(int)(dice.Next() * pitches.Length)]));

        var start = 0.0;
        foreach (var section in Form)
        {
            var beats = SectionBeats(section);
            if (layer.Score.TryGetValue(section, out var part))
                for (var round = 0.0; round < beats && (round == 0 || part.Repeats); round += part.Beats)
                    foreach (var note in part.Notes)
                        for (var i = 0; i < note.Pitches.Length && round + note.Beat < beats; i++)
                            yield return new Strike((start + round + note.Beat) * Beat + i * layer.Strum, note.Beats * Beat, Own(note.Pitches[i]), note.Gain);
            start += beats;
        }

        double Own(double pitch) => pitch > 0 ? pitch : layer.Pitch;
    }

    double SectionBeats(string section) => Layers.Max(layer => layer.Score.TryGetValue(section, out var part) ? part.Beats : 0);
}
