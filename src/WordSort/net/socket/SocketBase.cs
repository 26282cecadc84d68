using Engine;

namespace WordSort;

public enum SocketStatus { Connecting, Connected, Closing, Closed, Error }

/// <summary>
/// A line to a server that stays open: connects by itself, hands over what comes in fixed steps, shows the server that the game is alive,
/// and connects anew when the server stays silent.
/// </summary>
public abstract partial class SocketBase : Component
{
    /// <summary>Seconds between two tries, and the longest that a close may take.</summary>
    protected const double retryTime = 3;

    /// <summary>Seconds.</summary>
    protected const int heartTimeInterval = 5, heartTimeMax = 35;

    readonly Queue<byte[]> m_msgs = [];
    WebSocketUtils m_socket = null!;
    double lastConnectTime = double.NegativeInfinity;

    /// <summary>Seconds since the server's last sign of life.</summary>
    protected int heartTime;

    public SocketStatus socketStatus { get; private set; } = SocketStatus.Closed;

    /// <summary>Set before each try, by who may change it. Never log it.</summary>
    protected string Url { set => m_socket.Url = value; }

    static double Now => World.Current.Clock.UnscaledTime;

    string HeartTimer => $"{GetType().Name}.heart";

    /// <summary>Whether there is somebody to connect for.</summary>
    protected abstract bool MayConnect { get; }

    protected abstract void HandleBinary(byte[] message);
    protected abstract void OnSendHeart();

    // --- Opening and closing

    public virtual void Connect()
    {
        if (socketStatus is not (SocketStatus.Closed or SocketStatus.Error)) return;
        socketStatus = SocketStatus.Connecting;
        m_socket.Open();
    }

    public void DisConnect()
    {
        m_msgs.Clear();
        if (socketStatus is SocketStatus.Error or SocketStatus.Closed or SocketStatus.Closing) return;
        StopHeart();
        if (socketStatus == SocketStatus.Connecting)
        {
            // Nobody is there yet to answer.
            Cut();
            return;
        }
        socketStatus = SocketStatus.Closing;
        lastConnectTime = Now;
        m_socket.Close();
    }

    protected override void Frame()
    {
        base.Frame();
        if (socketStatus == SocketStatus.Closing && Now - lastConnectTime >= retryTime) Cut();
        if (MayConnect) TryAutoReconnect();
    }

    void TryAutoReconnect()
    {
        if (socketStatus is not (SocketStatus.Closed or SocketStatus.Error)) return;
        if (Intel.curNetwork == NetworkKind.None || Now - lastConnectTime < retryTime) return;
        lastConnectTime = Now;
        Connect();
    }

    /// <summary>For a server that doesn't answer.</summary>
    void Cut()
    {
        m_socket.Cut();
        OnDisConnected();
    }

    void OnClosed()
    {
        Debug.LogError("Socket->WebSocketUtils OnClose");
        OnDisConnected();
    }

    protected virtual void OnConnected() => socketStatus = SocketStatus.Connected;

    protected virtual void OnDisConnected()
    {
        StopHeart();
        socketStatus = SocketStatus.Closed;
    }

    void OnConnectError(Exception failure)
    {
        StopHeart();
        socketStatus = SocketStatus.Error;
        if (GameDefine.LogEnabled) Debug.Log($"{GetType().Name}: {failure.Message}");
    }

    // --- Messages

    protected void SendMessage(byte[] message) => m_socket.Send(message);

    protected override void FixedStep()
    {
        base.FixedStep();
        // A message that fails is lost, and those behind it wait for the next step.
        while (socketStatus == SocketStatus.Connected && m_msgs.TryDequeue(out var message)) HandleBinary(message);
    }

    // --- Signs of life

    protected void StartHeart()
    {
        StopHeart();
        TimerUtil.Instance.AddEvent(HeartTimer, heartTimeInterval, -1, heartTimeInterval, HeartbeatTick);
    }

    void StopHeart()
    {
        heartTime = 0;
        TimerUtil.Instance.RemoveEvent(HeartTimer);
    }

    void HeartbeatTick()
    {
        if (heartTime >= heartTimeMax && socketStatus == SocketStatus.Connected)
        {
            DisConnect();
            return;
        }
        heartTime += heartTimeInterval;
        OnSendHeart();
    }

    // --- Life

    protected override void Created()
    {
        base.Created();
        m_socket = new WebSocketUtils(OnConnected, OnClosed, OnConnectError, m_msgs.Enqueue);
    }

    /// <summary>One that is switched on again connects anew.</summary>
    protected override void Deactivated()
    {
        m_msgs.Clear();
        if (socketStatus != SocketStatus.Closed) Cut();
        base.Deactivated();
    }
}
