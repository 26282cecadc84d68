namespace Engine.Synthesis;

/// <summary>A small plastered room: eight walls of different distance hand the sound on to one another.</summary>
sealed class RoomReverb
{
    // Samples between the walls; primes, so that no tone is favoured.
    static readonly int[] Distances = [1153, 1361, 1583, 1789, 2029, 2287, 2539, 2803];
    const int Way = 480;

    readonly float[][] lines = [.. Distances.Select(distance => new float[distance])];
    readonly float[] losses;
    readonly float[] dulled = new float[8];
    readonly int[] places = new int[8];
    readonly float[] arriving = new float[Way];
    int arrival;

    public RoomReverb(double decay) =>
        losses = [.. Distances.Select(distance => (float)Math.Pow(NoteMaker.Fall(decay), distance))];

    public (float Left, float Right) Next(float sample)
    {
        // Walls give back low tones longer than high ones.
        const float Plaster = 0.35f;
        var input = arriving[arrival];
        arriving[arrival] = sample;
        arrival = arrival + 1 == Way ? 0 : arrival + 1;

        Span<float> heard = stackalloc float[8];
        var sum = 0f;
        for (var i = 0; i < 8; i++)
        {
            dulled[i] += (lines[i][places[i]] * losses[i] - dulled[i]) * (1 - Plaster);
            sum += heard[i] = dulled[i];
        }
        sum *= 0.25f;
        for (var i = 0; i < 8; i++)
        {
            lines[i][places[i]] = heard[i] - sum + ((i & 2) == 0 ? input : -input);
            places[i] = places[i] + 1 == lines[i].Length ? 0 : places[i] + 1;
        }
        return ((heard[0] + heard[2] - heard[4] + heard[6]) * 0.5f, (heard[1] + heard[3] - heard[5] + heard[7]) * 0.5f);
    }
}
