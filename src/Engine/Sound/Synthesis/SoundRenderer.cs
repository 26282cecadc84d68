/*
 * Renders each take of a recipe in float buffers and ends with 16-bit stereo. Take runs the whole
 * chain: PlayNotes mixes the notes into left, right and a mono feed for the reverb, then come
 * reverb, rumble filter, saturation, fade and level. The order matters, since each step works in
 * place on what the one before left, and Finish measures loudness only when nothing else will
 * change it. Loops are treated as circles: notes wrap round the end, and reverb and filter are run
 * in on the tail before they start.
 */
using System.Runtime.InteropServices;

namespace Engine.Synthesis;

/// <summary>Turns a recipe into samples: 48 kHz, left and right in turn. The same recipe gives the same samples everywhere.</summary>
sealed class SoundRenderer(SoundRecipe recipe)
{
    public const int Rate = NoteMaker.Rate;

    /// <summary>
    /// Frames per take, shared by all takes because the recipe measures the longest one. At least
    /// 1, as Add takes positions modulo this number.
    /// </summary>
    readonly int length = Math.Max(1, (int)(recipe.Length() * Rate));

    public static short[][] Render(SoundRecipe recipe)
    {
        var renderer = new SoundRenderer(recipe);
        return [.. Enumerable.Range(0, recipe.Takes).Select(renderer.Take)];
    }

    unsafe short[] Take(int take)
    {
        // Music needs 50 MB of it, which the collector would leave lying while the game has little to do.
        var memory = (float*)NativeMemory.AllocZeroed((nuint)length, 3 * sizeof(float));
        try
        {
            // Three stretches of one block. The room stretch is empty without reverb, and Add then
            // skips it, so a layer's own Room has no effect while the recipe's is 0.
            Span<float> left = new(memory, length), right = new(memory + length, length), room = new(memory + length + length, recipe.Room > 0 ? length : 0);
            PlayNotes(take, left, right, room);
            if (recipe.Room > 0) AddRoom(left, right, room);
            CutRumble(left);
            CutRumble(right);
            if (recipe.Drive > 0) Saturate(left, right);
            if (!recipe.Loops) FadeOut(left, right);
            // The result is copied into a managed array before the block is freed.
            return Finish(left, right);
        }
        finally { NativeMemory.Free(memory); }
    }

    void PlayNotes(int take, Span<float> left, Span<float> right, Span<float> room)
    {
        var maker = new NoteMaker();
        for (var index = 0; index < recipe.Layers.Count; index++)
        {
            var layer = recipe.Layers[index];
            var dice = new Dice(7919 + index * 1000 + take);
            var share = layer.Room ?? recipe.Room;
            foreach (var strike in recipe.Strikes(layer, take))
            {
                if (layer.DoubledBy == 0)
                {
                    Add(maker.Make(layer, strike, dice), strike, share, left, right, room);
                    continue;
                }
                foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                {
                    // The twins lie DoubledBy hundredths of a semitone apart, half of it each way;
                    // 0.7 each keeps their joint power near that of one note.
                    var twin = strike with { Pitch = strike.Pitch * SoundRecipe.Semitones(side * layer.DoubledBy / 200), Gain = strike.Gain * 0.7f, Pan = Math.Clamp(strike.Pan + side * 0.6f, -1, 1) };
                    Add(maker.Make(layer, twin, dice), twin, share, left, right, room);
                }
            }
        }
    }

    void Add(ReadOnlySpan<float> note, Strike strike, float share, Span<float> left, Span<float> right, Span<float> room)
    {
        // Pan -1 to 1 becomes a quarter circle, so the squares of both gains sum to 1: the middle
        // gives 0.707 to each side.
        var angle = (strike.Pan + 1) * MathF.PI / 4;
        var (toLeft, toRight, toRoom) = (strike.Gain * MathF.Cos(angle), strike.Gain * MathF.Sin(angle), strike.Gain * share);
        var at = (int)(strike.Time * Rate);
        while (note.Length > 0)
        {
            // What rings over the end of a loop is heard at its beginning.
            if (at >= length && !recipe.Loops) return;
            at %= length;
            // With a loop of 1000 frames, a note of 250 at 900 puts 100 frames at the end and 150
            // at the start. Without looping those 150 are dropped.
            var count = Math.Min(note.Length, length - at);
            for (var i = 0; i < count; i++)
            {
                left[at + i] += note[i] * toLeft;
                right[at + i] += note[i] * toRight;
            }
            if (room.Length > 0)
                for (var i = 0; i < count; i++) room[at + i] += note[i] * toRoom;
            note = note[count..];
            at += count;
        }
    }

