using System.Diagnostics;

namespace Engine;

/// <summary>What a log line is about, the gravest first.</summary>
public enum LogKind { Exception, Error, Assertion, Warning, Information }

public readonly record struct LogEntry(LogKind Kind, string Text, string StackTrace);

/// <summary>The one way to the log. Safe on every thread; listeners are told on the thread that writes.</summary>
public static class Log
{
    /// <summary>Lines less grave than this are dropped.</summary>
    public static LogKind Filter { get; set; } = LogKind.Information;

    public static bool Enabled { get; set; } = true;

    /// <summary>Where lines go besides the listeners; a test sets it to null.</summary>
    public static TextWriter? Output { get; set; } = Console.Error;

    /// <summary>For the whole process; what belongs to a game listens to <see cref="World.Logged"/>.</summary>
    public static event Action<LogEntry>? Written;

    public static void Info(string text) => Write(LogKind.Information, text);
    public static void Warning(string text) => Write(LogKind.Warning, text);
    public static void Error(string text) => Write(LogKind.Error, text);

    public static void Assert(bool holds, string text)
    {
        if (!holds) Write(LogKind.Assertion, text);
    }

    /// <summary>Logs a failure with what was being done when it happened.</summary>
    public static void Exception(Exception failure, string doing) =>
        Write(LogKind.Exception, $"{doing}: {failure.GetType().Name}: {failure.Message}", failure.ToString());

    static void Write(LogKind kind, string text, string? trace = null)
    {
        if (!Enabled || kind > Filter) return;
        trace ??= kind < LogKind.Warning ? new StackTrace(2, true).ToString() : "";
        // It may lead to a file, and the disk be full: that must not end what is only told of here.
        try { Output?.WriteLine(kind == LogKind.Exception ? $"{kind}: {text}\n{trace}" : $"{kind}: {text}"); }
        catch (IOException) { }
        Tell(Written, new LogEntry(kind, text, trace));
    }

    internal static void Tell(Action<LogEntry>? listeners, LogEntry entry)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            // A failing listener can't be logged: that would call it again.
            try { listener(entry); }
            catch (Exception) { }
        }
    }
}
