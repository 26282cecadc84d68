using Engine;

namespace WordSort;

/// <summary>What draws by its own order lies over every window: it is shown only while none is open.</summary>
public sealed class OnlyWithoutWindows : Component
{
    public SceneObject shown = null!;

    protected override void Frame()
    {
        base.Frame();
        shown.ActiveSelf = UIManager.Instance.GetShowedUICount() == 0;
    }
}
