/*
 * Starts the lobby as a program of its own, on port 7500 and in the user's local data folder
 * unless the arguments say otherwise, and keeps it running until Ctrl+C.
 */
using System.Reflection;
using Lobby;

// The lobby alone, for games on this computer: dotnet run --project src/Lobby [PORT] [FOLDER]
var port = args is [var first, ..] ? int.Parse(first) : 7500;
var folder = args is [_, var second, ..] ? second
    : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Word Sort Lobby");
var development = Assembly.GetExecutingAssembly().GetCustomAttributes<AssemblyMetadataAttribute>().Any(data => data is { Key: "Development", Value: "true" });

await using var host = await LobbyHost.Start(LobbyHost.Listen(port), new LobbySettings(folder) { Development = development });
Console.WriteLine($"The lobby answers at {host.Address}, its data are in {folder}");
var stop = new TaskCompletionSource();
Console.CancelKeyPress += (_, press) =>
{
    // Otherwise the process would end at once, and the host would not be disposed.
    press.Cancel = true;
    stop.TrySetResult();
};
await stop.Task;
