using Engine;

namespace WordSort;

/// <summary>A form for trying out activities: a field for each kind. Nothing opens it yet, and "Confirm" does nothing.</summary>
public sealed partial class ActivityWindUpTest : PopupUIBase
{
    static readonly Dictionary<ActivityType, string> NameList = new()
    {
        [ActivityType.UNKNOWN] = "通行证",
        [ActivityType.ACTIVITY_COLLECT] = "收集活动",
        [ActivityType.ACTIVITY_BALL_LIGHTNING] = "闪电球",
        [ActivityType.ACTIVITY_CUP] = "奖杯",
        [ActivityType.ACTIVITY_PIRATE_SHIP] = "海盗船",
        [ActivityType.ACTIVITY_GUILD_RANK] = "工会排名",
        [ActivityType.ACTIVITY_BALLOON] = "飞机赛",
        [ActivityType.ACTIVITY_PIGGY_BANK] = "存钱罐",
        [ActivityType.ACTIVITY_LADDER] = "天梯赛",
        [ActivityType.ACTIVITY_GOLD_BANK] = "金币存钱罐",
        [ActivityType.ACTIVITY_ADOPT_PET] = "收养弹珠",
        [ActivityType.ACTIVITY_COLORFUL_LIGHT] = "彩灯",
    };

    readonly Dictionary<ActivityType, InputField> list = [];
    Action<bool>? action;

    public Toggle toggle = null!;
    public SceneObject inputObj = null!;

    protected override void InitComponents()
    {
        base.InitComponents();
        foreach (var type in Enum.GetValues<ActivityType>())
            if (type != ActivityType.ACTIVITY_DAILY_GIFT_V2) AddRow(type);
    }

    void AddRow(ActivityType type)
    {
        var row = inputObj.Copy(inputObj.Parent);
        row.Find<Text>("Text")!.Content = NameList.GetValueOrDefault(type) ?? type.ToString();
        list.Add(type, row.Find<InputField>("InputField")!);
        row.ActiveSelf = true;
    }

    /// <param name="arg">told with false when the window is closed</param>
    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        foreach (var field in list.Values) field.Content = "";
        toggle.IsOn = false;
        action = arg.ToObject() as Action<bool>;
    }

    public override void OnCloseBtnDown()
    {
        DestroySelf();
        action?.Invoke(false);
    }
}
