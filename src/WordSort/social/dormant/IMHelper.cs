using System.Text;
using Engine;
using Messages;

namespace WordSort;

/// <summary>Frames for the chat's server, and its clock.</summary>
public static class IMHelper
{
    sealed class Clock
    {
        public DateTime Told = DateTime.UnixEpoch;
        public double At;
    }

    static readonly PerWorld<Clock> clock = new(() => new());

    public static byte[] PackFrame(long id, byte[] body, byte direction, byte command, byte flag) =>
        new ChatFrame(id, command, direction, AESHelper.EncryptBytesWithChatKey(body), flag).Write(GameDefine.GetAppId(), GameDefine.GetImHeaderByte());

    /// <param name="time">milliseconds since 1970 UTC</param>
    public static void SyncServerTime(long time) => (clock.Value.Told, clock.Value.At) = (DateTime.UnixEpoch.AddMilliseconds(time), World.Current.Clock.RealTime);

    public static double ServerNowSeconds() => ServerNowMilliseconds() / 1000;
    public static double ServerNowMilliseconds() => (ServerNow() - DateTime.UnixEpoch).TotalMilliseconds;

    // --- Texts as the chat enciphers them, in Base64. Nothing stays nothing.

    public static string? EncryptText(string? text, string key) =>
        string.IsNullOrEmpty(text) ? null : Convert.ToBase64String(AESHelper.EncryptBytes(Encoding.UTF8.GetBytes(text), key));

    /// <exception cref="System.Security.Cryptography.CryptographicException">Changed, or enciphered with another key.</exception>
    public static string? DecryptText(string? text, string key) =>
        string.IsNullOrEmpty(text) ? null : Encoding.UTF8.GetString(AESHelper.DecryptBytes(Convert.FromBase64String(text), key));

    public static string? EncryptTextWithChatKey(string? text) => EncryptText(text, LobbySecrets.Current.ChatKey);

    /// <inheritdoc cref="DecryptText"/>
    public static string? DecryptTextWithChatKey(string? text) => DecryptText(text, LobbySecrets.Current.ChatKey);

    /// <summary>1970 until the server has told the time.</summary>
    public static DateTime ServerNow() => clock.Value.Told.AddSeconds(World.Current.Clock.RealTime - clock.Value.At);
}
