// dotnet run -c Release --project bench/Engine.Bench
// What the scene costs on top of plain drawing, and what it costs when nothing happens. Times are medians of one run, so compare them with each other.
using System.Diagnostics;
using Engine;
using SkiaSharp;

const int Rounds = 300;
using var game = new Headless();
var world = game.World;
var canvas = SceneObject.Create("Canvas");
canvas.Add<Canvas>();
// The drawing is halved, so 540 by 1202 pixels show 1080 by 2404 units. The recording canvas gets
// the same scale, and each call of world.Draw the same 0.5.
using var surface = SKSurface.Create(new SKImageInfo(540, 1202));
surface.Canvas.Scale(0.5f);

// A board: one picture over the whole screen, and 30 tiles with a word and its shadow.
var wall = SceneObject.Create("wall", canvas);
wall.Box.Stretch();
wall.Add<Image>().Sprite = world.Assets.Sprite("scenery/wall");
for (var i = 0; i < 30; i++)
{
    // Five columns from -420 to 420 and six rows from 700 down to -300: tile 7 has column 2 and
    // row 1 and stands at (0, 500).
    var tile = SceneObject.Create("tile", canvas);
    (tile.Box.SizeDelta, tile.Box.AnchoredPosition) = (new(200, 150), new(-420 + i % 5 * 210, 700 - i / 5 * 200));
    var plate = tile.Add<Image>();
    (plate.Sprite, plate.Type) = (world.Assets.Sprite("parts/tile-normal"), ImageType.Sliced);
    var word = SceneObject.Create("word", tile);
    word.Box.Stretch();
    var text = word.Add<Text>();
    (text.Content, text.ShadowColor, text.ShadowOffset) = ("Word " + i, Color.Black, new(0, -3));
}
// What a draw does only the first time is over before the recording and the measurements.
for (var i = 0; i < 5; i++) Draw();
using var recorder = new SKPictureRecorder();
var recording = recorder.BeginRecording(SKRect.Create(540, 1202));
recording.Scale(0.5f);
world.Draw(recording, 0.5f);
using var calls = recorder.EndRecording();

// This canvas has no scale of its own, because the recorded calls already contain it. Playing them
// back runs no code of the scene, which makes the result the divisor for the board.
using var plain = SKSurface.Create(new SKImageInfo(540, 1202));
var bare = Median(() => plain.Canvas.DrawPicture(calls));
Report("the same calls on a bare canvas", bare);
Report("board of 30 tiles drawn", Median(Draw), bare, "x");
Report("board standing still, a frame", Median(() => game.World.Frame(1 / 60.0, [])));
Allocated("board standing still", () => game.World.Frame(1 / 60.0, []));
Allocated("board drawn again", Draw);

// These objects stay until the canvas is destroyed, so the measurements up to there include them.
for (var i = 0; i < 2000; i++) SceneObject.Create("idle", canvas).Add<Image>().Color = Color.Clear;
game.Step(3);
Report("2,000 idle objects more, a frame", Median(() => game.World.Frame(1 / 60.0, [])));

// ToArray creates the 200 objects once. Without it, each loop over boxes would run the query again
// and create more.
var boxes = Enumerable.Range(0, 200).Select(_ => SceneObject.Create("moving").Box).ToArray();
foreach (var box in boxes) box.MoveAnchored(new System.Numerics.Vector2(100, 100), 1).Loop(-1, LoopKind.BackAndForth);
game.Step(3);
Report("200 tweens, a frame", Median(() => game.World.Frame(1 / 60.0, [])));
Allocated("200 tweens", () => game.World.Frame(1 / 60.0, []));

// Otherwise the tweens would still run in the frames measured for the animations.
world.Tweens.KillAll();
foreach (var box in boxes[..30])
{
    var animator = box.Owner.Add<Animator>();
    animator.Animations.Add(Animation.Parse("Clips/Pop"));
    animator.Play("Pop", loop: true);
}
game.Step(3);
Report("30 animations, a frame", Median(() => game.World.Frame(1 / 60.0, [])));
Allocated("30 animations", () => game.World.Frame(1 / 60.0, []));

