namespace WordSort;

public sealed partial class ComFlowItemTips
{
    public static bool IsActive() => instance.Value is { tipsRect.Owner.Active: true };

    public enum TipsType { Text, Props, Buttons, TextAndProps, TextAndButtons }

    public sealed partial class TipsData
    {
        /// <summary>The goods by their numbers, and the colours of the event that they belong to.</summary>
        public List<int> propsIds = [];
        public ActivityTypeBg activityTypeBg;

        public void Clear() => (tips, props, buttons, propsIds) = ("", [], [], []);
    }
}
