/*
 * Times how long a page of 60 rows takes to receive new names and be drawn, once with bare texts
 * and twice with the nickname prefab. Measure runs the bare page first, because its median is what
 * the two others are divided by. Page builds the rows under a canvas of their own, times the
 * rounds and removes the canvas again.
 */
using System.Diagnostics;
using Engine;
using WordSort;

/// <summary>What a list of 60 players costs by the look of their names, compared with bare texts.</summary>
static class NameList
{
    const int Rows = 60, Rounds = 60;

    static readonly string[] names =
        ["Emilia", "Maximilian von Hohenstein", "عبدالرحمن الطويل", "Zoe 👨‍👩‍👧‍👦 at home", "<b>I</b> {1f600} <3 {you}", "🇪🇬👩🏽‍🚀👍🏿"];

    public static void Measure()
    {
        using var game = new Headless();
        EmojiHelper.Init();
        // A plain time of 0 marks the page that is itself the measure, and its ratio prints as 1.
        var plain = Page(game, "texts", node => node.Add<Text>(), (text, name) => text.SetTextEllipsis(name, 0), 0);
        Page(game, "plain names", Name, (nick, name) => nick.ShowNick(name, 1), plain);
        Page(game, "golden names", Name, (nick, name) => nick.ShowNick(name, 2), plain);

        static CommonNickText Name(SceneObject node) =>
            World.Current.Assets.Instantiate("Prefabs/Common/TextCommon/CommonNickText", node)!.Get<CommonNickText>()!;
    }

    /// <returns>the time for filling and drawing the page with new names</returns>
    static double Page<T>(Headless game, string what, Func<SceneObject, T> make, Action<T, string> show, double plain)
    {
        var canvas = SceneObject.Create("Canvas");
        canvas.Add<Canvas>();
        var rows = Enumerable.Range(0, Rows).Select(i =>
        {
            // Two columns at x -250 and 250, with 66 between rows: the last, i = 59, stands at y =
            // 1000 - 29 * 66 = -914.
            var node = SceneObject.Create("Row", canvas);
            (node.Box.SizeDelta, node.Box.AnchoredPosition) = (new(400, 60), new(i % 2 * 500 - 250, 1000 - i / 2 * 66));
            return make(node);
        }).ToArray();
        var times = new double[Rounds];
        for (var round = 0; round < Rounds; round++)
        {
            var start = Stopwatch.GetTimestamp();
            // The digit at the end changes with every round, so no row is given the text it
            // already shows: row 0 gets Emilia0, then Emilia1.
            for (var i = 0; i < Rows; i++) show(rows[i], names[i % names.Length] + (round + i) % 10);
            game.Draw().Dispose();
            times[round] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        canvas.DestroyNow();
        Array.Sort(times);
        var time = times[Rounds / 2];
        Console.WriteLine($"60 {what,-15} {time,7:0.00} ms  {(plain > 0 ? time / plain : 1),6:0.00} x texts");
        return time;
    }
}
