using Engine;
using wordmsg;
using wordmsg.game;

namespace WordSort;

/// <summary>
/// Something that the player owns: an archive on the device, changed in place and saved by each operation, sent whole to the lobby and
/// met by the lobby's copy at each sign-in.
/// </summary>
public abstract class BaseUserAsset<T> : IBaseUserAsset where T : class, IArchive
{
    Task sending = Task.CompletedTask;

    sealed class AssetCache(string _cacheKey) : CacheWithKey<T>
    {
        protected override string RawKey => _cacheKey;
    }

    AssetCache? _cache;

    protected abstract string CacheKey { get; }
    protected abstract Task SendToLobby();

    /// <summary>Gives an archive what it can't be without.</summary>
    /// <returns>whether anything was missing</returns>
    protected abstract bool Complete(T archive);

    public bool HasChanged { get; set; }

    /// <summary>That of the present player; changed only by the operations of the asset.</summary>
    public T Archive
    {
        get
        {
            var archive = Cache.Value;
            if (archive.IsEmpty) Complete(archive);
            return archive;
        }
    }

    AssetCache Cache => _cache ??= new AssetCache(CacheKey);

    public bool Reload()
    {
        Cache.Reload();
        var loaded = Cache.ReloadSuccess;
        if (Complete(Cache.Value)) Save();
        return loaded;
    }

    protected void Save()
    {
        Archive.version++;
        Cache.Save();
        HasChanged = true;
    }

    /// <summary>One of the two copies stays, whole; the lobby learns which. Of equal versions it is the device's.</summary>
    /// <param name="server">null when the lobby has none yet</param>
    /// <param name="isServerRight">whatever the versions say</param>
    public virtual void MergeFromServer(T? server, bool isServerRight = false)
    {
        var local = Cache.Value;
        if (server is { IsEmpty: false, IsPossible: true } && (isServerRight || local.IsEmpty || server.version > local.version))
        {
            Cache.Value = server;
            Complete(server);
            Save();
        }
        HasChanged = true;
    }

    public void Upload()
    {
        if (!HasChanged || LoginMgr.Instance.IsOffline()) return;
        HasChanged = false;
        sending = Send();
        sending.Forget($"sending {CacheKey}");
    }

    async Task Send()
    {
        try { await SendToLobby(); }
        catch (LobbyFailure failure) when (failure.Error?.Code == (int)HttpCode.ArchiveIdError)
        {
            // A later one has overtaken it.
            Debuger.Log($"The lobby has a newer {CacheKey}");
        }
    }

    /// <summary>For questions whose answers depend on what the lobby knows. Ends also when it can't be reached.</summary>
    public Task SendChanges()
    {
        Upload();
        return Task.WhenAny(sending);
    }
}
