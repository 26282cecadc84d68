using Engine;

namespace WordSort;

/// <summary>A box that wants to be opened: it lands, and hops until the player presses it.</summary>
public sealed class GiftRewardItem : Component
{
    const string OpenSound = SoundDefine.treasureBoxOpen, Normal = "BX0", Special = "BXspecial0";

    /// <summary>On a wide screen it is as large as the others.</summary>
    const float WideRatio = 0.5f, WideScale = 0.8f;

    string clips = "";

    public Animator m_giftAnim = null!;
    public SceneObject box = null!, specialBox = null!;

    /// <summary>Run when it is open.</summary>
    public Action? OpenGiftAction;

    public void ShowGift(bool special = false)
    {
        clips = special ? Special : Normal;
        (box.ActiveSelf, specialBox.ActiveSelf) = (!special, special);
        specialBox.Box.Scale = new(FitDefine.RealRatio >= WideRatio ? WideScale : 1);
        m_giftAnim.Play(clips + 1);
        m_giftAnim.Queue(clips + 2);
    }

    public void OpenGift()
    {
        if (clips == "") return;
        SoundManager.Instance.StopLoopTempSound(SoundDefine.treasureBoxEff);
        SoundManager.Instance.PlayTempSound(OpenSound);
        m_giftAnim.Play(clips + 3, () => OpenGiftAction?.Invoke());
        clips = "";
    }

    protected override void Deactivated()
    {
        clips = "";
        base.Deactivated();
    }
}

/// <summary>Called by the clips of such a box.</summary>
public sealed class RewardItemAnim : Component
{
    public void PlayLandSound() => SoundManager.Instance.PlayLoopTempSound(SoundDefine.treasureBoxEff, SoundDefine.treasureBoxEff, loop: false);
}
