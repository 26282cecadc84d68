using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>Covers the screen between two scenes.</summary>
public sealed class LoadingUI : TransitionsBase
{
    /// <param name="arg">which of its screens: 1 = between scenes, 4 = after the start</param>
    public override void Display(SValue arg, Action<UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        var wanted = arg.GetInt() switch { 1 => "Panel2", 4 => "Panel4", _ => "Panel" };
        foreach (var screen in Owner.Children) screen.ActiveSelf = screen.Name == wanted;
    }
}
