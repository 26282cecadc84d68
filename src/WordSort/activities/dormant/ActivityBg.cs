using Engine;

namespace WordSort;

/// <summary>The page of an activity that runs: its players in their order, and below them the player's place with the reward for it.</summary>
public sealed class ActivityBg : ActivityCommonBg
{
    /// <summary>What the bar below takes from the list.</summary>
    const float BarHeight = 304;

    public SceneObject objButtom = null!, objLoading = null!, objException = null!, objReward = null!, objNoReward = null!;

    /// <summary>A copy of the player's own row, for when that is out of view.</summary>
    public SceneObject? objAdsorb;
    public Button btnContinue = null!, btnClaim = null!;
    public InfiniteListView scrollList = null!;
    public UIText txtIndex = null!;
    public Image imgBox = null!;
    public Image? imgBanner;

    /// <summary>How much is in the box.</summary>
    public UIText? rewardCnt;

    /// <summary>Off: the bar lies over the list.</summary>
    public bool isAdaptiveList = true;

    public void SetButtomState(bool on)
    {
        objButtom.ActiveSelf = on;
        if (isAdaptiveList) scrollList.Box.OffsetMin = scrollList.Box.OffsetMin with { Y = on ? BarHeight : 0 };
    }

    /// <param name="places">so many have a reward</param>
    /// <param name="isPlaying">the player goes on, whatever his place</param>
    public void ShowReward(int rank, int places, bool withBar, bool isPlaying = false)
    {
        var hasReward = rank <= places && !isPlaying;
        ShowButton(hasReward);
        (objNoReward.ActiveSelf, imgBox.Owner.ActiveSelf) = (!hasReward, hasReward);
        if (rewardCnt != null) rewardCnt.Owner.ActiveSelf = hasReward;
        txtIndex.Content = $"#{rank}";
        objReward.ActiveSelf = true;
        SetButtomState(withBar);
    }

    public void ShowContinue() => ShowButton(canClaim: false);
    public void ShowClaim() => ShowButton(canClaim: true);

    void ShowButton(bool canClaim)
    {
        (btnContinue.Owner.ActiveSelf, btnClaim.Owner.ActiveSelf) = (!canClaim, canClaim);
        SetButtomState(true);
    }

    public void SetBox(string name)
    {
        if (ResourcesManager.Instance.LoadAltasSprite(GoodsInfoHelper.AtlasName, name) is { } sprite)
        {
            imgBox.Sprite = sprite;
            imgBox.SetNativeSize();
        }
        else Debuger.LogError("活动领奖宝箱图片未找到，资源名字：" + name);
    }

    public void SetBanner(Sprite sprite)
    {
        if (imgBanner != null) imgBanner.Sprite = sprite;
    }

    public void SetAdsorbObjState(bool on)
    {
        if (objAdsorb != null) objAdsorb.ActiveSelf = on;
    }

    public void ResetScrollPos() => scrollList.ScrollToRow(0, RowPlace.Top);

    /// <inheritdoc cref="InfiniteListView.SetRowCountAndInsert"/>
    public void SetRowCountAndInsert(int count, int insertRow, Box? inserted, bool toTop) => scrollList.SetRowCountAndInsert(count, insertRow, inserted, toTop);

    public void ShowLoading(bool on) => objLoading.ActiveSelf = on;

    /// <summary>The lobby can't be reached.</summary>
    public void ShowException(bool on)
    {
        objException.ActiveSelf = on;
        if (!on) return;
        btnClose.Owner.ActiveSelf = true;
        SetButtomState(false);
        SetAdsorbObjState(false);
        scrollList.RowCount = 0;
    }
}
