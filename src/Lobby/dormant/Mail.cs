/*
 * Keeps a box of letters per player in the store and answers the game's requests to list, read,
 * empty and delete them. Post puts a letter in. The changing routes go through Change, which loads
 * the box, alters it in memory and writes it back once at the end, so a Refusal on the way leaves
 * nothing stored.
 */
namespace Lobby;

/// <summary>Letters to players. Nobody writes any but tests.</summary>
public sealed class Mail(Lobby lobby) : Feature
{
    /// <summary>Have texts in the game's table.</summary>
    const int Nothing = 180005, Gone = 180006, Received = 180007;

    /// <summary>By player.</summary>
    sealed record Box(List<UserMailInfo> Mails);

    public override void Serve()
    {
        Answer<MailListReq, MailListResponse>("api/MailService/list", (player, asked) =>
        {
            var reply = new MailListResponse();
            // An empty list of numbers asks for the whole box; otherwise unknown numbers are
            // passed over without a refusal.
            reply.result.AddRange(Of(player.Id).Mails.Where(mail => asked.confId.Count == 0 || asked.confId.Contains(mail.confId)));
            return reply;
        });
        Answer<MailReadReq, VoidResponse>("api/MailService/read", (player, asked) => Change(player, [asked.confId], (_, mail) => mail.read = true));
        // Runs once per number asked for, so the same number twice is refused with Received on the
        // second round, and the first round isn't stored either.
        Answer<MailBatchReq, VoidResponse>("api/MailService/receive", (player, asked) => Change(player, asked.confId, (_, mail) =>
        {
            if (!mail.haveAttachment) throw new Refusal(Nothing, "It holds nothing");
            if (mail.receive) throw new Refusal(Received, "It was emptied before");
            mail.read = mail.receive = true;
        }));
        Answer<MailBatchReq, VoidResponse>("api/MailService/del", (player, asked) => Change(player, asked.confId, (box, mail) => box.Mails.Remove(mail)));
    }

    public void Post(long player, UserMailInfo mail) => lobby.Alone(() =>
    {
        var box = Of(player);
        box.Mails.Add(mail);
        lobby.Store.Put(player, box);
        return true;
    });

    /// <summary>
    /// A new box lives only in memory until somebody puts it.
    /// </summary>
    Box Of(long player) => lobby.Store.Find<Box>(player) ?? new([]);

    /// <summary>All of them, or none.</summary>
    VoidResponse Change(Account player, IEnumerable<long> which, Action<Box, UserMailInfo> change)
    {
        var box = Of(player.Id);
        foreach (var id in which) change(box, box.Mails.Find(mail => mail.confId == id) ?? throw new Refusal(Gone, "There is no such mail"));
        lobby.Store.Put(player.Id, box);
        return new();
    }
}
