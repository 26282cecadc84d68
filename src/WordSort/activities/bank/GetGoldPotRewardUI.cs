using Engine;

namespace WordSort;

/// <summary>The bank breaks open, and its coins fly to the counter. They are the player's already.</summary>
public sealed class GetGoldPotRewardUI : CoinRewardUI
{
    /// <summary>When the lid flies off, and how long the coins are counted; in seconds.</summary>
    const float LidOff = 0.6f, CountTime = 0.7f;

    GetPropData? data;
    Sequence? opening;

    public UIText txtGoldNum = null!;
    public SceneObject panel = null!;

    /// <summary>The coin and the number beside it, which stand in the middle when all is counted.</summary>
    public Box amount = null!;
    public Animator animator = null!;

    public override void SetBasicInfo()
    {
        base.SetBasicInfo();
        CurrentUIType.IsQueued = true;
    }

    /// <param name="arg">a <see cref="GetPropData"/></param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload) return;
        data = (GetPropData)arg.ToObject()!;
        Begin(data.tempId, data.action);
        panel.ActiveSelf = true;
        SoundManager.Instance.PlayTempSound(SoundDefine.game_event_piggybank3);
        animator.Play("Open");
        Count(0);
        amount.AnchoredPosition = new(-(txtGoldNum.Box.AnchoredPosition.X + txtGoldNum.GetPreferredWidth($"{Gold}")) / 2, amount.AnchoredPosition.Y);
        opening = new Sequence().TieTo(this).Insert(LidOff, TweenTargets.To(() => 0, value => Count((int)value), Gold, CountTime));
    }

    int Gold => data!.propData.Sum(static prop => prop.CountOrDuration);

    void Count(int gold) => txtGoldNum.Content = $"{gold}";

    /// <summary>The first tap ends the show, the next one lets the coins fly.</summary>
    public override void OnCloseBtnDown()
    {
        if (IsFlying || data == null) return;
        if (opening is { IsActive: true })
        {
            opening.Complete();
            return;
        }
        Fly(Gold, panel);
    }
}
