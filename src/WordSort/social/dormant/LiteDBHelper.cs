using LiteDB;
using static WordSort.PathDefine;

namespace WordSort;

/// <summary>The chat's store. Each change is on the disk at once. Where the file can't be opened it keeps nothing, and finds nothing.</summary>
public sealed class LiteDBHelper : IDisposable
{
    /// <summary>1 once the store was prepared on this device.</summary>
    const string DBInit = "DBInit";

    readonly LiteDatabase? database;

    public LiteDBHelper(string connection)
    {
        try
        {
            database = new LiteDatabase(connection, new BsonMapper { EmptyStringToNull = false, TrimWhitespace = false });
            PrepareCollections(database);
            database.Checkpoint();
        }
        catch (Exception failure)
        {
            Debug.LogError($"The chat's store: {failure}");
            database?.Dispose();
            database = null;
        }
    }

    static void PrepareCollections(LiteDatabase database)
    {
        if (PlayerPrefsUtils.GetInt(DBInit) != 0) return;
        foreach (var old in database.GetCollectionNames().ToArray()) database.DropCollection(old);
        database.GetCollection<IMMessageTable>(TableName.IMMessage).EnsureIndex(static row => row.mid);
        database.GetCollection<UserCacheTable>(TableName.UserCache).EnsureIndex(static row => row.userId);
        database.GetCollection<IMRecordTable>(TableName.IMRecord).Insert(new IMRecordTable { deviceId = LoginMgr.Instance.deviceId });
        PlayerPrefsUtils.SetInt(DBInit, 1);
        PlayerPrefsUtils.Save();
    }

    public void InsertMessage(IMMessageTable row) => Insert(TableName.IMMessage, row);
    public void InsertRecord(IMRecordTable row) => Insert(TableName.IMRecord, row);
    public void InsertUser(UserCacheTable row) => Insert(TableName.UserCache, row);

    void Insert<T>(string collection, T row) => database?.GetCollection<T>(collection).Insert(row);

    /// <summary>The rows whose field has the value; all without one.</summary>
    public IReadOnlyList<T> Find<T>(string collection, string? field = null, BsonValue? value = null) =>
        database?.GetCollection<T>(collection) is not { } rows ? []
        : field == null ? [.. rows.FindAll()]
        : [.. rows.Find(Query.EQ(field, value))];

    /// <param name="statement">@0, @1... stand for the values, which never become a part of it</param>
    public void Execute(string statement, params BsonValue[] values) => database?.Execute(statement, values).Dispose();

    /// <summary>Sets fields of the rows in which one field has a value.</summary>
    public void BuildUpdate(string collection, string field, BsonValue value, params (string Field, BsonValue Value)[] changes) =>
        BuildUpdateWhere(collection, field, "=", value, changes);

    /// <param name="comparison">of the field with the value, such as "&lt;="</param>
    public void BuildUpdateWhere(string collection, string field, string comparison, BsonValue value, params (string Field, BsonValue Value)[] changes) => Execute(
        $"UPDATE {collection} SET {string.Join(", ", changes.Select((change, number) => $"{change.Field} = @{number + 1}"))} WHERE {field} {comparison} @0",
        [value, .. changes.Select(change => change.Value)]);

    public void Dispose() => database?.Dispose();
}
