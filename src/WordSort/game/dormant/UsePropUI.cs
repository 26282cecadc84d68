using Engine;

namespace WordSort;

/// <param name="use">run when the player wants it</param>
public sealed record UsePropData(PropId prop, Action? use = null);

/// <summary>What a tool does, and a button that uses it.</summary>
public sealed class UsePropUI : PopupUIBase
{
    /// <summary>The game knows no name for it.</summary>
    public static readonly UIData Window = new((eUIName)(-2), "Prefabs/Game/UI/UsePropUI");

    UsePropData? shown;

    public Button useBtn = null!;
    public Image icon = null!;
    public TextLocalize desc = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        this.Listen(useBtn, () =>
        {
            CloseSelf();
            shown?.use?.Invoke();
        });
    }

    public override void Display(SValue arg, Action<TrackEvent.UIHandleType>? handle = null)
    {
        base.Display(arg, handle);
        if (m_isPreload || arg.ToObject() is not UsePropData data) return;
        shown = data;
        var name = data.prop switch { PropId.CONNECTPROP => "Associations", PropId.PASSPROP => "Clear", _ => "GroupName" };
        icon.Sprite = GoodsInfoHelper.GetGoodsIcon(data.prop);
        popBg!.SetTitleKey("Item_Title_" + name);
        desc.SetTextKey("Item_Text_" + name);
    }
}
