namespace WordSort;

/// <summary>A window over everything else while the game waits.</summary>
public abstract class TransitionsBase : PageUIBase
{
    protected TransitionsBase() => CurrentUIType = new()
    {
        UIForms_Type = UIFormType.Transitions,
        UIForm_ExitUIType = ExitUIType.CloseSelf,
    };

    /// <summary>What the game waits for is not given up.</summary>
    public override void OnVirtualReturnButtonClick() { }
}
