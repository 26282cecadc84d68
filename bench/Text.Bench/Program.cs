// dotnet run -c Release --project bench/Text.Bench
// What a page of 60 texts costs: laid out, painted for the first time, and drawn again while it stands still.
// Times are medians; the last column is their ratio to the smallest texts, which hardly depends on the machine.
using System.Diagnostics;
using Engine;
using SkiaSharp;

const int Rounds = 200;
var body = new TextSettings { Weight = 600, Size = 36, LetterSpacing = 0 };
var name = new TextSettings { Size = 42, Wrap = false, Overflow = TextOverflow.Ellipsis };
var title = new TextSettings { Size = 72, MinSize = 40 };
var plain = new TextPaint { Soft = 0 };
var outlined = new TextPaint { Outline = 0.07f, OutlineColor = Color.Parse("#12306f"), ShadowColor = Color.Parse("#12306f"), ShadowOffset = new SKPoint(0, 0.08f) };

(string Text, TextSettings Settings, TextPaint Paint)[] kinds =
[
    ("Find four words that belong together and put them into one group.", body, plain),
    ("A player with quite a long name", name, TextPaint.Default),
    ("Congratulations!", title, outlined),
    ("<color=#2286CD><u><link>Terms of service</link></u></color> and more", body, plain),
    ("اعثر على أربع كلمات 25", body, plain),
    ("1,280", name, TextPaint.Default),
];
// Six kinds in turn, so each stands on the page ten times.
var page = Enumerable.Range(0, 60).Select(i => kinds[i % kinds.Length]).ToArray();
var layouts = new TextLayout[page.Length];
// One picture for each text, kept through all measurements, so that a later draw can use what an
// earlier one left.
var pictures = page.Select(_ => new TextPicture()).ToArray();
using var surface = SKSurface.Create(new SKImageInfo(1080, 2400));

void LayOut(int i) => layouts[i] = new TextLayout(page[i].Text, page[i].Settings, 420, 200);
// Two columns 540 wide and 30 rows 80 high just fill the 1080 x 2400 surface. Restore takes the
// shift back, or the shifts would add up.
void Draw(int i)
{
    surface.Canvas.Save();
    surface.Canvas.Translate(i % 2 * 540, i / 2 * 80);
    pictures[i].Draw(surface.Canvas, layouts[i], page[i].Paint, Color.White);
    surface.Canvas.Restore();
}

// Sixty layouts of a single letter, the divisor of every ratio that Report prints, so it has to be
// measured first.
var bare = Median(i => _ = new TextLayout("a", body));
// This also fills layouts, which Draw needs.
Report("laid out", Median(LayOut));
// New layouts before each round, made off the clock, so each picture meets one it hasn't drawn
// yet.
Report("painted", Median(Draw, LayOut));
// Nothing is prepared here: the layouts from the last painted round stay, and the pictures meet
// the same ones again.
Report("drawn again", Median(Draw));
// Counts only what this thread allocates, over one drawing of the whole page.
var before = GC.GetAllocatedBytesForCurrentThread();
for (var i = 0; i < page.Length; i++) Draw(i);
Console.WriteLine($"memory for drawing again: {GC.GetAllocatedBytesForCurrentThread() - before} bytes");

NameList.Measure();

void Report(string what, double time) => Console.WriteLine($"60 texts {what,-12} {time,7:0.00} ms  {time / bare,6:0.0} x sixty single letters");

// The time is for all 60 texts together, not for one. Preparing ends before the clock starts, and
// of the 200 sorted times the one at index 100 is returned.
double Median(Action<int> work, Action<int>? prepare = null)
{
    var times = new double[Rounds];
    for (var round = 0; round < Rounds; round++)
    {
        for (var i = 0; prepare != null && i < page.Length; i++) prepare(i);
        var start = Stopwatch.GetTimestamp();
        for (var i = 0; i < page.Length; i++) work(i);
        times[round] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
    Array.Sort(times);
    return times[Rounds / 2];
}
