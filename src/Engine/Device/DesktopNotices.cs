using Tmds.DBus.Protocol;

namespace Engine;

/// <summary>Asks the notification service of a Linux desktop, as long as the game runs, minimised too.</summary>
public sealed class DesktopNotices(string application, TimeProvider time) : Notices
{
    const string Service = "org.freedesktop.Notifications", Path = "/org/freedesktop/Notifications";

    /// <summary>A computer may sleep through a longer wait.</summary>
    static readonly TimeSpan longestWait = TimeSpan.FromSeconds(30);

    readonly Dictionary<int, CancellationTokenSource> open = [];

    public override bool AreShown => DBusAddress.Session != null;

    public override void Plan(int id, Notice notice)
    {
        TakeBack(id);
        base.Plan(id, notice);
        var takenBack = (open[id] = new CancellationTokenSource()).Token;
        // The main thread does no work while the window is minimised.
        Task.Run(() => ShowWhenDue(notice, takenBack), CancellationToken.None).Forget("showing a notice");
    }

    public override void TakeBack(int id)
    {
        base.TakeBack(id);
        if (open.Remove(id, out var notice)) notice.Cancel();
    }

    async Task ShowWhenDue(Notice notice, CancellationToken takenBack)
    {
        try
        {
            for (TimeSpan left; (left = notice.Due - time.GetUtcNow()) > TimeSpan.Zero;)
                await Task.Delay(left < longestWait ? left : longestWait, time, takenBack);
            if (DBusAddress.Session is not { } address) return;
            using var desktop = new DBusConnection(address);
            await desktop.ConnectAsync();
            var shown = await desktop.CallMethodAsync(Notify(desktop, notice), static (message, _) => message.GetBodyReader().ReadUInt32());
            try { await Task.Delay(Timeout.Infinite, takenBack); }
            finally { await desktop.CallMethodAsync(Close(desktop, shown)); }
        }
        catch (OperationCanceledException) { }
        catch (DBusExceptionBase failure) { Log.Warning($"The desktop shows no notices: {failure.Message}"); }
    }

    MessageBuffer Notify(DBusConnection desktop, Notice notice)
    {
        using var call = desktop.GetMessageWriter();
        call.WriteMethodCallHeader(Service, Path, Service, "Notify", "susssasa{sv}i");
        call.WriteString(application);
        call.WriteUInt32(0);
        call.WriteString("");
        call.WriteString(notice.Title);
        call.WriteString(notice.Text);
        call.WriteArray(Array.Empty<string>());
        call.WriteDictionary(new Dictionary<string, VariantValue>());
        call.WriteInt32(-1);
        return call.CreateMessage();
    }

    static MessageBuffer Close(DBusConnection desktop, uint shown)
    {
        using var call = desktop.GetMessageWriter();
        call.WriteMethodCallHeader(Service, Path, Service, "CloseNotification", "u");
        call.WriteUInt32(shown);
        return call.CreateMessage();
    }
}
