/*
 * Compares our messages with those that Google.Protobuf classes build from the same values. The
 * tests only build pairs; Same carries each pair across in both directions.
 */
using Google.Protobuf;
using wordmsg.game;
using Other = Wordmsg.Game;

namespace Messages.Tests;

/// <summary>The lobby's side is another implementation of the wire format: both must read and write the same bytes.</summary>
public class OtherImplementationTests
{
    [Fact]
    public void Archives()
    {
        // 1L << 40 does not fit into 32 bits, so a number cut short on either side would show; -1
        // covers the sign.
        Same(
            new GameLevelArchive { version = 1L << 40, data = new() { level = 12, week_tick = 1_700_000_000_000, failure_count = -1 } },
            new Other.GameLevelArchive { Version = 1L << 40, Data = new() { Level = 12, WeekTick = 1_700_000_000_000, FailureCount = -1 } });
        // The second Prop is empty and must still count as an element of the list.
        Same(
            new PropArchive { version = 2, data = { new Prop { prop_id = 1001, count = 500 }, new Prop() } },
            new Other.PropArchive { Version = 2, Data = { new Other.Prop { PropId = 1001, Count = 500 }, new Other.Prop() } });
        // Covers nesting, maps, lists of numbers and text outside ASCII together. The map entry
        // for month 1 has an empty message as its value, which must not make the entry vanish.
        Same(
            new DailyLevelArchive
            {
                data = new()
                {
                    calendarData = new()
                    {
                        calendar = { new YearData { y = 2025, month_days = { [12] = new() { days = { 1, 31 } } } } },
                        record = { new RecordData { jigsawStr = { 1, 300 }, month_rewards = { [1] = new() } } },
                        jigsawStr = "سبتمبر",
                        hasUnlockMonthWord = true,
                    },
                },
            },
            new Other.DailyLevelArchive
            {
                Data = new()
                {
                    CalendarData = new()
                    {
                        Calendar = { new Other.YearData { Y = 2025, MonthDays = { [12] = new() { Days_ = { 1, 31 } } } } },
                        Record = { new Other.RecordData { JigsawStr = { 1, 300 }, MonthRewards = { [1] = new() } } },
                        JigsawStr = "سبتمبر",
                        HasUnlockMonthWord = true,
                    },
                },
            });
    }

    [Fact]
    public void EnumerationsAndFractions()
    {
        Same(
            new VersionConfigResponse { success = true, result = { new VersionInfo { module = Module.MODULE_ALL, version = "1.2" } } },
            new Other.VersionConfigResponse { Success = true, Result = { new Other.VersionInfo { Module = Other.Module.All, Version = "1.2" } } });
        // 0.3f has no exact binary form, so equality here means that the very same bits arrived.
        Same(
            new AdvSettings { levelEndAdv = new() { playRate = 0.3f }, ReturnAppAdv = new() { isOpen = true } },
            new Other.AdvSettings { LevelEndAdv = new() { PlayRate = 0.3f }, ReturnAppAdv = new() { IsOpen = true } });
    }

    /// <summary>
    /// Both arguments must hold the same values, written once in the naming of each side. A pair
    /// that differs fails here just as a wrong encoding does.
    /// </summary>
    static void Same<TOurs, TOther>(TOurs ours, TOther other)
        where TOurs : class, ProtoBuf.IExtensible, new()
        where TOther : IMessage<TOther>, new()
    {
        var bytes = MessageBytes.Write(ours);
        // First direction: the other side parses our bytes. Its generated classes compare by
        // content, so Equal looks at the fields.
        Assert.Equal(other, new MessageParser<TOther>(() => new TOther()).ParseFrom(bytes));
        // Second direction: we read the other side's bytes. The two objects are compared through
        // their JSON text, which makes equal content count as equal.
        Assert.Equal(MessageJson.Write(ours), MessageJson.Write(MessageBytes.Read<TOurs>(other.ToByteArray())));
    }
}
