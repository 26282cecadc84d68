using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Reading directions and line breaks after the Unicode rules. They come from ICU, the library from which .NET itself
/// takes its cultures: so it is there wherever the game runs.
/// </summary>
static unsafe class Icu
{
    const byte AutoLevel = 0xfe;
    const int LineBreaks = 2;

    static readonly nint library;
    static readonly string suffix = "";

    static readonly delegate* unmanaged[Cdecl]<nint> openBidi;
    static readonly delegate* unmanaged[Cdecl]<nint, char*, int, byte, byte*, int*, void> setParagraph;
    static readonly delegate* unmanaged[Cdecl]<nint, byte> paragraphLevel;
    static readonly delegate* unmanaged[Cdecl]<nint, int*, byte*> getLevels;
    static readonly delegate* unmanaged[Cdecl]<int, byte*, char*, int, int*, nint> openBreaks;
    static readonly delegate* unmanaged[Cdecl]<nint, char*, int, int*, void> setBreakText;
    static readonly delegate* unmanaged[Cdecl]<nint, int> nextBreak;

    [ThreadStatic] static nint bidi;
    [ThreadStatic] static nint breaks;

    static Icu()
    {
        (library, suffix) = Load();
        openBidi = (delegate* unmanaged[Cdecl]<nint>)Function("ubidi_open");
        setParagraph = (delegate* unmanaged[Cdecl]<nint, char*, int, byte, byte*, int*, void>)Function("ubidi_setPara");
        paragraphLevel = (delegate* unmanaged[Cdecl]<nint, byte>)Function("ubidi_getParaLevel");
        getLevels = (delegate* unmanaged[Cdecl]<nint, int*, byte*>)Function("ubidi_getLevels");
        openBreaks = (delegate* unmanaged[Cdecl]<int, byte*, char*, int, int*, nint>)Function("ubrk_open");
        setBreakText = (delegate* unmanaged[Cdecl]<nint, char*, int, int*, void>)Function("ubrk_setText");
        nextBreak = (delegate* unmanaged[Cdecl]<nint, int>)Function("ubrk_next");
    }

    /// <summary>Writes the embedding level of each character (odd: right to left) and returns that of the paragraph.</summary>
    public static byte Levels(ReadOnlySpan<char> paragraph, TextDirection direction, Span<byte> levels)
    {
        var error = 0;
        if (bidi == 0) bidi = openBidi();
        fixed (char* text = paragraph)
        {
            var start = direction switch { TextDirection.LeftToRight => (byte)0, TextDirection.RightToLeft => (byte)1, _ => AutoLevel };
            setParagraph(bidi, text, paragraph.Length, start, null, &error);
            var found = getLevels(bidi, &error);
            if (error > 0) throw new InvalidOperationException($"The reading direction of '{paragraph}' can't be found: ICU error {error}");
            new ReadOnlySpan<byte>(found, paragraph.Length).CopyTo(levels);
        }
        return paragraphLevel(bidi);
    }

    /// <summary>Sets a flag at each character before which a line may break.</summary>
    public static void Breaks(ReadOnlySpan<char> text, Span<bool> allowed)
    {
        var error = 0;
        fixed (char* start = text)
        {
            if (breaks == 0)
            {
                fixed (byte* locale = "en\0"u8) breaks = openBreaks(LineBreaks, locale, null, 0, &error);
            }
            setBreakText(breaks, start, text.Length, &error);
            if (error > 0) throw new InvalidOperationException($"The line breaks of '{text}' can't be found: ICU error {error}");
            for (var at = nextBreak(breaks); at >= 0 && at < text.Length; at = nextBreak(breaks)) allowed[at] = true;
        }
    }

    static (nint, string) Load()
    {
        // Windows 10 had it under its old name until 2019.
        if (OperatingSystem.IsWindows()) return (NativeLibrary.TryLoad("icu.dll", out var icu) ? icu : NativeLibrary.Load("icuuc.dll"), "");
        if (OperatingSystem.IsMacOS()) return (NativeLibrary.Load("/usr/lib/libicucore.dylib"), "");
        // Linux puts the version into the names of the file and of every function.
        for (var version = 100; version >= 50; version--)
        {
            if (NativeLibrary.TryLoad($"libicuuc.so.{version}", out var found))
                return (found, NativeLibrary.TryGetExport(found, $"ubidi_open_{version}", out _) ? $"_{version}" : "");
        }
        throw new DllNotFoundException("ICU (libicuuc) is missing; it comes with the package that .NET needs for its cultures");
    }

    static nint Function(string name) => NativeLibrary.GetExport(library, name + suffix);
}
