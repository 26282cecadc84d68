namespace Messages;

/// <summary>The lobby's reasons on which the game acts. It shows or logs all others.</summary>
public static class ErrorCode
{
    /// <summary>The name won't do.</summary>
    public const int NameRefused = 2019;

    /// <summary>The player is in no design contest.</summary>
    public const int ContestNotJoined = 5015;

    /// <summary>A report on the contest that will never be taken.</summary>
    public const int ContestReportRefused = 5014;

    /// <summary>There is no piggy bank for the player.</summary>
    public const int NoCoinBank = 5017;

    /// <summary>The player can't join the contest before the next one.</summary>
    public const int ContestOver = 131026;

    /// <summary>The lobby has finished this order already, whatever became of its answer.</summary>
    public const int FirstOrderOver = 3001, OrderBooked = 3005, LastOrderOver = 3009;

    /// <summary>Paid from a test account of the store, which the lobby doesn't take.</summary>
    public const int TestPayment = 127001;

    /// <summary>There is no such account, or this computer has never signed in to it: the game begins anew.</summary>
    public const int AccountUnknown = 100006, AccountClosed = 100011;

    /// <summary>The outside account, or the player's own, is bound already.</summary>
    public const int BoundAlready = 100007;

    /// <summary>The account can't be deleted now; the message says why.</summary>
    public const int NotDeletedNow = 100015;
}
