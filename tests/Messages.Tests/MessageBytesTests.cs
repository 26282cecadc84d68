/*
 * Pins the protobuf bytes that MessageBytes writes and the faults it refuses to read. The table
 * pairs hex text with a message and feeds one theory for writing; two further tests cover reading,
 * one with a valid form that the writer itself does not produce, the other with broken input.
 */
using ProtoBuf;
using wordmsg.activity;
using wordmsg.store;
using wordmsg.user;

namespace Messages.Tests;

public class MessageBytesTests
{
    /// <summary>
    /// A field starts with its number times 8 plus its wire type. In "1002 1801", 0x10 is field 2
    /// as a plain number with the value 2, and 0x18 is field 3 with the value 1. In "0A03 05AC02",
    /// 0x0A is field 1 with a length, 3 bytes follow, and AC02 is 300, from 0x2C + 2 * 128.
    /// </summary>
    public static TheoryData<string, IExtensible> Encodings => new()
    {
        { "1002 1801", new LoginReq { deviceType = 2, downloadChannel = 1 } },
        { "0801 2001 3801 4001", new GameQueryRequest { withoutGameRecord = true, withoutVitalityGift = true, withoutLevelReward = true, withoutPuzzleRecord = true } },
        // Repeated numbers are packed; none at all are not written.
        { "0A03 05AC02", new MailBatchReq { confId = { 5, 300 } } },
        { "0807", new UpdatePurchaseStateRequest { version = 7 } },
        // A present message is written even when it is empty, also in a list.
        { "0801 1A00", new UserSeasonQueryResponse { success = true, result = new() } },
        { "3200 3204 0A020506", new GameUploadInfo.ClearRecordUploadInfo.ClearValidUploadInfo { consumeGold = { new(), new() { value = { 5, 6 } } } } },
        // Negative numbers take ten bytes, but for the one field that folds its sign.
        { "10 FFFFFFFFFFFFFFFFFF01", new GoldBankInfo { configStatus = GoldBankStatus.GOLD_BANK_STATUS_UNKNOWN } },
        { "10 FFFFFFFFFFFFFFFFFF01 2001", new TrafficDiversionSyncRewardReq.CollectInfo { collectNum = -1, startNum = -1 } },
        { "10D10F", new CardPackUploadInfo { type = CardPackOperateType.CARD_PACK_OPERATE_TYPE_ACTIVITY_CONSUME } },
        { "11 000000000000F83F", new FishingDetailMessage.FishDetailInfo { weight = 1.5 } },
        { "1206 0A0161 120162 1206 0A0163 120164", new GetSurveyResponse.SurveyInfo { url = { ["a"] = "b", ["c"] = "d" } } },
    };

    /// <summary>
    /// The spaces in the hex only group it for the eye and are taken out before the comparison.
    /// </summary>
    [Theory]
    [MemberData(nameof(Encodings))]
    public void WritesTheLobbysEncoding(string hex, IExtensible message) =>
        Assert.Equal(hex.Replace(" ", ""), Convert.ToHexString(MessageBytes.Write(message)));

    /// <summary>
    /// Here the key 0x08 is repeated before 5 and before 300, where the writer would put both
    /// behind one 0x0A. Protobuf readers must take either form.
    /// </summary>
    [Fact]
    public void ReadsNumbersThatAreNotPacked() =>
        Assert.Equal([5L, 300L], MessageBytes.Read<MailBatchReq>(Convert.FromHexString("080508AC02")).confId);

    /// <summary>
    /// Whatever the fault, the caller must see InvalidDataException and no other type. The second
    /// case announces 100 bytes and has two; the third holds a length of 2,147,483,647. 0x7B opens
    /// a group (field 15, type 3), so 100,000 of them nest that deep, and a reader that went down
    /// without a limit could exhaust its stack, which .NET cannot catch.
    /// </summary>
    [Fact]
    public void RefusesBytesThatAreNoMessage()
    {
        (string Fault, byte[] Bytes)[] cases =
        [
            ("cut off", [0x08]),
            ("inner message longer than the outer", [0x12, 100, 0x08, 7]),
            ("text of two gigabytes", [0x12, 0x06, 0x12, 0xFF, 0xFF, 0xFF, 0xFF, 0x07]),
            ("number of eleven bytes", [0x08, .. Enumerable.Repeat((byte)0xFF, 10), 1]),
            ("groups without end", [.. Enumerable.Repeat((byte)0x7B, 100_000)]),
            ("more bytes than any message", new byte[MessageBytes.MaxLength + 1]),
        ];
        foreach (var (fault, bytes) in cases)
            Assert.True(Record.Exception(() => MessageBytes.Read<VoidResponse>(bytes)) is InvalidDataException, fault);
    }
}
