using Engine;

namespace WordSort;

/// <summary>An icon with a number that flies as a clip says. At its key frames the clip calls back: for sounds, and to double the number.</summary>
public sealed class FlyIconHelper : Component
{
    Action? _callback;

    public Animator _animation = null!;
    public UIText _txtNum = null!, _txtDoubleNum = null!;

    /// <param name="speed">2 = twice as fast</param>
    /// <param name="callback">run once, when the clip says that it is over</param>
    public void Play(string clip, float speed = 1, Action? callback = null)
    {
        if (!_animation.Play(clip)) return;
        (_animation.Speed, _callback) = (speed, callback);
        SoundManager.Instance.PlayTempSound(SoundDefine.collectIconBorn);
    }

    // --- Called by clips

    public void StartSound() => SoundManager.Instance.PlayTempSound(SoundDefine.collectIconFly);

    public void EndSound()
    {
        SoundManager.Instance.PlayTempSound(SoundDefine.collectIconFlyEnd);
        SoundManager.Instance.Vibrator(1, DButton.ClickHaptic);
    }

    public void Double()
    {
        if (int.TryParse(_txtNum.Content.Replace("×", ""), out var number)) _txtDoubleNum.Content = $"×{2L * number}";
    }

    public void AnimEnd()
    {
        var ended = _callback;
        _callback = null;
        ended?.Invoke();
    }
}
