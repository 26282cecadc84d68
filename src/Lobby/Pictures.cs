/*
 * Takes pictures in three steps: the game asks for an address, sends a PNG to it with PUT, and the
 * picture can then be fetched at a second address with the same name. The name links the steps: it
 * waits in memory until its picture has come, and then becomes the name of the file in the folder.
 */
using System.Collections.Concurrent;
using System.Security.Cryptography;
using Microsoft.AspNetCore.Http;

namespace Lobby;

/// <summary>Pictures that players send. Each goes to an address of its own, given out before, and can be fetched by who knows it.</summary>
sealed class Pictures(Lobby lobby) : Feature
{
    const string Upload = "upload/", Sent = LobbyPaths.Files + "pictures/";
    /// <summary>
    /// 4 times 2 to the 20th, that is 4,194,304 bytes.
    /// </summary>
    const int Largest = 4 << 20;

    /// <summary>
    /// The eight bytes with which every PNG file begins.
    /// </summary>
    static ReadOnlySpan<byte> Png => [0x89, (byte)'P', (byte)'N', (byte)'G', 0x0D, 0x0A, 0x1A, 0x0A];

    /// <summary>Addresses that wait for their picture. They end with the lobby, whose port changes.</summary>
    readonly ConcurrentDictionary<string, bool> awaited = [];

    string Folder => Path.Combine(lobby.Settings.Folder, "pictures");

    public override void Serve()
    {
        Answer<VoidRequest, FileUploadUrlReply>("api/FileService/fileUploadUrl", (player, _) => Await(player));
        Page(Upload, async http => http.Response.StatusCode = await Take(http.Request));
        Page(Sent, Show);
    }

    public override void Drop(Account player)
    {
        if (!Directory.Exists(Folder)) return;
        // The hyphen ends the number, so dropping player 12 leaves the pictures of player 123
        // alone.
        foreach (var picture in Directory.GetFiles(Folder, $"{player.Id}-*")) File.Delete(picture);
    }

    FileUploadUrlReply Await(Account player)
    {
        var name = $"{player.Id}-{RandomNumberGenerator.GetHexString(32, lowercase: true)}.png";
        // Only the key counts; the dictionary serves as a set.
        awaited[name] = true;
        return new() { result = new() { uploadUrl = lobby.Address + Upload + name, fileUr = lobby.Address + Sent + name } };
    }

    /// <returns>the HTTP status</returns>
    async Task<int> Take(HttpRequest request)
    {
        var name = request.Path.Value![(Upload.Length + 1)..];
        // Checked before the body is read, so nothing is read for an unknown name. The name goes
        // on waiting until a PNG has come, so a refused picture can be followed by another.
        if (!HttpMethods.IsPut(request.Method) || !awaited.ContainsKey(name)) return StatusCodes.Status404NotFound;
        var picture = await Gateway.Read(request, Largest);
        if (!picture.AsSpan().StartsWith(Png)) return StatusCodes.Status415UnsupportedMediaType;

        // Of two that arrive together one is kept.
        if (!awaited.TryRemove(name, out _)) return StatusCodes.Status404NotFound;
        Directory.CreateDirectory(Folder);
        // Written under another name and moved when complete, so that Show, which wants ".png" at
        // the end, never sends half a picture.
        var beside = Path.Combine(Folder, name + ".unfinished");
        await File.WriteAllBytesAsync(beside, picture);
        File.Move(beside, Path.Combine(Folder, name));
        return StatusCodes.Status200OK;
    }

    async Task Show(HttpContext http)
    {
        var path = Path.Combine(Folder, Path.GetFileName(http.Request.Path.Value!));
        if (File.Exists(path) && path.EndsWith(".png", StringComparison.Ordinal))
        {
            http.Response.ContentType = "image/png";
            await http.Response.Body.WriteAsync(await File.ReadAllBytesAsync(path));
        }
        else http.Response.StatusCode = StatusCodes.Status404NotFound;
    }
}
