namespace Engine;

/// <summary>One playing of a clip. It can be held on to, changed and stopped; when it is over, changes do nothing.</summary>
public sealed class SoundVoice
{
    /// <summary>Seconds for which a one-shot may still sound after its time: a busy machine's card is a little late.</summary>
    const double MostLate = 1;

    readonly SoundPlayer player;
    ISoundChannel? channel;
    double heard, since;
    float volume, pitch;
    bool muted, stopped;

    internal SoundVoice(SoundPlayer player, SoundClip clip, bool loops, bool isMusic, float volume, float pitch, bool muted)
    {
        this.player = player;
        Clip = clip;
        Loops = loops;
        IsMusic = isMusic;
        this.volume = volume;
        this.pitch = pitch;
        this.muted = muted;
        since = player.Now;
    }

    public SoundClip Clip { get; }
    public bool Loops { get; }
    public bool IsMusic { get; }

    /// <summary>Also without a sound card: the clip's length decides, not the card.</summary>
    public bool IsPlaying => !stopped && (Loops || Position < Clip.Length);

    /// <summary>Seconds of the clip that were heard.</summary>
    public double Position => heard + (player.Now - since) * pitch;

    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            ApplyVolume();
        }
    }

    public float Pitch
    {
        get => pitch;
        set
        {
            (heard, since) = (Position, player.Now);
            pitch = Math.Clamp(value, 0.1f, 10);
            if (channel is not null) channel.Pitch = pitch;
        }
    }

    public bool Muted
    {
        get => muted;
        set
        {
            muted = value;
            ApplyVolume();
        }
    }

    public void Stop()
    {
        stopped = true;
        channel?.Stop();
    }

    /// <summary>The device is about to close. A loop goes on at the next one; a one-shot only begins there, if it hasn't yet.</summary>
    internal void Leave()
    {
        if (channel is null) return;
        // Nobody keeps the samples for it any more.
        channel.Stop();
        channel = null;
        stopped |= !Loops;
    }

    float Audible => muted || IsMusic && player.Paused ? 0 : volume;

    internal void ApplyVolume()
    {
        if (channel is not null) channel.Volume = Audible;
    }

    /// <summary>Starts the sound as soon as its samples are made; false when there is nothing left to do for it.</summary>
    internal bool Update(ISoundDevice? device)
    {
        if (channel is not null)
        {
            if (!channel.Update()) return IsPlaying;
            // The card stands still: when it goes on, all that it missed would be heard at once.
            if (!Loops && Position > Clip.Length + MostLate * pitch) Stop();
            return true;
        }
        if (device is null || !IsPlaying) return IsPlaying;
        if (Clip.NextTake() is { } samples)
        {
            channel = device.Play(samples, Loops, Audible, pitch);
            // Its making may have taken a while.
            (heard, since) = (0, player.Now);
        }
        return true;
    }
}
