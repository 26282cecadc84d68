using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>The machine's sound card. Each sound has a stream of its own, which SDL converts and mixes on its own thread.</summary>
public sealed unsafe class SdlSoundDevice : ISoundDevice
{
    const int Rate = 48000;

    // A loop is topped up every frame; this much lies ahead, so that a slow frame is not heard.
    const int AheadBytes = 4 * Rate * 4;

    static readonly SDL_AudioSpec Format = new() { format = SDL_AUDIO_S16, channels = 2, freq = Rate };

    readonly SDL_AudioDeviceID id;

    /// <summary>All that were there since it was opened.</summary>
    readonly HashSet<SDL_AudioDeviceID> cards = [.. Cards()];

    SdlSoundDevice(SDL_AudioDeviceID id) => this.id = id;

    /// <summary>Null on a machine that can't play sounds, and one line in the log, unless it was asked before.</summary>
    public static SdlSoundDevice? Open(bool again = false)
    {
        // PipeWire speaks PulseAudio, too, and only there SDL hears that the server has ended.
        if (OperatingSystem.IsLinux()) SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "pulseaudio,pipewire,alsa,jack"u8, SDL_HintPriority.SDL_HINT_DEFAULT);
        if (!again) SilenceAlsa();
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            if (!again) Log.Warning($"No sound: {SDL_GetError()}");
            return null;
        }
        var format = Format;
        var id = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format);
        if (id != 0)
        {
            // A sound server that ends may come back: until then Linux would take the card itself.
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, SDL_GetCurrentAudioDriver());
            return new SdlSoundDevice(id);
        }
        if (!again) Log.Warning($"No sound: {SDL_GetError()}");
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return null;
    }

    /// <summary>False when all cards are gone, or the sound server ended: only a new device finds those that come back.</summary>
    public bool HasCard
    {
        get
        {
            var present = Cards();
            cards.UnionWith(present);
            // A server that ends takes only the card in use away. SDL keeps that one, and its name, until another takes its place.
            return present.Length > 0 && !cards.Except(present).Any(static card => SDL_GetAudioDeviceName(card) != null);
        }
    }

    static SDL_AudioDeviceID[] Cards()
    {
        using var cards = SDL_GetAudioPlaybackDevices();
        return cards == null ? [] : [.. cards];
    }

    /// <summary>At each try without a card it would write a dozen lines to the terminal.</summary>
    static void SilenceAlsa()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out var alsa) && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out var set))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }

    public ISoundChannel Play(short[] samples, bool loop, float volume, float pitch) => new Channel(id, samples, loop, volume, pitch);

    /// <summary>Waits a second at most: a card that stands still, such as a sleeping loudspeaker, closes only when it goes on.</summary>
    public void Dispose()
    {
        // Frees the streams too.
        if (Task.Run(() => SDL_CloseAudioDevice(id)).Wait(TimeSpan.FromSeconds(1))) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    sealed class Channel : ISoundChannel
    {
        readonly short[] samples;
        readonly bool loops;
        SDL_AudioStream* stream;
        bool stopped;

        public Channel(SDL_AudioDeviceID device, short[] samples, bool loops, float volume, float pitch)
        {
            this.samples = samples;
            this.loops = loops;
            var format = Format;
            stream = SDL_CreateAudioStream(&format, &format);
            Volume = volume;
            Pitch = pitch;
            Queue();
            if (!loops) SDL_FlushAudioStream(stream);
            SDL_BindAudioStream(device, stream);
        }

        public float Volume
        {
            set => SDL_SetAudioStreamGain(stream, value);
        }

        public float Pitch
        {
            set => SDL_SetAudioStreamFrequencyRatio(stream, value);
        }

        public bool Update()
        {
            if (stream == null) return false;
            if (loops && !stopped) Queue();
            if (SDL_GetAudioStreamQueued(stream) > 0 || SDL_GetAudioStreamAvailable(stream) > 0) return true;
            SDL_DestroyAudioStream(stream);
            stream = null;
            return false;
        }

        /// <summary>Fades within a few milliseconds: a wave that breaks off is heard as a click.</summary>
        public void Stop()
        {
            if (stopped || stream == null) return;
            stopped = true;
            SDL_LockAudioStream(stream);
            var left = SDL_GetAudioStreamQueued(stream) / sizeof(short) % samples.Length;
            SDL_ClearAudioStream(stream);
            var rest = samples.AsSpan(samples.Length - left);
            rest = rest[..Math.Min(rest.Length, Rate / 50)];
            var fading = new short[rest.Length];
            for (var i = 0; i < rest.Length; i++) fading[i] = (short)(rest[i] * (rest.Length - i) / rest.Length);
            fixed (short* data = fading) SDL_PutAudioStreamData(stream, (nint)data, fading.Length * sizeof(short));
            SDL_FlushAudioStream(stream);
            SDL_UnlockAudioStream(stream);
        }

        void Queue()
        {
            while (SDL_GetAudioStreamQueued(stream) < AheadBytes && Put() && loops) { }
        }

        /// <summary>The samples are pinned and outlive the stream, so SDL reads them in place.</summary>
        bool Put() => SDL_PutAudioStreamDataNoCopy(stream, Marshal.UnsafeAddrOfPinnedArrayElement(samples, 0), samples.Length * sizeof(short), null, 0);
    }
}
