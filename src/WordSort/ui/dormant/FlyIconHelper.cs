using Engine;

namespace WordSort;

/// <summary>An icon with a number that flies as a clip says. At its key frames the clip calls back: for sounds, and to double the number.</summary>
public sealed class FlyIconHelper : Component
{
    Action? _callback;

    /// <summary>Null: the one on its object or below it.</summary>
    public Animator? _animation;

    /// <summary>Null: "FlyIcon/txtNum" and "FlyIcon/txtDoubleNum".</summary>
    public UIText? _txtNum, _txtDoubleNum;

    protected override void Created()
    {
        base.Created();
        _animation ??= Owner.GetInChildren<Animator>().FirstOrDefault();
        _txtNum ??= Owner.Find<UIText>("FlyIcon/txtNum");
        _txtDoubleNum ??= Owner.Find<UIText>("FlyIcon/txtDoubleNum");
    }

    /// <param name="speed">2 = twice as fast</param>
    /// <param name="callback">run once, when the clip says that it is over</param>
    public void Play(string clip, float speed = 1, Action? callback = null)
    {
        if (_animation == null || !_animation.Play(clip)) return;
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
        if (int.TryParse(_txtNum?.Content.Replace("×", ""), out var number)) _txtDoubleNum?.Content = $"×{2L * number}";
    }

    public void AnimEnd()
    {
        var ended = _callback;
        _callback = null;
        ended?.Invoke();
    }
}
