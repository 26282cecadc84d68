using Engine;

namespace WordSort;

/// <summary>The page of an activity that runs: its players in their order, and below them the player's place with the reward for it.</summary>
public sealed class ActivityBg : ActivityCommonBg
{
    /// <summary>What the bar below takes from the list.</summary>
    const float BarHeight = 304;

    public SceneObject objButtom = null!, objLoading = null!, objException = null!, objReward = null!, objNoReward = null!;
    public Button btnContinue = null!, btnClaim = null!;
    public InfiniteListView scrollList = null!;
    public UIText txtIndex = null!;
    public Image imgBox = null!;

    public void SetButtomState(bool on)
    {
        objButtom.ActiveSelf = on;
        scrollList.Box.OffsetMin = scrollList.Box.OffsetMin with { Y = on ? BarHeight : 0 };
    }

    /// <param name="places">so many have a reward</param>
    /// <param name="isPlaying">the player goes on, whatever his place</param>
    public void ShowReward(int rank, int places, bool withBar, bool isPlaying = false)
    {
        var hasReward = rank <= places && !isPlaying;
        (btnContinue.Owner.ActiveSelf, btnClaim.Owner.ActiveSelf) = (!hasReward, hasReward);
        (objNoReward.ActiveSelf, imgBox.Owner.ActiveSelf) = (!hasReward, hasReward);
        txtIndex.Content = $"#{rank}";
        objReward.ActiveSelf = true;
        SetButtomState(withBar);
    }

    public void SetBox(string name)
    {
        if (ResourcesManager.Instance.LoadAltasSprite("Lobby", name) is { } sprite) imgBox.Sprite = sprite;
        else Debuger.LogError("活动领奖宝箱图片未找到，资源名字：" + name);
    }

    public void ShowLoading(bool on) => objLoading.ActiveSelf = on;

    /// <summary>The lobby can't be reached.</summary>
    public void ShowException(bool on)
    {
        objException.ActiveSelf = on;
        if (!on) return;
        SetButtomState(false);
        scrollList.RowCount = 0;
    }
}
