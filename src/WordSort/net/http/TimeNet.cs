using System.Globalization;
using System.Text;
using Engine;

namespace WordSort;

/// <summary>Sets the clock by the lobby's before anything else is asked: requests are signed with the time.</summary>
public sealed class TimeNet : Singleton<TimeNet>
{
    const int LongestSeconds = 10, LongestAnswer = 1024;

    /// <summary>Nobody waits for the answer. Without one the clock stays as it is.</summary>
    public void RequestTime(string address) => Request(address).Forget("asking for the server's time");

    static async Task Request(string address)
    {
        using var http = World.Current.Device.Network.OpenHttp(TimeSpan.FromSeconds(LongestSeconds), LongestAnswer);
        var start = TimeHelper.GetLocalTimeMs();
        byte[] answer;
        try { answer = await Task.Run(() => http.GetByteArrayAsync(address)); }
        catch (Exception failure) when (failure is HttpRequestException or TaskCanceledException) { return; }
        var now = TimeHelper.GetLocalTimeMs();
        if (TryParse(answer, out var time))
        {
            TimeHelper.SetServerTime(time, now - start);
            TimeHelper.TimeSynced = true;
            return;
        }
        TimeHelper.SetServerTime(now, 0);
        Debug.LogError("TimeNet Error: the answer is no number");
    }

    internal static bool TryParse(byte[] answer, out long time) =>
        long.TryParse(Encoding.ASCII.GetString(answer), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out time);
}
