/*
 * Follows two letters through the test lobby, one with 50 gold attached and one without, from
 * posting to deletion. Each step goes through EmailAPIHelper and is awaited by running the kept
 * game.
 */
using Lobby;

namespace WordSort.Tests;

public sealed class MailTests
{
    [Fact]
    public void A_letter_is_emptied_once()
    {
        using var kept = new KeptGame();
        var player = kept.SignInAtLobby().userId;
        kept.Lobby.Get<Mail>().Post(player, new() { confId = 1, haveAttachment = true, attachment = { new SysMailAttachment { goodsId = (int)PropId.GOLD, count = 50 } } });
        kept.Lobby.Get<Mail>().Post(player, new() { confId = 2 });
        // Letters asks the lobby anew at each call, so every check sees what is stored there.
        Assert.Equal([1, 2], Letters().Select(letter => letter.confId));
        // One that holds nothing keeps the other one closed, too.
        Assert.False(kept.Await(EmailAPIHelper.ReceiveMails(1, 2)));
        Assert.False(Letters()[0].receive);
        Assert.True(kept.Await(EmailAPIHelper.ReceiveMails(1)));
        Assert.False(kept.Await(EmailAPIHelper.ReceiveMails(1)));
        Assert.True(kept.Await(EmailAPIHelper.ReadMail(2)));
        // The first letter was not marked as read by a call of its own; receiving its attachment
        // did that.
        Assert.True(Letters().All(letter => letter.read));
        Assert.True(kept.Await(EmailAPIHelper.DeleteMails(1)));
        Assert.Equal(2, Assert.Single(Letters()).confId);

        List<UserMailInfo> Letters() => kept.Await(EmailAPIHelper.ListMails(new())).result;
    }
}
