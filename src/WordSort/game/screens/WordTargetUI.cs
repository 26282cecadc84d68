using Engine;

namespace WordSort;

/// <summary>All groups of the level, in the order in which the player solved them.</summary>
public sealed class WordTargetUI : PopupUIBase
{
    const string Row = "Prefabs/Game/UI/Words/WordTargetItem";

    /// <summary>The panel without rows, and what each adds.</summary>
    const float PanelFrame = 362, RowStep = 123;

    public UIText collectedText = null!;
    public ProgressBar progress = null!;
    public SceneObject content = null!;

    protected override void UpdateInfo()
    {
        base.UpdateInfo();
        foreach (var row in content.Children.ToArray()) row.DestroyNow();
        var data = ModuleCenter.GetWordGameModule()!.GetGame<WordMatchGame>(WordGameType.WordMatch)!.MatchData;
        m_panel!.Box.Height = PanelFrame + data.TotalGroupCount * RowStep;
        popBg!.SetTitle(TitleOf(data));
        collectedText.Content = $"{data.finishCount}/{data.TotalGroupCount}";
        progress.Share = (float)data.finishCount / data.TotalGroupCount;
        var words = data.finishData;
        for (var index = 0; index < data.TotalGroupCount; index++)
        {
            var row = ResourcesManager.Instance.Load<WordTargetItem>(Row, content)!;
            if (index < data.finishCount) row.SetData(data.finishColors[index], data.finishArchiveData[index][0].name_type, words[index]);
            else row.Init(index, data.TotalGroupCount);
        }
    }

    /// <summary>"Level 7", "Bonus level", "Mar 2".</summary>
    public static string TitleOf(WordMatchGameData data) =>
        data.IsDaily ? TimeHelper.FormatDay(data.dailyDate)
        : UserAssetHub.LevelAsset.IsMaxLevel ? LangMgr.Instance.GetUIText("maxlevel_loop")
        : LangMgr.Instance.GetUIText("Home_Btn_Level", data.currentLevel);
}
