using Engine;

namespace WordSort;

public sealed partial class MBSocket
{
    public static MBSocket? Instance => World.Current.Find("GameMain")?.Get<MBSocket>();

    /// <summary>Now, without waiting for the next try.</summary>
    public void OnConnect()
    {
        if (MayConnect) Connect();
    }

    public bool IsConnected() => socketStatus == SocketStatus.Connected;
}
