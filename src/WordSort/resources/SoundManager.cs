using Engine;

namespace WordSort;

/// <summary>Sounds and vibrations as the player wants them.</summary>
public sealed class SoundManager : MonoSingleton<SoundManager>
{
    public void PlayBtnSound(string path) => World.Current.Sound.Play(path);

    public void Vibrator(float level, string path) => World.Current.Haptics.Play(path);
}
