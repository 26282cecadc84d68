/*
 * Lets callers read the connection's state without a way to set it.
 */
namespace WordSort;

public abstract partial class SocketBase
{
    public SocketStatus GetSocketStatus() => socketStatus;
}
