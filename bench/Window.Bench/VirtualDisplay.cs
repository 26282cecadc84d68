using System.Buffers.Binary;
using System.Diagnostics;
using System.IO.MemoryMappedFiles;

/// <summary>A screen whose picture is a file: looking at it disturbs nobody.</summary>
sealed class VirtualDisplay : IDisposable
{
    const int Width = 1920, Height = 1080, Step = 16;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("display");
    readonly Process server;
    readonly MemoryMappedViewAccessor picture;
    readonly long start;

    public VirtualDisplay()
    {
        server = Process.Start(new ProcessStartInfo("Xvfb", $"-displayfd 1 -nolisten tcp -screen 0 {Width}x{Height}x24 -fbdir {folder.FullName}")
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        Name = ":" + server.StandardOutput.ReadLine();
        using var file = MemoryMappedFile.CreateFromFile(Path.Combine(folder.FullName, "Xvfb_screen0"), FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
        picture = file.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
        // Behind the header, whose first field tells its length, and the colours, whose number is in the twentieth.
        start = Header(0) + 12 * Header(19);
    }

    public string Name { get; }

    /// <summary>A small part of all pixels, evenly spread.</summary>
    public int[] Look()
    {
        var seen = new int[Width / Step * (Height / Step)];
        for (var i = 0; i < seen.Length; i++)
        {
            var (row, column) = Math.DivRem(i, Width / Step);
            seen[i] = picture.ReadInt32(start + 4 * Step * ((long)row * Width + column)) & 0xffffff;
        }
        return seen;
    }

    /// <summary>How much of one picture looks other than in the last, from 0 to 1.</summary>
    public static double Difference(int[] one, int[] last) =>
        one.Zip(last).Count(static pair => Distance(pair.First, pair.Second) > 48) / (double)last.Count(static pixel => pixel != 0);

    static int Distance(int one, int other) =>
        Math.Abs((one >> 16) - (other >> 16)) + Math.Abs((one >> 8 & 255) - (other >> 8 & 255)) + Math.Abs((one & 255) - (other & 255));

    long Header(int field) => BinaryPrimitives.ReverseEndianness(picture.ReadUInt32(4 * field));

    public void Dispose()
    {
        picture.Dispose();
        server.Kill();
        server.WaitForExit();
        server.Dispose();
        folder.Delete(true);
    }
}
