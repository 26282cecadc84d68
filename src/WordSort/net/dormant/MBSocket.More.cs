using Engine;

namespace WordSort;

public sealed partial class MBSocket
{
    public static MBSocket? Instance => World.Current.Find("GameMain")?.Get<MBSocket>();

    public bool IsConnected() => socketStatus == SocketStatus.Connected;
}
