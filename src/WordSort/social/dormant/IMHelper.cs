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

    /// <summary>1970 until the server has told the time.</summary>
    public static DateTime ServerNow() => clock.Value.Told.AddSeconds(World.Current.Clock.RealTime - clock.Value.At);
}
