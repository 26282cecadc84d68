using static WordSort.TrackEvent;

namespace WordSort;

/// <summary>Covers the screen between two scenes.</summary>
public sealed partial class LoadingUI : TransitionsBase
{
    /// <param name="arg">which of its screens: 4 = after the start; else that between scenes</param>
    public override void Display(SValue arg, Action<UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        var wanted = arg.GetInt() switch { 4 => "Panel4", _ => "Panel2" };
        foreach (var screen in Owner.Children) screen.ActiveSelf = screen.Name == wanted;
        ShowOther(arg.GetInt());
    }

    partial void ShowOther(int kind);
}
