/*
 * Tests that the lobby keeps the last Tracking.Most records, each once, even after a restart with
 * a torn file. Send builds a request through Game, swaps its body for one encrypted the way
 * tracking wants it, and returns the result code. Kept reads the records' ids back from the lobby,
 * and Numbers makes the ids expected there.
 */
using Kestrow;
using Messages;

namespace Lobby.Tests;

public sealed class TrackingTests
{
    [Fact]
    public async Task The_last_records_are_kept_each_once_over_restarts()
    {
        const int batch = 5000;
        await using var test = await TestLobby.Start();
        using var game = new Game(test);
        await game.SignIn();
        // Sends twice as many as are kept, so the first half must have gone. Twice Most has to be
        // a multiple of the batch, or the last batch would overshoot.
        for (var first = 0; first < 2 * Tracking.Most; first += batch) Assert.Equal("0", await Send(first, batch));
        Assert.Equal(Numbers(Tracking.Most, Tracking.Most), Kept());

        // A kill has left half a line behind, and the answer to a batch was lost.
        await test.Restart(() => File.AppendAllText(Path.Combine(Path.GetDirectoryName(test.StorePath)!, "tracking.jsonl"), "\n{\"uuid\":\"a dev"));
        // Ten of these ids are kept already and ten are new. After both sendings only ten have
        // been added, so the oldest kept is Most + 10.
        Assert.Equal("0", await Send(2 * Tracking.Most - 10, 20));
        Assert.Equal("0", await Send(2 * Tracking.Most - 10, 20));
        Assert.Equal(Numbers(Tracking.Most + 10, Tracking.Most), Kept());

        Assert.NotEqual("0", await Send(0, 1, header: "somebody else's"));

        IEnumerable<string> Kept() => test.Lobby.Get<Tracking>().Records.Select(record => record.data_id);
        static IEnumerable<string> Numbers(int first, int count) => Enumerable.Range(first, count).Select(number => $"{number}");

        async Task<string> Send(int first, int count, string? header = null)
        {
            var data = new TrackData();
            data.info.AddRange(Numbers(first, count).Select(number => new Buried { data_id = number }));
            var (bytes, secrets) = (MessageBytes.Write(data), LobbySecrets.Current);
            using var request = game.Request(LobbyPaths.Tracking, bytes);
            // Request has made the nonce and put it into the headers; the new body must be
            // encrypted with the same one.
            var nonce = request.Headers.GetValues(LobbyHeaders.Nonce).Single();
            request.Content = new ByteArrayContent(RequestCipher.EncryptForTracking(bytes, nonce, secrets.ReleaseRequestSalt));
            request.Headers.Add(secrets.TrackingHeader, header ?? secrets.TrackingHeaderValue);
            using var reply = await game.Send(request);
            return reply.Headers.GetValues(LobbyHeaders.ResultCode).Single();
        }
    }
}
