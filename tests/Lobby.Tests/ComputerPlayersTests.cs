/*
 * Tests the made-up field of computer players, which is worked out for any given time. The tests
 * ask for the field at several times and compare spread of levels, daily progress and identity,
 * with bounds instead of exact numbers where players differ.
 */
namespace Lobby.Tests;

public sealed class ComputerPlayersTests
{
    const long Day = 86_400_000;
    const long Today = 1790000000000;

    readonly ComputerPlayers players = new("DE");

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(365)]
    [InlineData(5 * 365)]
    public void The_field_keeps_its_shape(int days)
    {
        // The same bounds apply today and five years on, so newcomers must keep replacing those
        // who have climbed.
        var time = Today + days * Day;
        var levels = players.At(time).Select(player => player.LevelAt(time)).ToArray();
        Assert.InRange(Part(level => level <= 10), 0.17, 0.24);
        Assert.InRange(Part(level => level < 50), 0.46, 0.54);
        Assert.InRange(Part(level => level > 500), 0.1, 0.15);
        Assert.InRange(levels.Max(), 1500, 2000);
        Assert.Equal(1, levels.Min());

        double Part(Func<int, bool> which) => levels.Count(which) / (double)ComputerPlayers.Count;
    }

    [Fact]
    public void They_play_on_every_day_and_never_back()
    {
        foreach (var player in players.At(Today))
        {
            // Looks at up to seven full days from a player's start. Somebody who began less than a
            // day ago has no pair of nights and is checked by the hour only.
            var nights = Enumerable.Range(0, 8).Select(night => player.Start + night * Day).Where(night => night <= Today).ToArray();
            foreach (var (night, next) in nights.Zip(nights.Skip(1))) Assert.InRange(player.Wins(night, next), 1, 15);
            for (var hour = 0; hour < 48; hour++)
                Assert.True(player.Wins(Today + hour * Day / 24, Today + (hour + 1) * Day / 24) >= 0);
        }
    }

    [Fact]
    public void Who_stops_is_followed_by_somebody_else_and_still_known()
    {
        var now = players.At(Today).ToDictionary(player => player.Id);
        var later = players.At(Today + 60 * Day).ToDictionary(player => player.Id);
        Assert.Equal(ComputerPlayers.Count, now.Count);
        Assert.InRange(later.Keys.Intersect(now.Keys).Count(), 150, 600);
        // Find must also know players who have left the field by the later date, with name, region
        // and portrait unchanged.
        Assert.All(now.Values, player => Assert.Equal(Look(player), Look(players.Find(player.Id)!)));
        Assert.InRange(now.Values.Count(player => player.Region == "DE"), 230, 250);
        Assert.Null(players.Find(100_000));
        // The first number given to real accounts must not belong to a computer player.
        Assert.Null(players.Find(Accounts.FirstId));

        static (string, string, string) Look(ComputerPlayer player) => (player.Name, player.Region, player.Portrait);
    }
}