    void AddRoom(Span<float> left, Span<float> right, Span<float> room)
    {
        var reverb = new RoomReverb(recipe.RoomDecay);
        // A loop begins in a room that still rings from its end.
        if (recipe.Loops)
            foreach (var sample in room[Math.Max(0, length - (int)(recipe.RoomDecay * Rate * 1.5))..]) reverb.Next(sample);
        for (var i = 0; i < length; i++)
        {
            var (l, r) = reverb.Next(room[i]);
            left[i] += l;
            right[i] += r;
        }
    }

    /// <summary>Takes away what lies below hearing and any constant offset.</summary>
    void CutRumble(Span<float> samples)
    {
        // The run-in over the last second must read the samples before they are overwritten, so
        // that the filter's state fits at the seam.
        var filter = new StateFilter(35, 0.707);
        if (recipe.Loops)
            foreach (var sample in samples[Math.Max(0, length - Rate)..]) filter.Next(sample);
        foreach (ref var sample in samples) sample = filter.Next(sample).High;
    }

    void Saturate(Span<float> left, Span<float> right)
    {
        // One peak for both sides keeps the stereo balance. Drive 6 lifts the loudest sample to
        // about 2, which tanh bends to 0.96.
        var drive = MathF.Pow(10, (float)recipe.Drive / 20) / Math.Max(Peak(left), Peak(right));
        foreach (ref var sample in left) sample = MathF.Tanh(sample * drive);
        foreach (ref var sample in right) sample = MathF.Tanh(sample * drive);
    }

    void FadeOut(Span<float> left, Span<float> right)
    {
        // At most 0.1 s or a quarter of the sound. Counted from the end, the last frame gets gain
        // 0; under 4 frames nothing is faded.
        var rest = Math.Min(length / 4, Rate / 10);
        for (var i = 0; i < rest; i++)
        {
            var gain = (float)i / rest;
            left[^(i + 1)] *= gain;
            right[^(i + 1)] *= gain;
        }
    }

    short[] Finish(Span<float> left, Span<float> right)
    {
        // A target of -18 and a measured -24 give 6 dB, about twice the amplitude. Each take is
        // measured by itself.
        var gain = MathF.Pow(10, (float)(recipe.Loudness - Loudness.Of(left, right)) / 20);
        // Pinned, so that a device can read it in place while it plays.
        var samples = GC.AllocateUninitializedArray<short>(length * 2, pinned: true);
        for (var i = 0; i < length; i++)
        {
            samples[2 * i] = Whole(left[i] * gain);
            samples[2 * i + 1] = Whole(right[i] * gain);
        }
        return samples;
    }

    /// <summary>Short peaks above the knee are rounded, never cut.</summary>
    static short Whole(float sample)
    {
        // The curve leaves the knee with slope 1 and nears 0.9, so the cast to short can't
        // overflow: 0.9 becomes about 0.83.
        const float Knee = 0.6f, Rest = 0.3f;
        var size = MathF.Abs(sample);
        if (size > Knee) size = Knee + Rest * MathF.Tanh((size - Knee) / Rest);
        return (short)MathF.Round(MathF.CopySign(size, sample) * short.MaxValue);
    }

    static float Peak(Span<float> samples)
    {
        // Starts above zero so that Saturate can divide by it even in silence.
        var peak = 1e-6f;
        foreach (var sample in samples) peak = Math.Max(peak, MathF.Abs(sample));
        return peak;
    }
}
