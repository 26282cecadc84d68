/*
 * Shows the game's three kinds of tips near the edges and in the open, and measures where they end
 * up. Each test lets the tip settle for 0.3 seconds and hands it to CheckPlate, which finds the
 * plate and its one active arrow and compares them with the screen and the spot. Positions are
 * world coordinates with the origin in the middle of the screen. The tests also cover when a tip
 * closes or does not show at all.
 */
using System.Numerics;
using Engine;

namespace WordSort.Tests;

/// <summary>Tips at the edges of the screen: the plate stays inside, and its arrow on the spot.</summary>
public sealed class TipTests
{
    /// <summary>
    /// Five entries, with 2001 twice; slices of two to five of them give plates of different sizes.
    /// </summary>
    static readonly GoodsInfo[] goods = [.. new[] { 1001, 2001, 2002, 2003, 2001 }.Select(id => new GoodsInfo { goodsId = id, count = 2 })];

    /// <summary>
    /// Screen height, the spot's x and y, and whether the tip goes above it. Most spots lie so near
    /// an edge that a centred plate would stick out.
    /// </summary>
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
            // The last tip is left open on purpose, because the next Show at the same spot has to
            // close it.
            if (count < goods.Length) preview.Hide();
        }
        // The second tap closes it, also where it has given way.
        preview.Show(spot, goods, above);
        Assert.False(preview.IsTipShown);

        var buttons = ButtonTip.Create(stage.Canvas)!;
        buttons.SetData(guildId: 5, userId: 7);
        buttons.SetPos(spot, above);
        // The button tip keeps 75 away from its spot, so its arrow is expected there and not on
        // the spot itself.
        Check<ButtonTip>(spot + new Vector3(0, above ? 75 : -75, 0));
        // No guild and the player's own id: there is nothing to offer, so the tip stays hidden
        // even after SetPos.
        buttons.SetData(guildId: 0, userId: LoginMgr.Instance.LoginInfo.Value.userId);
        buttons.SetPos(spot, above);
        Assert.False(buttons.IsShow());

        void Check<T>(Vector3 point) where T : Component
        {
            stage.Game.Run(0.3);
            // A tip above its spot points down, so its arrow is on the lower side. Single also
            // fails if an earlier tip of the same type was left behind.
            CheckPlate(stage.Canvas.GetInChildren<T>().Single().Owner, point, height, above ? ComFlowTipArrowDirectional.Down : ComFlowTipArrowDirectional.Up);
        }
    }

    [Theory]
    [InlineData(-500, 1100, ComFlowTipArrowDirectional.Up)]
    [InlineData(500, -1100, ComFlowTipArrowDirectional.Down)]
    [InlineData(-500, -1000, ComFlowTipArrowDirectional.Left)]
    [InlineData(500, 1000, ComFlowTipArrowDirectional.Right)]
    public void The_floating_one_too_and_it_closes_as_its_caller_says(float x, float y, ComFlowTipArrowDirectional side)
    {
        using var game = new Headless();
        game.World.Scenes.Load("Lobby");
        var request = new ComFlowItemTips.TipsData { worldPos = new(x, y, 0), arrowDirectional = side, tips = "Finish three months of the daily puzzle to wear this frame", props = goods };
        ComFlowItemTips.ShowTips(request);
        game.Run(0.3);
        var tip = UIManager.Instance.GetFixedPopupNode().GetInChildren<ComFlowItemTips>().Single();
        CheckPlate(tip.Owner, request.worldPos, VirtualScreen.DesignHeight, side);
        // The five goods are split into rows of three and two.
        Assert.Equal((3, 2), (Shown(tip._itemList1Trans), Shown(tip._itemList2Trans)));

        Touch();
        // The first request names no closeType, and a touch leaves its tip open; only
        // AnyInputClose lets the same touch close it.
        Assert.True(tip.Owner.Active);
        (request.tips, request.props, request.closeType) = ("Later", [], ComFlowItemTips.CloseType.AnyInputClose);
        ComFlowItemTips.ShowTips(request);
        game.Run(0.3);
        // The same tip object serves the second request, so the list of the first must be hidden
        // when there are no goods.
        Assert.False(tip._itemList1Trans.Active);
        Touch();
        Assert.False(tip.Owner.Active);
        Assert.Empty(game.Errors);

        void Touch()
        {
            game.Press(new Vector2(540, 1200));
            game.Release(new Vector2(540, 1200));
            game.Step();
        }

        // Only active children count, as a row may hold items that are switched off.
        static int Shown(SceneObject row) => row.Children.Count(static item => item.Active);
    }

    static void CheckPlate(SceneObject tip, Vector3 point, int height, ComFlowTipArrowDirectional side)
    {
        var plate = tip.GetInChildren<TipBubble>().Single();
        Span<Vector3> corners = stackalloc Vector3[4];
        plate.Box.GetWorldCorners(corners);
        // Corner 0 is the lower left and corner 2 the upper right. Both are copied out here
        // because the buffer is filled again for the arrow.
        var (from, to) = (corners[0], corners[2]);
        // The plate keeps 10 from each edge, with 0.01 for rounding: 540 - 10 gives 530 sideways.
        // Half the height is a whole number, so 2405 gives 1202 and a limit of 1192.
        Assert.True(from.X >= -530.01f && to.X <= 530.01f && from.Y >= -height / 2 + 9.99f && to.Y <= height / 2 - 9.99f, $"{from} to {to}");
        var arrow = Assert.Single(plate.arrows, each => each.Owner.ActiveSelf);
        arrow.GetWorldCorners(corners);
        // Smallest and largest values are taken over all four corners, so the result also holds
        // for an arrow that is turned.
        var (left, bottom, right, top) = (corners.ToArray().Min(each => each.X), corners.ToArray().Min(each => each.Y), corners.ToArray().Max(each => each.X), corners.ToArray().Max(each => each.Y));
        // An arrow on the upper or lower side slides along x, one at the left or right along y.
        // With the plate's left edge at -530 and a spot at x = -500, it stops at -530 + 82 = -448.
        var upright = side is ComFlowTipArrowDirectional.Up or ComFlowTipArrowDirectional.Down;
        // As near to the spot as the round corners of the plate let it come.
        if (upright) Assert.Equal(Math.Clamp(point.X, from.X + 82, to.X - 82), (left + right) / 2, 0.01);
        else Assert.Equal(Math.Clamp(point.Y, from.Y + 82, to.Y - 82), (bottom + top) / 2, 0.01);
        // Away from the edges its tip is on the spot.
        if (Math.Abs(point.Y) < 700 && upright) Assert.Equal(point.Y, side == ComFlowTipArrowDirectional.Up ? top : bottom, 0.01);
    }
}
