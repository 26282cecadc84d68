/*
 * Tests the chat frame's byte format against a frame made elsewhere, so that Write and Read can't
 * agree on a common mistake. One test goes both ways, from fields to bytes and back; the other
 * cuts and damages the same frame and expects InvalidDataException.
 */
namespace Messages.Tests;

public sealed class ChatFrameTests
{
    /// <summary>Made by another program.</summary>
    static readonly byte[] authentication =
        Convert.FromHexString("0a01000001a0c4506c0000010100000010ed3faacd2ec5ebd3aca9d1f920a140f200b6857cff");

    [Fact]
    public void A_frame_has_these_bytes()
    {
        var frame = new ChatFrame(1790000000000, ChatCommand.Auth, ChatFrame.Request, AESHelper.EncryptBytesWithChatKey([0x08, 0xE8, 0x07]));
        Assert.Equal(authentication, frame.Write(10, 1));

        var read = ChatFrame.Read(authentication, check: true);
        Assert.Equal((frame.Id, frame.Command, frame.Direction, frame.Flag), (read.Id, read.Command, read.Direction, read.Flag));
        // Read leaves the body encrypted; decrypting it is up to the caller.
        Assert.Equal([0x08, 0xE8, 0x07], AESHelper.DecryptBytesWithChatKey(read.Body));
    }

    [Fact]
    public void Cut_and_damaged_frames_are_no_frames()
    {
        // These three are refused without the check being asked for.
        Assert.Throws<InvalidDataException>(() => ChatFrame.Read(authentication.AsSpan(..16)));
        Assert.Throws<InvalidDataException>(() => ChatFrame.Read(authentication.AsSpan(..32)));
        byte[] negative = [.. authentication];
        negative[13] = 0x80;
        Assert.Throws<InvalidDataException>(() => ChatFrame.Read(negative));

        // With the check, one changed bit in any byte is enough, from the first to the last. Each
        // round damages a fresh copy.
        for (var at = 0; at < authentication.Length; at++)
        {
            byte[] damaged = [.. authentication];
            damaged[at] ^= 1;
            Assert.Throws<InvalidDataException>(() => ChatFrame.Read(damaged, check: true));
        }
    }
}
