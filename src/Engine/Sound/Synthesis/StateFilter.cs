namespace Engine.Synthesis;

/// <summary>A filter that gives low, middle and high parts at once and stays calm while its frequency moves.</summary>
struct StateFilter
{
    float first, second, tuned, damping, scale;

    public StateFilter(double frequency, double q) => Tune(frequency, q);

    public void Tune(double frequency, double q)
    {
        tuned = (float)Math.Tan(Math.PI * Math.Min(frequency, NoteMaker.Rate * 0.45) / NoteMaker.Rate);
        damping = (float)(1 / q);
        scale = 1 / (1 + tuned * (tuned + damping));
    }

    public (float Low, float Band, float High) Next(float sample)
    {
        var high = (sample - (damping + tuned) * first - second) * scale;
        var band = high * tuned + first;
        var low = band * tuned + second;
        first = high * tuned + band;
        second = band * tuned + low;
        return (low, band * damping, high);
    }
}
