using Engine;

namespace WordSort;

/// <summary>One of several rewards: whether the player has it already.</summary>
public sealed class IncentiveItem : Component
{
    public SceneObject objMask = null!, objCheck = null!;

    public void SetData(bool isDone) => objMask.ActiveSelf = objCheck.ActiveSelf = isDone;
}
