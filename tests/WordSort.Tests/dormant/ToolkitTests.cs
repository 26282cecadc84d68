/*
 * Tries each part on a small stage of its own making: mirrored pictures, recycling lists, object
 * pools, timelines, triggers, reward items, emoji text, a bent progress scale and a ring timer. A
 * test builds the part, acts on it by taps, drags, keys or calls, runs the game, and reads the
 * state or the drawn pixels. Stage and game are new for each test. Where a part calls back, the
 * calls go into a list, so that their order can be checked as well as their number.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace WordSort.Tests;

/// <summary>Parts for screens that no screen uses yet.</summary>
public sealed class ToolkitTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    Headless Game => stage.Game;

    /// <summary>Red with a green lower left corner.</summary>
    static Sprite Corner()
    {
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(100, 100));
        canvas.DrawColor(SKColors.Red);
        // Y runs down from the top, so 80 to 100 is the lower edge. The square is as large as the
        // borders and thus fills one corner slice.
        canvas.DrawRect(0, 80, 20, 20, new SKPaint { Color = SKColors.Lime });
        return new Sprite("corner", new(100, 100), recorder.EndRecording(), new Borders(20, 20, 20, 20));
    }

    /// <summary>
    /// The expected text reads upper left, upper right, lower left, lower right, then just left and
    /// right of the middle below; "x" is green. Horizontal repeats the corner at the lower right,
    /// Vertical at the upper left, Quarter in all four. Sliced shows it once.
    /// </summary>
    [Theory]
    [InlineData(MirrorType.Horizontal, ImageType.Simple, "..xx..")]
    [InlineData(MirrorType.Vertical, ImageType.Simple, "x.x...")]
    [InlineData(MirrorType.Quarter, ImageType.Simple, "xxxx..")]
    [InlineData(MirrorType.Quarter, ImageType.Sliced, "xxxx..")]
    [InlineData(MirrorType.Sliced, ImageType.Sliced, "..x...")]
    [InlineData(MirrorType.Horizontal, ImageType.Tiled, "..xx..")]
    [InlineData(MirrorType.Quarter, ImageType.Tiled, "xxxx..")]
    [InlineData(MirrorType.Tiled, ImageType.Tiled, "..xx..")]
    public void A_picture_is_made_of_one_part_of_it(MirrorType mirror, ImageType type, string expected)
    {
        var image = stage.Add<TinyImage>("Image", default, each => (each.Sprite, each.Type, each.mirrorType) = (Corner(), type, mirror));
        // 400 wide puts the edges 200 from the middle, so the points looked at lie 5 inside them.
        image.Box.SizeDelta = new(400, 400);
        Game.Step();
        using var drawn = Game.Draw(1);
        using var pixels = SKBitmap.FromImage(drawn);
        var (x, y) = (pixels.Width / 2, pixels.Height / 2);
        // Tells lime from red by the green channel alone.
        string At(int right, int down) => pixels.GetPixel(x + right, y + down).Green > 200 ? "x" : ".";
        // The four corners, and the middle of the lower edge from both sides.
        Assert.Equal(expected, At(-195, -195) + At(195, -195) + At(-195, 195) + At(195, 195) + At(-5, 195) + At(5, 195));
    }

    sealed class Item : SimpleListItem<string>
    {
        /// <summary>
        /// Static, so it lives on from one run of the test to the next; compare it with an earlier
        /// reading, not with a fixed number.
        /// </summary>
        public static int Recycled;
        public string Shown = "";
        protected override void OnData(string data) => Shown = data;
        public override void OnRecycle() => Recycled++;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_list_of_any_length_has_a_few_items_and_measures_each_new_list(bool vertical)
    {
        // The pattern itself stands far aside and inactive, so it isn't among the items that Shown
        // counts.
        var template = stage.Add<Item>("Template", new(5000, 0));
        template.Box.SizeDelta = new(100, 100);
        template.Owner.ActiveSelf = false;
        var list = stage.Add<SimpleList>("List", default, each =>
        {
            var content = SceneObject.Create("Content", each.Owner);
            var area = each.Owner.Add<ScrollArea>();
            area.Content = content.Box;
            (each.itemPrefab, each.vertical, each.snap) = (template.Owner, vertical, true);
        });
        list.Box.SizeDelta = new(500, 500);
        Game.Step();
        // Sorted by index, because reused items needn't stand in the order of the list. Inactive
        // ones are left out.
        string[] Shown() => [.. list.Owner.GetInChildren<Item>(includeInactive: false).OrderBy(item => item.Index).Select(item => item.Shown)];

        list.Set<Item, string>([.. Enumerable.Range(0, 100).Select(number => $"{number}")]);
        Game.Step();
        Assert.Equal("0", Shown()[0]);
        // Five items of 100 fill the view of 500; two more are kept beyond it.
        Assert.Equal(7, Shown().Length);
        list.ScrollTo(50, 0.3f);
        // The player's hand doesn't break it off.
        Game.Drag("Canvas/List", vertical ? new Vector2(0, -200) : new Vector2(200, 0), 0.1);
        // The drag falls into the 0.3 seconds of scrolling. Item 50 still ends at 50 × 100 = 5000.
        Game.Run(0.5);
        Assert.Contains("50", Shown());
        Assert.InRange(Shown().Length, 5, 10);
        var area = list.Get<ScrollArea>()!;
        Assert.Equal(5000, vertical ? area.Offset.Y : area.Offset.X, 1f);
        // With no duration the items are there at once, without a step.
        list.ScrollTo(20, 0);
        Assert.Contains("20", Shown());
        // Comes to rest with a whole item.
        Game.Drag("Canvas/List", vertical ? new Vector2(0, 130) : new Vector2(-130, 0), 1);
        Game.Run(3);
        // Items are 100 long, so a remainder of 0 means that the list rests at the start of one.
        Assert.Equal(0, (vertical ? area.Offset.Y : area.Offset.X) % 100, 1f);

        list.Set<Item, string>(["a", "b"]);
        Game.Step();
        Assert.Equal(["a", "b"], Shown());
        // Two items take 200 of 500, so there is nowhere to scroll and both directions are off.
        // The offset of the long list must not linger.
        Assert.Equal((Vector2.Zero, false, false), (area.End, area.Vertical, area.Horizontal));
        var before = Item.Recycled;
        // Destroying the list must recycle both items still shown.
        list.Owner.DestroyNow();
        Assert.Equal(before + 2, Item.Recycled);
    }

    [Fact]
    public void Pools_give_back_what_they_got()
    {
        var root = SceneObject.Create("Root", stage.Canvas);
        var pool = new EffectNodePool(root);
        pool.Register("Prefabs/Game/UI/Words/Lamp", "lamp", 2);
        // There is nothing at this path, so no template is kept under the name.
        pool.Register("Prefabs/Nowhere", "nothing", 2);
        Assert.Equal((2, false), (pool.IdleCount("lamp"), pool.HasTemplate("nothing")));
        // Two were made in advance, so the third has to be made on demand.
        var lamps = Enumerable.Range(0, 3).Select(_ => pool.GetNode("lamp", stage.Canvas)!).ToList();
        Assert.All(lamps, lamp => Assert.True(lamp.Active));
        pool.ReturnNode(lamps[0]);
        // Returning the same lamp twice must count once, or it could be lent to two users.
        pool.ReturnNode(lamps[0]);
        Assert.Equal(1, pool.IdleCount("lamp"));
        Assert.Same(lamps[0], pool.GetNode("lamp", stage.Canvas));
        // Takes back all three lamps, though none is handed over by name.
        pool.ReturnAll();
        Assert.Equal(3, pool.IdleCount("lamp"));
        pool.Clear();
        Game.Step();
        Assert.Empty(root.Children);

        var template = SceneObject.Create("Card", stage.Canvas);
        var cards = new MultiNodePool();
        var card = cards.Get(template, "", stage.Canvas)!;
        Assert.True(template.ActiveSelf);
        cards.Recycle(card);
        // Found by name: an object called "Card" and the path "Prefabs/Card" lead to the same
        // pool, so no template is needed.
        Assert.Same(card, cards.Get(null, "Prefabs/Card", stage.Canvas));
        // Of a kind that it has never seen.
        var other = SceneObject.Create("Other(Clone)", stage.Canvas);
        // The pool has none of this kind to put it with, and leaves it alive.
        cards.Recycle(other);
        Assert.True(other.Alive());
        var few = new SimpleNodePool(template, maxNode: 2);
        few.Prewarm(5, stage.Canvas);
        Assert.Equal(3, few.Count);
    }

    /// <summary>
    /// Keeps the list on the clip and not in the behaviour, so that calls made through different
    /// timelines end up in one place.
    /// </summary>
    sealed class Told : PlayableAssetBase
    {
        public readonly List<string> All = [];
        public override PlayableBehaviourBase CreateBehaviour() => new Behaviour(All);

        sealed class Behaviour(List<string> told) : PlayableBehaviourBase
        {
            protected override void OnEnter() => told.Add("enter");
            protected override void OnExit() => told.Add("exit");
            protected override void OnStopped() => told.Add("stopped");
            protected override void OnFinish() => told.Add("finish");
        }
    }

    [Fact]
    public void A_timeline_plays_its_clips()
    {
        SceneObject.Create("Launcher").Add<Launcher>();
        Game.Step();
        // Lasts from second 1 to 2: nothing at 0.9, entered by 1.4, left by 2.4.
        var clip = stage.Add<Told>("Clip", default, each => (each.start, each.duration) = (1, 1));
        var timeline = new Timeline(clip.Owner);
        timeline.Play();
        Game.Run(0.9);
        Assert.Empty(clip.All);
        Game.Run(0.5);
        Assert.Equal(["enter"], clip.All);
        Game.Run(1);
        Assert.Equal(["enter", "exit"], clip.All);
        // The clip has been left already, so only "finish" follows, and the object is switched
        // off.
        timeline.Finish();
        Assert.Equal(["enter", "exit", "finish"], clip.All);
        Assert.False(clip.Owner.ActiveSelf);
        clip.All.Clear();
        timeline.Play();
        Game.Run(1.5);
        // At 1.5 seconds the clip is still on, so finishing tells "finish" first and "exit" after
        // it.
        timeline.Finish();
        Assert.Equal(["enter", "finish", "exit"], clip.All);
        clip.All.Clear();
        var second = new Timeline(clip.Owner);
        // This timeline was never played and still tells "exit" and "stopped"; the second call
        // adds nothing.
        second.Stop();
        second.Stop();
        Assert.Equal(["exit", "stopped"], clip.All);
    }

    [Fact]
    public void Triggers_tell_what_happens_to_their_object()
    {
        var told = new List<TriggerEvent>();
        // Sets key 7 and checks that it comes back with the event. A wrong key would put None into
        // the list and fail the comparison.
        void Listen(BaseTrigger trigger, TriggerEvent kind)
        {
            trigger.Initialization(kind, 7);
            trigger.AddListener((told_, sender, _) => told.Add(sender.Key == 7 ? told_ : TriggerEvent.None));
        }
        Listen(stage.Add<PointerClickTrigger>("Button"), TriggerEvent.PointerClick);
        Listen(stage.Canvas.Find("Button")!.Add<DoublePointerClickTrigger>(), TriggerEvent.DoubleClick);
        var outside = 0;
        stage.Add<UIClickOutsideHide>("Panel", new(0, 300)).RegisterEvent(() => outside++);
        Game.Step();
        // The second tap gives a click and then a double click. The third is only a click, since a
        // pair is used up once told.
        for (var i = 0; i < 3; i++) Game.Tap("Canvas/Button");
        Assert.Equal([TriggerEvent.PointerClick, TriggerEvent.PointerClick, TriggerEvent.DoubleClick, TriggerEvent.PointerClick], told);
        Assert.Equal(3, outside);
        // Inside the panel, so this one doesn't count.
        Game.Tap("Canvas/Panel");
        Assert.Equal(3, outside);
        // Where nothing is.
        Game.Press(new Vector2(1, 1));
        Game.Release(new Vector2(1, 1));
        Assert.Equal(3, outside);

        told.Clear();
        Listen(stage.Add<SubmitTrigger>("Field", new(0, -300)), TriggerEvent.Submit);
        Listen(stage.Canvas.Find("Field")!.Add<DropTrigger>(), TriggerEvent.Drop);
        Listen(stage.Canvas.Find("Field")!.Add<CancelTrigger>(), TriggerEvent.Cancel);
        stage.Add<DragTrigger>("Thing", new(300, -300));
        Game.Step();
        // The field has to be chosen by a tap before Enter can reach it.
        Game.Tap("Canvas/Field");
        Game.Send(new KeyInput(Key.Enter, Shift: false, Command: false));
        // Thing stands 300 to the right of the field, so this carries it exactly onto it.
        Game.Drag("Canvas/Thing", new Vector2(-300, 0), 0.2);
        Game.Step();
        Game.Send(new KeyInput(Key.Back, Shift: false, Command: false));
        Game.Step();
        Assert.Equal([TriggerEvent.Submit, TriggerEvent.Drop, TriggerEvent.Cancel], told);
    }

    [Fact]
    public void A_reward_without_a_place_only_goes()
    {
        var item = stage.Add<NormalRewardItem>("Reward", set: each =>
            (each.icon, each.txtNum) = (SceneObject.Create("Icon", each.Owner).Add<Image>(), SceneObject.Create("Count", each.Owner).Add<UIText>()));
        // Shown twice on purpose: the count moves to 20 and must not move by another 20.
        for (var i = 0; i < 2; i++) item.ShowReward(GoodsInfoHelper.CreateGoodsInfo((long)PropId.HINTPROP, 5));
        Assert.Equal(("x5", 20f), (item.txtNum.Content, item.txtNum.Box.AnchoredPosition.X));
        // Gold has no "x" and puts the count back to 0, so nothing stays from the item shown
        // before.
        item.ShowReward(GoodsInfoHelper.CreateGoodsInfo((long)PropId.GOLD, 5));
        Assert.Equal(("5", 0f), (item.txtNum.Content, item.txtNum.Box.AnchoredPosition.X));
        // Without a target no animation comes back, and the item is just hidden.
        Assert.Null(item.PlayAnimation(0, null));
        Assert.False(item.Owner.ActiveSelf);
    }

    [Fact]
    public void Names_fit_and_emoji_may_leave_their_room_blank()
    {
        EmojiHelper.Init();
        var text = stage.Add<EmojiText>("Name", set: each => (each.Size, each.Wrap) = (60, false));
        text.Owner.Components[0].DestroyNow();
        const string name = "Captain Seahorse";
        var width = text.GetTextWidth(name[..7]);
        Assert.Equal("Captain", text.OptimizeName(name, ellipsis: false, width));
        // Without a width the text's own box is the limit, and the same letters fit.
        Assert.Equal("Captain", text.OptimizeName(name, ellipsis: false));
        // Cuts at the front, so the end of the name stays.
        Assert.EndsWith("horse", text.OptimizeName(name, ellipsis: false, fromEnd: true));
        // A line break counts as a whole box width on top of the letters.
        Assert.Equal(width + text.Box.Width, text.GetTextWidth("Captain\n"), 0.5f);
        text.AutoNewLine("CaptainSea", width);
        Assert.Equal("Captain\nSea", text.Content);

        text.Content = "\U0001F30A";
        Assert.True(Painted() > 500);
        var room = text.PreferredWidth;
        text.m_showEmoji = false;
        // Nothing is painted, but the emoji still takes up its width, so the text around it
        // wouldn't shift.
        Assert.Equal((0, room), (Painted(), text.PreferredWidth));
        text.m_showEmoji = true;
        Assert.True(Painted() > 500);

        // Counts the pixels that differ from the upper left one, which serves as background. The
        // step lets a change of the text take effect before drawing.
        int Painted()
        {
            Game.Step();
            using var drawn = Game.Draw(1);
            using var pixels = SKBitmap.FromImage(drawn);
            return pixels.Pixels.Count(pixel => pixel != pixels.GetPixel(0, 0));
        }
    }

    /// <summary>
    /// The first half of the way covers 0 to 0.8 and the second 0.8 to 1: 0.25 gives 0.4, and 0.75
    /// gives 0.8 + 0.1 = 0.9. Values outside 0 to 1 end at the nearer limit.
    /// </summary>
    [Theory]
    [InlineData(0.25f, 0.4f)]
    [InlineData(0.75f, 0.9f)]
    [InlineData(0.5f, 0.8f)]
    [InlineData(1.5f, 1)]
    [InlineData(-1, 0)]
    public void A_bar_runs_faster_where_there_is_more_to_see(float done, float expected)
    {
        var map = new NonlinearProgressHelper(stage.Add<ProgressCtr3>("Bar"));
        // One break makes two pieces, each with its own start and end, so four values are needed.
        map.SetData([0.5f], [0, 0.8f, 0.8f, 1]);
        // Too few: all stays as it is.
        map.SetData([0.5f], [0, 0.8f]);
        Assert.Single(Game.Errors);
        Game.Logged.Clear();
        Assert.Equal(expected, map.Map(done), 0.001f);
    }

    [Fact]
    public void A_ring_fills_from_where_it_stands()
    {
        var ends = 0;
        var timer = stage.Add<CircularTimer>("Ring", set: timer => (timer.fillImage, timer.didFinishedTimerTime) = (timer.Get<Image>()!, () => ends++));
        timer.SetProgress(0.2f);
        timer.StartTimer(10, startTime: 4);
        Game.Run(1);
        // The ring fills the part that was open, from 0.2 to 1. At 5 of 10 seconds that is 0.2 +
        // 0.8 × 0.5 = 0.6.
        Assert.Equal(0.6f, timer.fillImage.FillAmount, 0.01f);
        timer.fillType = FillType.Tick;
        // That would be second 11; time stops at 10, the ring is full, and the end is told once.
        Game.Run(6);
        Assert.Equal((1f, 10f, 1), (timer.fillImage.FillAmount, timer.CurrentTime, ends));
    }
}