// The animators go with their objects. What is left to draw is the board with its idle objects,
// the base for the particles below.
foreach (var box in boxes) box.Owner.Destroy();
var before = Median(Draw);
var effect = new SceneObject("effect");
effect.Box.SizeDelta = new(1000, 2000);
var particles = effect.Add<Particles>();
(particles.Sprites, particles.Place) = ([world.Assets.Sprite("parts-effects/paper")!], BirthPlace.Box);
(particles.Rate, particles.Loop, particles.Spin, particles.Speed) = (300, true, new(-90, 90), new(50, 200));
effect.SetParent(canvas);
// Particles need time to gather before a frame with them is typical.
game.Step(120);
Report("300 particles, a frame", Median(() => game.World.Frame(1 / 60.0, [])));
Report("300 particles drawn on the board", Median(Draw), before, "x the board");

// A list of 10,000 rows in place of the board, flying past at three screens a second.
canvas.Destroy();
canvas = SceneObject.Create("Canvas");
canvas.Add<Canvas>();
var row = SceneObject.Create("row", canvas);
row.Box.SizeDelta = new(980, 150);
(row.Add<Image>().Sprite, row.Get<Image>()!.Type) = (world.Assets.Sprite("parts-lobby/row"), ImageType.Sliced);
for (var i = 0; i < 3; i++)
{
    var text = SceneObject.Create("text", row);
    (text.Box.SizeDelta, text.Box.AnchoredPosition) = (new(300, 100), new(-320 + 320 * i, 0));
    text.Add<Text>();
}
var view = SceneObject.Create("view", canvas);
view.Box.Stretch();
view.Add<Clip>();
var area = view.Add<ScrollArea>();
area.Content = SceneObject.Create("content", view).Box;
var list = view.Add<RecyclingList>();
list.Templates = [row];
// Bind writes the same text into the row's three children. Each child of the template must have a
// Text, or the loop fails on null.
list.Bind = (index, shown) =>
{
    foreach (var text in shown.Children) text.Get<Text>()!.Content = $"Row {index}";
};
list.Count = 10_000;
game.Step(3);
var still = Median(Draw);
Report("list standing still, drawn", still);
Report("list flying, frame and drawing", Median(() =>
{
    // Set again in each round, so the speed is the same whatever a frame makes of it. At 7200
    // units a second a frame covers 120, less than a row of 150. The ratio includes the frame as
    // well, while the still list was only drawn.
    area.Velocity = new(0, 7200);
    world.Frame(1 / 60.0, []);
    Draw();
}), still, "x");
Console.WriteLine($"{list.ObjectCount} objects for {list.Count} rows, now at row {list.Shown.First().Index}");

void Draw() => world.Draw(surface.Canvas, 0.5f);

// Without a base the ratio is left out; 3 ms against 2 ms prints 1.50.
static void Report(string what, double time, double against = 0, string sign = "") =>
    Console.WriteLine($"{what,-34} {time,7:0.000} ms{(against > 0 ? $"  {time / against:0.00} {sign}" : "")}");

static void Allocated(string what, Action work)
{
    // One call goes ahead uncounted, so buffers created once don't show. Only this thread's
    // allocations count, and the division drops the remainder: 1,050 bytes in 100 calls print as
    // 10.
    work();
    var before = GC.GetAllocatedBytesForCurrentThread();
    for (var i = 0; i < 100; i++) work();
    Console.WriteLine($"{what,-34} {(GC.GetAllocatedBytesForCurrentThread() - before) / 100,7} bytes");
}

static double Median(Action work)
{
    var times = new double[Rounds];
    for (var round = 0; round < Rounds; round++)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        times[round] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
    Array.Sort(times);
    // Of 300 sorted times this is index 150, the upper of the two in the middle.
    return times[Rounds / 2];
}
