using System.ComponentModel;
using System.Diagnostics;
using SDL;

namespace Engine;

/// <summary>The computer as the game uses it. This one lives in memory and touches nothing; <see cref="DesktopDevice"/> is the real one.</summary>
public class Device(DeviceInfo info)
{
    public DeviceInfo Info => info;

    public Network Network { get; } = new();

    public virtual Notices Notices { get; } = new();

    public virtual string Clipboard { get; set; } = "";

    /// <summary>Whether the display stays on while nobody touches anything.</summary>
    public virtual bool KeepAwake { get; set; }

    /// <summary>The address that was opened last.</summary>
    public Uri? OpenedAddress { get; private set; }

    /// <summary>Opens a web page or a new mail outside the game. False for every other kind of address, and when nothing can open it.</summary>
    /// <param name="failed">called on the main thread when that shows a moment later</param>
    public bool OpenAddress(string address, Action? failed = null)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https" or "mailto"))
        {
            Log.Warning($"Not an address to open: {address}");
            return false;
        }
        OpenedAddress = uri;
        return Open(uri, failed);
    }

    /// <summary>From now on keys are text, for a field at this place of the virtual screen with its caret so far from the left.</summary>
    public virtual void StartText(Rect field, float caret) { }

    public virtual void StopText() { }

    protected virtual bool Open(Uri address, Action? failed) => true;

    /// <summary>Ends the program without a last word, to see what the next start makes of it.</summary>
    public virtual void Crash(CrashKind kind) { }
}

/// <summary>For the window's thread.</summary>
public sealed class DesktopDevice(DeviceInfo info, GameWindow window) : Device(info)
{
    static readonly TimeSpan longestSearch = TimeSpan.FromSeconds(10);

    public override Notices Notices { get; } = OperatingSystem.IsLinux() ? new DesktopNotices(info.ProductName, TimeProvider.System) : new Notices();

    public override void StartText(Rect field, float caret) => window.StartText(field, caret);

    public override void StopText() => window.StopText();

    public override string Clipboard
    {
        get => SDL3.SDL_GetClipboardText() ?? "";
        set => SDL3.SDL_SetClipboardText(value);
    }

    public override bool KeepAwake
    {
        get => !SDL3.SDL_ScreenSaverEnabled();
        set => _ = value ? SDL3.SDL_DisableScreenSaver() : SDL3.SDL_EnableScreenSaver();
    }

    public override void Crash(CrashKind kind) => Engine.Crash.Now(kind);

    protected override bool Open(Uri address, Action? failed)
    {
        if (OperatingSystem.IsLinux()) return AskDesktop(address, failed);
        if (SDL3.SDL_OpenURL(address.AbsoluteUri)) return true;
        Log.Warning($"Nothing opens {address.Scheme} addresses here: {SDL3.SDL_GetError()}");
        return false;
    }

    /// <summary>The desktop's own opener tells whether it has found a program, which SDL doesn't ask.</summary>
    static bool AskDesktop(Uri address, Action? failed)
    {
        try
        {
            var opener = Process.Start(new ProcessStartInfo("xdg-open", [address.AbsoluteUri]))!;
            Listen(opener, World.Current.MainThread, failed).Forget("opening an address");
            return true;
        }
        catch (Win32Exception failure)
        {
            Log.Warning($"Nothing opens {address.Scheme} addresses here: {failure.Message}");
            return false;
        }
    }

    static async Task Listen(Process opener, MainThread main, Action? failed)
    {
        using (opener)
        {
            // It may last as long as the browser that it has started.
            try { await opener.WaitForExitAsync().WaitAsync(longestSearch).ConfigureAwait(false); }
            catch (TimeoutException) { return; }
            if (opener.ExitCode == 0) return;
            Log.Warning($"xdg-open has found no program: {opener.ExitCode}");
            if (failed != null) main.Post(failed);
        }
    }
}
