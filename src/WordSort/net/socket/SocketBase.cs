using Engine;

namespace WordSort;

public enum SocketStatus { Connecting, Connected, Closing, Closed, Error }

/// <summary>
/// A line to a server that stays open: hands over what comes in fixed steps, shows the server that the game is alive, and hangs up when
/// the server stays silent. Who wants it back calls <see cref="TryAutoReconnect"/> in each frame.
/// </summary>
public abstract class SocketBase : Component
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

    protected bool autoConnect;

    protected SocketStatus socketStatus { get; private set; } = SocketStatus.Closed;

    /// <summary>Set before each try, by who may change it. Never log it.</summary>
    protected string Url { set => m_socket.Url = value; }

    string HeartTimer => $"{GetType().Name}.heart";

    protected abstract void HandleBinary(byte[] message);
    protected abstract void OnSendHeart();

    public SocketStatus GetSocketStatus() => socketStatus;
    public void SetAutoConnect(bool wanted) => autoConnect = wanted;

    // --- Opening and closing

    public virtual void Connect()
    {
        if (socketStatus is not (SocketStatus.Closed or SocketStatus.Error)) return;
        socketStatus = SocketStatus.Connecting;
        m_socket.Open();
    }

    public void DisConnect()
    {
        if (socketStatus is SocketStatus.Error or SocketStatus.Closed) return;
        StopHeart();
        m_msgs.Clear();
        // Nothing tells that a line was never open.
        if (socketStatus == SocketStatus.Connecting) Cut();
        else
        {
            socketStatus = SocketStatus.Closing;
            lastConnectTime = World.Current.Clock.UnscaledTime;
            m_socket.Close();
        }
    }

    /// <summary>While there is a network: cuts a close that the server doesn't answer, and connects again.</summary>
    protected void TryAutoReconnect()
    {
        if (!autoConnect || socketStatus is SocketStatus.Connecting or SocketStatus.Connected || Intel.curNetwork == NetworkKind.None) return;
        if (World.Current.Clock.UnscaledTime - lastConnectTime < retryTime) return;
        if (socketStatus == SocketStatus.Closing) Cut();
        lastConnectTime = World.Current.Clock.UnscaledTime;
        Connect();
    }

    void Cut()
    {
        m_socket.Cut();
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
        Debug.LogWarning($"{GetType().Name}: {failure.Message}");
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
            autoConnect = true;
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
        m_socket = new WebSocketUtils(OnConnected, OnDisConnected, OnConnectError, m_msgs.Enqueue);
        autoConnect = true;
    }

    /// <summary>One that is switched on again connects anew.</summary>
    protected override void Deactivated()
    {
        m_msgs.Clear();
        if (socketStatus != SocketStatus.Closed) Cut();
        base.Deactivated();
    }
}
