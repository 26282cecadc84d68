namespace WordSort;

/// <summary>The screen that a scene consists of: it is part of the scene's template, not a window.</summary>
public abstract class SceneUI : BaseUI
{
    /// <summary>What the change of scene brought along.</summary>
    protected SValue sceneData;

    protected override void Created()
    {
        base.Created();
        if (GameMain.Inst != null) sceneData = SceneLoadManager.Instance.GetSceneData();
    }
}
