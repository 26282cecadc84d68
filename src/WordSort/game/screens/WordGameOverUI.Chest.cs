using Engine;

namespace WordSort;

// The second page: the chest that each level fills, and the way on.
public sealed partial class WordGameOverUI
{
    /// <summary>The chest is full, and is being opened.</summary>
    bool isPlayReward;

    /// <summary>This level was added to the bar.</summary>
    bool isFilled;

    public SceneObject continueObj = null!, effectProgress = null!;
    public Button continueBtn = null!;
    public ProgressBar progress = null!;
    public UIText progressText = null!;
    public Animator chest = null!;

    /// <summary>Levels that fill the chest, and how many of them the player had won before this one.</summary>
    (int Length, int Before) ChestProgress()
    {
        var (level, first) = (gameData.currentLevel, WordGameDefine.NewPlayerLevel);
        var (length, position) = level > first ? (Math.Max(1, WordGameDefine.GetRewardLevelNum()), level - first) : (first, level);
        return (length, (position + length - 1) % length);
    }

    void ShowChest()
    {
        var (length, before) = ChestProgress();
        ShowProgress((float)before / length, length);
    }

    void ShowProgress(float share, int length)
    {
        progress.Share = share;
        // A share of 3/5 may miss the 3 by its last digit.
        progressText.Content = $"{(int)(share * length + 0.001f)}/{length}";
    }

    void OpenChestPage()
    {
        isPlayReward = WordMatchGame.ChestOf(gameData.currentLevel) != null;
        var leaving = m_panel!.GetOrAdd<Group>();
        leaving.BlocksTouches = false;
        leaving.FadeTo(0, 0.15f).OnComplete(() => m_panel!.ActiveSelf = false);
        continueObj.ActiveSelf = false;
        panel2.ActiveSelf = true;
        After(LongestEntrance, () =>
        {
            if (!isFilled) PlayChestProgress();
            OnChestPanelShown();
        });
    }

    // --- What the animations call

    void PlayChestProgress()
    {
        isFilled = true;
        var (length, before) = ChestProgress();
        var from = Math.Max(progress.Share, 0.06f);
        effectProgress.ActiveSelf = true;
        new Sequence().TieTo(Owner)
            .Append(TweenTargets.To(() => from, share => ShowProgress(share, length), (before + 1f) / length, 0.48f).Ease(Ease.Linear))
            .OnComplete(() =>
            {
                effectProgress.ActiveSelf = false;
                if (isPlayReward) OpenChest();
                else chest.Play("Hop");
            });
    }

    void OpenChest()
    {
        if (!chest.Play("Open", ShowReward)) ShowReward();
    }

    /// <summary>What is in it belongs to the player since the level was won.</summary>
    void ShowReward()
    {
        // The reward's own ribbon comes almost there.
        panel2.Find("Ribbon")!.ActiveSelf = false;
        GetPropUI.Open(new()
        {
            mainTitleKey = "Success_Title",
            propData = WordMatchGame.ChestOf(gameData.currentLevel)!,
            autoAddTemp = true,
            action = () =>
            {
                isPlayReward = false;
                FinishLevel();
            },
        });
    }

    void OnChestPanelShown()
    {
        if (!isPlayReward) continueObj.ActiveSelf = true;
    }
}
