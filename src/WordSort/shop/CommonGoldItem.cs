/*
 * Shows the player's gold and leads to the shop. Activated draws everything once and subscribes;
 * from then on a changed gold count redraws the number, and the shop's red dot event redraws the
 * free mark. The entrance type set on the item goes along to the shop when the button is clicked.
 */
using Engine;

namespace WordSort;

/// <summary>The player's gold, and the way to the shop.</summary>
public sealed class CommonGoldItem : Component
{
    public Text goldText = null!;
    public Button addBtn = null!;

    /// <summary>The shop has something for free.</summary>
    public SceneObject? freeItem;
    public TrackEvent.MallEntranceType mallEntranceType;

    public void SetGoldBtnEnable(bool enabled)
    {
        addBtn.Interactable = enabled;
        ShowFreeItem();
    }

    protected override void Activated()
    {
        base.Activated();
        Show();
        this.Listen(addBtn, OpenMall);
        this.Listen(EventManager.Instance.OnPropCountChanged, OnPropCountChanged);
        this.Listen(EventDefine.MallRedDotRefresh, ShowFreeItem);
        ShowFreeItem();
    }

    void OnPropCountChanged(PropId prop, int count)
    {
        if (prop == PropId.GOLD) Show();
    }

    void Show() => goldText.Content = $"{GoldMgr.Instance.Gold}";

    /// <summary>
    /// The mark depends on the button too, which is why SetGoldBtnEnable calls this after switching
    /// it.
    /// </summary>
    void ShowFreeItem() => freeItem?.ActiveSelf = addBtn.Interactable && WordMallMgr.Instance.HasFreeReward;

    void OpenMall() => WordMallUI.Open(mallEntranceType);
}
