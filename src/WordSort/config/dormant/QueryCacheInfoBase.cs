namespace WordSort;

public enum DataSource { None, Visit, Rank }

/// <summary>The last answer to a question about another player, and who asked.</summary>
public class QueryCacheInfoBase<T>
{
    public T? queryInfo { get; private set; }
    public DataSource dataSource { get; private set; }

    public void Set(DataSource source, T info) => (dataSource, queryInfo) = (source, info);
    public void Clear() => (dataSource, queryInfo) = (DataSource.None, default);
}
