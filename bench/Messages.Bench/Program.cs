/*
 * Measures a write followed by a read of one small level record along three paths, with
 * BenchmarkDotNet calling the methods and reporting time and memory. Library is the baseline: it
 * puts a plain class through protobuf-net, so the ratios of Ours and Device tell what their paths
 * cost beside it. The records are built once per instance and the benchmarks only read them, so
 * building them isn't measured.
 */
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Running;
using Messages;
using ProtoBuf;
using wordmsg.game;

BenchmarkRunner.Run<LevelArchive>(args: args);

/// <summary>What our rules and the kept unknown fields add to the library's own cost of a plain class.</summary>
[MemoryDiagnoser]
public class LevelArchive
{
    readonly GameLevelArchive archive = new()
    {
        version = 321,
        data = new() { level = 87, straight_win_count = 4, max_streak = 12, current_level_scheme = 2, week_win_count = 9, week_tick = 1_767_000_000_000, failure_count = 30 },
    };

    /// <summary>
    /// Keep these values equal to those of archive, or the ratios compare different records.
    /// </summary>
    readonly BareArchive bare = new()
    {
        Version = 321,
        Data = new() { Level = 87, StraightWins = 4, MaxStreak = 12, Scheme = 2, WeekWins = 9, WeekTick = 1_767_000_000_000, Failures = 30 },
    };

    [Benchmark(Baseline = true)]
    public BareArchive Library()
    {
        // The new stream and the copy that ToArray makes count towards the baseline too.
        var stream = new MemoryStream();
        Serializer.Serialize(stream, bare);
        return Serializer.Deserialize<BareArchive>((ReadOnlyMemory<byte>)stream.ToArray());
    }

    [Benchmark]
    public GameLevelArchive Ours() => MessageBytes.Read<GameLevelArchive>(MessageBytes.Write(archive));

    [Benchmark]
    public GameLevelArchive? Device() => MessageJson.Read<GameLevelArchive>(MessageJson.Write(archive));
}

[ProtoContract]
public class BareArchive
{
    [ProtoMember(1)] public long Version { get; set; }
    [ProtoMember(2)] public BareLevel? Data { get; set; }
}

[ProtoContract]
public class BareLevel
{
    [ProtoMember(1)] public int Level { get; set; }
    [ProtoMember(2)] public int StraightWins { get; set; }
    [ProtoMember(3)] public int MaxStreak { get; set; }
    [ProtoMember(4)] public int Scheme { get; set; }
    [ProtoMember(5)] public int StraightFails { get; set; }
    [ProtoMember(6)] public int WeekWins { get; set; }
    [ProtoMember(7)] public long WeekTick { get; set; }
    [ProtoMember(8)] public int Failures { get; set; }
}
