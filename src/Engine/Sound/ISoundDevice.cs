namespace Engine;

/// <summary>Where sounds go: the sound card, or a test that listens. Samples are 16 bit at 48 kHz, left and right in turn.</summary>
public interface ISoundDevice : IDisposable
{
    ISoundChannel Play(short[] samples, bool loop, float volume, float pitch);
}

/// <summary>One sound on its way to the loudspeakers.</summary>
public interface ISoundChannel
{
    float Volume { set; }

    /// <summary>1 is the sound as made, 2 an octave higher and twice as quick.</summary>
    float Pitch { set; }

    /// <summary>Called every frame; false when everything was heard and the channel may be dropped.</summary>
    bool Update();

    void Stop();
}
