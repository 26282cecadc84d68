using System.Numerics;
using Engine;

namespace WordSort.Tests;

/// <summary>Tips at the edges of the screen: the plate stays inside, and its arrow on the spot.</summary>
public sealed class TipTests
{
    static readonly GoodsInfo[] goods = [.. new[] { 1001, 2001, 2002, 2003, 2001 }.Select(id => new GoodsInfo { goodsId = id, count = 2 })];

    public static TheoryData<int, float, float, bool> Spots => new()
    {
        { 2405, 0, 0, true }, { 2405, 0, 0, false }, { 2405, -440, 300, true }, { 2405, 440, -300, false }, { 1920, -430, -700, true }, { 1920, 430, 700, false }, { 2520, 300, 1000, false },
    };

    [Theory]
    [MemberData(nameof(Spots))]
    public void They_stay_on_the_screen_and_point_at_the_spot(int height, float x, float y, bool above)
    {
        using var stage = new Stage(height);
        var spot = new Vector3(x, y, 0);
        var preview = new PreviewTipCtrBase(stage.Canvas);
        for (var count = 2; count <= goods.Length; count++)
        {
            preview.Show(spot, goods[..count], above);
            Check<PreviewTip>(spot);
            Assert.True(preview.IsTipShown);
            if (count < goods.Length) preview.Hide();
        }
        // The second tap closes it, also where it has given way.
        preview.Show(spot, goods, above);
        Assert.False(preview.IsTipShown);

        var buttons = ButtonTip.Create(stage.Canvas)!;
        buttons.SetData(guildId: 5, userId: 7);
        buttons.SetPos(spot, above);
        Check<ButtonTip>(spot + new Vector3(0, above ? 75 : -75, 0));
        buttons.SetData(guildId: 0, userId: LoginMgr.Instance.LoginInfo.Value.userId);
        buttons.SetPos(spot, above);
        Assert.False(buttons.IsShow());

        void Check<T>(Vector3 point) where T : Component
        {
            stage.Game.Run(0.3);
            var plate = stage.Canvas.GetInChildren<T>().Single().Owner.GetInChildren<TipBubble>().Single();
            Span<Vector3> corners = stackalloc Vector3[4];
            plate.Box.GetWorldCorners(corners);
            Assert.InRange(corners[0].X, -540 + 10, corners[2].X);
            Assert.InRange(corners[2].X, corners[0].X, 540 - 10);
            Assert.InRange(corners[0].Y, -height / 2 + 10, corners[2].Y);
            Assert.InRange(corners[2].Y, corners[0].Y, height / 2 - 10);
            var arrow = Assert.Single(plate.arrows, each => each.Owner.ActiveSelf);
            Assert.Equal(Math.Clamp(point.X, corners[0].X + 82, corners[2].X - 82), arrow.WorldPosition.X, 0.01);
            arrow.GetWorldCorners(corners);
            Assert.Equal(point.Y, above ? corners[0].Y : corners[2].Y, 0.01);
        }
    }
}
