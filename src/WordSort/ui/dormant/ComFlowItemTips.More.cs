namespace WordSort;

public sealed partial class ComFlowItemTips
{
    public static bool IsActive() => instance.Value is { tipsRect.Owner.Active: true };

    public sealed partial class TipsData
    {
        public void Clear() => (tips, props, buttons) = ("", [], []);
    }
}
