namespace Engine.Synthesis;

enum Wave { None, Sine, Triangle, Saw, Square, Noise }

enum FilterKind { Lowpass, Highpass, Bandpass }

/// <summary>A ringing mode of a struck thing: a multiple of the note's pitch that dies away on its own. Decays are seconds until -60 dB.</summary>
readonly record struct Partial(double Ratio, float Gain, double Decay);

/// <summary>The noise of the blow itself, centred on <paramref name="Tone"/> hertz.</summary>
readonly record struct Knock(float Gain, double Decay, double Tone);

/// <summary>Moves from one frequency to another within <paramref name="Seconds"/> of each note.</summary>
readonly record struct Filter(FilterKind Kind, double From, double To, double Seconds, double Q);

/// <summary>One blow, pluck or breath: when, for how long, how high (hertz), how loud and from which side.</summary>
readonly record struct Strike(double Time, double Length, double Pitch, float Gain = 1, float Pan = 0);

/// <summary>One instrument of a recipe: how each of its notes is made, and when they sound.</summary>
sealed class Layer(string name)
{
    public string Name => name;

    // What a note is made of.
    public List<Partial> Partials { get; } = [];
    public List<Knock> Knocks { get; } = [];
    public Wave Wave { get; set; }
    public (double Ratio, double Index, double Decay) Modulation { get; set; }
    public (double Brightness, double Decay) String { get; set; }
    public List<Filter> Filters { get; } = [];

    // How it moves. Without a sustain a note dies away by itself, however long it is written.
    public double Pitch { get; set; } = 440;
    public (double Semitones, double Seconds) Glide { get; set; }
    public (double Rate, double Semitones) Vibrato { get; set; }
    public double Attack { get; set; } = 0.0005;
    public double? Decay { get; set; }
    public float Sustain { get; set; }
    public double Release { get; set; } = 0.1;
    public double Length { get; set; } = 0.2;

    // How it stands among the others.
    public float Gain { get; set; } = 1;
    public float Pan { get; set; }
    public float? Room { get; set; }
    public double DoubledBy { get; set; }
    public (float Gain, double Every, int Times) Echo { get; set; }

    // How one note differs from the next.
    public double VaryPitch { get; set; }
    public double VaryLevel { get; set; }
    public double VaryTime { get; set; }
    public float VaryPan { get; set; }
    public double Strum { get; set; }

    // When it sounds.
    public List<Strike> Hits { get; } = [];
    public List<(int Count, double From, double To, double[] Pitches)> Scatters { get; } = [];
    public double Step { get; set; } = 0.5;
    public Dictionary<string, ScorePart> Score { get; } = [];

    // Of the 60 dB of a decay the last twelve are below everything else that sounds.
    const double Heard = 0.8;

    /// <summary>Seconds from the start of a note until nothing of it is heard.</summary>
    public double Duration(Strike strike)
    {
        var envelope = Sustain > 0 ? Math.Max(strike.Length, Attack) + Release * Heard : Attack + (Decay ?? double.PositiveInfinity) * Heard;
        if (Wave != Wave.None) return envelope;
        var ring = String.Decay;
        foreach (var partial in Partials) ring = Math.Max(ring, partial.Decay);
        ring *= Ring(strike.Pitch) * Heard;
        foreach (var knock in Knocks) ring = Math.Max(ring, knock.Decay);
        return Math.Min(envelope, ring);
    }

    /// <summary>Small things ring higher and shorter: decays are written for the layer's own pitch.</summary>
    public double Ring(double pitch) => Math.Sqrt(Pitch / pitch);
}
