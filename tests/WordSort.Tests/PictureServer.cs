/*
 * Serves generated pictures and bundles over HTTP on this computer, for tests that load from an
 * address. One background thread takes the requests and either answers them at once or, while
 * IsSlow is on, puts them on a stack. The setter of IsSlow answers what has piled up, on the
 * thread of the test. Both sides hold the lock on that stack. Dispose closes the listener, which
 * also ends the thread.
 */
using System.IO.Compression;
using System.Net;
using SkiaSharp;

namespace WordSort.Tests;

/// <summary>
/// Has a picture for every address, but "text" and "missing". Where the address ends in a number, that is its width; one that ends in
/// ".ab" is a bundle with the picture "icon".
/// </summary>
sealed class PictureServer : IDisposable
{
    readonly HttpListener listener = new();
    readonly Stack<HttpListenerContext> waiting = [];
    bool isSlow;

    public PictureServer()
    {
        // HttpListener needs a definite port in its prefix, so a socket on port 0 finds a free one
        // and gives it back just before it's used.
        using var free = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        free.Start();
        Address = $"http://127.0.0.1:{((IPEndPoint)free.LocalEndpoint).Port}/";
        free.Stop();
        listener.Prefixes.Add(Address);
        listener.Start();
        new Thread(Serve) { IsBackground = true }.Start();
    }

    public string Address { get; }
    public int Requests { get; private set; }

    /// <summary>Lets all who ask wait; off: answers them, the last one first.</summary>
    public bool IsSlow
    {
        set
        {
            lock (waiting)
            {
                // Setting the flag and emptying the stack under one lock keeps a request from
                // being pushed after the last look and then waiting for good.
                isSlow = value;
                while (!isSlow && waiting.TryPop(out var context)) Answer(context);
            }
        }
    }

    void Serve()
    {
        try
        {
            while (true)
            {
                var context = listener.GetContext();
                // Counted on arrival, so a request that is still waiting is included.
                Requests++;
                lock (waiting)
                {
                    if (isSlow) waiting.Push(context);
                    else Answer(context);
                }
            }
        }
        catch (Exception failure) when (failure is HttpListenerException or ObjectDisposedException) { }
    }

    static void Answer(HttpListenerContext context)
    {
        var path = context.Request.Url!.AbsolutePath;
        context.Response.StatusCode = path == "/missing" ? 404 : 200;
        if (path == "/tagged")
        {
            context.Response.AddHeader("ETag", "\"1\"");
            // Whoever sends back the tag gets a 304 without a body, so a test can tell a kept
            // picture from one loaded anew.
            if (context.Request.Headers["If-None-Match"] == "\"1\"")
            {
                context.Response.StatusCode = 304;
                context.Response.Close();
                return;
            }
        }
        // The part after the last slash is the width: "/a/120" gives 120, while "/a/photo" isn't a
        // number and gives 30.
        context.Response.Close(path == "/text" ? "Please sign in"u8.ToArray() : path.EndsWith(".ab") ? Bundle(("icon.png", Picture(30))) : Picture(int.TryParse(path[(path.LastIndexOf('/') + 1)..], out var width) ? width : 30), willBlock: true);
    }

    public static byte[] Bundle(params (string Name, byte[] Bytes)[] files)
    {
        var bytes = new MemoryStream();
        // The archive writes its directory when it is disposed, so the bytes may be taken only
        // after this block.
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
            foreach (var (name, content) in files)
                using (var entry = zip.CreateEntry(name).Open()) entry.Write(content);
        return bytes.ToArray();
    }

    public static byte[] Picture(int width)
    {
        using var bitmap = new SKBitmap(width, 20);
        using var picture = bitmap.Encode(SKEncodedImageFormat.Jpeg, 90);
        return picture.ToArray();
    }

    public void Dispose() => listener.Close();
}
