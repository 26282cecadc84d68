/*
 * Settles where a table's copies are kept and fetched from; LoaderBase appends the file name, so
 * version 7 of a table "X" is kept as X/X_7.
 */
using wordmsg.game;

namespace WordSort;

/// <summary>A table of the game's rules and prices.</summary>
public abstract class GameLoaderBase<T>(GameCfgType type, string tableName) : LoaderBase<T>((int)type, tableName) where T : class
{
    protected override string GetCacheDir() => $"{PathDefine.CDNConfigs}{GetTableName()}/";
    protected override string GetDownloadUrl() => $"{GameDefine.GetFileCdnUrl()}Config/{GetTableName()}/";
}

/// <summary>A table of one gift pack.</summary>
public abstract class GiftLoaderBase<T>(GiftPackConfigType type, string tableName) : LoaderBase<T>((int)type, tableName) where T : class
{
    /// <summary>
    /// A folder for each pack, as LoaderBase deletes the older versions it finds there.
    /// </summary>
    protected override string GetCacheDir() => $"{PathDefine.CDNConfigs}Gift/{GetTableName()}/";
    protected override string GetDownloadUrl() => $"{GameDefine.GetFileCdnUrl()}Config/GiftPack/{GetTableName()}/";
}
