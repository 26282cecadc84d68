using Engine;

namespace WordSort;

/// <summary>A box that wants to be opened: it hops until the player presses it.</summary>
public sealed class GiftRewardItem : Component
{
    const string OpenSound = SoundDefine.treasureBoxOpen;
    const float Rest = 0.9f, HopSeconds = 0.5f, OpenSeconds = 0.3f;

    Sequence? hops;

    /// <summary>Run when it is open.</summary>
    public Action? OpenGiftAction;

    public void ShowGift()
    {
        hops?.Kill();
        hops = new Sequence().TieTo(Owner).Append(Box.PunchRotation(new(0, 0, 8), HopSeconds)).AppendInterval(Rest).Loop(-1);
    }

    public void OpenGift()
    {
        if (hops == null) return;
        hops.Kill();
        hops = null;
        Box.Rotation = default;
        SoundManager.Instance.PlayTempSound(OpenSound);
        new Sequence().TieTo(Owner).Append(Box.PunchScale(new(0.25f), OpenSeconds)).OnComplete(() => OpenGiftAction?.Invoke());
    }

    protected override void Deactivated()
    {
        hops?.Kill();
        hops = null;
        base.Deactivated();
    }
}
