using Engine;
using Kestrow;

namespace WordSort;

/// <summary>The records of one file, which reach the lobby together.</summary>
/// <param name="owner">the folder: of the device identity whose records they are</param>
sealed class TrackBatch(string owner, int id)
{
    Buried[]? unwritten;

    public string Owner => owner;
    public int Id => id;
    public string Folder => $"{PathDefine.ServerTrack}{owner}/";
    public string Name => $"GameTrack_{id}";

    /// <summary>Null for a file of an earlier run that nobody has needed yet.</summary>
    public List<Buried>? Records { get; set; }

    /// <summary>From the main thread: what the next <see cref="Write"/> shall find.</summary>
    public void Change() => unwritten = [.. Records!];

    // --- By the worker. An unreadable file has no records.

    /// <summary>Of several changes the last one is written, once.</summary>
    public void Write()
    {
        if (Interlocked.Exchange(ref unwritten, null) is { } records) Utils.WriteEncryptedFile(Folder, Name, JsonConvertUtils.ToJson(records));
    }

    public List<Buried> Read()
    {
        try { return Utils.ReadEncryptedFile(Folder + Name) is { Length: > 0 } text ? JsonConvertUtils.FromJson<List<Buried>>(text) ?? [] : []; }
        catch (Exception failure)
        {
            Debuger.LogError($"{GameTrackService.TAG}{Name} can't be read: {failure.GetType().Name}");
            return [];
        }
    }

    public void Delete()
    {
        unwritten = null;
        if (!File.Exists(Folder + Name)) Debuger.LogError("文件不存在: " + Folder + Name);
        else FileUtil.Try(GameTrackService.TAG, () => File.Delete(Folder + Name));
    }
}

/// <summary>
/// The records that the lobby hasn't taken yet, in numbered files. A record counts from the moment at which what it tells of is saved: it
/// waits in the preferences until its file is written. The files are touched by one worker at a time, in the order of the changes.
/// </summary>
sealed class TrackFiles
{
    const int MaxTrackInfoCountInFile = 100, MostFiles = 50;
    const string FilePrefix = "GameTrack_", UnwrittenKey = "GameTrackUnwritten";

    /// <summary>By number, and so by age.</summary>
    readonly List<TrackBatch> waiting = [];

    readonly List<Buried> unwritten = [];
    Task disk = Task.CompletedTask;
    int lastId;

    /// <summary>It no longer grows.</summary>
    public TrackBatch? Sent { get; set; }

    public TrackBatch? Oldest => waiting.FirstOrDefault();

    /// <summary>Finds the files of all who have played here, and reads only the newest: it may have room.</summary>
    public void Load()
    {
        if (Directory.Exists(PathDefine.ServerTrack))
            waiting.AddRange(from folder in new DirectoryInfo(PathDefine.ServerTrack).EnumerateDirectories()
                             from file in folder.EnumerateFiles(FilePrefix + "*")
                             let id = int.TryParse(file.Name.AsSpan(FilePrefix.Length), out var number) ? number : 0
                             where id > 0
                             orderby id
                             select new TrackBatch(folder.Name, id));
        if (waiting.Count > 0)
        {
            lastId = waiting[^1].Id;
            Read(waiting[^1]).Forget("reading the last tracking records");
        }
        if (PlayerPrefsUtils.GetString(UnwrittenKey) is not { Length: > 0 } left) return;
        foreach (var record in JsonConvertUtils.FromJson<List<Buried>>(left)!) Add(record);
    }

    public async Task<List<Buried>> Read(TrackBatch batch) => batch.Records ??= await OnDisk(batch.Read);

    /// <summary>Kept in one piece with whatever is being saved now.</summary>
    public void Add(Buried record)
    {
        unwritten.Add(record);
        KeepUnwritten();
        PlayerPrefsUtils.OnceSaved(() => Write(record).Forget("writing a tracking record"));
    }

    async Task Write(Buried record)
    {
        var owner = PathDefine.FileName(record.uuid);
        if (waiting.LastOrDefault() is not { Records.Count: < MaxTrackInfoCountInFile } batch || batch == Sent || batch.Owner != owner) batch = Begin(owner);
        batch.Records!.Add(record);
        batch.Change();
        await OnDisk(batch.Write);
        unwritten.Remove(record);
        KeepUnwritten();
    }

    TrackBatch Begin(string owner)
    {
        if (waiting.Count >= MostFiles) Remove(waiting.First(batch => batch != Sent));
        var begun = new TrackBatch(owner, ++lastId) { Records = [] };
        waiting.Add(begun);
        return begun;
    }

    public void Remove(TrackBatch batch)
    {
        waiting.Remove(batch);
        OnDisk(batch.Delete).Forget("deleting tracking records");
    }

    void KeepUnwritten()
    {
        PlayerPrefsUtils.SetString(UnwrittenKey, unwritten.Count == 0 ? "" : JsonConvertUtils.ToJson(unwritten));
        PlayerPrefsUtils.Save();
    }

    Task OnDisk(Action work) => disk = disk.ContinueWith(_ => work(), World.Current.Workers);

    Task<T> OnDisk<T>(Func<T> work)
    {
        var result = disk.ContinueWith(_ => work(), World.Current.Workers);
        disk = result;
        return result;
    }
}
