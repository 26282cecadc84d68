using System.Diagnostics;
using System.Globalization;
using Engine;
using SkiaSharp;
using WordSort;

namespace Lobby.Bench;

/// <summary>Starts of the game, each in a process of its own: what is slow in them is what a process does for the first time.</summary>
static class GameStart
{
    public static void Compare(int rounds)
    {
        var (without, with) = (new List<double[]>(), new List<double[]>());
        for (var round = 0; round < rounds; round++)
        {
            without.Add(Measure("alone"));
            with.Add(Measure("lobby"));
        }
        Report("the game's start", 0);
        Report("from its picture on", 1);

        // The best of each, because other programs take their share.
        void Report(string what, int which)
        {
            var (alone, both) = (without.Min(times => times[which]), with.Min(times => times[which]));
            Console.WriteLine($"{what,-20} {alone:0} ms, with the lobby {both:0} ms  {both / alone:0.00}x");
        }
    }

    /// <returns>the whole start, and the time from the first picture to the scene "Lobby", with the sign-in</returns>
    static double[] Measure(string how)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(typeof(GameStart).Assembly.Location);
        start.ArgumentList.Add("start");
        start.ArgumentList.Add(how);
        using var game = Process.Start(start)!;
        return [.. game.StandardOutput.ReadToEnd().Split(' ').Select(time => double.Parse(time, CultureInfo.InvariantCulture))];
    }

    /// <summary>Up to the scene "Lobby". Frames come at their real pace, as in the window.</summary>
    public static int Play(bool withLobby)
    {
        var folder = Directory.CreateTempSubdirectory("lobby").FullName;
        var begin = Stopwatch.GetTimestamp();
        using var lobby = withLobby ? new GameLobby() : null;
        using var game = new Headless();
        GameDefine.Build = new BuildSettings(Servers: new LobbyServers(lobby?.Address ?? GameLobby.Nowhere));
        using var surface = SKSurface.Create(new SKImageInfo(540, 1202));
        surface.Canvas.Scale(0.5f);
        game.World.Scenes.Load("Launch");
        var frame = Stopwatch.GetTimestamp();
        var firstPicture = 0.0;
        for (var first = true; game.World.Scenes.Active.Name != "Lobby"; first = false)
        {
            game.Step();
            game.World.Draw(surface.Canvas, 0.5f);
            if (first)
            {
                lobby?.Start(new LobbySettings(folder));
                firstPicture = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
            }
            frame += Stopwatch.Frequency / 60;
            if (Stopwatch.GetElapsedTime(Stopwatch.GetTimestamp(), frame) is { Ticks: > 0 } left) Thread.Sleep(left);
            else frame = Stopwatch.GetTimestamp();
            if (Stopwatch.GetElapsedTime(begin).TotalSeconds > 30) throw new TimeoutException(string.Join("\n", game.Errors));
        }
        var all = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        if (withLobby && !LoginMgr.Instance.isLogined) throw new InvalidOperationException("The lobby scene came before the sign-in");
        Console.Write(string.Create(CultureInfo.InvariantCulture, $"{all} {all - firstPicture}"));
        lobby?.Dispose();
        Directory.Delete(folder, true);
        return 0;
    }
}
