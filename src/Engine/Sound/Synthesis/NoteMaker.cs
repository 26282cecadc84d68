namespace Engine.Synthesis;

/// <summary>Makes the samples of single notes, one after the other in the same memory.</summary>
sealed class NoteMaker
{
    public const int Rate = 48000;

    // Pitch, vibrato and filters move in steps of this many samples: finer than an ear can follow.
    const int Block = 32;

    float[] note = [];
    float[] line = [];

    public ReadOnlySpan<float> Make(Layer layer, Strike strike, Dice dice)
    {
        var length = (int)(layer.Duration(strike) * Rate);
        if (note.Length < length) note = new float[length + length / 2];
        var samples = note.AsSpan(0, length);
        samples.Clear();

        var ring = layer.Ring(strike.Pitch);
        foreach (var partial in layer.Partials) AddPartial(samples, partial, strike.Pitch, ring);
        foreach (var knock in layer.Knocks) AddKnock(samples, knock, dice);
        if (layer.String.Decay > 0) AddString(samples, strike.Pitch, layer.String.Brightness, layer.String.Decay * ring, dice);
        if (layer.Wave != Wave.None) AddWave(samples, layer, strike.Pitch, dice);
        foreach (var filter in layer.Filters) Apply(filter, samples);
        Shape(samples, layer, strike.Length);
        return samples;
    }

    static void AddPartial(Span<float> samples, Partial partial, double pitch, double ring)
    {
        var turn = Math.Tau * partial.Ratio * pitch / Rate;
        if (turn > Math.PI * 0.9) return;
        // A ringing mode is a resonator that was hit once: two multiplications a sample, and it starts from rest.
        var decay = Fall(partial.Decay * ring);
        double feedback = 2 * decay * Math.Cos(turn), damping = decay * decay;
        double before = 0, now = partial.Gain * Math.Sin(turn);
        var end = Math.Min(samples.Length, (int)(partial.Decay * ring * Rate));
        for (var i = 0; i < end; i++)
        {
            samples[i] += (float)now;
            (before, now) = (now, feedback * now - damping * before);
        }
    }

    static void AddKnock(Span<float> samples, Knock knock, Dice dice)
    {
        var filter = new StateFilter(knock.Tone, 0.8);
        var fall = (float)Fall(knock.Decay);
        var gain = knock.Gain * 2;
        var end = Math.Min(samples.Length, (int)(knock.Decay * Rate));
        for (var i = 0; i < end; i++, gain *= fall) samples[i] += filter.Next(dice.Signed() * gain).Band;
    }

    /// <summary>A plucked string: a burst of noise runs round a line as long as one wave and loses its edge at every turn.</summary>
    void AddString(Span<float> samples, double pitch, double brightness, double decay, Dice dice)
    {
        var soft = (float)(0.5 * (1 - brightness));
        // The softening delays the wave by itself, by as much as its weight of the sample before.
        var period = Rate / pitch - soft;
        var size = (int)period;
        var between = (float)(period - size);
        if (line.Length < size + 2) line = new float[size + 2];
        var burst = line.AsSpan(0, size + 1);
        var smooth = (float)(0.15 + 0.6 * brightness);
        var touch = 0f;
        foreach (ref var sample in burst) sample = touch += (dice.Signed() - touch) * smooth;
        // Plucked at a seventh of its length, which hollows the tone like a finger near the sound hole.
        var finger = size / 7;
        for (var i = size; i >= finger; i--) burst[i] -= burst[i - finger] * 0.8f;
        // Chance makes bursts of every strength; a string is to sound as loud as it is written.
        float sum = 0, energy = 0;
        foreach (var sample in burst) sum += sample;
        var mean = sum / burst.Length;
        foreach (var sample in burst) energy += (sample - mean) * (sample - mean);
        var even = 0.5f * MathF.Sqrt(burst.Length / energy);
        foreach (ref var sample in burst) sample = (sample - mean) * even;

        var loss = (float)Math.Pow(10, -3 / (decay * pitch));
        float last = 0, drift = 0;
        int read = 0, count = size + 1;
        for (var i = 0; i < samples.Length; i++)
        {
            var next = read + 1 == count ? 0 : read + 1;
            // The oldest sample is line[read]: one more sample of delay than line[next].
            var value = line[next] + (line[read] - line[next]) * between;
            var turned = (value + (last - value) * soft) * loss;
            last = value;
            line[read] = turned;
            read = next;
            drift += (turned - drift) * 0.002f;
            samples[i] += turned - drift;
        }
    }

