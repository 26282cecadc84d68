using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>What SDL leaves open where the desktop is an X11 one.</summary>
static unsafe partial class X11
{
    const int GenericEvent = 35, ButtonPress = 4, ButtonRelease = 5, Emulated = 1 << 16;

    /// <summary>Call it when SDL has opened the desktop.</summary>
    public static void Mend()
    {
        if (SDL_GetCurrentVideoDriver() != "x11") return;
        XSetErrorHandler(&LogRefusal);
        SDL_SetX11EventHook(&HearOnce, 0);
    }

    /// <summary>Xlib's own way ends the program, although SDL goes on without what was refused, such as a broken driver's OpenGL.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int LogRefusal(nint display, Refusal* refusal)
    {
        Log.Warning($"The desktop refused request {refusal->Request}.{refusal->Part}: error {refusal->Error}");
        return 0;
    }

    /// <summary>
    /// Each click comes twice: from the mouse, and from the pointer that it moves. A window manager may hold the second one up, and then SDL takes a
    /// very short tap for two. It leaves out what is marked as emulated, so the mouse's own gets that mark; a pen's counts all the same.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool HearOnce(nint data, nint happened)
    {
        var input = (Input*)happened;
        if (input->Type != GenericEvent || input->Kind is not (ButtonPress or ButtonRelease) || input->Click == null) return true;
        var click = input->Click;
        // The buttons 4 to 7 are the wheel, of which SDL hears only from the mouse itself.
        if (click->Device == click->Source && click->Button is < 4 or > 7) click->Flags |= Emulated;
        return true;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, Refusal*, int> handler);

    // --- As Xlib lays them out

    [StructLayout(LayoutKind.Sequential)]
    struct Refusal
    {
        public int Type;
        public nint Display;
        public CULong Resource, Serial;
        public byte Error, Request, Part;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct Input
    {
        public int Type;
        public CULong Serial;
        public int IsSent;
        public nint Display;
        public int Extension, Kind;
        public uint Cookie;
        public Click* Click;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct Click
    {
        public int Type;
        public CULong Serial;
        public int IsSent;
        public nint Display;
        public int Extension, Kind;
        public CULong Time;
        public int Device, Source, Button;
        public CULong Root, Window, Child;
        public double RootX, RootY, X, Y;
        public int Flags;
    }
}
