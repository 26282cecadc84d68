namespace Engine.Synthesis;

/// <summary>How loud samples seem to an ear, which hears lows less and highs more than a meter does.</summary>
static class Loudness
{
    const int Step = NoteMaker.Rate / 20;
    const int Steps = 4;

    /// <summary>Decibels below full scale of the loudest fifth of a second.</summary>
    public static double Of(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        Span<double> recent = stackalloc double[Steps];
        double loudest = 0;
        Weighting weighLeft = new(), weighRight = new();
        for (int start = 0, step = 0; start < left.Length; start += Step, step++)
        {
            double energy = 0;
            for (var i = start; i < Math.Min(start + Step, left.Length); i++)
            {
                double l = weighLeft.Next(left[i]), r = weighRight.Next(right[i]);
                energy += l * l + r * r;
            }
            recent[step % Steps] = energy;
            var sum = 0.0;
            foreach (var part in recent) sum += part;
            loudest = Math.Max(loudest, sum);
        }
        return 10 * Math.Log10(loudest / (Step * Steps) + 1e-12);
    }

    /// <summary>The head's shadow and the ear's deafness for lows, as broadcasters weigh them (ITU-R BS.1770, at 48 kHz).</summary>
    struct Weighting
    {
        double a1, a2, b1, b2;

        public double Next(double sample)
        {
            var high = 1.53512485958697 * sample + a1;
            a1 = -2.69169618940638 * sample + 1.69065929318241 * high + a2;
            a2 = 1.19839281085285 * sample - 0.73248077421585 * high;
            var result = high + b1;
            b1 = -2 * high + 1.99004745483398 * result + b2;
            b2 = high - 0.99007225036621 * result;
            return result;
        }
    }
}
