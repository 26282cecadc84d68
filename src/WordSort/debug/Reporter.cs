/*
 * Gathers the world's log entries in a bounded queue and shows them, filtered by three toggles, in
 * a recycling list. Keep runs for each logged entry and only queues it and raises hasNew under the
 * lock; Frame sees that flag later and rebuilds the rows. The list therefore changes on frames,
 * toggles and opening, not in the log event itself. Rows are bound from shown, a snapshot of the
 * queue, so an entry that arrives meanwhile can't shift their indexes.
 */
using System.Text.RegularExpressions;
using Engine;

namespace WordSort;

/// <summary>The log viewer of development builds: the last lines of this run, by kind, and the whole of a tapped one.</summary>
public sealed partial class Reporter : Component
{
    const int Kept = 500;

    static readonly PerWorldReference<Reporter> instance = new();

    /// <summary>
    /// Held wherever lines is read or changed, since Keep may run while ShowLines goes through the
    /// queue.
    /// </summary>
    readonly Lock gate = new();
    readonly Queue<(DateTime Time, LogEntry Entry)> lines = new();
    List<(DateTime Time, LogEntry Entry)> shown = [];
    bool hasNew, isHeld;

    /// <summary>Null in players' builds.</summary>
    public static Reporter? Instance => instance.Value;

    public SceneObject panel = null!;
    public RecyclingList list = null!;
    public Toggle errors = null!, warnings = null!, others = null!;
    public Button close = null!, tools = null!;

    /// <summary>The tapped line with its stack.</summary>
    public Text whole = null!;

    protected override void Created()
    {
        base.Created();
        instance.Value = this;
        Owner.Persist();
        var world = World.Current;
        var clock = world.Clock.Source;
        void Keep(LogEntry entry)
        {
            lock (gate)
            {
                // At 500 entries the oldest goes before the new one comes, so the queue never
                // grows past Kept.
                if (lines.Count == Kept) lines.Dequeue();
                lines.Enqueue((clock.GetLocalNow().DateTime, entry));
                hasNew = true;
            }
        }
        world.Logged += Keep;
        TakeBack(() => world.Logged -= Keep);
        list.Bind = ShowLine;
        foreach (var kind in new[] { errors, warnings, others }) kind.Changed += _ => ShowLines();
        close.Clicked += Close;
        tools.Clicked += () =>
        {
            Close();
            UIManager.Instance?.ShowUIForms(UIDataDefine.GMUI);
        };
    }

    public void Open()
    {
        panel.ActiveSelf = true;
        whole.Content = "";
        ShowLines();
    }

    void Close() => panel.ActiveSelf = false;

    protected override void Frame()
    {
        base.Frame();
        // No line moves away under a finger.
        var touch = World.Current.Touch;
        // A press sets it, its old value carries it over the frames that follow, and a release
        // clears it, even when a press falls in the same frame.
        isHeld = !touch.ReleasedNow && (touch.PressedNow || isHeld);
        if (panel.ActiveSelf && hasNew && !isHeld) ShowLines();
    }

    /// <summary>The latest first. Who reads further down goes on reading there.</summary>
    void ShowLines()
    {
        var last = shown.Count > 0 ? shown[0] : default;
        lock (gate)
        {
            shown = [.. lines.Where(line => KindOf(line.Entry.Kind).IsOn).Reverse()];
            hasNew = false;
        }
        var offset = list.Area!.Offset;
        list.Reset(shown.Count);
        // The newest row is at index 0, so new entries push the former top row down. If that one
        // is now at index 3, the offset grows by three rows with their spacing and the same lines
        // stay in view. Nothing is added at the top of the list, or when the former top row is
        // still first (0) or no longer listed (-1).
        if (offset.Y > 0 && shown.IndexOf(last) is > 0 and var news) offset.Y += news * (list.Templates[0].Box.Height + list.Spacing);
        list.Area.Offset = offset;
    }

    /// <summary>
    /// Kinds other than information and warning count as errors, here as in ColorOf.
    /// </summary>
    Toggle KindOf(LogKind kind) => kind switch
    {
        LogKind.Information => others,
        LogKind.Warning => warnings,
        _ => errors,
    };

    void ShowLine(int index, SceneObject row)
    {
        var (time, entry) = shown[index];
        row.Find<Text>("Time")!.Content = $"{time:HH:mm:ss}";
        var text = row.Find<Text>("Text")!;
        (text.Content, text.Color) = (ColorTag().Replace(entry.Text, "").Split('\n')[0], ColorOf(entry.Kind));
        var button = row.Get<Button>()!;
        // A row is bound again for other entries; without this, a tap would also run the handlers
        // of those it showed before.
        button.RemoveAllClicked();
        button.Clicked += () => whole.Content = $"{time:HH:mm:ss.ff} {entry.Kind}\n{entry.Text}\n{entry.StackTrace}";
    }

    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex ColorTag();

    static Color ColorOf(LogKind kind) => Color.Parse(kind switch
    {
        LogKind.Information => "#204857",
        LogKind.Warning => "#9a5b00",
        _ => "#c22222",
    });
}
