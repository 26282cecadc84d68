namespace WordSort;

/// <summary>The tools of people at work on the game. Players' builds have none of them.</summary>
sealed class DeveloperFeature : Feature
{
    public override void LoadData(bool force)
    {
        if (GameDefine.LogEnabled) GMMgr.Instance.Initialize(force);
    }

    public override IEnumerable<HomeButton> CreateHomeButtons() => GameDefine.LogEnabled ? [new SelectLevelButton()] : [];
}
