using System.Text;
using Engine;

namespace WordSort;

/// <summary>Small text files from the file server.</summary>
static class TextFiles
{
    const int LongestSeconds = 10, LargestFile = 4 << 20;

    static readonly PerWorld<HttpClient> http = new(() => World.Current.Device.Network.OpenHttp(TimeSpan.FromSeconds(LongestSeconds), LargestFile));

    /// <exception cref="HttpRequestException">There is no such file, it is too large, or the server can't be reached.</exception>
    /// <exception cref="TaskCanceledException">It took too long.</exception>
    public static async Task<string> Get(string url) => Encoding.UTF8.GetString(await http.Value.GetByteArrayAsync(url));
}
