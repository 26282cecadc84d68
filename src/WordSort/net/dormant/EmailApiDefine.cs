/*
 * Names the addresses for listing, reading, receiving and deleting mail, each asked of
 * LobbyRoute.At when its property is read.
 */
using static WordSort.LobbyRoute;

namespace WordSort;

/// <summary>The routes of the mail.</summary>
public static class EmailApiDefine
{
    public static string Api_EmailList => At("api/MailService/list");
    public static string Api_EmailRead => At("api/MailService/read");
    public static string Api_EmailGet => At("api/MailService/receive");
    public static string Api_EmailDel => At("api/MailService/del");
}
