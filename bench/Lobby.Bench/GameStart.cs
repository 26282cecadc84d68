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
        var (without, with) = (new List<double>(), new List<double>());
        for (var round = 0; round < rounds; round++)
        {
            without.Add(Measure("alone"));
            with.Add(Measure("lobby"));
        }
        // The best of each, because other programs take their share.
        Console.WriteLine($"the game's start     {without.Min():0} ms, with the lobby {with.Min():0} ms  {with.Min() / without.Min():0.00}x");
    }

    static double Measure(string how)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(typeof(GameStart).Assembly.Location);
        start.ArgumentList.Add("start");
        start.ArgumentList.Add(how);
        using var game = Process.Start(start)!;
        return double.Parse(game.StandardOutput.ReadToEnd(), CultureInfo.InvariantCulture);
    }

    /// <summary>Frames come at their real pace, as in the window.</summary>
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
        for (var first = true; game.World.Scenes.Active.Name != "Lobby"; first = false)
        {
            game.Step();
            game.World.Draw(surface.Canvas, 0.5f);
            if (first) lobby?.Start(new LobbySettings(folder));
            frame += Stopwatch.Frequency / 60;
            if (Stopwatch.GetElapsedTime(Stopwatch.GetTimestamp(), frame) is { Ticks: > 0 } left) Thread.Sleep(left);
            else frame = Stopwatch.GetTimestamp();
            if (Stopwatch.GetElapsedTime(begin).TotalSeconds > 30) throw new TimeoutException(string.Join("\n", game.Errors));
        }
        Console.WriteLine(Stopwatch.GetElapsedTime(begin).TotalMilliseconds.ToString(CultureInfo.InvariantCulture));
        lobby?.Dispose();
        Directory.Delete(folder, true);
        return 0;
    }
}
