using System.Globalization;
using MessageBox;
using Messages;

namespace WordSort;

/// <summary>The line on which the lobby tells the player something unasked. Open whenever the player is signed in.</summary>
public sealed partial class MBSocket : SocketBase
{
    /// <summary>Whose line it is.</summary>
    long userId;

    static wordmsg.user.LoginInfo Account => LoginMgr.Instance.LoginInfo.Value;
    static string UserId => Account.userId.ToString(CultureInfo.InvariantCulture);

    protected override bool MayConnect => LoginMgr.Instance is { isLogined: true, isTopped: false };

    public override void Connect()
    {
        userId = Account.userId;
        Url = $"{GameDefine.GetMessageBoxSocketUrl()}?userId={UserId}&appId=ferrobolt3&token={Uri.EscapeDataString(Account.token)}";
        base.Connect();
    }

    protected override void Frame()
    {
        // Another player's messages are none of ours.
        if (socketStatus is SocketStatus.Connecting or SocketStatus.Connected && Account.userId != userId) DisConnect();
        base.Frame();
    }

    protected override void OnConnected()
    {
        base.OnConnected();
        StartHeart();
    }

    protected override void OnSendHeart() => SendMessage(MessageBytes.Write(new MessageBox.Heartbeat { userId = UserId }));

    protected override void HandleBinary(byte[] message)
    {
        var envelope = Utils.DeserializeProto<UserMessageEnvelope>(message);
        switch (envelope.MessageType)
        {
            case EnvelopeType.HEART_BEAT:
                heartTime = 0;
                break;
            case EnvelopeType.MATCH_MAIL:
                // A damaged one is an error, though nobody reads them.
                Utils.DeserializeProto<MailBoxMessage>(envelope.message);
                Unavailable.Note("mail");
                break;
        }
    }
}
