using ProtoBuf;

namespace WordSort;

/// <summary>Sends small records in batches, each with the token that the lobby gives out for them.</summary>
public abstract class BaseUploadMgr<T> : BaseOfflineUploader<UploadBatch> where T : class, IExtensible, new()
{
    const int MaxWriteCount = 10;

    readonly List<T> written = [];
    CacheUploadToken? token;

    /// <summary>What the token is for.</summary>
    protected abstract string InterfaceName { get; }

    protected abstract Task Send(IReadOnlyList<T> records, string token);

    /// <summary>Kept once there are enough for a batch.</summary>
    public void Write(T record)
    {
        written.Add(record);
        if (written.Count >= MaxWriteCount) Flush();
    }

    /// <summary>Keeps what there is now.</summary>
    public void Flush()
    {
        if (written.Count == 0) return;
        var batch = new UploadBatch();
        batch.records.AddRange(written.Select(Utils.SerializeProto));
        if (WriteOfflineData(batch)) written.Clear();
    }

    protected override IEnumerable<(string, Task)> UploadData(UploadBatch batch) => [(nameof(SendBatch), SendBatch(batch))];

    async Task SendBatch(UploadBatch batch)
    {
        token ??= new CacheUploadToken(Key + "UploadToken");
        if (token.Value == "") token.Value = (await LobbyApi.CreateBusinessToken(new() { interfaceName = InterfaceName }).ToTask()).result;
        try { await Send([.. batch.records.Select(bytes => Utils.DeserializeProto<T>(bytes))], token.Value); }
        catch (LobbyFailure)
        {
            // It may have run out.
            token.Value = "";
            throw;
        }
    }
}

[ProtoContract]
public sealed class UploadBatch : BaseOfflineData
{
    [ProtoMember(1)] public List<byte[]> records = [];
}

public sealed class CacheUploadToken(string key) : CacheWithKey<string>
{
    protected override string RawKey => key;
    protected override string DefaultJson => "\"\"";
    protected override bool Secret => true;
}
