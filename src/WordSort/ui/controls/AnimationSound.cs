using Engine;

namespace WordSort;

/// <summary>Lets an animation be heard at its key frames.</summary>
public sealed class AnimationSound : Component
{
    public void Play(string path) => SoundManager.Instance.PlayTempSound(path);
}
