using System.Numerics;
using Engine;

namespace WordSort;

/// <summary>Opens a tip at its object, to see how it keeps to the screen.</summary>
public sealed class DemoTip : Component
{
    public enum Kind { Chest, Text, Prize, Choice, Player }

    static readonly GoodsInfo[] goods = [.. new[] { PropId.GOLD, PropId.HINTPROP, PropId.CONNECTPROP, PropId.PASSPROP }.Select(prop => GoodsInfoHelper.CreateGoodsInfo((long)prop, 3))];

    PreviewTipCtrBase? preview;
    ButtonTip? player;

    public Kind kind;

    /// <summary>The tip stands above its object.</summary>
    public bool above;

    protected override void Activated()
    {
        base.Activated();
        this.Listen(Get<Button>()!, Open);
    }

    public void Open()
    {
        var (place, layer) = (Box.WorldPosition, UIManager.Instance.GetFixedPopupNode());
        switch (kind)
        {
            case Kind.Chest:
                preview ??= new(layer);
                preview.Show(place + new Vector3(0, above ? 64 : -64, 0), goods, above);
                break;
            case Kind.Player:
                player ??= ButtonTip.Create(layer)!;
                player.SetData(guildId: 0, userId: long.MaxValue, closeType: ButtonTip.CloseType.AnyWithoutConsume);
                player.SetPos(place, above);
                break;
            default:
                ComFlowItemTips.ShowTips(new()
                {
                    worldPos = place, offset = new(0, above ? 60 : -60), arrowDirectional = above ? ComFlowTipArrowDirectional.Down : ComFlowTipArrowDirectional.Up,
                    tips = kind switch { Kind.Text => "Finish three months of the daily challenge to wear this frame", Kind.Prize => "First place", _ => "" },
                    props = kind == Kind.Prize ? goods[..3] : [], buttons = kind == Kind.Choice ? [("Friends", null), ("Everybody", null)] : [],
                    closeType = ComFlowItemTips.CloseType.AnyInputClose,
                });
                break;
        }
    }
}