    static void AddWave(Span<float> samples, Layer layer, double pitch, Dice dice)
    {
        double phase = 0, modulator = 0;
        var (ratio, depth, fading) = layer.Modulation;
        var fall = fading > 0 ? Math.Pow(Fall(fading), Block) : 1;
        for (var start = 0; start < samples.Length; start += Block, depth *= fall)
        {
            var time = (double)start / Rate;
            var left = Math.Max(0, 1 - time / Math.Max(layer.Glide.Seconds, 1e-6));
            var bend = layer.Glide.Semitones * left * left;
            // Players let a note speak before it begins to sing.
            if (layer.Vibrato.Rate > 0) bend += layer.Vibrato.Semitones * Math.Clamp(time * 3 - 0.4, 0, 1) * Math.Sin(Math.Tau * layer.Vibrato.Rate * time);
            var step = pitch * SoundRecipe.Semitones(bend) / Rate;
            var end = Math.Min(start + Block, samples.Length);
            for (var i = start; i < end; i++)
            {
                var at = (float)phase;
                samples[i] += layer.Wave switch
                {
                    Wave.Sine when depth > 0.001 => MathF.Sin(MathF.Tau * at + (float)depth * MathF.Sin(MathF.Tau * (float)modulator)),
                    Wave.Sine => MathF.Sin(MathF.Tau * at),
                    Wave.Triangle => 1 - 4 * MathF.Abs((at + 0.25f) % 1 - 0.5f),
                    Wave.Saw => 1 - 2 * at + Edge(at, step),
                    Wave.Square => (at < 0.5f ? 1 : -1) + Edge(at, step) - Edge((at + 0.5f) % 1, step),
                    _ => dice.Signed(),
                };
                phase += step;
                if (phase >= 1) phase -= 1;
                modulator += step * ratio;
                if (modulator >= 1) modulator -= (int)modulator;
            }
        }
    }

    /// <summary>Rounds the jump of a wave from -1 to 1 at phase 0, which would otherwise ring false at high pitches.</summary>
    static float Edge(float phase, double step)
    {
        var width = (float)step;
        if (phase < width) return -(1 - phase / width) * (1 - phase / width);
        if (phase > 1 - width) return (1 + (phase - 1) / width) * (1 + (phase - 1) / width);
        return 0;
    }

    static void Apply(Filter filter, Span<float> samples)
    {
        var state = new StateFilter(filter.From, filter.Q);
        for (var start = 0; start < samples.Length; start += Block)
        {
            var way = Math.Min(1, start / (filter.Seconds * Rate));
            if (filter.To != filter.From) state.Tune(filter.From * Math.Pow(filter.To / filter.From, way), filter.Q);
            foreach (ref var sample in samples[start..Math.Min(start + Block, samples.Length)])
            {
                var (low, band, high) = state.Next(sample);
                sample = filter.Kind switch { FilterKind.Lowpass => low, FilterKind.Bandpass => band, _ => high };
            }
        }
    }

    static void Shape(Span<float> samples, Layer layer, double held)
    {
        var attack = (int)(layer.Attack * Rate);
        for (var i = 0; i < Math.Min(attack, samples.Length); i++) samples[i] *= 0.5f - 0.5f * MathF.Cos(MathF.PI * i / attack);

        var fall = layer.Decay is { } decay ? (float)Fall(decay) : 1;
        var release = layer.Sustain > 0 ? (int)(Math.Max(held, layer.Attack) * Rate) : int.MaxValue;
        var releasing = (float)Fall(layer.Release);
        float level = 1, floor = layer.Sustain;
        for (var i = attack; i < samples.Length; i++)
        {
            samples[i] *= level;
            level = i >= release ? level * releasing : floor + (level - floor) * fall;
        }

        // Whatever still rings at the end leaves without a click.
        var rest = Math.Min(samples.Length, Rate / 200);
        for (var i = 0; i < rest; i++) samples[^(i + 1)] *= (float)i / rest;
    }

    /// <summary>What is left after one sample of something that falls by 60 dB in that time.</summary>
    public static double Fall(double seconds) => seconds > 0 ? Math.Pow(0.001, 1 / (seconds * Rate)) : 0;
}
