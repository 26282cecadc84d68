/*
 * Queries the first purchase's reward without a message and receives it with the caller's request.
 * Both routes come from LobbyApiDefine, not from a class beside this one.
 */
using static WordSort.LobbyApiDefine;
using static WordSort.LobbyClient;

namespace WordSort;

/// <summary>The reward for the first purchase.</summary>
public static class FirstPayApi
{
    public static Promise<FirstDepositQueryResponse> QueryFirstDeposit() => Request<FirstDepositQueryResponse>(null, Api_QueryFirstPayGift);
    public static Promise<FirstDepositReceiveResponse> ReceiveFirstDeposit(FirstDepositReceiveRequest request) => Request<FirstDepositReceiveResponse>(request, Api_FirstPayReceive);
}
