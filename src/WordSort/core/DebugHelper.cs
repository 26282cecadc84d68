using System.Text;
using Engine;

namespace WordSort;

/// <summary>In development builds: writes every line of the log to a file, one for each run.</summary>
public sealed class DebugHelper : MonoSingletonManager<DebugHelper>
{
    public enum LogLevel { LOG, WARNING, ERROR }

    readonly record struct LogItem(LogEntry Entry, DateTime time);

    static readonly PerWorldReference<DebugHelper> running = new();

    readonly Lock gate = new();
    List<LogItem> m_vLogs = [];
    string path = "";
    TimeProvider clock = TimeProvider.System;

    /// <summary>Lines below it are left out.</summary>
    public LogLevel SaveLogLevel { get; set; } = LogLevel.LOG;

    /// <summary>Each run writes over the same file.</summary>
    public bool IsSameFile { get; set; }

    protected override void Created()
    {
        base.Created();
        if (running.Value != null)
        {
            Owner.Destroy();
            return;
        }
        running.Value = this;
        Owner.Persist();
        var now = World.Current.Clock.LocalNow;
        path = Path.Combine(PathDefine.LogFolder, IsSameFile ? "LogEditor.txt" : $"Log{now:yyyyMMddHHmmss}.txt");
        clock = World.Current.Clock.Source;
        Utils.WriteTextFile(PathDefine.LogFolder, Path.GetFileName(path), $"[{World.Current.Device.Info.ProductName}] - {now:yyyy/MM/dd HH:mm:ss}\r\n");
        World.Current.Logged += Capture;
    }

    protected override void FixedStep()
    {
        base.FixedStep();
        Write();
    }

    protected override void Destroyed()
    {
        World.Current.Logged -= Capture;
        if (path != "") Write();
        base.Destroyed();
    }

    /// <summary>On whatever thread wrote the line.</summary>
    void Capture(LogEntry entry)
    {
        if (LevelOf(entry.Kind) < SaveLogLevel || entry.Text.Contains("no resolve target specified")) return;
        lock (gate) m_vLogs.Add(new LogItem(entry, clock.GetLocalNow().DateTime));
    }

    void Write()
    {
        List<LogItem> items;
        lock (gate)
        {
            if (m_vLogs.Count == 0) return;
            (items, m_vLogs) = (m_vLogs, []);
        }
        var text = new StringBuilder();
        foreach (var (entry, time) in items)
        {
            text.Append($"{time:HH:mm:ss.ff}-[{entry.Kind}]{entry.Text}");
            if (LevelOf(entry.Kind) == LogLevel.ERROR) text.Append("==>").Append(entry.StackTrace);
            text.Append("\r\n");
        }
        // A failure is a line of its own: on a full disk there would be no end of them.
        if (!FileUtil.Try("The log file ends here: ", () => File.AppendAllText(path, text.ToString()))) World.Current.Logged -= Capture;
    }

    static LogLevel LevelOf(LogKind kind) => kind switch
    {
        LogKind.Information => LogLevel.LOG,
        LogKind.Warning => LogLevel.WARNING,
        _ => LogLevel.ERROR,
    };
}
